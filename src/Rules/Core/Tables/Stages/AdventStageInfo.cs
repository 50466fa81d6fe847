namespace Emberwild.Game;

/// <summary>A stage of the seasonal advent dungeon.</summary>
public sealed class AdventStageInfo : DungeonStageInfo
{
    public AdventStageInfo(CsvRow row) : base(row)
    {
        Kind = EStageKind.AdventDungeon;
        Reward = row.Reward("reward");
    }

    public ItemAmount Reward { get; }
}
