namespace Emberwild.Game;

/// <summary>Stands in until visitors come: there are none.</summary>
public sealed class AdventDungeonData : ZelmarData<AdventDungeonData>
{
    public override Task InitializeAsync() => Task.CompletedTask;
    public bool IsOpenAdeventDungeon() => false;
}
