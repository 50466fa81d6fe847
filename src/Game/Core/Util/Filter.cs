namespace Emberwild.Game;

/// <summary>A panel that chooses what a list shows.</summary>
public abstract class Filter<T> : Component
{
    public IReadOnlyList<T> SourceList { get; private set; } = [];

    /// <summary>What is left of the source. Narrowing it doesn't touch the source.</summary>
    public List<T> FilteredList { get; private set; } = [];

    public Action? OnFilter { get; set; }

    /// <summary>Begins with everything and hides the panel.</summary>
    public virtual void Initialize(IReadOnlyList<T> list)
    {
        SourceList = list;
        FilteredList = [.. list];
        Node.Active = false;
    }
}
