using System.Globalization;
using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>
/// The file on the disk with its backups. A file that can't be used is renamed and stays; the newest sound backup
/// takes its place. One backup for each of the last days is kept.
/// </summary>
internal sealed class SaveFile(string file, TimeProvider time, Action<Notice> tell)
{
    private const int BackupsKept = 5;
    private readonly string folder = Path.GetDirectoryName(Path.GetFullPath(file))!;
    private string BackupFolder => Path.Combine(folder, "backups");

    public Store Open()
    {
        CreateFolder(folder);
        if (new FileInfo(file) is { Exists: true, Length: > 0 })
        {
            try { return Store.Open(file); }
            catch (ServiceException e) when (e.Error == ServiceError.Damaged) { Replace(e.Message); }
        }
        else if (Backups().Count > 0)
        {
            Replace("The file is gone or empty");
        }
        CreatePrivate(file);
        return Store.Open(file);
    }

    /// <summary>Copies the store and checks the copy before it takes the place of an older one.</summary>
    public void Backup(Store store)
    {
        CreateFolder(BackupFolder);
        string copy = Path.Combine(BackupFolder, "unchecked");
        try
        {
            CreatePrivate(copy);
            store.CopyTo(copy);
            Store.Open(copy).Dispose();
            File.Move(copy, NextBackup(), overwrite: true);
        }
        finally { File.Delete(copy); }
        foreach (string old in Backups().SkipLast(BackupsKept)) File.Delete(old);
    }

    /// <summary>Numbered, because the dates of a computer whose clock was wrong don't tell which one is newer.</summary>
    private string NextBackup()
    {
        string today = time.GetUtcNow().ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);
        string? last = Backups().LastOrDefault();
        if (last is not null && last.EndsWith(today + ".db", StringComparison.Ordinal)) return last;
        int number = last is null ? 1 : NumberOf(last) + 1;
        return Path.Combine(BackupFolder, $"backup-{number:D6}-{today}.db");
    }

    /// <summary>The oldest first. Copies that the player made under names of her own are none of ours.</summary>
    private List<string> Backups() => Directory.Exists(BackupFolder)
        ? [.. Directory.GetFiles(BackupFolder, "backup-*-*.db").Where(static file => NumberOf(file) > 0).Order(StringComparer.Ordinal)]
        : [];

    /// <summary>0 for a name that has none.</summary>
    private static int NumberOf(string backup) =>
        int.TryParse(Path.GetFileName(backup).Split('-')[1], NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : 0;

    private void Replace(string why)
    {
        if (File.Exists(file) || File.Exists(file + "-wal")) why += "; kept as " + SetAside();
        foreach (string backup in Backups().AsEnumerable().Reverse())
        {
            string copy = file + ".new";
            File.Copy(backup, copy, overwrite: true);
            try { Store.Open(copy).Dispose(); }
            catch (ServiceException e) when (e.Error == ServiceError.Damaged)
            {
                File.Delete(copy);
                File.Move(backup, backup + ".kept", overwrite: true);
                continue;
            }
            File.Move(copy, file);
            tell(new Notice(NoticeKind.BackupRestored, $"{why}; went on with {Path.GetFileName(backup)}"));
            return;
        }
        tell(new Notice(NoticeKind.StartedEmpty, why));
    }

    private string SetAside()
    {
        string stamp = time.GetUtcNow().ToString("yyyyMMdd-HHmmss", CultureInfo.InvariantCulture);
        string kept = $"{file}.kept-{stamp}";
        for (int i = 2; File.Exists(kept) || File.Exists(kept + "-wal"); i++) kept = $"{file}.kept-{stamp}-{i}";
        // The log first: left behind, it would be replayed into the backup.
        foreach (string part in (string[])["-wal", "-shm", ""])
            if (File.Exists(file + part)) File.Move(file + part, kept + part);
        return Path.GetFileName(kept);
    }

    private static void CreateFolder(string path)
    {
        if (OperatingSystem.IsWindows()) Directory.CreateDirectory(path);
        else Directory.CreateDirectory(path, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }

    /// <summary>Before SQLite opens it, since the files beside it take over its mode.</summary>
    private static void CreatePrivate(string path)
    {
        File.Open(path, FileMode.OpenOrCreate).Dispose();
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserWrite);
    }
}
