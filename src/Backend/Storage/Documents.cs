using System.Globalization;
using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>
/// Databases as trees of JSON. Each value is a row at the place where it was first written; writing further down
/// changes that row, writing above takes in the rows below. So no row ever lies under another.
/// </summary>
internal sealed class Documents(Store store)
{
    /// <summary>Where something was written in the running transaction.</summary>
    public List<(string Database, string Path)> Changes { get; } = [];

    /// <summary>How the clock stood when something was last written.</summary>
    public Json Clock
    {
        get => store.Get("*clock", "") is { } data ? Json.Parse(data) : Json.Null;
        set => store.Put("*clock", "", value.ToUtf8());
    }

    public Json Read(string database, params IReadOnlyList<string> keys)
    {
        if (FindRow(database, keys, keys.Count) is (var depth, var row))
            return keys.Skip(depth).Aggregate(row, Child);

        string path = string.Join('/', keys);
        var value = Json.Null;
        foreach (var (below, data) in store.Below(database, path))
            value = With(value, below.Split('/').AsSpan(keys.Count), Json.Parse(data));
        return value;
    }

    /// <summary>What a query asks for: a value as it is, or an object of the chosen children in the order of their keys.</summary>
    public DatabaseAnswer Find(DatabaseQuery query)
    {
        var value = Read(query.At.Database, query.At.Keys);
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
        string path = string.Join('/', keys);
        if (FindRow(database, keys, keys.Count - 1) is (var depth, var row))
        {
            path = string.Join('/', keys.Take(depth));
            value = With(row, keys.ToArray().AsSpan(depth), value);
        }
        else
        {
            foreach (var (below, _) in store.Below(database, path)) store.Delete(database, below);
        }

        if (Exists(value)) store.Put(database, path, value.ToUtf8());
        else store.Delete(database, path);
        Changes.Add((database, string.Join('/', keys)));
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

    private static Json Child(Json value, string key) =>
        value.Kind == JsonKind.Array ? int.TryParse(key, NumberStyles.None, CultureInfo.InvariantCulture, out int i) ? value[i] : Json.Null : value[key];

    private (int Depth, Json Value)? FindRow(string database, IReadOnlyList<string> keys, int deepest)
    {
        for (int depth = 1; depth <= deepest; depth++)
            if (store.Get(database, string.Join('/', keys.Take(depth))) is { } data) return (depth, Json.Parse(data));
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
