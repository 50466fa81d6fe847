/*
 * Sizes a paper note to its title and wrapped body, at most 320 wide. Measure and Arrange share
 * the same margins and title height, so they must change together.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>What a thing is: a title and a sentence on cream paper, as large as they need.</summary>
public sealed class Tooltip : Picture
{
    private const float Side = 16, Widest = 320, TitleHigh = 28;

    private readonly Label title, body;

    public Tooltip(Words title, Words body, string name = "") : base("Tooltip", name)
    {
        Children.Add(this.title = new Label("paperTitle", title) { Zoom = 0.86f });
        Children.Add(this.body = new Label("paperBody", body) { Zoom = 0.88f, AlignDown = 0 });
    }

    public override Vector2 Measure(float widest)
    {
        float most = Math.Min(widest, Widest) - 2 * Side;
        Vector2 head = title.Measure(0), text = body.Measure(most);
        // With 500 on offer, lines may be 288 wide; a body of 288 x 40 then gives 320 x 90.
        return new(Math.Min(most, Math.Max(head.X, text.X)) + 2 * Side, text.Y + TitleHigh + 22);
    }

    protected override void Arrange()
    {
        title.Put(Side, 7, Width - 2 * Side, TitleHigh);
        body.Put(Side, TitleHigh + 9, Width - 2 * Side, Height - TitleHigh - 14);
    }
}
