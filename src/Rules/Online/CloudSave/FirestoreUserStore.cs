namespace Emberwild.Game;

/// <summary>Backs the adventure up in a folder of the player's choice and finds what lies there, whoever made it.</summary>
public sealed class FirestoreUserStore
{
    private const string FolderKey = "BackupFolder";

    /// <summary>A folder may lie on a disk that doesn't answer any more.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(20);

    /// <summary>What the player sees is what she gets: the file may change meanwhile.</summary>
    private SavedAdventure? found;

    private static Preferences Preferences => World.Current.Get<Preferences>();
    private static IBackups Backups => World.Current.Get<IServices>().Backups;

    /// <summary>Each account writes a file of its own, so that computers with the same folder don't get into each other's way.</summary>
    public string UserId => BackendClient.Instance.GetUserId();

    /// <summary>Of the backup that was made or found last.</summary>
    public CloudSaveSummary? CachedSummary => found?.Summary;

    /// <summary>Where backups lie, by the choice made on this computer.</summary>
    public string Folder
    {
        get => Preferences.GetText(FolderKey, World.Current.Find<SystemInfo>() is { Documents: { Length: > 0 } documents } ? Path.Combine(documents, "Emberwild") : "");
        set => Preferences.Set(FolderKey, value);
    }

    /// <summary>Writes everything into one file. Without all of the player's data it would take the place of a better one.</summary>
    public async Task UploadCloudSaveAsync()
    {
        if (BackendClient.LacksData) throw new ServiceException(ServiceError.Damaged, "A part of the player's data can't be read");
        using var open = World.Current.Load();
        string text = SavedAdventure.Write();
        await Backups.WriteAsync(Folder, UserId, text).WaitAsync(Patience);
        found = SavedAdventure.Read(text);
    }

    public async Task<bool> HasCloudSaveAsync() => await GetCloudSaveSummaryAsync() is not null;

    /// <summary>Looks for the newest backup. Faults when there are only damaged ones.</summary>
    public async Task<CloudSaveSummary?> GetCloudSaveSummaryAsync()
    {
        found = null;
        var all = await ReadAll();
        found = all.MaxBy(static one => one?.Summary.SaveAt);
        return found is not null || all.Length == 0 ? CachedSummary : throw new ServiceException(ServiceError.Damaged, $"No backup in {Folder} is whole");
    }

    /// <summary>Backs up again if this adventure has been before, on whatever computer. A folder that can't be looked into counts as empty.</summary>
    public async Task RenewCloudSaveAsync()
    {
        SavedAdventure?[] all;
        try { all = await ReadAll(); }
        catch (Exception e) when (e is ServiceException or TimeoutException) { return; }
        if (Array.Exists(all, static one => one?.Summary.Statistics.CreateDate == UserData.UserStat.CreateDate)) await UploadCloudSaveAsync();
    }

    /// <summary>Puts the backup found last in the place of the adventure. Nothing changes unless all of it is sound and stored.</summary>
    public async Task DownloadCloudSaveAsync()
    {
        if (found is null) await GetCloudSaveSummaryAsync();
        if (found is null) throw new ServiceException(ServiceError.Refused, "There is no backup");
        await BackendClient.Instance.TakeOver(found.Check());
    }

    private async Task<SavedAdventure?[]> ReadAll()
    {
        using var open = World.Current.Load();
        return [.. (await Backups.ReadAsync(Folder).WaitAsync(Patience)).Select(static file => SavedAdventure.Read(file.Text))];
    }
}
