using System.Globalization;
using Emberwild.Backend;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>What players say that they gain and spend: a file for each day, for whoever keeps the server. The oldest go.</summary>
internal sealed class Records(string folder, TimeProvider time)
{
    private const int FilesKept = 14, LongestText = 64 << 10;
    private const long LargestFile = 100 << 20;

    private readonly Lock gate = new();

    /// <summary>Games send records only where the configuration says so. What an operator has set there stays.</summary>
    public static async Task InviteAsync(LocalServices services)
    {
        var settings = services.Databases.Root(Endpoints.Configuration).Child("TEST_VERSION");
        foreach (string key in (string[])["LOG_SERVER", "GLO_LOG_SERVER"])
            if (await settings.Child(key).ReadAsync() is { Failed: false, Text: "\"\"" or "" }) await settings.Child(key).SetAsync("records");
    }

    /// <summary>One line for each text. Whoever sends it can neither begin another line nor pose as somebody else.</summary>
    public void Add(string account, string text)
    {
        if (account.Length == 0 || text.Length > LongestText) return;
        var now = time.GetUtcNow();
        string file = Path.Combine(folder, now.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture) + ".log");
        string line = string.Create(CultureInfo.InvariantCulture, $"{now:HH:mm:ss}\t{account}\t{string.Concat(text.Where(static c => !char.IsControl(c)))}\n");
        lock (gate)
        {
            try
            {
                if (!File.Exists(file)) Tidy();
                if (new FileInfo(file) is not { Exists: true, Length: > LargestFile }) File.AppendAllText(file, line);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                // Nobody's game hangs on it.
            }
        }
    }

    private void Tidy()
    {
        PrivateFile.CreateFolder(folder);
        foreach (string old in Directory.GetFiles(folder, "????-??-??.log").Order(StringComparer.Ordinal).SkipLast(FilesKept - 1)) File.Delete(old);
    }
}
