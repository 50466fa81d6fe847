namespace Emberwild.Game;

/// <summary>The pages of a panel: tabs that stand on its upper edge and share its width, up to what looks well. 46 high.</summary>
public sealed class TabRow : Widget
{
    private const float Widest = 172, Gap = 8;

    private readonly TabBtnText[] tabs;

    /// <param name="pages">A tab without a page is for whoever listens to <see cref="Pages"/>.</param>
    public TabRow(params (Words Title, Node? Page)[] pages) : base(nameof(TabRow))
    {
        tabs = [.. pages.Select(static (page, i) => new TabBtnText(page.Title, $"Tab{i}"))];
        Children.Add([.. tabs]);
        Pages = new UITab([.. tabs.Zip(pages, static (tab, page) => ((SwitchButton)tab, page.Page))]);
    }

    public UITab Pages { get; }

    /// <summary>Something on that page is ready.</summary>
    public void Mark(int index, bool waits) => tabs[index].SetRedPoint(waits);

    /// <summary>The others move together.</summary>
    public void Hide(int index)
    {
        tabs[index].Active = false;
        Relayout();
    }

    public void Lock(int index, bool locked) => tabs[index].IsLocked = locked;

    protected override void Arrange()
    {
        var shown = tabs.Where(static tab => tab.Active).ToArray();
        float width = Math.Min(Widest, (Width + Gap) / Math.Max(1, shown.Length) - Gap);
        for (int i = 0; i < shown.Length; i++) shown[i].Put(i * (width + Gap), 0, width, Height);
    }
}
