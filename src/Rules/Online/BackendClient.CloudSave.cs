namespace Emberwild.Game;

/// <summary>The backup of the adventure, and the way back to it.</summary>
public sealed partial class BackendClient
{
    /// <summary>A save that takes longer waits for a server that is gone. Then nothing else would be stored either.</summary>
    private static readonly TimeSpan LongestSave = TimeSpan.FromSeconds(5);

    private readonly FirestoreUserStore cloudSave = new();
    private Task<BackupOutcome>? last;

    public string BackupFolder { get => cloudSave.Folders.Open; set => cloudSave.Folders.Open = value; }

    public Task<BackupOutcome> UploadCloudSaveAsync() => cloudSave.UploadCloudSaveAsync();
    public Task<bool> HasCloudSaveAsync() => cloudSave.HasCloudSaveAsync();
    public Task<CloudSaveSummary?> GetCloudSaveSummaryAsync() => cloudSave.GetCloudSaveSummaryAsync();
    public CloudSaveSummary? GetCachedCloudSaveSummary() => cloudSave.CachedSummary;

    /// <summary>The backup shown is a state of the adventure under way.</summary>
    public bool ShowsOwnCloudSave => cloudSave.ShowsOwn;
    public int CloudSaveCount => cloudSave.Count;

    /// <summary>What the backup shown lacks, by the names under which it is stored.</summary>
    public IReadOnlyList<string> LackingInCloudSave => cloudSave.Lacking;
    public void TurnCloudSave(int steps) => cloudSave.Turn(steps);
    public Task<BackupOutcome?> DownloadCloudSaveAsync() => cloudSave.DownloadCloudSaveAsync();

    /// <summary>The backup shown holds what no save does, and the player was told that she goes on from there.</summary>
    public bool ShowsPromisedBackup => cloudSave.ShowsPromised;

    /// <summary>She has played on since then, so her save has steps that it lacks.</summary>
    public bool IsPromiseOvertaken => cloudSave.IsPromiseOvertaken;

    /// <summary>In which folder such a one lies that wasn't found. None when all are there.</summary>
    public string? MissingPromiseIn => cloudSave.MissingIn;

    /// <summary>The player goes on without any that was promised.</summary>
    /// <param name="forGood">that was her answer; otherwise she is asked again</param>
    public void LeaveCloudSave(bool forGood) => cloudSave.Leave(forGood);

    /// <summary>Of a game whose world has become older: all that is known here. One is enough, unless no folder took it.</summary>
    public Task<BackupOutcome> BackUpLast() => last is null or { IsFaulted: true } ? last = BackUpForReturn() : last;

    private async Task<BackupOutcome> BackUpForReturn()
    {
        var backup = await UploadCloudSaveAsync();
        PromisedBackups.Add(backup);
        return backup;
    }

    /// <summary>
    /// Stores another adventure for this account, all of it or nothing. What this game knows is old from then on,
    /// and is never saved again.
    /// </summary>
    /// <param name="adventure">the texts of all domains</param>
    /// <param name="receipts">of the mail that it had from the operators</param>
    public async Task TakeOver(IReadOnlyDictionary<string, string> adventure, Json receipts)
    {
        if (!MaySave && !IsLost) throw new ServiceException(ServiceError.Refused, "Nobody's data is loaded");
        // Under a new id, what lies under that of the damaged record stays for whoever can mend it.
        if (IsLost) await UserData.Instance.InitializeAsync();
        var before = Hold;
        Hold = Hold.None;
        try
        {
            while (HasPendingSaves) await (next ?? saving).WaitAsync(LongestSave);
            var batch = new WriteBatch { Durable = true };
            BindToDevice(batch);
            foreach (var store in Stores)
            {
                string record = AsMine(store, adventure[store.SaveKey]);
                batch.SetRaw(PlaceOf(store), record);
                // Also tells the next start in which database all this is.
                if (store is UserData) batch.SetRaw(LoginPlace, record);
            }
            // A world that is older than the backup would send it again.
            if (receipts.Count > 0) batch.Set(ReceiptPlace, EventSystemManager.Instance.GetReceipts(receipts));
            await Services.Databases.WriteAsync(batch);
            failures = 0;
        }
        catch
        {
            if (Hold == Hold.None) Hold = before;
            throw;
        }
    }

    /// <summary>The account stays what it was, whoever made the backup, and has been paid for its raid.</summary>
    private string AsMine(IPermanentData store, string text)
    {
        var record = Json.Parse(text);
        if (store is UserData)
        {
            if (record["UserUid"].AsText != Me.UserUid) SavedAdventure.Branch(record);
            (record["Uid"], record["UserUid"], record["DB_INDEX"]) = (Me.Uid, Me.UserUid, Stored.Text(DbIndex));
        }
        else if (store is RaidData raids) raids.KeepPaid(record);
        else return text;
        return record.ToString();
    }
}
