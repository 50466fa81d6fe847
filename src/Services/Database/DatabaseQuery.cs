namespace Emberwild.Services;

/// <summary>What to read or to listen to: a place with all below it, or a choice of its children by key order.</summary>
public sealed record DatabaseQuery(DatabaseReference At)
{
    /// <summary>Only children whose member of this name equals <see cref="Value"/>.</summary>
    public string? Member { get; init; }
    public Json Value { get; init; } = Json.Null;

    /// <summary>Only so many of the last children; 0 for all.</summary>
    public int LastCount { get; init; }
}
