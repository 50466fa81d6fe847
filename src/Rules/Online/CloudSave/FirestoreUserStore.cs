namespace Emberwild.Game;

/// <summary>Backs the adventure up in a folder of the player's choice and finds what lies there, whoever made it.</summary>
public sealed class FirestoreUserStore
{
    private const string FolderKey = "BackupFolder";

    /// <summary>A folder may lie on a disk that doesn't answer any more.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(20);

    /// <summary>What the player sees is what she gets: the files may change meanwhile. Her own come first, then the newest.</summary>
    private SavedAdventure[] found = [];
    private int shown;

    private static Preferences Preferences => World.Current.Get<Preferences>();
    private static IBackups Backups => World.Current.Get<IServices>().Backups;

    public string UserId => BackendClient.Instance.GetUserId();

    /// <summary>Of the backup that was made, found or turned to last.</summary>
    public CloudSaveSummary? CachedSummary => Shown?.Summary;

    private SavedAdventure? Shown => found.ElementAtOrDefault(shown);

    public bool ShowsOwn => Shown is { IsUnderWay: true };

    /// <summary>How many backups there are to choose from.</summary>
    public int Count => found.Length;

    /// <summary>Shows another one. After the last comes the first.</summary>
    public void Turn(int steps) => shown = (shown + steps + Count) % Count;

    /// <summary>Where backups lie, by the choice made on this computer.</summary>
    public string Folder
    {
        get =>
            Preferences.GetText(FolderKey,
                World.Current.Find<SystemInfo>() is { Documents: { Length: > 0 } documents } ? Path.Combine(documents, "Emberwild") : "");
        set => Preferences.Set(FolderKey, value);
    }

    /// <summary>Writes everything into one file, or nothing: the player would take a part for the whole.</summary>
    public async Task UploadCloudSaveAsync()
    {
        if (BackendClient.LacksData) throw new ServiceException(ServiceError.Damaged, "A part of the player's data can't be read");
        Find(await Write());
    }

    /// <returns>all that lies there now</returns>
    private async Task<IEnumerable<(string Name, SavedAdventure? Content)>> Write()
    {
        using var open = World.Current.Load();
        var files = await ReadFiles();
        string text = SavedAdventure.Write();
        var adventure = SavedAdventure.Read(text)!;
        string name = ChooseName(files, adventure);
        await Backups.WriteAsync(Folder, name, text).WaitAsync(Patience);
        return files.Where(file => file.Name != name).Append((name, adventure));
    }

    /// <summary>
    /// Each account writes files of its own, so that computers with the same folder don't get into each other's way,
    /// and each adventure has one: none is ever written over by another, nor by less of the same. Only whoever goes to
    /// and fro between computers leaves many behind that have all led to what she plays now: the last of them is enough.
    /// </summary>
    private string ChooseName((string Name, SavedAdventure? Content)[] files, SavedAdventure adventure)
    {
        var own = files.Where(file => IsOfAccount(file.Name) && file.Content is not null && adventure.Covers(file.Content))
            .OrderByDescending(static file => file.Content!.Summary.SaveAt).ToList();
        if (own.Find(static file => file.Content!.IsUnderWay).Name is { } before) return before;
        // The one shown may just be about to be loaded.
        var outgrown = own.Where(file => file.Content!.IsOutgrown && file.Content.Summary.SaveAt != CachedSummary?.SaveAt).Skip(1).ToList();
        if (outgrown.Count > 0) return outgrown[^1].Name;
        string another = $"{UserId}-{UserData.UserStat.CreateDate}";
        return Enumerable.Range(2, files.Length + 1).Select(number => $"{another}-{number}").Prepend(another).Prepend(UserId)
            .First(name => !Array.Exists(files, file => file.Name == name));
    }

    /// <summary>Whatever keeps folders in step may have added to a name what no account would write.</summary>
    private bool IsOfAccount(string file) => file == UserId || file.StartsWith(UserId + "-", StringComparison.Ordinal) && Account.IsValidId(file);

    public async Task<bool> HasCloudSaveAsync() => await GetCloudSaveSummaryAsync() is not null;

    /// <summary>Looks for backups. Faults when there are only damaged ones.</summary>
    public async Task<CloudSaveSummary?> GetCloudSaveSummaryAsync()
    {
        found = [];
        var files = await ReadFiles();
        Find(files);
        return Count > 0 || files.Length == 0 ? CachedSummary : throw new ServiceException(ServiceError.Damaged, $"No backup in {Folder} is whole");
    }

    private void Find(IEnumerable<(string Name, SavedAdventure? Content)> files)
    {
        shown = 0;
        found = [.. files.Where(static file => file.Content is not null)
            .OrderByDescending(static file => file.Content!.IsUnderWay).ThenByDescending(static file => file.Content!.Summary.SaveAt)
            .Select(static file => file.Content!)];
    }

    /// <summary>
    /// Whether this adventure has been backed up, on whatever computer and account. A folder that can't be looked into
    /// counts as empty.
    /// </summary>
    public async Task<bool> IsBackedUpAsync()
    {
        try { return Array.Exists(await ReadFiles(), static file => file.Content is { BeganAlike: true }); }
        catch (Exception e) when (e is ServiceException or TimeoutException) { return false; }
    }

    /// <summary>Backs up again if this adventure has been before, as much of it as can be read.</summary>
    public async Task RenewCloudSaveAsync()
    {
        if (await IsBackedUpAsync()) Find(await Write());
    }

    /// <summary>
    /// Puts the backup shown in the place of the adventure. Nothing changes unless all of it is sound and stored.
    /// Whoever goes on with another adventure finds her own among the backups, or as much of it as can be read.
    /// </summary>
    /// <exception cref="NotBackedUpException">Her own would be lost.</exception>
    public async Task DownloadCloudSaveAsync()
    {
        if (Shown is null) await GetCloudSaveSummaryAsync();
        if (Shown is not { } chosen) throw new ServiceException(ServiceError.Refused, "There is no backup");
        var adventure = chosen.Check();
        if (!chosen.IsUnderWay && !BackendClient.Instance.IsNewcomer) await KeepOwn();
        await BackendClient.Instance.TakeOver(adventure);
    }

    private async Task KeepOwn()
    {
        try { await Write(); }
        catch (Exception e) when (e is ServiceException or TimeoutException) { throw new NotBackedUpException(e); }
    }

    private async Task<(string Name, SavedAdventure? Content)[]> ReadFiles()
    {
        using var open = World.Current.Load();
        return [.. (await Backups.ReadAsync(Folder).WaitAsync(Patience)).Select(static file => (file.Name, SavedAdventure.Read(file.Text)))];
    }
}
