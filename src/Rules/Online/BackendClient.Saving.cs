namespace Emberwild.Game;

/// <summary>Everything that has changed goes in one transaction, one after the other.</summary>
public sealed partial class BackendClient
{
    private Task<bool> saving = Task.FromResult(true);
    private Task<bool>? next;

    /// <summary>What the record of who plays on this server says. It is written anew when that changes.</summary>
    private (string Name, int Portrait) mirrored = ("", 0);

    private int failures;

    /// <summary>What was to be saved last isn't.</summary>
    public bool SavingFails => failures > 0;

    public bool HasPendingSaves => !saving.IsCompleted || next is not null;

    public Hold Hold { get; private set; }
    public bool IsTrial => Hold == Hold.Trial;
    private bool MaySave => Hold == Hold.Firm;

    /// <summary>From here on nothing of this game is stored. The first reason counts, but what she has stored on leaving may go as well.</summary>
    public void LetGo(Hold why)
    {
        if (Hold is Hold.None or Hold.Firm || (Hold, why) is (Hold.HasLeft, Hold.WorldIsOlder)) Hold = why;
    }

    /// <summary>
    /// Saves now, safe from a power cut. True once it is stored; otherwise all counts as changed again.
    /// While a save is under way, one further save takes what has changed until then.
    /// </summary>
    public Task<bool> SaveAllModified() => HasPendingSaves ? next ??= SaveNext() : saving = Save(durable: true);

    /// <summary>She has to leave.</summary>
    public async Task SaveLast()
    {
        if (await SaveAllModified()) LetGo(Hold.HasLeft);
    }

    /// <summary>The save of every few seconds. Makes up for a forced one that failed.</summary>
    public Task<bool> AutoSave() => HasPendingSaves ? saving : saving = Save(durable: !saving.Result);

    private async Task<bool> SaveNext()
    {
        await saving;
        next = null;
        return await (saving = Save(durable: true));
    }

    private async Task<bool> Save(bool durable)
    {
        if (!MaySave) return false;
        var taken = new List<IPermanentData>();
        try
        {
            UserData.Instance.StampPresence();
            var receipts = EventSystemManager.Instance.DIC_DELIVERY_DATA.Values.ToArray();
            var profile = (Me.Name, Me.PortraitID);
            var batch = new WriteBatch { Durable = durable };
            BindToDevice(batch);
            foreach (var store in Stores.Where(static store => store.Modified))
            {
                taken.Add(store);
                string text = store.TakeText();
                batch.SetRaw(PlaceOf(store), text);
                if (store is UserData && profile != mirrored) batch.SetRaw(LoginPlace, text);
            }
            foreach (var receipt in receipts) batch.Set(ReceiptPlace.Child(receipt.Key, "LAST_DATE"), Stored.Text(receipt.CompletedTicks));
            await Services.Databases.WriteAsync(batch);

            failures = 0;
            announced = true;
            mirrored = profile;
            EventSystemManager.Instance.CompleteDelivery(receipts);
            return true;
        }
        catch (Exception e)
        {
            if (e is ServiceException or OperationCanceledException) World.Current.Log.Warn($"Saving failed: {e.Message}");
            else World.Current.Log.Error("Saving failed", e);
            if (e is ServiceException { Error: ServiceError.Outdated }) LetGo(Hold.PlaysElsewhere);
            else if (e is ServiceException { Error: ServiceError.Older }) LetGo(Hold.WorldIsOlder);
            // The first may be chance, and of a full disk the services tell by themselves.
            else if (++failures == 2 && e is not ServiceException { Error: ServiceError.StorageFull })
                IRunningGame.Current?.Tell(NoticeKind.SavingFails, e.Message);
            foreach (var store in taken) store.WriteFailed();
            return false;
        }
    }
}
