namespace Emberwild.Game;

/// <summary>Stands in until there are raids: none is under way. What is stored stays as it is.</summary>
public sealed class RaidData : ZelmarData<RaidData>
{
    public override Task InitializeAsync() => Task.CompletedTask;
    public Raid? myRaidData { get; set; }
}

public sealed class Raid
{
    /// <summary>Ids of the dragons that have fought already.</summary>
    public List<int> LIST_USED_DRAGON { get; } = [];
}
