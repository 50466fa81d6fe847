namespace Emberwild.Game;

/// <summary>How far the player came, and until when what speeds the fight lasts. Moments are ticks of the server's clock, 0 for none.</summary>
public sealed class Statistics
{
    private static readonly EAttr[] Attrs = [EAttr.Earth, EAttr.Water, EAttr.Fire, EAttr.Wind, EAttr.Light, EAttr.Dark];

    /// <summary>Who of equals is called the best.</summary>
    private static readonly EAttr[] Favourites = [EAttr.Water, EAttr.Fire, EAttr.Earth, EAttr.Wind, EAttr.Light, EAttr.Dark];

    private readonly int[] highest = new int[Attrs.Length];

    public long CreateDate { get; set; }
    public long SpeedBuff_EndTime { get; set; }
    public long AutoAttack_EndTime { get; set; }

    /// <summary>They were given for a film, not for diamonds.</summary>
    public bool SpeedBuff_ByFilm { get; set; }
    public bool AutoAttack_ByFilm { get; set; }

    /// <summary>As a duration.</summary>
    public long TotalPlayTime { get; private set; }

    public int BestHighestStage => highest.Max();

    public int GetHighestStage(EAttr attr) => (uint)attr < (uint)highest.Length ? highest[(int)attr] : 0;

    /// <summary>Without an attribute, the sum of all lands.</summary>
    public int GetStageProgress(EAttr attr) => attr == EAttr.None ? highest.Sum() : GetHighestStage(attr);

    public void UpdateHighestStage(EAttr attr, int stage)
    {
        if ((uint)attr < (uint)highest.Length) highest[(int)attr] = Math.Max(highest[(int)attr], stage);
    }

    public EAttr GetBestStageAttr() => Favourites.First(attr => GetHighestStage(attr) == BestHighestStage);

    public void AddPlayTime(long ticks) => TotalPlayTime += ticks;

    /// <summary>Ends the speed boost when its time is over; true when it has just ended.</summary>
    public bool ExpireSpeedBuff()
    {
        if (!IsOver(SpeedBuff_EndTime)) return false;
        SpeedBuff_EndTime = 0;
        return true;
    }

    public bool ExpireAutoAttack()
    {
        if (!IsOver(AutoAttack_EndTime)) return false;
        AutoAttack_EndTime = 0;
        return true;
    }

    private static bool IsOver(long end) => end != 0 && end <= ServerTime.Now.Ticks;

    public Json ToJson()
    {
        var json = Json.Object();
        json["CreateDate"] = Stored.Text(CreateDate);
        foreach (var attr in Attrs) json[$"HighestStage_{attr}"] = Stored.Text(GetHighestStage(attr));
        json["SpeedBuff_EndTime"] = Stored.Text(SpeedBuff_EndTime);
        json["AutoAttack_EndTime"] = Stored.Text(AutoAttack_EndTime);
        (json["SpeedBuff_ByFilm"], json["AutoAttack_ByFilm"]) = (SpeedBuff_ByFilm, AutoAttack_ByFilm);
        json["TotalPlayTime"] = Stored.Text(TotalPlayTime);
        return json;
    }

    public void FromJson(Json json)
    {
        CreateDate = json["CreateDate"].AsLong;
        foreach (var attr in Attrs) highest[(int)attr] = json[$"HighestStage_{attr}"].AsInt;
        SpeedBuff_EndTime = json["SpeedBuff_EndTime"].AsLong;
        AutoAttack_EndTime = json["AutoAttack_EndTime"].AsLong;
        (SpeedBuff_ByFilm, AutoAttack_ByFilm) = (json["SpeedBuff_ByFilm"].AsBool, json["AutoAttack_ByFilm"].AsBool);
        TotalPlayTime = json["TotalPlayTime"].AsLong;
    }
}
