namespace Emberwild.Game;

/// <summary>A page of a screen in the column at its left. 218 x 66.</summary>
public sealed class SideTab : SwitchButton
{
    private readonly Label words;

    public SideTab(string icon, Words text, string name = "") : base("SideTab", "SideTabSelected", name)
    {
        Box = Box.At(0, 0, 218, 66);
        Children.Add(new Picture(icon) { Box = Box.AroundPin(0, 0.5f, 36, 0, 0, 46) });
        Children.Add(words = new Label("tab", text) { Box = Box.Fill(66, 0, 24) });
        Children.Add(Dot);
    }

    /// <summary>Something inside is ready.</summary>
    public RedDot Dot { get; } = new() { Active = false, Box = Box.AroundPin(1, 0, -16, 8, 0, 24) };

    protected override void WhenShown(bool value)
    {
        words.Style = value ? "buttonSmallGold" : "tab";
        words.Zoom = value ? 1.1f : 1;
    }
}
