using System.Numerics;

namespace Emberwild.Game;

/// <summary>A button that sorts a list in another way at each click.</summary>
public abstract class Sorter : Component
{
    public Label? TMPSortName { get; set; }

    /// <summary>Points down while the highest come first.</summary>
    public Widget? IconArrow { get; set; }

    /// <summary>After the list was sorted.</summary>
    public Action? OnClick { get; set; }

    /// <summary>The next way to sort. Screens call it too when they have a new list.</summary>
    public abstract void HandleClick();

    /// <summary>Says how the list is sorted.</summary>
    public abstract void Refresh();
}

public abstract class Sorter<T, E> : Sorter where T : class where E : struct, Enum
{
    /// <summary>The ways to sort, in the order of the clicks.</summary>
    public Sorting<E>[] SortingArray { get; set; } = [];

    public Sorting<E> CurrentSorting { get; set; } = new(default, false);

    /// <summary>The list of the screen itself, sorted in place.</summary>
    public List<T?> DataList { get; set; } = [];

    public abstract void Initialize();

    protected abstract int CompareByCurrentSorting(T a, T b);

    public int Compare(T? a, T? b) => SortComparers.CompareAbsent(a, b) ?? CompareByCurrentSorting(a!, b!);

    public Sorting<E> NextSorting() => CurrentSorting.NextIn(SortingArray);

    protected virtual bool HighestFirst => !CurrentSorting.acending;

    public override void HandleClick()
    {
        CurrentSorting = NextSorting();
        Refresh();
        DataList.Sort(Compare);
        OnClick?.Invoke();
    }

    protected virtual string NameOf(E type) => "";

    public override void Refresh()
    {
        if (IconArrow is not null) IconArrow.Scale = new Vector2(1, HighestFirst ? 1 : -1);
        if (TMPSortName is not null) TMPSortName.Words = Words.From(() => NameOf(CurrentSorting.type));
    }
}
