namespace Emberwild.Game;

/// <summary>Stands in until dragons go on expeditions: nobody is away.</summary>
public sealed class ExpeditionData : ZelmarData<ExpeditionData>
{
    public override Task InitializeAsync() => Task.CompletedTask;

    /// <summary>An expedition is back with its finds.</summary>
    public bool CanCollect => false;
}
