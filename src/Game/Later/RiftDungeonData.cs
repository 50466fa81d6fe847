namespace Emberwild.Game;

/// <summary>Stands in until there are rift dungeons: none is open. What is stored stays as it is.</summary>
public sealed class RiftDungeonData : ZelmarData<RiftDungeonData>
{
    public override Task InitializeAsync() => Task.CompletedTask;
    public RiftDungeon? mySelectedRiftDungeonInstanceData { get; set; }
}

public sealed class RiftDungeon
{
    public int RIFT_DUNGEON_LEVEL_KEY_INT { get; set; } = 1;
    public long LAST_ENTER_TIME { get; set; }
    public List<RiftDungeonStage> LIST_STAGE_INFO { get; } = [];

    /// <summary>Ids of the dragons that have fought already today.</summary>
    public List<int> LIST_USED_DRAGON { get; } = [];
}

public enum ERiftStageStatus
{
    RIFT_STAGE_STATUS_NONE, RIFT_STAGE_STATUS_DISCOVER, RIFT_STAGE_STATUS_WEAK_POINT_FOUND, RIFT_STAGE_STATUS_CLEAR, RIFT_STAGE_STATUS_END,
}

public sealed class RiftDungeonStage
{
    public int STAGE_TEMPLATE_ID { get; set; }
    public int STAGE_LEVEL { get; set; }
    public ERiftStageStatus RIFT_STAGE_STATUS { get; set; }
}
