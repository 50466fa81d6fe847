using System.Numerics;

namespace Emberwild.Game;

/// <summary>
/// A list of any length that needs only the cells that can be seen, and two lines more: what leaves the window
/// at one end comes in again at the other. One record at a time is selected.
/// </summary>
/// <param name="makeItem">Makes a cell: a widget that is an <see cref="IScrollViewItem{T}"/>. Buttons select their record.</param>
public sealed class InfinityScrollView<T>(Func<Widget> makeItem, bool isHorizontal = false, string name = "") : Widget(name)
{
    private const int SpareLines = 2;

    private readonly List<Widget> items = [];
    private ScrollArea? area;
    private Widget content = null!;
    private Label notice = null!;
    private int[] shownLines = [];
    private bool arrives, hasSelection;
    private T? selected;
    private float length;
    private int? awaited;

    public Vector2 CellSize { get; init; } = new(Sizes.Cell);
    public Vector2 Spacing { get; init; } = new(Space.Small);

    /// <summary>Room around the cells, for marks that reach beyond them.</summary>
    public Vector2 Margin { get; init; }

    /// <summary>Cells beside each other in a line.</summary>
    public int LineCount { get; init; } = 1;

    /// <summary>A list that is shorter than the window lies in its middle.</summary>
    public bool IsCenterAlignment { get; init; }

    /// <summary>Begins at the lower end, where the latest stands, as in a chat. A short list lies there too.</summary>
    public bool DirReverse { get; init; }

    /// <summary>What stands there while the list is empty.</summary>
    public Words EmptyNotice { get; init; } = Texts.T("UI/Common_EmptyList");

    /// <summary>The caller's own list. After changing it, call <see cref="Refresh"/>.</summary>
    public List<T> DataList { get; private set; } = [];

    /// <summary>Where the selected record stands now; -1 while it isn't in the list.</summary>
    public int SelectedIndex { get; private set; } = -1;
    public T? SelectedItemData => SelectedIndex >= 0 ? selected : default;

    /// <summary>The player chose a record.</summary>
    public event Action<T>? OnClickItem;

    /// <summary>What moves the cells; none before there is a list.</summary>
    public ScrollArea? Area => area;

    private float LineStep => Along(CellSize + Spacing);
    private float Room => Along(Size);
    private int Lines => (DataList.Count + LineCount - 1) / LineCount;

    /// <summary>Shows another list, or the same one changed. A selected record stays selected.</summary>
    /// <param name="fromStart">It is about something else; otherwise the player stays where she has scrolled to.</param>
    public void SetItems(List<T> data, bool fromStart = false)
    {
        Build();
        if (fromStart) area!.Offset = 0;
        float fromEnd = DirReverse && Live ? area!.Range - area.Offset : 0;
        (DataList, arrives) = (data, true);
        Refresh();
        EnsureLayout();
        if (DirReverse && Live) area!.Offset = area.Range - fromEnd;
    }

    protected override void WhenLive()
    {
        base.WhenLive();
        if (DirReverse && area is not null) area.Offset = area.Range;
    }

    /// <summary>Shows all records anew, also when there are more or fewer of them.</summary>
    public void Refresh()
    {
        if (area is null) return;
        FindSelected();
        notice.Active = DataList.Count == 0;
        length = Math.Max(1, Math.Max(0, Lines * LineStep - Along(Spacing)) + 2 * Along(Margin));
        PutContent();
        Array.Fill(shownLines, -1);
        Relayout();
    }

    /// <summary>In another order: the player wants to see who comes first now.</summary>
    public void RefreshFromStart()
    {
        area?.Offset = 0;
        Refresh();
    }

    /// <summary>The part of a size that lies in the direction of scrolling.</summary>
    private float Along(Vector2 size) => isHorizontal ? size.X : size.Y;

    private void PutContent()
    {
        float free = Math.Max(0, Room - length), start = IsCenterAlignment ? free / 2 : DirReverse ? free : 0;
        content.Box = isHorizontal ? new(default, new(0, 1), default, new(start, 0), new(length, 0)) : Box.Across(start, length);
    }

    public void SortItems(Comparison<T> comparison)
    {
        DataList.Sort(comparison);
        Refresh();
    }

    /// <summary>The selection belongs to the record, wherever it went. Of equal ones it is the one in the old place.</summary>
    private void FindSelected()
    {
        if (!hasSelection) return;
        bool stays = SelectedIndex >= 0 && SelectedIndex < DataList.Count && EqualityComparer<T>.Default.Equals(DataList[SelectedIndex], selected);
        if (!stays) SelectedIndex = DataList.IndexOf(selected!);
    }

    /// <summary>Selects a record as if the player had, and brings it into view. An index that doesn't exist does nothing.</summary>
    public void ClickItemAt(int index)
    {
        if (index < 0 || index >= DataList.Count) return;
        (SelectedIndex, selected, hasSelection) = (index, DataList[index], true);
        BringIntoView(index);
        Refresh();
        OnClickItem?.Invoke(DataList[index]);
    }

    /// <summary>Where there is no room yet, as soon as there is.</summary>
    public void BringIntoView(int index)
    {
        float at = index / LineCount * LineStep;
        awaited = Room > 0 ? null : index;
        if (area is not null && Room > 0 && (at < area.Offset || at + LineStep > area.Offset + Room)) area.Offset = at;
    }

    /// <summary>The first such record, if there is one.</summary>
    public void BringIntoView(Predicate<T> wanted)
    {
        if (DataList.FindIndex(wanted) is >= 0 and var index) BringIntoView(index);
    }

    public void ClickRelicItem(int relicId) => ClickItemAt(DataList.FindIndex(item => item is Relic relic && relic.Id == relicId));

    /// <summary>The cell that shows a record; none while that is out of view.</summary>
    public Widget? FindItemView(T data)
    {
        GetAbove<Canvas>()?.EnsureLayout();
        int index = DataList.IndexOf(data), line = index / LineCount;
        return index >= 0 && shownLines.Length > 0 && shownLines[line % shownLines.Length] == line ? items[ItemOf(index)] : null;
    }

    private int ItemOf(int index) => index / LineCount % shownLines.Length * LineCount + index % LineCount;

    private void Build()
    {
        if (area is not null) return;
        content = new Widget("Content");
        Children.Add(area = new ScrollArea(isHorizontal) { Content = content, HasThumb = !isHorizontal });
        Children.Add(notice = new Label("body", EmptyNotice) { Align = 0.5f, Colour = "muted", Box = Box.Fill(20, 20, 20, 20) });
        area.Scrolled += _ => Follow();
    }

    protected override void Arrange()
    {
        int needed = (int)MathF.Ceiling(Room / LineStep) + SpareLines;
        if (area is not null && needed > shownLines.Length) Grow(needed);
        if (area is not null)
        {
            PutContent();
            Follow();
        }
        base.Arrange();
        if (awaited is { } index && Room > 0) BringIntoView(index);
    }

    private void Grow(int lines)
    {
        shownLines = new int[lines];
        Array.Fill(shownLines, -1);
        while (items.Count < lines * LineCount)
        {
            int number = items.Count;
            var item = makeItem();
            if (item is Button button) button.Pressed += () => ClickItemAt(IndexOf(number));
            items.Add(item);
            content.Children.Add(item);
        }
    }

    private int IndexOf(int item) => shownLines[item / LineCount] * LineCount + item % LineCount;

    /// <summary>Gives the lines that came into view to the cells whose lines have left it.</summary>
    private void Follow()
    {
        int first = Math.Max(0, (int)MathF.Floor(area!.Offset / LineStep));
        for (int line = first; line < first + shownLines.Length; line++)
        {
            int slot = line % shownLines.Length;
            if (shownLines[slot] == line) continue;
            shownLines[slot] = line;
            for (int column = 0; column < LineCount; column++) Bind(items[slot * LineCount + column], line, column);
        }
        arrives = false;
    }

    private void Bind(Widget item, int line, int column)
    {
        int index = line * LineCount + column;
        item.Active = index < DataList.Count;
        if (!item.Active) return;
        var place = Margin + (CellSize + Spacing) * (isHorizontal ? new Vector2(line, column) : new Vector2(column, line));
        item.Box = Box.At(place.X, place.Y, CellSize.X, CellSize.Y);
        ((IScrollViewItem<T>)item).UpdateScrollViewItem(DataList[index], index == SelectedIndex);
        var motion = Theme.Of(World!).Motion("listItem");
        if (arrives && line < motion.MaxItems) item.Play(motion, line * motion.Stagger);
    }
}
