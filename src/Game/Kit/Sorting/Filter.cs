namespace Emberwild.Game;

/// <summary>Chooses what a list shows.</summary>
public abstract class Filter<T>
{
    public IReadOnlyList<T> SourceList { get; private set; } = [];

    /// <summary>What is left of the source. It is the list on the screen: always the same one, filled anew.</summary>
    public List<T> FilteredList { get; } = [];

    public Action? OnFilter { get; set; }

    /// <summary>Takes a new source. What was chosen before stays chosen.</summary>
    public void Initialize(IReadOnlyList<T> list)
    {
        SourceList = list;
        Fill();
    }

    /// <summary>Applies what was chosen.</summary>
    public void HandleDoFilter()
    {
        Fill();
        OnFilter?.Invoke();
    }

    protected abstract bool Passes(T item);

    private void Fill()
    {
        FilteredList.Clear();
        FilteredList.AddRange(SourceList.Where(Passes));
    }
}
