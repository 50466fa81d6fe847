/*
 * Shows a grid of things with a count of the known ones, a sort button and a shelf for the chosen
 * one. A subclass calls Show from CreateScrollView with its records and a sorter, and its
 * HandleClick fills the shelf.
 */
namespace Emberwild.Game;

/// <summary>A chapter about things. The chosen one stands on the shelf beside the list.</summary>
public abstract class UIDictionaryThings<T> : UIDictionaryBase<T> where T : Artifact
{
    private readonly SortButton sort = new() { Box = Box.At(464, 10, 158, 44) };
    private readonly Func<T, bool> isKnown;
    private readonly Label known = new("label") { Colour = "muted" };

    /// <summary>
    /// The tile factory uses the parameter, since base arguments can't reach the field.
    /// </summary>
    protected UIDictionaryThings(string name, Words title, Func<T, bool> isKnown) : base(name, new(() => new UIDictionaryItem<T>(isKnown), name: "Things")
    {
        CellSize = new(94), Spacing = new(6.5f, 8), Margin = new(12, 8), LineCount = 6, Box = Box.Fill(6, 62, 6, 4),
    })
    {
        this.isKnown = isKnown;
        Children.Add(
        [
            new Panel
            {
                Box = Box.At(252, 80, 640, 620),
                Children = { new Row { Gap = Space.Base, Box = Box.At(24, 18, 0, 28), Children = { new Label("heading", title), known } }, sort, ScrollView },
            },
            Shelf,
        ]);
    }

    /// <summary>
    /// Starts 16 to the right of the list's panel, which ends at 252 + 640 = 892.
    /// </summary>
    protected BookShelf Shelf { get; } = new() { Box = Box.At(908, 80, 348, 620) };

    protected void Show<E>(IEnumerable<T> records, Sorter<T, E> sorter) where E : struct, Enum
    {
        List<T> list = [.. records];
        // Counted once when the chapter is first opened.
        known.Words = T("UI/Dictionary_Count", list.Count(isKnown), list.Count);
        sorter.DataList = list!;
        sorter.OnClick = ScrollView.RefreshFromStart;
        sort.Follow(sorter);
        list.Sort(sorter.Compare);
        ScrollView.SetItems(list);
        // Comes last, because it needs the sorted items in place: the click on the first one fills
        // the shelf.
        ScrollView.ClickItemAt(0);
    }
}
