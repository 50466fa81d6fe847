namespace Emberwild.Game;

/// <summary>The pages of a screen in the column at its left. More than fit scroll. 240 x 640, from the upper left corner of a page.</summary>
public sealed class SideTabs : Widget
{
    private const float Gap = 12;

    private readonly SideTab[] tabs;

    public SideTabs(params (string Icon, Words Title, Node? Page)[] pages) : base(nameof(SideTabs))
    {
        Box = Box.At(12, 72, 240, 648);
        tabs = [.. pages.Select(static (page, i) => new SideTab(page.Icon, page.Title, $"Side{i}"))];
        var area = new ScrollArea
        {
            HasThumb = false, Content = new Column { Box = Box.Across(0, 0), Gap = Gap, Padding = 8, Across = 0, Children = { tabs } },
        };
        Children.Add(area);
        Pages = new UITab([.. tabs.Zip(pages, static (tab, page) => ((SwitchButton)tab, page.Page))]);
        Pages.Selected += index => area.Show(tabs[index]);
    }

    public UITab Pages { get; }

    /// <summary>Something on that page is ready.</summary>
    public void Mark(int index, bool waits) => tabs[index].Dot.Active = waits;

    public void Show(int index, bool visible) => tabs[index].Active = visible;
}
