/*
 * Paints its bounds in one colour, which is looked up in the world's theme at each draw.
 */
namespace Emberwild.Engine;

public sealed class Fill(Colour colour, string name = "") : Widget(name)
{
    public Colour Colour { get; set; } = colour;

    /// <summary>Of its corners.</summary>
    public float Radius { get; set; }

    protected override void Draw(Painter painter) => painter.Fill(Bounds, Colour.In(Theme.Of(World!)), Radius);
}
