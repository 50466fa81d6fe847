using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>The players whom the community knows, by their accounts. What they are called and whose score is whose never hangs on a frame.</summary>
internal sealed partial class Keepers(string book)
{
    public const string List = "keepers";
    private const int LongestName = 32, Places = 5, Crowd = 100;

    /// <summary>Of a dragon, as far as a game can show them.</summary>
    private static readonly (string Name, int Most)[] Facts = [("DragonId", int.MaxValue), ("Lv", 100_000), ("Evol", 2), ("Elite", 20)];

    private readonly Register<Contender> register = new(book, List, Show);

    public Json Find(Documents documents, string account) => register.Find(documents, account);
    public void Keep(Documents documents, string account, Json keeper) => register.Keep(documents, account, keeper);
    public void Hear(Documents documents, Place change) => register.Hear(documents, change);

    /// <summary>By their accounts, as others see them.</summary>
    public IReadOnlyDictionary<string, Contender> All(Documents documents) => register.All(documents);

    /// <summary>So many that nobody misses company.</summary>
    public bool AreCrowd(Documents documents) => All(documents).Count >= Crowd;

    /// <summary>There is nobody left who could still use it. In a crowd somebody always can.</summary>
    public bool AllHaveUsed(Documents documents, string coupon) =>
        !AreCrowd(documents) && All(documents).Keys.All(account => Coupons.HasUsed(documents, account, coupon));

    /// <summary>Null when the id is another account's.</summary>
    public Json? Enter(Documents documents, string account, string id, string name, long now)
    {
        if (!Account.IsValidId(id) || Neighbour.Is(id) || !Claim(documents, "ids", id, account)) return null;
        var keeper = Find(documents, account);
        if (keeper.IsNull)
        {
            keeper = Json.Object();
            keeper["START"] = now;
        }
        keeper["ID"] = id;
        Rename(documents, account, keeper, name);
        Keep(documents, account, keeper);
        return keeper;
    }

    /// <summary>
    /// Of a name that another bears she is the second: an adventure brought to a new account has the name of the old one. Whoever
    /// shows none is called by her id, which may be somebody's name as well.
    /// </summary>
    private void Rename(Documents documents, string account, Json keeper, string wanted)
    {
        string name = Visible(wanted), before = keeper["NAME"].AsText;
        if (name.Length is 0 or > LongestName) name = before.Length > 0 ? before : keeper["ID"].AsText;
        bool isNamed = before.Length > 0 && KeysOf(before).Any(key => OwnerOf(documents, "names", key) == account);
        if (isNamed && name == before) return;
        if (!IsFree(documents, account, name))
        {
            string plain = Numbered().Replace(name, "");
            if (isNamed && IsSame(Numbered().Replace(before, ""), plain)) return;
            name = $"{plain} {FindNumber(number => IsFree(documents, account, $"{plain} {number}"))}";
        }
        foreach (string key in KeysOf(before))
            if (isNamed && OwnerOf(documents, "names", key) == account) documents.Write(book, ["names", key], Json.Null);
        documents.Write(book, ["names", KeysOf(name)[0]], account);
        keeper["NAME"] = name;
    }

    public bool IsFree(Documents documents, string account, string name) =>
        KeysOf(name).All(key => OwnerOf(documents, "names", key) is var owner && (owner.Length == 0 || owner == account))
        && !All(documents).Any(one => one.Key != account && IsSame(one.Value.Name, name));

    private static bool IsSame(string name, string other) => string.Equals(name, other, StringComparison.OrdinalIgnoreCase);

    /// <summary>Where it is noted who bears a name. There was a time when capitals made it another one.</summary>
    private static string[] KeysOf(string name) => [Hex(name.ToLowerInvariant()), Hex(name)];

    /// <summary>
    /// One that is free after one that isn't. Thousands may bear the name, so not all are tried. Nobody knows ahead which are: whoever
    /// takes names so that none is found has to take most of them.
    /// </summary>
    private static int FindNumber(Func<int, bool> isFree)
    {
        int taken = 1, free = 2;
        for (int least = 3; !isFree(free); least *= 2) (taken, free) = (free, RandomNumberGenerator.GetInt32(least, 2 * least));
        while (free - taken > 1)
        {
            int between = taken + (free - taken) / 2;
            if (isFree(between)) free = between;
            else taken = between;
        }
        return free;
    }

    /// <summary>What a game lets somebody type for her name, and the number that it may have got here. Ids have an underscore, too.</summary>
    private static string Visible(string wanted)
    {
        string number = Numbered().Match(wanted).Value;
        string name = string.Concat(wanted[..^number.Length].Where(static letter => OneLine.MayStandInName(letter) || letter == '_'));
        return name.Length > 0 ? name + number : "";
    }

    private bool Claim(Documents documents, string list, string key, string account)
    {
        string owner = OwnerOf(documents, list, key);
        if (owner.Length == 0) documents.Write(book, [list, key], account);
        return owner.Length == 0 || owner == account;
    }

    private string OwnerOf(Documents documents, string list, string key) => documents.Read(book, list, key).AsText;

    /// <summary>Takes over how a player wants to be seen: nothing else of what came, and no more than fits.</summary>
    public void Describe(Documents documents, string account, Json keeper, Json profile)
    {
        Rename(documents, account, keeper, profile["USERNICKNAME"].AsText);
        var kept = Json.Object();
        (kept["TOTALPLAYTIME"], kept["PORTRAITINDEX"]) = (profile["TOTALPLAYTIME"].AsLong, profile["PORTRAITINDEX"].AsInt);
        kept["SPEECHDIC"] = Standings.ByKind(k => OneLine.Of(profile["SPEECHDIC"][$"{Standings.Kinds[k]}"].AsText, OneLine.LongestSpeech));
        var deck = Json.Object();
        deck["DeckKey"] = 1;
        var dragons = profile["TEAMDATADIC"].FirstOrDefault(static team => team["DeckKey"].AsInt == 1, Json.Null)["list"];
        deck["list"] = Json.Array(dragons.Take(Places).Select(static one =>
        {
            var dragon = Json.Object();
            foreach (var (fact, most) in Facts) dragon[fact] = Math.Clamp(one[fact].AsInt, 0, most);
            return dragon;
        }));
        kept["TEAMDATADIC"] = Json.Array([deck]);
        keeper["PROFILE"] = kept;
        Keep(documents, account, keeper);
    }

    public static Contender Show(Json keeper)
    {
        var (profile, scores) = (keeper["PROFILE"], keeper["SCORES"]);
        double[] lands = [.. Standings.Kinds[..^1].Select(kind => scores[$"{kind}"].AsDouble)];
        // As a text it takes a tenth of the room, and few are ever looked at.
        byte[] packed = profile.ToUtf8().ToArray();
        return new(keeper["ID"].AsText, keeper["NAME"].AsText, profile["PORTRAITINDEX"].AsInt, profile["TOTALPLAYTIME"].AsLong,
            () => Json.Parse(packed)["TEAMDATADIC"] is { IsNull: false } teams ? teams : Json.Array(),
            kind => Json.Parse(packed)["SPEECHDIC"][$"{kind}"].AsText)
        {
            Scores = [.. lands, lands.Max()],
        };
    }

    /// <summary>The end of a name that was given here. Its game may have brought it to yet another account.</summary>
    [GeneratedRegex(" [0-9]+$")]
    private static partial Regex Numbered();

    /// <summary>Names hold letters that places can't.</summary>
    private static string Hex(string name) => Convert.ToHexString(Encoding.UTF8.GetBytes(name));
}
