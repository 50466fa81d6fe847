using System.Collections.Frozen;
using System.Numerics;
using System.Text;
using System.Text.Json;
using Emberwild.Backend;
using Emberwild.Game;
using Emberwild.Services;

namespace Emberwild.Server;

/// <summary>
/// Who may read and write where. A player has what lies below her account's id, and below ids that nobody used before her.
/// Of all else she reads what is meant for everybody; what she says there, the community signs.
/// </summary>
internal static class Rights
{
    private const string Owners = "*owners";
    private const int MostIds = 8, MostStores = 64, LongestName = 40, LongestKey = 128, LongestPath = 300,
        MostLines = 60, MostParts = 8, Deepest = 60, MostValues = 30_000, SmallestSize = 16 << 10, MostOwned = 4 << 20, Nothing = 4;

    /// <summary>
    /// Of a record and of all that come in pieces at once. Measured: whoever owns all that there is has 45 kB, 14 of them in one record, but each
    /// purchase of a month and each present that was ever answered takes 50 bytes more.
    /// </summary>
    private const int LongestText = 256 << 10;

    /// <summary>Games read longer records only as a whole, and listen to none: the longest is that of the computer on which she plays.</summary>
    private const int LongestHeard = 32 << 10;

    private static readonly string[] Regions = [Endpoints.Korea, Endpoints.Global];
    private static readonly FrozenSet<string> Logins = Regions.Select(Endpoints.Login).Append(Endpoints.TestLogin).ToFrozenSet();
    private static readonly FrozenSet<string> Communities = Regions.Select(Endpoints.Community).Append(Endpoints.TestCommunity).ToFrozenSet();
    private static readonly FrozenSet<string> Shards =
        Regions.SelectMany(static region => Enumerable.Range(1, BackendClient.Shards).Select(number => Endpoints.Shard(region, number)))
        .Concat([Endpoints.TestShardA, Endpoints.TestShardB]).ToFrozenSet();
    private static readonly FrozenSet<string> Databases = [.. Logins, .. Communities, .. Shards, Endpoints.Configuration];

    /// <summary>Where it is kept what an account has.</summary>
    public static IEnumerable<Place> Of(string account, IEnumerable<Write> writes) =>
        writes.Select(static write => OwnerOf(write.At)).Where(id => id.Length > 0 && id != account).Distinct()
            .Select(static id => new Place(Owners, "ids/" + id)).Append(new Place(Owners, "accounts/" + account));

    /// <summary>Accounts of which something is kept.</summary>
    public static IEnumerable<string> FindPlayed(Documents documents) => documents.KeysWith("\""u8.ToArray(), Owners, "accounts");
    public static bool HasPlayed(Documents documents, string account) => !documents.Read(Owners, "accounts", account).IsNull;

    /// <summary>Others may come to it from now on.</summary>
    public static void NoteCode(Documents documents, string account) => Note(documents, account, "codes", "made", 1);

    private static readonly FrozenSet<string> Clocks = Regions.Select(Endpoints.Clock).ToFrozenSet();

    /// <summary>Any other would be an address, which the server would ask for whoever names it.</summary>
    public static bool IsClock(string endpoint) => Clocks.Contains(endpoint);

    public static bool IsCommunity(string database) => Communities.Contains(database);

    /// <summary>One that exists, at a server that exists.</summary>
    public static bool IsCoupon(UsedCoupon coupon) => IsClock(coupon.Endpoint) && Coupons.Find(coupon.Number) == coupon.Number;

    /// <summary>Whether a name is taken, which is for everybody to know.</summary>
    public static bool AsksForName(DatabaseQuery query) => Shards.Contains(query.At.Database) && query is { Member: "Name", At.Keys: ["userdatas"] };

    /// <summary>Before anything is looked up, so that nobody else waits for what no game asks.</summary>
    public static void CheckPlace(DatabaseReference at)
    {
        if (!Databases.Contains(at.Database) || !at.IsValid || at.Keys.Any(static key => key.Length > LongestKey)) throw LocalDatabases.Refusal(at);
    }

    /// <summary>What is listened to is kept as long as the line is open, and no game asks for more than a name.</summary>
    public static void CheckQuery(DatabaseQuery query)
    {
        CheckPlace(query.At);
        if (query.At.Path.Length > LongestPath || query.Member is { Length: > LongestName } || query.Value.ToString().Length > LongestKey)
            throw LocalDatabases.Refusal(query.At);
    }

    /// <summary>What is for everybody can't be chosen from at will: each choice that is listened to is read again with every change.</summary>
    public static void CheckRead(Documents documents, string account, DatabaseQuery query)
    {
        var at = query.At;
        if (IsOpen(at) ? query.Member is not null || query.LastCount is not (0 or MostLines) : !Owns(documents, account, OwnerOf(at))) throw LocalDatabases.Refusal(at);
        if (OwnersKey(at) is >= 0 and var key && key < at.Keys.Count - 1) CheckShort(documents, RecordOf(at));
    }

    /// <summary>What is listened to is read anew each time it changes, and kept in mind to know what is new.</summary>
    public static void CheckHearing(Documents documents, string account, DatabaseQuery query)
    {
        CheckRead(documents, account, query);
        if (!IsOpen(query.At)) CheckShort(documents, RecordOf(query.At));
    }

    private static void CheckShort(Documents documents, Place record)
    {
        if (Measure(documents, record) > LongestHeard) throw TooMuch();
    }

    /// <summary>
    /// Each place that is listened to is read again with every change, while everybody else waits. So these are the few that games
    /// need: of what is for everybody the whole of it, and of one's own a whole record, however often somebody listens. All of the
    /// chat would go out again with each line, so games hear only what is new there.
    /// </summary>
    public static void CheckListening(DatabaseQuery query, bool children)
    {
        var at = query.At;
        if (IsOpen(at) ? !(at.Keys is [_] or [_, _] || children && at.Keys is ["COMMUNITY", "CHAT", _]) : query.Member is not null || query.LastCount > 0 || OwnersKey(at) != at.Keys.Count - 1)
            throw LocalDatabases.Refusal(at);
    }

    /// <summary>What is for everybody to read.</summary>
    public static bool IsOpen(DatabaseReference at) => at.Database == Endpoints.Configuration
        || Communities.Contains(at.Database) && at.Keys is ["COMMUNITY", "INGAMENOTICE" or "CHATNOTICE", ..] or ["COMMUNITY", "CHAT", "NORMAL", ..]
        || Shards.Contains(at.Database) && at.Keys is ["PUSH", "EVENT", ..];

    public static void CheckWrite(Documents documents, string account, Write write)
    {
        var at = write.At;
        if (write.Json.Length > LongestText) throw TooMuch();
        CheckText(write.Json);
        if (Communities.Contains(at.Database) && at.Keys is ["COMMUNITY", "CHAT", _, _]) return;
        if (!Owns(documents, account, OwnerOf(at)) || !HasRoom(documents, account, at)) throw LocalDatabases.Refusal(at);
    }

    /// <summary>Before anything is looked up: that takes a while for each record, and everybody else waits.</summary>
    public static void CheckRecords(IEnumerable<Write> all)
    {
        if (all.Select(static one => RecordOf(one.At)).Distinct().Count() > MostStores) throw TooMuch();
    }

    /// <summary>However many pieces of a record come, it is looked up once and lies in one row.</summary>
    /// <returns>those that come in pieces</returns>
    public static Place[] Gather(Documents documents, IEnumerable<Write> all)
    {
        Place[] records = [.. all.Where(static one => OwnersKey(one.At) is >= 0 and var key && key < one.At.Keys.Count - 1)
            .Select(static one => RecordOf(one.At)).Distinct()];
        if (records.Length > MostParts || Measure(documents, records) > LongestText) throw TooMuch();
        foreach (var one in records) documents.Gather(one.Database, one.Path.Split('/'));
        return records;
    }

    /// <summary>Once they are stored: what came in many small writes may be no larger than what comes in one.</summary>
    public static void CheckSizes(Documents documents, string account, IReadOnlyCollection<Write> writes)
    {
        var sizes = new Dictionary<Place, int>();
        foreach (var (at, json) in writes)
            if (OwnersKey(at) >= 0) sizes[RecordOf(at)] = json.Length;
        var records = Gather(documents, writes);
        documents.Finish();
        foreach (var one in records) sizes[one] = Measure(documents, one);
        if (sizes.Values.Any(static length => length > LongestText) || records.Sum(one => sizes[one]) > LongestText) throw TooMuch();
        NoteSizes(documents, account, sizes);
    }

    /// <summary>How long records are, all together.</summary>
    public static int Measure(Documents documents, params IEnumerable<Place> records) => records.Sum(one => documents.Measure(one.Database, one.Path.Split('/')));

    /// <summary>
    /// An account may hold thirteen adventures as they are counted here, and not all that fits into every store of every shard. Sizes
    /// are noted by the next power of two and from 16 kB on, so that few saves change the note: most records are far smaller.
    /// </summary>
    private static void NoteSizes(Documents documents, string account, Dictionary<Place, int> sizes)
    {
        string[] note = ["accounts", account, "sizes"];
        var known = documents.Read(Owners, note);
        if (known.IsNull) known = Json.Object();
        bool changed = false;
        foreach (var (at, length) in sizes)
        {
            string place = $"{at.Database}/{at.Path}";
            int size = (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(length, SmallestSize));
            if (length <= Nothing) changed |= known.Remove(place);
            else if (size > known[place].AsInt)
            {
                known[place] = size;
                changed = true;
            }
        }
        if (!changed) return;
        if (known.Sum(static size => size.AsLong) > MostOwned) throw TooMuch();
        documents.Write(Owners, note, known);
    }

    private static ServiceException TooMuch() => new(ServiceError.Refused, "Nobody owns so much");

    /// <summary>Whose a place is; empty when it is nobody's.</summary>
    private static string OwnerOf(DatabaseReference at) => at.Keys.ElementAtOrDefault(OwnersKey(at)) ?? "";

    /// <summary>All that one owner has in one store. What is nobody's stands for itself.</summary>
    private static Place RecordOf(DatabaseReference at) =>
        new(at.Database, OwnersKey(at) is >= 0 and var key ? string.Join('/', at.Keys.Take(key + 1)) : at.Path);

    /// <summary>Which of the keys tells that; -1 for none.</summary>
    private static int OwnersKey(DatabaseReference at) => at.Keys switch
    {
        ["LOGIN", _, ..] when Logins.Contains(at.Database) => 1,
        ["COMMUNITY", "CHAT", "BLACK_LIST", _] when Communities.Contains(at.Database) => 3,
        ["PUSH", "EVENT_RECEIVED_DATA", _, ..] when Shards.Contains(at.Database) => 2,
        [not "PUSH", _, ..] when Shards.Contains(at.Database) => 1,
        _ => -1,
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

    /// <summary>What can be written must also be read again, with the path above it, and mustn't take a hundred times its length then.</summary>
    private static void CheckText(string json)
    {
        var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(json), new JsonReaderOptions { MaxDepth = Deepest });
        for (int values = 0; reader.Read(); values++)
            if (values > MostValues) throw TooMuch();
    }
}
