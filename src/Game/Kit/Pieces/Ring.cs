namespace Emberwild.Game;

/// <summary>A share as a ring around something round: attacks that are left, time that runs.</summary>
public sealed class Ring(Colour colour = default, string name = "") : Widget(name)
{
    private const float Ground = 4.5f, Line = 3.5f;

    public float Value { get; set; }
    public Colour Colour { get; set; } = colour;

    protected override void Draw(Painter painter)
    {
        var theme = Theme.Of(World!);
        float radius = (Math.Min(Width, Height) - Ground) / 2;
        painter.Arc(Size / 2, radius, 1, theme.Colour("night"), Ground);
        painter.Arc(Size / 2, radius, Value, Colour.In(theme, theme.Colour("goldLight")), Line);
    }
}
