namespace Emberwild.Game;

/// <summary>A player as the rankings show her to others.</summary>
public sealed class Represent
{
    public string uuid { get; set; } = "";
    public string userNickName { get; set; } = "";

    /// <summary>As a duration in ticks.</summary>
    public long TotalPlayTime { get; set; }
    public int portraitIndex { get; set; }

    /// <summary>The best stages and the words to other players, by the kind of ranking.</summary>
    public Dictionary<ERankingType, double> scoreDic { get; } = [];
    public Dictionary<ERankingType, string> SpeechDic { get; } = [];

    /// <summary>Number 1 is the deck in use.</summary>
    public Dictionary<int, DeckListInfo> TeamDataDic { get; } = [];

    /// <summary>What the server says and never hears: places by the kind of ranking, the place asked for, and a single speech.</summary>
    public Dictionary<ERankingType, RankingRecord> RankingDic { get; } = [];
    public RankingRecord CurrentRankingInfo { get; set; }
    public string Speech { get; set; } = "";

    public Json ToJson()
    {
        var json = Json.Object();
        json["UUID"] = uuid;
        json["USERNICKNAME"] = userNickName;
        json["TOTALPLAYTIME"] = TotalPlayTime;
        json["PORTRAITINDEX"] = portraitIndex;
        json["SPEECHDIC"] = ToJson(SpeechDic, static speech => speech);
        json["TEAMDATADIC"] = Json.Array(TeamDataDic.Values.Select(static team => team.ToJson()));
        json["SCOREDIC"] = ToJson(scoreDic, static score => score);
        return json;
    }

    private static Json ToJson<T>(Dictionary<ERankingType, T> entries, Func<T, Json> write)
    {
        var json = Json.Object();
        foreach (var (kind, value) in entries) json[Stored.Text((int)kind)] = write(value);
        return json;
    }

    /// <summary>Scores are replaced and speeches added; places and teams that are known already stay.</summary>
    public void Parse(Json json)
    {
        uuid = json["UUID"].AsText;
        userNickName = json["USERNICKNAME"].AsText;
        TotalPlayTime = json["TOTALPLAYTIME"].AsLong;
        portraitIndex = json["PORTRAITINDEX"].AsInt;
        foreach (var (kind, record) in Entries(json["RANKING"])) RankingDic.TryAdd(kind, new RankingRecord(record));
        foreach (var (kind, speech) in Entries(json["SPEECHDIC"])) SpeechDic[kind] = speech.AsText;
        if (json.Has("SPEECH")) Speech = json["SPEECH"].AsText;
        if (json.Has("RANKINFO")) CurrentRankingInfo = new RankingRecord(json["RANKINFO"]);
        scoreDic.Clear();
        foreach (var (kind, score) in Entries(json["SCOREDIC"])) scoreDic.TryAdd(kind, score.AsDouble);
        foreach (var team in json["TEAMDATADIC"]) TeamDataDic.TryAdd(team["DeckKey"].AsInt, new DeckListInfo(team));
    }

    private static IEnumerable<(ERankingType Kind, Json Value)> Entries(Json json)
    {
        foreach (var (name, value) in json.Members)
            if (int.TryParse(name, out int kind)) yield return ((ERankingType)kind, value);
    }
}

public readonly record struct RankingRecord(int ATTR, int RANKING, double SCORE)
{
    public RankingRecord(Json json) : this(json["ATTR"].AsInt, json["RANKING"].AsInt, json["SCORE"].AsDouble) { }

    public Json ToJson()
    {
        var json = Json.Object();
        (json["ATTR"], json["RANKING"], json["SCORE"]) = (ATTR, RANKING, SCORE);
        return json;
    }
}
