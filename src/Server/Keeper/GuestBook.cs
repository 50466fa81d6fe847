namespace Emberwild.Server;

/// <summary>Who comes and who goes. Somebody whose line was cut, or who starts her game anew, has never been gone.</summary>
internal sealed class GuestBook(TimeProvider time)
{
    private static readonly TimeSpan Absence = TimeSpan.FromSeconds(20);

    /// <summary>When each account was last seen.</summary>
    private readonly Dictionary<string, long> seen = [];

    public (string[] Came, string[] Left) Look(IReadOnlyCollection<string> here)
    {
        string[] came = [.. here.Where(account => !seen.ContainsKey(account))];
        foreach (string account in here) seen[account] = time.GetTimestamp();
        string[] left = [.. seen.Where(one => time.GetElapsedTime(one.Value) > Absence).Select(static one => one.Key)];
        foreach (string account in left) seen.Remove(account);
        return (came, left);
    }
}
