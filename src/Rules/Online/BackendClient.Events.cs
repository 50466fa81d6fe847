/*
 * Keeps EventSystemManager in step with the operators' mail: a listener replaces the known events
 * with every answer that didn't fail, and receipts stored per player mark what was received.
 */
namespace Emberwild.Game;

/// <summary>The mail that operators send to many players, and which of it the player has had.</summary>
public sealed partial class BackendClient
{
    private IDisposable? eventListener;

    private DatabaseReference EventPlace => GetShardRootReference().Child("PUSH", "EVENT");
    /// <summary>
    /// Keyed by UserUid, not by GetUserId as DevicePlace is; TakeOver writes here too.
    /// </summary>
    private DatabaseReference ReceiptPlace => GetShardRootReference().Child("PUSH", "EVENT_RECEIVED_DATA", Me.UserUid);

    private static void TakeReceipts(DatabaseAnswer receipts)
    {
        foreach (var (key, receipt) in receipts.Value.Members) EventSystemManager.Instance.ReadCompleteEvent(key, receipt["LAST_DATE"].AsLong);
    }

    private static void TakeEvents(DatabaseAnswer events)
    {
        // Leaving before ClearData keeps the events already read.
        if (events.Failed) return;
        EventSystemManager.Instance.ClearData();
        new StoredChildren().Read(events.Value, static (key, data) => EventSystemManager.Instance.ReadData(key, data.ToString()));
    }

    private void ListenPushEvents()
    {
        // Otherwise a second call would leave two listeners running TakeEvents.
        eventListener?.Dispose();
        eventListener = EventPlace.Listen(TakeEvents);
    }
}
