namespace Emberwild.Game;

/// <summary>Says what opens something. Lies in the middle of SlotLocked, MenuTileLocked or a CardShade.</summary>
public sealed class Lock : Widget
{
    private readonly Picture icon = new("IconLock");
    private readonly Label condition;
    private readonly float size;

    public Lock(Words condition, float size = 42)
    {
        this.size = size;
        Children.Add(icon);
        Children.Add(this.condition = new Label("labelSmall", condition)
        {
            Colour = "warn", Align = 0.5f, Wraps = true, Box = new(new(0, 0.5f), new(1, 0.5f), default, new(7, size * 0.3f), new(-14, 0)),
        });
    }

    public Words Condition { set { condition.Words = value; Relayout(); } }

    /// <summary>The words stand below the lock; without any it lies in the very middle.</summary>
    protected override void Arrange()
    {
        base.Arrange();
        icon.Put(0, (Height - size) / 2 - (condition.Text.Length > 0 ? size * 0.38f : 0), Width, size);
    }
}
