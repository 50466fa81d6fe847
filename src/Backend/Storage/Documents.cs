using System.Globalization;
using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>
/// Databases as trees of JSON. Each value is a row at the place where it was first written; writing further down
/// changes that row, writing above takes in the rows below. So no row ever lies under another.
/// </summary>
/// <param name="server">whose clock it is</param>
internal sealed class Documents(Draft draft, string server)
{
    /// <summary>PostgreSQL finds no longer ones.</summary>
    private const int LongestPath = 800;

    private readonly Place clock = new("*clock", server);
    private readonly Trees trees = new(draft);
    private readonly Stack<Action> reversals = [];

    /// <summary>Where something was written in the running transaction that games may listen to.</summary>
    public List<Place> Changes { get; } = [];

    /// <summary>How many steps of the running transaction can be taken back.</summary>
    public int Reversals => reversals.Count;

    /// <summary>How the clock stood when something was last written.</summary>
    public Json Clock
    {
        get => draft.Get(clock) is { } data ? Json.Parse(data) : Json.Null;
        set => draft.Put(clock, value.ToUtf8().ToArray());
    }

    public Json Read(string database, params IReadOnlyList<string> keys)
    {
        if (FindRow(database, keys, keys.Count) is (var depth, var at, var row))
            return depth == keys.Count ? trees.Read(at, row) : keys.Skip(depth).Aggregate(trees.Open(at, row), Child).Copy();

        var value = Json.Null;
        foreach (var (below, data) in draft.Below(At(database, keys)))
            value = With(value, below.Split('/').AsSpan(keys.Count), trees.Read(new Place(database, below), data));
        return value;
    }

    /// <summary>What lies there does so in one row from now on. What came in thousands of small pieces would take long to read each time.</summary>
    public void Gather(string database, params IReadOnlyList<string> keys)
    {
        if (FindRow(database, keys, keys.Count) is null) Write(database, keys, Read(database, keys));
    }

    /// <summary>How long it is as a text. Of a row that is finished nothing has to be read for that.</summary>
    public int Measure(string database, params IReadOnlyList<string> keys) =>
        FindRow(database, keys, keys.Count) is (var depth, _, var row) && depth == keys.Count ? row.Length : Read(database, keys).ToUtf8().Length;

    /// <summary>How many rows are stored under a place: none of them is read, and those of the running transaction don't count yet.</summary>
    public int Count(string database, params IReadOnlyList<string> keys) => draft.Count(At(database, keys));

    /// <summary>What a query asks for: a value as it is, or an object of the chosen children in the order of their keys.</summary>
    public DatabaseAnswer Find(DatabaseQuery query)
    {
        var value = query is { Member: not null, Value.Kind: JsonKind.Text } ? ReadThoseWith(query.Value, query.At) : Read(query.At.Database, query.At.Keys);
        if (query.Member is not null || query.LastCount > 0)
        {
            IEnumerable<KeyValuePair<string, Json>> chosen = Children(value).OrderBy(child => child.Key, StringComparer.Ordinal);
            if (query.Member is { } member) chosen = chosen.Where(child => child.Value[member].ToString() == query.Value.ToString());
            if (query.LastCount > 0) chosen = chosen.TakeLast(query.LastCount);
            value = Json.Object();
            foreach (var (key, child) in chosen) value[key] = child;
        }
        return Exists(value) ? new DatabaseAnswer(DatabaseOutcome.Value, value) : new DatabaseAnswer(DatabaseOutcome.NoValue, Json.Null);
    }

    public void Write(string database, IReadOnlyList<string> keys, Json value)
    {
        var written = At(database, keys);
        if (written.Path.Length > LongestPath) throw new ServiceException(ServiceError.Refused, "No path is that long");
        if (FindRow(database, keys, keys.Count - 1) is (var depth, var above, var row))
        {
            var whole = With(trees.Open(above, row), keys.ToArray().AsSpan(depth), value.Copy());
            if (Exists(whole)) trees.Change(above, whole);
            else trees.Delete(above);
        }
        else
        {
            foreach (var (below, _) in draft.Below(written)) trees.Delete(written with { Path = below });
            if (Exists(value)) trees.Put(written, value);
            else trees.Delete(written);
        }
        if (!written.IsHidden) Changes.Add(written);
    }

    /// <summary>A piece of work is done: what it wrote is kept.</summary>
    public void Finish() => trees.Finish();

    /// <summary>The rows may have changed since the last transaction, and what that one did stays.</summary>
    public void Begin()
    {
        trees.Forget();
        reversals.Clear();
    }

    /// <summary>Whoever keeps in mind what lies here takes it back when it can't be stored.</summary>
    public void WhenLost(Action reverse) => reversals.Push(reverse);

    /// <summary>It failed.</summary>
    /// <param name="kept">so many steps before it didn't</param>
    public void Forget(int kept)
    {
        trees.Forget();
        while (reversals.Count > kept) reversals.Pop()();
    }

    /// <summary>An object or list without content is no value, as in hosted databases.</summary>
    public static bool Exists(Json value) => value.Kind is JsonKind.Object or JsonKind.Array ? value.Count > 0 : !value.IsNull;

    /// <summary>The children that have a value; those of a list are named by their index.</summary>
    public static IEnumerable<KeyValuePair<string, Json>> Children(Json value)
    {
        var all = value.Kind == JsonKind.Array
            ? value.Select((item, i) => KeyValuePair.Create(i.ToString(CultureInfo.InvariantCulture), item))
            : value.Members;
        return all.Where(child => Exists(child.Value));
    }

    /// <summary>The children in which a text occurs anywhere. Players are sought by name, and reading all of them takes long.</summary>
    private Json ReadThoseWith(Json text, DatabaseReference at)
    {
        if (FindRow(at.Database, at.Keys, at.Keys.Count) is not null) return Read(at.Database, at.Keys);
        var found = Json.Object();
        foreach (string key in KeysWith(text.ToUtf8(), at.Database, at.Keys)) found[key] = Read(at.Database, [.. at.Keys, key]);
        return found;
    }

    /// <summary>Names what lies right below a place and may hold these bytes. None of it is read.</summary>
    public string[] KeysWith(ReadOnlyMemory<byte> bytes, string database, params IReadOnlyList<string> keys) =>
        [.. draft.Holding(At(database, keys), bytes).Select(path => path.Split('/')[keys.Count]).Distinct()];

    private static Place At(string database, IEnumerable<string> keys) => new(database, string.Join('/', keys));

    private static Json Child(Json value, string key) =>
        value.Kind == JsonKind.Array ? int.TryParse(key, NumberStyles.None, CultureInfo.InvariantCulture, out int i) ? value[i] : Json.Null : value[key];

    private (int Depth, Place At, byte[] Data)? FindRow(string database, IReadOnlyList<string> keys, int deepest)
    {
        for (int depth = 1; depth <= deepest; depth++)
            if (At(database, keys.Take(depth)) is var at && draft.Get(at) is { } data) return (depth, at, data);
        return null;
    }

    private static Json With(Json node, ReadOnlySpan<string> keys, Json value)
    {
        if (keys.IsEmpty) return value;
        if (node.Kind != JsonKind.Object)
        {
            if (!Exists(value) && node.Kind != JsonKind.Array) return node;
            var members = Json.Object();
            foreach (var (key, item) in Children(node)) members[key] = item;
            node = members;
        }
        var child = With(node[keys[0]], keys[1..], value);
        if (Exists(child)) node[keys[0]] = child;
        else node.Remove(keys[0]);
        return node;
    }
}
