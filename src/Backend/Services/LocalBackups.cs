using System.Security.Cryptography;
using System.Text;
using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>The first line of each file says what the rest must be, so that one which was cut or changed on its way is noticed.</summary>
/// <param name="strike">lets tests break in on a write</param>
internal sealed class LocalBackups(Mailbox mailbox, Action strike) : IBackups
{
    private const string Title = "Emberwild backup ", Extension = ".emberwild";
    private const string Unfinished = ".new";
    private const int Largest = 64 << 20;
    private static readonly TimeSpan LongestWrite = TimeSpan.FromDays(1);

    private static readonly int TitleLength = Sign([]).Length;

    public Task<IReadOnlyList<Backup>> ReadAsync(string folder) => mailbox.RunAsideAsync<IReadOnlyList<Backup>>(() =>
        Directory.Exists(folder)
            ? [.. Directory.GetFiles(folder, "*" + Extension).Select(Read)]
            : throw new ServiceException(ServiceError.Unavailable, $"There is no folder \"{folder}\""));

    public Task WriteAsync(string folder, string name, string text)
    {
        if (!Account.IsValidId(name) || !Path.IsPathFullyQualified(folder))
            throw new ServiceException(ServiceError.Refused, $"{name} can't lie in \"{folder}\"");
        return mailbox.RunAsideAsync(() =>
        {
            try
            {
                Directory.CreateDirectory(folder);
                Replace(Path.Combine(folder, name + Extension), Encoding.UTF8.GetBytes(text));
            }
            catch (IOException e) when (PrivateFile.HasNoRoom(e)) { throw new ServiceException(ServiceError.StorageFull, e.Message, e); }
            return true;
        });
    }

    public Task<bool> AreOneAsync(string folder, string other) => mailbox.RunAsideAsync(() =>
    {
        string mark = FreshName("mark" + Extension);
        try
        {
            using var left = new FileStream(Path.Combine(folder, mark), FileMode.CreateNew, FileAccess.Write, FileShare.ReadWrite, 1, FileOptions.DeleteOnClose);
            return File.Exists(Path.Combine(other, mark));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return false; }
    });

    private static byte[] Sign(ReadOnlySpan<byte> text) => Encoding.ASCII.GetBytes($"{Title}{Convert.ToHexStringLower(SHA256.HashData(text))}\n");

    private static Backup Read(string file)
    {
        string name = Path.GetFileNameWithoutExtension(file);
        try
        {
            byte[] all = new FileInfo(file).Length <= Largest ? File.ReadAllBytes(file) : [];
            if (all.Length < TitleLength) return new(name, null);
            var text = all.AsSpan(TitleLength);
            return new(name, all.AsSpan(0, TitleLength).SequenceEqual(Sign(text)) ? Encoding.UTF8.GetString(text) : null);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { return new(name, null); }
    }

    /// <summary>Somebody else may write beside this one, at another computer or by another name of the folder.</summary>
    private static string FreshName(string file) => $"{file}.{Guid.NewGuid():N}{Unfinished}";

    /// <summary>At every moment the old or the new file stands there whole.</summary>
    private void Replace(string file, byte[] text)
    {
        string fresh = FreshName(file);
        try
        {
            using (var stream = File.Create(fresh))
            {
                stream.Write(Sign(text));
                strike();
                stream.Write(text);
                stream.Flush(flushToDisk: true);
            }
            Patience.With(() => File.Move(fresh, file, overwrite: true));
        }
        catch
        {
            File.Delete(fresh);
            throw;
        }
        CleanUp(Path.GetDirectoryName(file)!, File.GetLastWriteTimeUtc(file) - LongestWrite);
    }

    /// <summary>Takes away what games that were killed have left.</summary>
    /// <param name="before">by the clock of the disk, which may be another computer's</param>
    private static void CleanUp(string folder, DateTime before)
    {
        try
        {
            foreach (string left in Directory.GetFiles(folder, $"*{Extension}*{Unfinished}"))
                if (File.GetLastWriteTimeUtc(left) < before) File.Delete(left);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { }
    }
}
