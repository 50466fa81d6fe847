namespace Emberwild.Game;

/// <summary>
/// The content of a full screen, placed as in a window of 1280 x 720: in the middle of wide windows, a little lower in high ones.
/// The header lies beside it, since its ends follow the window.
/// </summary>
public sealed class Page(string name = "") : Widget(name)
{
    private const float MostBelowHeader = 40;

    /// <summary>Reaches from edge to edge, for what scrolls sideways.</summary>
    public bool IsWide { get; init; }

    /// <summary>Reaches down to the lower edge of high windows, for long lists.</summary>
    public bool IsLong { get; init; }

    public override void LayIn(float width, float height)
    {
        float wide = IsWide ? width : ScreenView.LeastWidth, top = Math.Clamp(height - ScreenView.LeastHeight, 0, MostBelowHeader);
        Put((width - wide) / 2, top, wide, IsLong ? height - top : ScreenView.LeastHeight);
    }
}
