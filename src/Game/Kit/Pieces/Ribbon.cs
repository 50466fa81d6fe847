using System.Numerics;

namespace Emberwild.Game;

/// <summary>A title on a ribbon, as wide as it needs. Give it a height of 64 and the point where its middle lies.</summary>
public sealed class Ribbon : Picture
{
    private const float Least = 260, Ends = 130, Beside = 30;

    private readonly Label words;

    public Ribbon(Words title = default) : base("TitleRibbon") =>
        Children.Add(words = new Label("ribbon", title) { Plain = true, Align = 0.5f, Box = Box.Fill(45, 8, 45, 16) });

    public Words Title { set { words.Words = value; Relayout(); } }

    public override Vector2 Measure(float widest) => new(Math.Clamp(words.Measure(0).X + Ends, Least, Math.Max(Least, widest - 2 * Beside)), Box.Size.Y);
}
