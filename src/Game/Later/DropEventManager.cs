namespace Emberwild.Game;

/// <summary>Stands in until festivals drop goods.</summary>
public sealed class DropEventManager : MonoSingleton<DropEventManager>
{
    public void Initialize() { }
    public DropEventInfo? CurrentDropEvent => null;
    public DropEventInfo? CurrentTutoEvent => null;

    /// <summary>Looks which festival takes place now.</summary>
    public DropEventInfo? GetCurrentDropEvent() => CurrentDropEvent;
}
