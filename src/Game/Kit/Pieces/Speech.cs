namespace Emberwild.Game;

/// <summary>What somebody says. The tail hangs at the lower left, or right, or in the middle over whoever stands below.</summary>
public sealed class Speech : Picture
{
    private readonly Label words;
    private readonly Picture tail;

    public Speech(Words text, bool tailRight = false, string name = "") : base("Speech", name)
    {
        Children.Add(tail = new Picture("SpeechTail") { Flipped = tailRight, Box = Box.AroundPin(tailRight ? 1 : 0, 1, tailRight ? -44 : 44, 8, 0, 24) });
        Children.Add(words = new Label("paperBody", text) { Plain = true, Align = 0.5f, Box = Box.Fill(18, 6, 18, 6) });
    }

    public bool SaidBelow { init => tail.Box = Box.AroundPin(0.5f, 1, -12, 8, 0, 24); }

    /// <summary>As wide as its words.</summary>
    public override System.Numerics.Vector2 Measure(float widest) => new(words.Measure(0).X + 40, Box.Size.Y);

    public Words Text { set => words.Words = value; }
}
