/*
 * Turns typed text such as "5 fire eggs Happy New Year!" into a Present. The constructor reads the
 * game's tables and files each thing under its names in both languages, in the simple spelling
 * that Plain makes; typed words go through Plain too, so that both meet in one dictionary. Find
 * loosens the text, lets FindThing take the longest name it knows, and has Make check the amount.
 * Where Find gives null, Unknown words the answer.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Emberwild.Engine;
using Emberwild.Game;

namespace Emberwild.Server;

/// <summary>So much of one thing, and what is written beside it.</summary>
internal sealed record Present(int Id, string Name, int Count, string Greeting);

/// <summary>All that can be given, called as the game calls it in any of its languages.</summary>
internal sealed partial class Goods
{
    /// <summary>Sums of many letters still fit into a number, and a chest that holds hundreds of things opens in a moment.</summary>
    private const int MostOfSmallThings = 10_000_000, MostOfLargeThings = 100;

    /// <summary>
    /// The order counts: where two things share a name, TryAdd keeps the one from the earlier
    /// table. The first language gives the name that answers show.
    /// </summary>
    private static readonly string[] Tables = ["Item", "ItemBundle", "ItemRankBox", "ItemEgg", "ItemEggBoost", "Relic", "Dragon"], Languages = ["en", "ko"];

    private readonly Dictionary<string, (int Id, string Name, int Most)> known = [];
    private readonly int longestName;

    private Goods(GameFiles files)
    {
        // Both files go into one dictionary, so a key that stands in them twice throws here.
        var texts = new[] { "goods", "dragons" }.SelectMany(file => CsvReader.ParseFile(files.Asset($"texts/{file}.csv"))).ToDictionary(static row => row.Raw("key"));
        foreach (string table in Tables)
            foreach (var row in CsvReader.ParseFile(files.Table("Table" + table)))
            {
                int id = row.Int("id");
                if (id == ItemsData.ITEM_ID_CASH || !texts.TryGetValue(row.Text("loc_name"), out var names)) continue;
                bool small = table == "Item" && row.Enum<EItemType>("type") is EItemType.Currency or EItemType.PowerStone or EItemType.EvolStone or EItemType.DropItem;
                foreach (string language in Languages)
                    known.TryAdd(Plain(names.Raw(language)), (id, names.Raw(Languages[0]), small ? MostOfSmallThings : MostOfLargeThings));
            }
        // Counted in words, as the upper bound for the search in FindThing.
        longestName = known.Keys.Max(static name => Phrase.Words(name).Length);
    }

    public IEnumerable<int> Ids => known.Values.Select(static thing => thing.Id).Distinct();

    public static Goods Read() => new(GameFiles.Find());

    public static bool BeginsWithAmount(string text) => Amount().IsMatch(Loosen(text));

    /// <summary>Null where it doesn't begin with an amount or a thing.</summary>
    /// <exception cref="Puzzled">That is too much, or nothing.</exception>
    public Present? Find(string text)
    {
        string[] words = Phrase.Words(Loosen(text));
        bool counted = words is [var first, ..] && Amount().IsMatch(first);
        // Here after counts from the second word, hence the one that is added: in "5 fire eggs
        // Happy New Year!" it is 2, and the greeting begins at words[3].
        if (counted && FindThing(words[1..]) is var (thing, after)) return Make(thing, words[0], words[(after + 1)..]);
        if (FindThing(words) is not var (plain, rest)) return null;
        // An amount may also follow the name: "fire eggs 5 for you" gives five. With none on
        // either side it is one.
        return rest < words.Length && Amount().IsMatch(words[rest]) ? Make(plain, words[rest], words[(rest + 1)..]) : Make(plain, "1", words[rest..]);
    }

    /// <summary>What she may have meant.</summary>
    public Puzzled Unknown(string text)
    {
        const int Alike = 2, Most = 6;
        const string Some = "There is Diamond, Gold, Summon Bell, Fire Egg and much else.";
        string wanted = Amount().Replace(Loosen(text), "").Trim();
        if (wanted.Length == 0) return new($"What shall it be? {Some}");
        // Two letters decide: "dimond" looks under "di" and finds Diamond. Min keeps the range
        // valid where fewer letters are left.
        string[] near = [.. known.Where(one => one.Key.StartsWith(Plain(wanted)[..Math.Min(Alike, Plain(wanted).Length)], StringComparison.Ordinal))
            .Select(static one => one.Value.Name).Distinct().Take(Most)];
        return new($"The game has nothing called {wanted}. {(near is [] ? Some : $"There is {string.Join(", ", near)}.")}");
    }

    private ((int Id, string Name, int Most) Thing, int Words)? FindThing(string[] words)
    {
        // Longest first, or a short name would hide a longer one that begins with the same words.
        for (int length = Math.Min(longestName, words.Length); length > 0; length--)
            if (known.TryGetValue(Plain(string.Join(' ', words[..length])), out var thing)) return (thing, length);
        return null;
    }

    private static Present Make((int Id, string Name, int Most) thing, string amount, string[] greeting)
    {
        string digits = Grouping().Replace(amount.TrimEnd('x', '×', '개'), "");
        // NumberStyles.None takes digits only. A sign, the point left in "1.5" or a number beyond
        // int fails here, and is answered like 0 or too many.
        if (!int.TryParse(digits, NumberStyles.None, CultureInfo.InvariantCulture, out int count) || count < 1 || count > thing.Most)
            throw new Puzzled(string.Create(CultureInfo.InvariantCulture, $"From 1 to {thing.Most:N0} of {thing.Name} fit into a letter."));
        return new(thing.Id, thing.Name, count, Phrase.Bare(string.Join(' ', greeting)));
    }

    /// <summary>Of one thing or many, large or small.</summary>
    private static string Plain(string name) => string.Join(' ', Phrase.Words(name.ToLowerInvariant()).Select(static word => Plural().Replace(word.Trim('"', '.', '!', ',', ':'), "")));

    /// <summary>Between an amount and its thing a space may be missing.</summary>
    private static string Loosen(string text) => Seam().Replace(text, " ");

    /// <summary>
    /// Finds a place and no letters, so that Replace only inserts: "100diamonds" and "diamonds100"
    /// get their space, while "5x" stays whole as an amount.
    /// </summary>
    [GeneratedRegex(@"(?<=^[-+]?[0-9][0-9.,]*)(?=\p{L})(?![x×개](\s|$))|(?<=^\p{L}+)(?=[0-9])")]
    private static partial Regex Seam();

    [GeneratedRegex(@"^[-+]?[0-9][0-9.,]*[x×개]?(?=\s|$)")]
    private static partial Regex Amount();

    /// <summary>
    /// Only before exactly three digits: "1,000,000" becomes 1000000, and "1.5" keeps its point.
    /// </summary>
    [GeneratedRegex("(?<=[0-9])[.,](?=[0-9]{3}([^0-9]|$))")]
    private static partial Regex Grouping();

    /// <summary>
    /// "boxes" becomes "box" and "eggs" becomes "egg", but "glass" keeps its ending.
    /// </summary>
    [GeneratedRegex("(?<=x|ch|sh)es$|(?<=[^s])s$")]
    private static partial Regex Plural();
}
