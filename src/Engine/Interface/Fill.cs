namespace Emberwild.Engine;

public sealed class Fill(Colour colour, string name = "") : Widget(name)
{
    public Colour Colour { get; set; } = colour;

    protected override void Draw(Painter painter) => painter.Fill(Bounds, Colour.In(Theme.Of(World!)));
}
