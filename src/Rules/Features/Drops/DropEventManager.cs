namespace Emberwild.Game;

/// <summary>What slain monsters drop now besides gold: goods of the story book, and goods of a festival.</summary>
public sealed class DropEventManager : MonoSingleton<DropEventManager>
{
    /// <summary>The festival that was open when somebody last asked for it.</summary>
    public DropEventInfo? CurrentDropEvent { get; private set; }

    /// <summary>What the story book's mission gathers.</summary>
    public DropEventInfo? CurrentTutoEvent { get; private set; }

    private static DropEventsData Data => DropEventsData.Instance;

    public void Initialize() => GetCurrentDropEvent();

    /// <summary>Looks which festival takes place now. Of several the first in the table counts.</summary>
    public DropEventInfo? GetCurrentDropEvent() =>
        CurrentDropEvent = Data.DropEventInfoDic.Values.FirstOrDefault(static festival => festival.IsOpen);

    /// <param name="eventId">0 for none</param>
    public DropEventInfo? GetStoryBookDropEvent(int eventId) => CurrentTutoEvent = Data.TutoEventInfoDic.GetValueOrDefault(eventId);
}
