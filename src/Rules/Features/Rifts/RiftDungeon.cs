using System.Text.Json.Serialization;

namespace Emberwild.Game;

public enum ERiftStatus { RIFT_STATUS_NONE, RIFT_STATUS_DISCOVER, RIFT_STATUS_START, RIFT_STATUS_END }

/// <summary>The rift of one level: what it pays, its rooms, and who rests after a win there. Stored as it is declared.</summary>
[JsonNumberHandling(JsonNumberHandling.AllowReadingFromString)]
public sealed class RiftDungeon
{
    public RiftDungeon() { }
    public RiftDungeon(int level) => RIFT_DUNGEON_LEVEL_KEY = Stored.Text(level);

    public string RIFT_DUNGEON_LEVEL_KEY { get; set; } = "";
    public long SEASON_INDEX { get; set; }

    /// <summary>0 while it isn't open.</summary>
    public int GRADE { get; set; }
    [JsonPropertyName("RIFT_STATUS")] public ERiftStatus RIFT_CURRENT_STATUS { get; set; }

    /// <summary>When it was opened; 0 while it isn't.</summary>
    public long START_TIME { get; set; }
    public long END_TIME { get; set; }
    public int ENTER_COUNT { get; set; }
    public long LAST_ENTER_TIME { get; set; }

    /// <summary>Which of the rifts of its level it is; 0 before it is drawn.</summary>
    public int RIFT_INFO_TEMPLATE_KEY { get; set; }

    /// <summary>How often its rewards were drawn.</summary>
    [JsonPropertyName("REFRES_COUNT")] public int REFRESH_COUNT { get; set; }
    public int CLEAR_COUNT { get; set; }
    public List<RiftDungeonStage> LIST_STAGE_INFO { get; set; } = [];

    /// <summary>Ids of the dragons that have won a room on the day of the last entry.</summary>
    public List<int> LIST_USED_DRAGON { get; set; } = [];
    public List<ItemAmount> LIST_FIXED_REWARD { get; set; } = [];

    [JsonIgnore] public int RIFT_DUNGEON_LEVEL_KEY_INT => GameUtils.ParseIntOr(RIFT_DUNGEON_LEVEL_KEY, 0);
    [JsonIgnore] public bool IsOpen => START_TIME != 0;

    /// <summary>One more of the first comes with them.</summary>
    [JsonIgnore] public bool AllRewardsAlike => LIST_FIXED_REWARD.Count > 0 && LIST_FIXED_REWARD.TrueForAll(reward => reward.Id == LIST_FIXED_REWARD[0].Id);

    /// <summary>A day that is still to come was noted by a clock that was ahead, and doesn't count.</summary>
    private bool EnteredToday => LAST_ENTER_TIME / TimeSpan.TicksPerDay == ServerTime.Now.Ticks / TimeSpan.TicksPerDay;

    /// <summary>Whoever has won today. At midnight they are awake again.</summary>
    public bool IsResting(int dragonId) => EnteredToday && LIST_USED_DRAGON.Contains(dragonId);

    /// <summary>Forgets who won on another day, before anything new is noted. False when nobody did.</summary>
    public bool WakeUp()
    {
        if (LIST_USED_DRAGON.Count == 0 || EnteredToday) return false;
        LAST_ENTER_TIME = 0;
        LIST_USED_DRAGON.Clear();
        return true;
    }

    /// <summary>All its rooms sleep, and what it pays is still there.</summary>
    [JsonIgnore] public bool CanCollect => IsOpen && LIST_STAGE_INFO.Count > 0 && IsAllStagesCleared();

    public bool IsAllStagesCleared() => LIST_STAGE_INFO.TrueForAll(static stage => stage.IsCleared);

    /// <summary>The place of the room that has this row; -1 when none has.</summary>
    public int FindStageIndex(int templateId) => LIST_STAGE_INFO.FindIndex(stage => stage.STAGE_TEMPLATE_ID == templateId);

    /// <summary>What it pays at the end.</summary>
    public List<ItemAmount> AllRewards() => AllRewardsAlike ? [.. LIST_FIXED_REWARD, LIST_FIXED_REWARD[0]] : [.. LIST_FIXED_REWARD];

    /// <summary>It begins anew: another rift of its level takes its place. Its dragons rest on.</summary>
    public void Close()
    {
        (START_TIME, RIFT_INFO_TEMPLATE_KEY, REFRESH_COUNT, GRADE) = (0, 0, 0, 0);
        LIST_STAGE_INFO.Clear();
        LIST_FIXED_REWARD.Clear();
    }
}

public enum ERiftStageStatus
{
    RIFT_STAGE_STATUS_NONE, RIFT_STAGE_STATUS_DISCOVER, RIFT_STAGE_STATUS_WEAK_POINT_FOUND, RIFT_STAGE_STATUS_CLEAR, RIFT_STAGE_STATUS_END,
}

/// <summary>A room of a rift.</summary>
[JsonNumberHandling(JsonNumberHandling.AllowReadingFromString)]
public sealed class RiftDungeonStage
{
    /// <summary>Its place. It isn't stored, so after a start it is 0 for all.</summary>
    [JsonIgnore] public int INDEX { get; set; }

    /// <summary>Its row among the rounds.</summary>
    [JsonPropertyName("TEMPLATE_ID")] public int STAGE_TEMPLATE_ID { get; set; }
    public int STAGE_LEVEL { get; set; }
    public ERiftStageStatus RIFT_STAGE_STATUS { get; set; }
    public long START_TIME_TICKS { get; set; }
    public long END_TIME_TICKS { get; set; }

    [JsonIgnore] public bool IsCleared => RIFT_STAGE_STATUS == ERiftStageStatus.RIFT_STAGE_STATUS_CLEAR;
}
