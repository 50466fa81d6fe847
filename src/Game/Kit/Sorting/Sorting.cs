namespace Emberwild.Game;

/// <summary>One way to sort a list.</summary>
public sealed record Sorting<E>(E type, bool acending) where E : struct, Enum
{
    public bool IsSame(Sorting<E> other) => Equals(other);

    /// <summary>The way that follows this one in a cycle. One that isn't part of it counts as the first.</summary>
    public Sorting<E> NextIn(IReadOnlyList<Sorting<E>> cycle)
    {
        if (cycle.Count == 0) return this;
        int at = 0;
        for (int i = cycle.Count - 1; i >= 0; i--) if (cycle[i] == this) at = i;
        return cycle[(at + 1) % cycle.Count];
    }
}
