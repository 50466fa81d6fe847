using System.Globalization;
using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>Somebody in the rankings, a player or a neighbour, as others see her.</summary>
/// <param name="Speech">by the kind of ranking</param>
internal sealed record Contender(string Id, string Name, int Portrait, long PlayTime, Func<Json> Teams, Func<int, string> Speech)
{
    /// <summary>In the order of <see cref="Standings.Kinds"/>; 0 for none.</summary>
    public required double[] Scores { get; init; }

    public Json Profile()
    {
        var json = Json.Object();
        (json["UUID"], json["USERNICKNAME"], json["TOTALPLAYTIME"], json["PORTRAITINDEX"]) = (Id, Name, PlayTime, Portrait);
        json["TEAMDATADIC"] = Teams();
        return json;
    }
}

/// <summary>Who stands where at one moment, in each land and overall. Good for all who ask at that time.</summary>
internal sealed class Standings
{
    private const int Listed = 100, Honoured = 3;

    /// <summary>The attributes, and all together.</summary>
    public static readonly int[] Kinds = [0, 1, 2, 3, 4, 5, 100];

    private readonly Contender[][] places;
    private Dictionary<string, int>[]? numbers;
    private Json? lists, best;

    public Standings(IEnumerable<Contender> all)
    {
        Contender[] everybody = [.. all];
        places = [.. Kinds.Select((_, k) => everybody.Where(one => one.Scores[k] > 0).OrderByDescending(one => one.Scores[k]).ToArray())];
    }

    public Json Lists() => lists ??= ByKind(k => Json.Array(places[k].Take(Listed).Select((one, i) => Entry(one, k, i + 1))));
    public Json Best() => best ??= ByKind(k => Json.Array(places[k].Take(Honoured).Select((one, i) => Entry(one, k, i + 1))));
    public Json EntriesOf(Contender one) => ByKind(k => Entry(one, k, PlaceOf(one.Id, k)));
    public Json RecordsOf(Contender one) => ByKind(k => Record(one, k, PlaceOf(one.Id, k)));

    /// <summary>0 for whoever has no score yet.</summary>
    public int OverallPlaceOf(string id) => PlaceOf(id, Kinds.Length - 1);

    private int PlaceOf(string id, int k)
    {
        numbers ??= [.. places.Select(Number)];
        return numbers[k].GetValueOrDefault(id);
    }

    private static Dictionary<string, int> Number(Contender[] all)
    {
        var numbers = new Dictionary<string, int>(all.Length);
        for (int i = 0; i < all.Length; i++) numbers.TryAdd(all[i].Id, i + 1);
        return numbers;
    }

    public static Json ByKind(Func<int, Json> make)
    {
        var json = Json.Object();
        for (int k = 0; k < Kinds.Length; k++) json[Kinds[k].ToString(CultureInfo.InvariantCulture)] = make(k);
        return json;
    }

    private static Json Entry(Contender one, int k, int place)
    {
        var json = one.Profile();
        json["SPEECH"] = one.Speech(Kinds[k]);
        json["RANKINFO"] = Record(one, k, place);
        return json;
    }

    private static Json Record(Contender one, int k, int place)
    {
        var json = Json.Object();
        (json["ATTR"], json["RANKING"]) = (Kinds[k], place);
        // With 0 the game would never tell its own best.
        json["SCORE"] = one.Scores[k] > 0 ? one.Scores[k] : -1;
        return json;
    }
}
