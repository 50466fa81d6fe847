namespace Emberwild.Backend;

/// <summary>Where something lies: the name of a database and the keys within it, joined by "/".</summary>
internal readonly record struct Place(string Database, string Path) : IComparable<Place>
{
    /// <summary>Stands for all databases when it is told that something has changed.</summary>
    public static readonly Place Anywhere = new("*", "");

    /// <summary>No game can open it, so nobody has to hear of it.</summary>
    public bool IsHidden => Database.StartsWith('*');

    /// <summary>What belongs to one player or one subject, and not to many: it has at least two keys.</summary>
    public bool IsNarrow => Path.Contains('/');

    /// <summary>The place of the first two keys, which all of one player's data under a node share.</summary>
    public Place Branch =>
        Path.IndexOf('/') is >= 0 and var first && Path.IndexOf('/', first + 1) is >= 0 and var second ? this with { Path = Path[..second] } : this;

    public Place Parent => this with { Path = Path[..Math.Max(Path.LastIndexOf('/'), 0)] };

    /// <summary>This place and all above it but the database itself.</summary>
    public IEnumerable<Place> Upwards()
    {
        for (var at = this; at.Path.Length > 0; at = at.Parent) yield return at;
    }

    /// <summary>Whether a change at one of them can be seen from the other.</summary>
    public bool Touches(Place other) =>
        other == Anywhere || (Database == other.Database && (Lies(Path, other.Path) || Lies(other.Path, Path)));

    public int CompareTo(Place other) =>
        string.CompareOrdinal(Database, other.Database) is not 0 and var order ? order : string.CompareOrdinal(Path, other.Path);

    /// <summary>What a record would tell by itself, its parents included, has no end.</summary>
    public override string ToString() => $"{Database}/{Path}";

    private static bool Lies(string path, string within) =>
        within.Length == 0 || (path.StartsWith(within, StringComparison.Ordinal) && (path.Length == within.Length || path[within.Length] == '/'));
}

/// <param name="Json">null: nothing is there any more</param>
internal readonly record struct Row(Place At, byte[]? Json);
