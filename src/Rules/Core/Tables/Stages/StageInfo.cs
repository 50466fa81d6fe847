namespace Emberwild.Game;

/// <summary>A stage as the battle loop plays it. The main stages are of this class itself.</summary>
public class StageInfo
{
    private const int HardestDifficulty = 4;

    public StageInfo() { }

    public StageInfo(CsvRow row)
    {
        Stage = row.Int("stage");
        Difficulty = Math.Min(row.Int("difficulty"), HardestDifficulty);
        Wave = row.Int("wave");
        Boss = row.Int("boss");
        ManaGemWave = row.Int("managem_wave");
        ManaGemStage = row.Int("managem_stage");
        ManaGemMonster = row.Int("managem_monster");
        ManaGemBoss = row.Int("managem_boss");
        LimitTime = row.FloatOr0("limit_time");
        DropEvolStoneRate1 = row.FloatOr0("dropEvolStoneRate_1");
        DropEvolStoneRate2 = row.FloatOr0("dropEvolStoneRate_2");
        DropEvolStoneRate3 = row.FloatOr0("dropEvolStoneRate_3");
    }

    public EStageKind Kind { get; protected init; }
    public int Stage { get; protected init; }
    public int Difficulty { get; protected init; }

    /// <summary>The number of waves.</summary>
    public int Wave { get; protected init; }

    /// <summary>Monster id of the boss. On main stages a host of the land may take the place.</summary>
    public int Boss { get; protected init; }

    public int ManaGemWave { get; }
    public int ManaGemStage { get; }
    public int ManaGemMonster { get; }
    public int ManaGemBoss { get; }
    public float LimitTime { get; protected init; }

    /// <summary>Chances in percent that the stage gives an evolution shard, stone or core.</summary>
    public float DropEvolStoneRate1 { get; }
    public float DropEvolStoneRate2 { get; }
    public float DropEvolStoneRate3 { get; }

    /// <summary>The id of the evolution stone that this time drops, or 0.</summary>
    public int RollEvolStoneDrop()
    {
        float shard = DropEvolStoneRate1, stone = shard + DropEvolStoneRate2, core = stone + DropEvolStoneRate3;
        if (core == 0) return 0;
        float drawn = World.Current.Random.Range(0f, 100f);
        return drawn < shard ? ItemsData.ITEM_ID_EVOL_STONE_1
            : drawn < stone ? ItemsData.ITEM_ID_EVOL_STONE_2
            : drawn < core ? ItemsData.ITEM_ID_EVOL_STONE_3
            : 0;
    }
}
