namespace Emberwild.Game;

/// <summary>
/// Good for tables that the player puts in order herself: gives a row or column its
/// buttons, each for another value, the other way round at each press.
/// </summary>
public sealed class ScrollUISorter : Component
{
    /// <summary>How the last list was sorted that was handed on; true for rising.</summary>
    public bool LastSortDirection { get; private set; }

    /// <summary>A sorted copy. Equal ones stand by the second value, always rising, and else stay as they were.</summary>
    public static List<T> ListCopySorting<T, K, S>(IEnumerable<T> sortList, Func<T, K> mainCompareKey, Func<T, S> subCompareKey, bool ascending) =>
        [.. Sort(sortList, mainCompareKey, ascending).ThenBy(subCompareKey)];

    public static List<T> ListCopySorting<T, K>(IEnumerable<T> sortList, Func<T, K> mainCompareKey, bool ascending) =>
        [.. Sort(sortList, mainCompareKey, ascending)];

    private static IOrderedEnumerable<T> Sort<T, K>(IEnumerable<T> list, Func<T, K> key, bool ascending) =>
        ascending ? list.OrderBy(key) : list.OrderByDescending(key);

    /// <summary>A press hands a sorted copy on.</summary>
    /// <param name="ascending">at the first press</param>
    public void AddSortCallbackBtn<T, K, S>(Words name, IReadOnlyList<T> sortList,
        Action<List<T>> sortCallback, Func<T, K> mainCompareKey, Func<T, S> subCompareKey, bool ascending) =>
        AddButton(name, ascending, up =>
        {
            LastSortDirection = up;
            sortCallback(ListCopySorting(sortList, mainCompareKey, subCompareKey, up));
        });

    public void AddSortCallbackBtn<T, K>(Words name, IReadOnlyList<T> sortList, Action<List<T>> sortCallback, Func<T, K> mainCompareKey, bool ascending) =>
        AddSortCallbackBtn(name, sortList, sortCallback, mainCompareKey, static _ => 0, ascending);

    /// <summary>A press orders the nodes that show the list, one for each of it.</summary>
    public void AddSortObjectBtn<T, K, S>(Words name, IReadOnlyList<T> sortList,
        IReadOnlyList<Node> sortObjectList, Func<T, K> mainCompareKey, Func<T, S> subCompareKey, bool ascending)
    {
        if (sortList.Count != sortObjectList.Count) return;
        AddButton(name, ascending, up =>
        {
            var shown = sortList.Zip(sortObjectList);
            foreach (var (_, node) in ListCopySorting(shown, pair => mainCompareKey(pair.First), pair => subCompareKey(pair.First), up))
                node.Parent?.Children.Move(node, node.Parent.Children.Count);
        });
    }

    public void AddSortObjectBtn<T, K>(Words name, IReadOnlyList<T> sortList, IReadOnlyList<Node> sortObjectList, Func<T, K> mainCompareKey, bool ascending) =>
        AddSortObjectBtn(name, sortList, sortObjectList, mainCompareKey, static _ => 0, ascending);

    private void AddButton(Words name, bool ascending, Action<bool> sort)
    {
        var button = new ScrollUISorterBtn { OnSortClick = sort };
        button.SetBtn(name, ascending);
        Node.Children.Add(button);
    }
}
