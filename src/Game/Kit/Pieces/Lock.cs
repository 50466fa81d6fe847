namespace Emberwild.Game;

/// <summary>Says what opens something. Lies in the middle of SlotLocked, MenuTileLocked or a CardShade.</summary>
public sealed class Lock : Widget
{
    private readonly Label condition;

    public Lock(Words condition, float size = 42)
    {
        Children.Add(new Picture("IconLock") { Box = Box.Centre(0, size, 0, -size * 0.38f) });
        Children.Add(this.condition = new Label("labelSmall", condition)
        {
            Colour = "warn", Align = 0.5f, Wraps = true, Box = new(new(0, 0.5f), new(1, 0.5f), default, new(7, size * 0.3f), new(-14, 0)),
        });
    }

    public Words Condition { set => condition.Words = value; }
}
