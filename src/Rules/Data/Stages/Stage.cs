namespace Emberwild.Game;

/// <summary>What is kept of the player's way through the lands.</summary>
public sealed class Stage
{
    public const int Lines = 6;

    public int CurrStage { get; set; } = 1;

    /// <summary>The land whose stages are played.</summary>
    public EAttr CurrStageAttr { get; set; }

    /// <summary>The lord who leads, 0 until one was chosen.</summary>
    public int CurrDlid { get; set; }

    /// <summary>A lord and a land were chosen. Every return asks for them again.</summary>
    public bool Proceeding { get; set; }

    /// <summary>Stages cleared since the last leap.</summary>
    public int WarpStageAddValue { get; set; }

    /// <summary>The highest open stage of each attribute dungeon.</summary>
    public int[] AtdgProgress { get; private set; } = [.. Enumerable.Repeat(1, Lines)];

    /// <summary>Kept until its end, so that closing the game in its middle loses it.</summary>
    public SideStageId? Unfinished { get; set; }

    public Json ToJson()
    {
        var json = Json.Object();
        json["CurrStage"] = Stored.Text(CurrStage);
        json["CurrStageAttr"] = Stored.Text((int)CurrStageAttr);
        json["CurrDlid"] = Stored.Text(CurrDlid);
        json["Proceeding"] = Proceeding;
        json["WarpStageAddValue"] = Stored.Text(WarpStageAddValue);
        json["AtdgProgress"] = Json.Array(AtdgProgress.Select(static stage => (Json)Stored.Text(stage)));
        if (Unfinished is not null) json["SideStage"] = Stored.From(Unfinished);
        return json;
    }

    public static Stage FromJson(Json json)
    {
        var stage = new Stage
        {
            CurrStage = Math.Max(1, json["CurrStage"].AsInt),
            CurrStageAttr = (EAttr)Math.Clamp(json["CurrStageAttr"].AsInt, 0, (int)EAttr.None),
            CurrDlid = json["CurrDlid"].AsInt,
            Proceeding = json["Proceeding"].AsBool,
            WarpStageAddValue = Math.Max(0, json["WarpStageAddValue"].AsInt),
            Unfinished = json.Has("SideStage") ? Stored.To<SideStageId>(json["SideStage"]) : null,
        };
        for (int i = 0; i < Math.Min(Lines, json["AtdgProgress"].Count); i++) stage.AtdgProgress[i] = Math.Max(1, json["AtdgProgress"][i].AsInt);
        return stage;
    }
}
