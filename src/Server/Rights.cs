using System.Collections.Frozen;
using System.Text;
using System.Text.Json;
using Emberwild.Backend;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>
/// Who may read and write where. A player has what lies below her account's id, and below ids that nobody used before her.
/// Of all else she reads what is meant for everybody; what she says there, the community signs.
/// </summary>
internal static class Rights
{
    private const string Owners = "*owners";
    private const int MostIds = 8, MostStores = 64, LongestName = 40, LongestPath = 12, LongestText = 512 << 10, Deepest = 60;

    private static readonly string[] Regions = [Endpoints.Korea, Endpoints.Global];
    private static readonly FrozenSet<string> Logins = Regions.Select(Endpoints.Login).Append(Endpoints.TestLogin).ToFrozenSet();
    private static readonly FrozenSet<string> Communities = Regions.Select(Endpoints.Community).Append(Endpoints.TestCommunity).ToFrozenSet();
    private static readonly FrozenSet<string> Shards = Regions.SelectMany(static region => Enumerable.Range(1, 5).Select(number => Endpoints.Shard(region, number)))
        .Concat([Endpoints.TestShardA, Endpoints.TestShardB]).ToFrozenSet();

    /// <summary>Where it is kept what an account has.</summary>
    public static IEnumerable<Place> Of(string account, IEnumerable<Write> writes) =>
        writes.Select(static write => OwnerOf(write.At)).Where(id => id.Length > 0 && id != account).Distinct().Select(static id => new Place(Owners, "ids/" + id)).Append(new Place(Owners, "accounts/" + account));

    private static readonly FrozenSet<string> Clocks = Regions.Select(Endpoints.Clock).ToFrozenSet();

    public static bool IsCommunity(string database) => Communities.Contains(database);

    /// <summary>One that exists, at a server that exists.</summary>
    public static bool IsCoupon(UsedCoupon coupon) => Clocks.Contains(coupon.Endpoint) && Coupons.Find(coupon.Number) == coupon.Number;

    /// <summary>Whether a name is taken, which is for everybody to know.</summary>
    public static bool AsksForName(DatabaseQuery query) => Shards.Contains(query.At.Database) && query is { Member: "Name", At.Keys: ["userdatas"] };

    public static void CheckRead(Documents documents, string account, DatabaseReference at)
    {
        bool open = at.Database == Endpoints.Configuration
            || Communities.Contains(at.Database) && at.Keys is ["COMMUNITY", "INGAMENOTICE" or "CHATNOTICE", ..] or ["COMMUNITY", "CHAT", "NORMAL", ..]
            || Shards.Contains(at.Database) && at.Keys is ["PUSH", "EVENT", ..];
        if (!open && OwnerOf(at) is var id && !Owns(documents, account, id)) throw LocalDatabases.Refusal(at);
    }

    public static void CheckWrite(Documents documents, string account, Write write)
    {
        var at = write.At;
        if (at.Keys.Count > LongestPath || at.Keys.Any(static key => key.Length > 128) || write.Json.Length > LongestText)
            throw new ServiceException(ServiceError.Refused, "Nobody owns so much");
        CheckDepth(write.Json);
        if (Communities.Contains(at.Database) && at.Keys is ["COMMUNITY", "CHAT", _, _]) return;
        if (!Owns(documents, account, OwnerOf(at)) || !HasRoom(documents, account, at)) throw LocalDatabases.Refusal(at);
    }

    /// <summary>The key that tells whose a place is; empty when it is nobody's.</summary>
    private static string OwnerOf(DatabaseReference at) => at.Keys switch
    {
        ["LOGIN", var id, ..] when Logins.Contains(at.Database) => id,
        ["COMMUNITY", "CHAT", "BLACK_LIST", var id] when Communities.Contains(at.Database) => id,
        ["PUSH", "EVENT_RECEIVED_DATA", var id, ..] when Shards.Contains(at.Database) => id,
        [not "PUSH", var id, ..] when Shards.Contains(at.Database) => id,
        _ => "",
    };

    /// <summary>Whoever first asks for an id has it from then on.</summary>
    public static bool Owns(Documents documents, string account, string id)
    {
        if (account.Length == 0 || !Account.IsValidId(id) || Neighbour.Is(id)) return false;
        if (id == account) return true;
        string owner = documents.Read(Owners, "ids", id).AsText;
        if (owner.Length > 0) return owner == account;
        // Accounts are named in the chat: their ids can't be taken.
        if (!documents.Read(LocalAccounts.Database, "users", id).IsNull || !Note(documents, account, "ids", id, MostIds)) return false;
        documents.Write(Owners, ["ids", id], account);
        return true;
    }

    /// <summary>Names of stores come from the game. There are few of them, so nobody can fill the disk with others.</summary>
    private static bool HasRoom(Documents documents, string account, DatabaseReference at) =>
        !Shards.Contains(at.Database) || at.Keys[0].Length <= LongestName && Note(documents, account, "stores", at.Keys[0], MostStores);

    /// <summary>False when the list is full.</summary>
    private static bool Note(Documents documents, string account, string list, string entry, int most)
    {
        var known = documents.Read(Owners, "accounts", account, list);
        if (known.Any(one => one.AsText == entry)) return true;
        if (known.Count >= most) return false;
        documents.Write(Owners, ["accounts", account, list], Json.Array(known.Append(entry)));
        return true;
    }

    /// <summary>What can be written must also be read again, with the path above it.</summary>
    private static void CheckDepth(string json)
    {
        var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(json), new JsonReaderOptions { MaxDepth = Deepest });
        while (reader.Read()) { }
    }
}
