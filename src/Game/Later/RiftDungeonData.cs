namespace Emberwild.Game;

/// <summary>Stands in until there are rift dungeons: none is open. What is stored stays as it is.</summary>
public sealed class RiftDungeonData : ZelmarData<RiftDungeonData>
{
    public override Task InitializeAsync() => Task.CompletedTask;
    public RiftDungeon? mySelectedRiftDungeonInstanceData { get; set; }
}

public sealed class RiftDungeon
{
    /// <summary>Ids of the dragons that have fought already today.</summary>
    public List<int> LIST_USED_DRAGON { get; } = [];
}
