using SavedFile = (string Name, Emberwild.Game.SavedAdventure? Content);

namespace Emberwild.Game;

/// <summary>Backs the adventure up in a folder of the player's choice and finds what lies there, whoever made it.</summary>
public sealed class FirestoreUserStore
{
    private const string FolderKey = "BackupFolder", OwnFolderKey = "OwnBackupFolder";

    /// <summary>A folder may lie on a disk that doesn't answer any more.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(20);

    /// <summary>What the player sees is what she gets: the files may change meanwhile. Her own come first, then whole ones, then the newest.</summary>
    private SavedAdventure[] found = [];
    private int shown;

    private static Preferences Preferences => World.Current.Get<Preferences>();
    private static IBackups Backups => World.Current.Get<IServices>().Backups;

    public string UserId => BackendClient.Instance.GetUserId();

    /// <summary>Of the backup that was made, found or turned to last.</summary>
    public CloudSaveSummary? CachedSummary => Shown?.Summary;

    private SavedAdventure? Shown => found.ElementAtOrDefault(shown);

    public bool ShowsOwn => Shown is { IsUnderWay: true };

    /// <summary>What the one shown lacks, by the names under which it is stored.</summary>
    public IReadOnlyList<string> Lacking => Shown?.Lacking ?? [];

    /// <summary>How many backups there are to choose from.</summary>
    public int Count => found.Length;

    /// <summary>Shows another one. After the last comes the first.</summary>
    public void Turn(int steps) => shown = (shown + steps + Count) % Count;

    /// <summary>Where backups lie until she chooses another folder. It is made with the first one. Empty without a desktop.</summary>
    private static string UsualFolder =>
        World.Current.Find<SystemInfo>() is { Documents: { Length: > 0 } documents } ? Path.Combine(documents, "Emberwild") : "";

    /// <summary>The one that is open, by the choice made on this computer. It may lie on a friend's stick.</summary>
    public string Folder
    {
        get => Preferences.GetText(FolderKey, UsualFolder);
        set
        {
            if (!Preferences.Has(OwnFolderKey) || Array.Exists(found, static one => one.IsUnderWay)) Preferences.Set(OwnFolderKey, Folder);
            Preferences.Set(FolderKey, value);
        }
    }

    /// <summary>The last other one that she has used for her own.</summary>
    private static string OwnFolder => Preferences.GetText(OwnFolderKey, UsualFolder);

    /// <summary>Wherever she may have left something.</summary>
    private IEnumerable<string> Folders => new[] { Folder, OwnFolder, UsualFolder }.Where(static folder => folder.Length > 0).Distinct();

    /// <summary>Where her own adventure is kept before another takes its place, also when a friend takes home the folder that is open.</summary>
    public async Task<string> FindOwnFolderAsync()
    {
        if (OwnFolder != Folder && await LookInto(OwnFolder) is not null) return OwnFolder;
        return UsualFolder.Length > 0 ? UsualFolder : Folder;
    }

    /// <summary>Writes everything into one file, or nothing: the player would take a part for the whole.</summary>
    public async Task UploadCloudSaveAsync()
    {
        if (BackendClient.Instance.IsTrial) throw new ServiceException(ServiceError.Refused, "A developer's trial is nobody's adventure");
        if (BackendClient.LacksData) throw new ServiceException(ServiceError.Damaged, "A part of the player's data can't be read");
        var files = await Write(Folder, SavedAdventure.Write());
        Find(files);
        shown = Array.IndexOf(found, files[^1].Content);
    }

    /// <returns>all that lies there now, the new one last</returns>
    private async Task<SavedFile[]> Write(string folder, string text)
    {
        using var open = World.Current.Load();
        var files = await ReadFiles(folder, mayBeMissing: true);
        var adventure = SavedAdventure.Read(text)!;
        string name = ChooseName(files, adventure);
        await Backups.WriteAsync(folder, name, text).WaitAsync(Patience);
        return [.. files.Where(file => file.Name != name), (name, adventure)];
    }

    /// <summary>
    /// Each account writes files of its own, so that computers with the same folder don't get into each other's way,
    /// and each adventure has one: none is ever written over by another, nor by less of the same. Only whoever goes to
    /// and fro between computers leaves many behind that have all led to what she plays now: the last of them is enough.
    /// </summary>
    private string ChooseName(SavedFile[] files, SavedAdventure adventure)
    {
        // The furthest of them goes first: so two computers with a copied data folder leave two files, however they take turns.
        var own = files.Where(file => IsOfAccount(file.Name) && file.Content is not null && adventure.Covers(file.Content))
            .OrderByDescending(static file => file.Content!.PlayTime).ThenByDescending(static file => file.Content!.Summary.SaveAt).ToList();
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

    /// <summary>Looks wherever she may have left a backup. Then all of them can be turned to.</summary>
    public async Task<bool> HasCloudSaveAsync()
    {
        var files = await Task.WhenAll(Folders.Select(LookInto));
        Find(files.SelectMany(static folder => folder ?? []).DistinctBy(static file => file.Content?.Summary.SaveAt));
        return Count > 0;
    }

    /// <summary>Looks for backups in the open folder. Faults when that isn't there, or holds only damaged ones.</summary>
    public async Task<CloudSaveSummary?> GetCloudSaveSummaryAsync()
    {
        found = [];
        var files = await ReadFiles(Folder, mayBeMissing: Folder == UsualFolder);
        Find(files);
        return Count > 0 || files.Length == 0 ? CachedSummary : throw new ServiceException(ServiceError.Damaged, $"No backup in {Folder} is whole");
    }

    private void Find(IEnumerable<SavedFile> files)
    {
        shown = 0;
        found = [.. files.Select(static file => file.Content).OfType<SavedAdventure>()
            .OrderByDescending(static one => one.IsUnderWay).ThenBy(static one => one.Lacking.Count > 0).ThenByDescending(static one => one.Summary.SaveAt)];
    }

    /// <summary>Whether this adventure has been backed up, on whatever computer and account.</summary>
    public async Task<bool> IsBackedUpAsync() => (await FindBackedUp()).Count > 0;

    /// <summary>Backs up again wherever this adventure has been before, as much of it as can be read.</summary>
    public async Task RenewCloudSaveAsync() => await WriteInto(await FindBackedUp());

    private async Task<List<string>> FindBackedUp()
    {
        var folders = new List<string>();
        foreach (string folder in Folders)
            if (await LookInto(folder) is { } files && Array.Exists(files, static file => file.Content is { BeganAlike: true })) folders.Add(folder);
        return folders;
    }

    private async Task WriteInto(IEnumerable<string> folders)
    {
        string text = SavedAdventure.Write();
        foreach (string folder in folders) await Write(folder, text);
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
        if (!chosen.IsUnderWay && !BackendClient.Instance.IsNewcomer && !BackendClient.IsLost) await KeepOwn();
        await BackendClient.Instance.TakeOver(adventure);
    }

    private async Task KeepOwn()
    {
        try { await WriteInto(new[] { await FindOwnFolderAsync(), Folder }.Distinct()); }
        catch (Exception e) when (e is ServiceException or TimeoutException) { throw new NotBackedUpException(e); }
    }

    /// <summary>None when there is no such folder, or nobody can look into it.</summary>
    private static async Task<SavedFile[]?> LookInto(string folder)
    {
        try { return await ReadFiles(folder); }
        catch (Exception e) when (e is ServiceException or TimeoutException) { return null; }
    }

    /// <param name="mayBeMissing">Then it counts as empty. Otherwise the service is unavailable without it.</param>
    private static async Task<SavedFile[]> ReadFiles(string folder, bool mayBeMissing = false)
    {
        using var open = World.Current.Load();
        try { return [.. (await Backups.ReadAsync(folder).WaitAsync(Patience)).Select(static file => (file.Name, SavedAdventure.Read(file.Text)))]; }
        catch (ServiceException e) when (mayBeMissing && e.Error == ServiceError.Unavailable) { return []; }
    }
}
