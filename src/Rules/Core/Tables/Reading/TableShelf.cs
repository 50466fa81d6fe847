using System.Collections.Concurrent;

namespace Emberwild.Game;

/// <summary>The rows of the tables. They never change, so worlds that are given the same shelf share them.</summary>
public sealed class TableShelf
{
    private readonly ConcurrentDictionary<(string Table, Type Row), object> tables = new();

    private static TableShelf Here
    {
        get
        {
            var world = World.Current;
            if (world.Find<TableShelf>() is not { } shelf) world.Provide(shelf = new TableShelf());
            return shelf;
        }
    }

    /// <summary>All tables are about to be read.</summary>
    public static void Expect()
    {
        if (Here.tables.IsEmpty) World.Current.Assets.Expect<string>(GameFiles.Find().Tables);
    }

    /// <summary>The rows of a table in file order. A table that is missing or has a wrong cell fails.</summary>
    public static async Task<IReadOnlyList<T>> LoadAsync<T>(string table, Func<CsvRow, T> make)
    {
        return await ShareAsync(table, async () => (T[])[.. (await CsvReader.LoadAsync(table)).Select(make)]);
    }

    /// <summary>Anything else that is read once and never changes.</summary>
    public static async Task<T> ShareAsync<T>(string name, Func<Task<T>> load) where T : class
    {
        var shelf = Here;
        if (shelf.tables.TryGetValue((name, typeof(T)), out object? known)) return (T)known;
        var loaded = await load();
        shelf.tables[(name, typeof(T))] = loaded;
        return loaded;
    }

    /// <summary>The same by key, still in file order. A repeated key fails.</summary>
    public static async Task<OrderedDictionary<TKey, T>> LoadAsync<TKey, T>(string table, Func<CsvRow, T> make, Func<T, TKey> key)
        where TKey : notnull
    {
        var rows = new OrderedDictionary<TKey, T>();
        foreach (var row in await LoadAsync(table, make))
        {
            if (rows.TryAdd(key(row), row)) continue;
            // Only now it matters where that was.
            var again = await CsvReader.LoadAsync(table);
            throw again[rows.Count].Wrong(again.Columns.First(), $"{key(row)} stands further up already");
        }
        return rows;
    }

    /// <summary>The same in groups, each in file order.</summary>
    public static async Task<OrderedDictionary<TKey, List<T>>> LoadGroupsAsync<TKey, T>(string table, Func<CsvRow, T> make, Func<T, TKey> key)
        where TKey : notnull
    {
        var groups = new OrderedDictionary<TKey, List<T>>();
        foreach (var group in (await LoadAsync(table, make)).GroupBy(key)) groups.Add(group.Key, [.. group]);
        return groups;
    }
}
