using System.Text;
using Emberwild.Backend;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>Which names are taken, so that nobody has to look through all players for one.</summary>
internal static class Names
{
    private const string Database = "*names";
    private const int Longest = 32;

    public static void Note(Documents documents, string account, Write write)
    {
        if (write.At.Keys is not ["userdatas", _]) return;
        string name = Json.Parse(write.Json)["Name"].AsText, before = documents.Read(Database, "of", account).AsText;
        if (name == before || name.Length is 0 or > Longest) return;
        foreach (string key in KeysOf(before))
            if (documents.Read(Database, "taken", key).AsText == account) documents.Write(Database, ["taken", key], Json.Null);
        string taken = KeysOf(name)[0];
        if (documents.Read(Database, "taken", taken).IsNull) documents.Write(Database, ["taken", taken], account);
        documents.Write(Database, ["of", account], name);
    }

    /// <summary>Says that there is somebody, and nothing else of her. Whoever asks may still change the capitals of her own name.</summary>
    public static DatabaseAnswer Find(Documents documents, Community community, string account, string name) =>
        name.Length > Longest || name != documents.Read(Database, "of", account).AsText && community.IsFree(documents, account, name)
            && KeysOf(name).All(key => documents.Read(Database, "taken", key).AsText is var owner && (owner.Length == 0 || owner == account))
            ? new(DatabaseOutcome.NoValue, Json.Null)
            : new(DatabaseOutcome.Value, true);

    /// <summary>Names hold letters that places can't. There was a time when capitals made another name.</summary>
    private static string[] KeysOf(string name) => [Key(name.ToLowerInvariant()), Key(name)];

    private static string Key(string name) => "n" + Convert.ToHexString(Encoding.UTF8.GetBytes(name));
}
