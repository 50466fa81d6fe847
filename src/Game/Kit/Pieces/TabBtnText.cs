using SkiaSharp;

namespace Emberwild.Game;

/// <summary>A page of a screen, standing on the upper edge of its panel. 46 high; the one that is on stands a little taller.</summary>
public sealed class TabBtnText : SwitchButton
{
    private readonly Label words;
    private readonly Picture padlock = new("IconLock") { Active = false, Opacity = 0.8f };

    public TabBtnText(Words text, string name = "") : base("Tab", "TabSelected", name)
    {
        Children.Add(words = new Label("tab", text) { Align = 0.5f, Box = Box.Fill(6, 6, 6) });
        Children.Add([padlock, Dot]);
        Do = OnClickAction;
    }

    /// <summary>Something inside is ready.</summary>
    public RedDot Dot { get; } = new() { Active = false };

    /// <summary>It was pressed.</summary>
    public Action<TabBtnText>? OnAction { get; set; }

    public void SetRedPoint(bool show) => Dot.Active = show;
    public void SetTabBtnName(Words name) => words.Words = name;
    public void OnClickAction() => OnAction?.Invoke(this);

    /// <summary>Can be looked at, but nothing can be done there yet.</summary>
    public bool IsLocked { set { padlock.Active = value; Relayout(); } }

    protected override void Arrange()
    {
        float room = padlock.Active ? 32 : 6;
        words.Box = Box.Fill(room, 6, 6);
        base.Arrange();
        padlock.Put((Width + room - 6 - Math.Min(words.Measure(0).X, Width - room - 6)) / 2 - 28, 13, 24, 24);
    }

    protected override SKRect Edge => IsOn ? Bounds : new SKRect(0, 4, Width, Height);

    protected override void WhenShown(bool value) => words.Style = value ? "tabOn" : "tab";
}
