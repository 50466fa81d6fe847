using System.Text;
using Emberwild.Backend;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>Which computers were let into which accounts.</summary>
internal static class Computers
{
    private const string Database = LocalAccounts.Database;

    /// <summary>Those that a computer was let into, the one used last first. Some may be gone by now.</summary>
    public static IEnumerable<string> FindAccounts(Documents documents, string device) =>
        documents.Read(Database, "others", device).Prepend(documents.Read(Database, "links", Credential.GamesProvider, device))
            .Select(static id => id.AsText).Where(static id => id.Length > 0);

    /// <summary>Somebody was sent away. A computer that was only lent to her goes on with the adventure of whoever lent it.</summary>
    /// <returns>the computers that are her own, and the accounts of others who play at any of hers</returns>
    public static (string[] Own, string[] Others) Return(Documents documents, string account)
    {
        string maker = MakerOf(documents, account);
        var (own, others) = (new List<string>(), new HashSet<string>());
        foreach (string computer in FindAll(documents, account))
        {
            string[] known = [.. FindAccounts(documents, computer).Where(id => id != account && Documents.Exists(documents.Read(Database, "users", id)))];
            others.UnionWith(known);
            if (computer == maker || known is not [var lender, .. var more])
            {
                own.Add(computer);
                continue;
            }
            documents.Write(Database, ["links", Credential.GamesProvider, computer], lender);
            documents.Write(Database, ["others", computer], Json.Array([.. more.Select(static id => (Json)id), account]));
            if (documents.Read(Database, "devices", computer).AsText == account) documents.Write(Database, ["devices", computer], lender);
        }
        return ([.. own], [.. others]);
    }

    /// <summary>Every computer that was ever let into an account.</summary>
    private static string[] FindAll(Documents documents, string account)
    {
        byte[] id = Encoding.ASCII.GetBytes(account);
        string maker = MakerOf(documents, account);
        return [.. documents.KeysWith(id, Database, "devices").Union(documents.KeysWith(id, Database, "others"))
            .Union(documents.KeysWith(id, Database, "links", Credential.GamesProvider)).Append(maker).Distinct()
            .Where(one => one.Length > 0 && (one == maker || documents.Read(Database, "devices", one).AsText == account || FindAccounts(documents, one).Contains(account)))];
    }

    /// <summary>The computer where it was made.</summary>
    private static string MakerOf(Documents documents, string account) => documents.Read(Database, "users", account)["computer"].AsText;

    /// <summary>An account goes, with all that leads to it.</summary>
    /// <param name="isHere">whether somebody plays at a computer</param>
    /// <returns>the computers where it was signed in; null when somebody plays at one of them, and it stays</returns>
    public static string[]? Clear(Documents documents, string account, Func<string, bool> isHere)
    {
        // Nobody came to it from elsewhere. Older accounts don't tell where they were made.
        string[] computers = MakerOf(documents, account) is { Length: > 0 } maker ? [maker] : FindAll(documents, account);
        string[] signedIn = [.. computers.Where(one => documents.Read(Database, "devices", one).AsText == account)];
        if (signedIn.Any(isHere)) return null;
        foreach (string one in signedIn) documents.Write(Database, ["devices", one], Json.Null);
        foreach (string one in computers)
            if (documents.Read(Database, "links", Credential.GamesProvider, one).AsText == account)
                documents.Write(Database, ["links", Credential.GamesProvider, one], Json.Null);
        documents.Write(Database, ["users", account], Json.Null);
        return signedIn;
    }
}
