namespace Emberwild.Game;

/// <summary>One visitor of an advent season, for one group of player levels.</summary>
public sealed class AdventDungeonInfo(CsvRow row) : ITimedRow
{
    public readonly int SeasonIndex = row.Int("season_index");
    public readonly int AdventId = row.Int("advent_id");
    public readonly int LevelGroup = row.Int("level_group");
    public readonly int StageId = row.Int("stage_id");
    public readonly string Img = row.AnyText("img");
    public readonly string NameKey = row.AnyText("loc_name");
    public readonly string DescKey = row.AnyText("loc_desc");

    /// <summary>The dragon shown beside the visitor.</summary>
    public readonly int DragonId = row.Int("dragon_id");

    public readonly ItemAmount Reward = row.Reward("reward");
    public readonly int CostCount = row.Int("cost_count");
    public DateTime StartTime { get; } = row.Start("start_time");
    public DateTime EndTime { get; } = row.End("end_time");

    /// <summary>She has come for good.</summary>
    public bool Stays => EndTime == DateTime.MaxValue;

    public readonly double EventTriggerValue = row.DoubleOr0("event_trigger_value");

    public string GetName() => LocalizeText.GetText(NameKey);
}

/// <summary>Something that the helper does to the visitor during the fight.</summary>
public sealed class EventBuffInfo(CsvRow row)
{
    public readonly int Id = row.Int("id");
    public readonly string Event = row.AnyText("event");
    public readonly float BuffValue = row.FloatOr0("buff_value");
    public readonly EBuffType BuffType = row.Enum<EBuffType>("code");
    public readonly string DescKey = row.AnyText("loc_desc");

    public string GetDesc() => LocalizeText.GetText(DescKey);
}
