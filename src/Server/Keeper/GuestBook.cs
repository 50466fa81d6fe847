namespace Emberwild.Server;

/// <summary>Who comes and who goes. Somebody whose line was cut, or who starts her game anew, has never been gone.</summary>
internal sealed class GuestBook(TimeProvider time)
{
    private static readonly TimeSpan Absence = TimeSpan.FromSeconds(20);

    /// <summary>When each account was last seen.</summary>
    private readonly Dictionary<string, long> seen = [];

    /// <returns>the accounts of those who have come or gone since something was written</returns>
    public string[] Turn(string[] here)
    {
        foreach (string account in here)
            if (seen.ContainsKey(account)) seen[account] = time.GetTimestamp();
        return [.. here.Where(account => !seen.ContainsKey(account)), .. seen.Where(one => time.GetElapsedTime(one.Value) > Absence).Select(static one => one.Key)];
    }

    /// <param name="named">those of them who are called something; for the others there is time</param>
    public (string[] Came, string[] Left) Write(IEnumerable<string> named, string[] here)
    {
        var turn = named.ToLookup(here.Contains);
        foreach (string account in turn[true]) seen[account] = time.GetTimestamp();
        foreach (string account in turn[false]) seen.Remove(account);
        return ([.. turn[true]], [.. turn[false]]);
    }
}
