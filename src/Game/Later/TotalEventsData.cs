namespace Emberwild.Game;

/// <summary>Stands in until there are festivals: none takes place. What is stored stays as it is.</summary>
public sealed class TotalEventsData : ZelmarData<TotalEventsData>
{
    public override Task InitializeAsync() => Task.CompletedTask;

    /// <summary>Percentage points added to the chance that a summoned egg hatches at once.</summary>
    public float PlusRate() => 0;
    public bool CheckResetRoulette() => false;
    public TotalEventInfo? GettotaleventTemplate(string key) => null;
}
