using SkiaSharp;

namespace Emberwild.Game;

/// <summary>A page of a screen, standing on the upper edge of its panel. 46 high; the one that is on stands a little taller.</summary>
public sealed class TabBtnText : Toggle
{
    private readonly Label words;

    public TabBtnText(Words text, string name = "") : base("Tab", "TabSelected", name)
    {
        Children.Add(words = new Label("tab", text) { Align = 0.5f, Box = Box.Fill(6, 6, 6) });
        Children.Add(Dot);
        Do = OnClickAction;
    }

    /// <summary>Something inside is ready.</summary>
    public RedDot Dot { get; } = new() { Active = false };

    /// <summary>It was pressed.</summary>
    public Action<TabBtnText>? OnAction { get; set; }

    public void SetRedPoint(bool show) => Dot.Active = show;
    public void SetTabBtnName(Words name) => words.Words = name;
    public void OnClickAction() => OnAction?.Invoke(this);

    protected override SKRect Edge => IsOn ? Bounds : new SKRect(0, 4, Width, Height);

    protected override void WhenShown(bool value) => words.Style = value ? "tabOn" : "tab";
}
