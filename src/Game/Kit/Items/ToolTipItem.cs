/*
 * Keeps at most one tooltip, on a canvas of its own. ShowTooltip and Explain both go through Put,
 * which removes the former widget and sets the end time, and then they measure the new one and
 * place it in screen coordinates. Update takes it away at the next press or when its time is up.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>The one tooltip of the game. It stands beside what was touched, inside the window, and goes with the next touch.</summary>
public sealed class ToolTipItem : MonoSingleton<ToolTipItem>, IUpdate
{
    private const float Distance = 12, Longest = 4;

    private readonly Canvas canvas = new("Tooltip", DrawOrder.Tooltip);
    private Widget? shown;
    private double until;

    protected override void Init() => Node.Children.Add(canvas);

    public void ShowTooltip(ItemInfo row, Widget beside)
    {
        // Empty texts are dropped before joining, so no blank line is left where one is missing.
        string text = row is DragonInfo ? "" : string.Join('\n', new[] { row.desc, row.get_desc }.Select(LocalizeText.GetText).Where(static t => t.Length > 0));
        ShowTooltip(LocalizeText.GetText(row.name), text, beside);
    }

    public void ShowTooltip(string title, string desc, Widget beside, float duration = Longest)
    {
        Put(new Tooltip(title, desc), duration);
        Vector2 size = shown!.Measure(World.Screen.Width), from = beside.ToScreen(default), to = beside.ToScreen(beside.Size);
        // Right of the widget if it fits, else left: on a screen 1280 wide, a right edge at 1000
        // and a tooltip of 300 need 1312, so it goes left.
        float x = to.X + Distance + size.X <= World.Screen.Width ? to.X + Distance : from.X - Distance - size.X;
        float y = Math.Clamp((from.Y + to.Y - size.Y) / 2, Distance, World.Screen.Height - size.Y - Distance);
        shown.Box = Box.At(Math.Max(Distance, x), y, size.X, size.Y);
    }

    /// <summary>Above what it explains, or below where there is no room. It stays until somebody hides it.</summary>
    public void Explain(Explanation paper, Widget what)
    {
        const float gap = 20;
        // The end time becomes infinite, so the clock never hides it, but a press still does
        // through Update.
        Put(paper, float.PositiveInfinity);
        Vector2 size = paper.Measure(World.Screen.Width - 2 * Distance),
            top = what.ToScreen(new(what.Width / 2, 0)), foot = what.ToScreen(new(what.Width / 2, what.Height));
        // With the top at 150 and a paper 120 high, 150 - 20 - 120 = 10 is less than 12, so it
        // goes below.
        bool isBelow = top.Y - gap - size.Y < Distance;
        float x = Math.Clamp(top.X - size.X / 2, Distance, World.Screen.Width - size.X - Distance);
        paper.Box = Box.At(x, isBelow ? foot.Y + gap : top.Y - gap - size.Y, size.X, size.Y);
        paper.EnsureLayout();
        // Measured from the paper's left edge after clamping: a middle at 40 and a paper 200 wide
        // give x = 12, so it points at 28 and not at 100.
        paper.PointAt(top.X - x, isBelow);
    }

    private void Put(Widget paper, float duration)
    {
        HideTooltip();
        canvas.Children.Add(shown = paper);
        until = World.Clock.Now + duration;
    }

    public void HideTooltip()
    {
        shown?.Destroy();
        shown = null;
    }

    public void Update()
    {
        if (shown is not null && (World.Input.Pointer.WentDown || World.Clock.Now >= until)) HideTooltip();
    }
}
