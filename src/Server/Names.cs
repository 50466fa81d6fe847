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
        if (documents.Read(Database, "taken", Key(before)).AsText == account) documents.Write(Database, ["taken", Key(before)], Json.Null);
        if (documents.Read(Database, "taken", Key(name)).IsNull) documents.Write(Database, ["taken", Key(name)], account);
        documents.Write(Database, ["of", account], name);
    }

    /// <summary>Says that there is somebody, and nothing else of her.</summary>
    public static DatabaseAnswer Find(Documents documents, string name) =>
        name.Length > Longest || documents.Read(Database, "taken", Key(name)).IsNull
            ? new(DatabaseOutcome.NoValue, Json.Null)
            : new(DatabaseOutcome.Value, true);

    /// <summary>Names hold letters that places can't.</summary>
    private static string Key(string name) => "n" + Convert.ToHexString(Encoding.UTF8.GetBytes(name));
}
