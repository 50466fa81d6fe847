/*
 * Adds a title and a sort button to a chapter of characters. Subclasses supply the records, which
 * are made into one list when the chapter first opens. The sorter and the scroll view both work
 * with that list.
 */
namespace Emberwild.Game;

/// <summary>One that the player can sort.</summary>
public abstract class UIDictionarySorted : UIDictionaryCharacters
{
    private readonly SorterDragon sorter = new();
    private readonly ActionButton sort = new(Look.Blue, default, "IconSort", "Sort") { Box = Box.At(826, 10, 158, 44) };

    protected UIDictionarySorted(string name, Words title, Func<Widget> makeItem, Template page) : base(name, makeItem, page)
    {
        sort.Do = sorter.HandleClick;
        AddHead(new Label("heading", title).At(24, 32, 0, 400), sort);
    }

    protected abstract IEnumerable<Character> Records { get; }

    protected override void CreateScrollView()
    {
        List<Character> list = [.. Records];
        sorter.DataList = list!;
        sorter.Initialize();
        // Set after Initialize, so the first drawing comes from the direct call below, once the
        // list is sorted and handed over.
        sorter.OnClick = ShowSorted;
        list.Sort(sorter.Compare);
        ScrollView.SetItems(list);
        ShowSorted();
    }

    private void ShowSorted()
    {
        // The caption follows the sorting type in use, so it is set again after each change.
        sort.Text = Words.From(() => EnumUtils.ToLocalizedString(sorter.CurrentSorting.type));
        ScrollView.RefreshFromStart();
    }
}
