namespace Emberwild.Services;

/// <summary>A place in a database, named by the keys that lead to it.</summary>
public sealed class DatabaseReference
{
    private readonly IDatabases databases;

    private DatabaseReference(IDatabases databases, string database, string[] keys)
    {
        this.databases = databases;
        Database = database;
        Keys = keys;
    }

    public static DatabaseReference Root(IDatabases databases, string database) => new(databases, database, []);

    public string Database { get; }
    public IReadOnlyList<string> Keys { get; }
    public string Key => Keys.Count > 0 ? Keys[^1] : "";
    public string Path => string.Join('/', Keys);

    /// <summary>
    /// Whether every key can be one. Reading or writing at any other place fails: an empty user id would
    /// otherwise turn one player's record into the node of all players.
    /// </summary>
    public bool IsValid => Keys.All(key => key.Length > 0 && key.AsSpan().IndexOfAny("/.#$[]") < 0 && !key.Any(char.IsControl));

    public DatabaseReference Child(params ReadOnlySpan<string> keys) => new(databases, Database, [.. Keys, .. keys]);

    /// <summary>A new child whose key sorts after those made before it.</summary>
    public DatabaseReference Push() => Child(databases.NewKey());

    /// <summary>The children whose member has exactly this value.</summary>
    public DatabaseQuery Where(string member, Json value) => new(this) { Member = member, Value = value };

    /// <summary>The last children in the order of their keys.</summary>
    public DatabaseQuery Last(int count) => new(this) { LastCount = count };

    public Task<DatabaseAnswer> ReadAsync() => databases.ReadAsync(new DatabaseQuery(this));
    public IDisposable Listen(Action<DatabaseAnswer> changed) => databases.Listen(new DatabaseQuery(this), changed);

    public Task SetAsync(Json value) => WriteAsync(batch => batch.Set(this, value));
    public Task SetRawAsync(string json) => WriteAsync(batch => batch.SetRaw(this, json));
    public Task RemoveAsync() => WriteAsync(batch => batch.Remove(this));

    private Task WriteAsync(Action<WriteBatch> fill)
    {
        var batch = new WriteBatch();
        fill(batch);
        return databases.WriteAsync(batch);
    }

    public override string ToString() => Database + ":" + Path;
}
