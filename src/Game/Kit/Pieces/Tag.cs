using System.Numerics;

namespace Emberwild.Game;

/// <summary>Some words on a frame that is as wide as they are, with a picture before them and a small line above if there are such.</summary>
public sealed class Tag : Panel
{
    private const float Side = 14;

    private readonly float high, before;
    private readonly Label words, above = new("labelSmall") { Active = false, Colour = "muted" };

    /// <param name="more">room at the right, for what overlaps it</param>
    public Tag(string frame, string style, float high, float more = 0, string icon = "", string name = "") : base(frame, name)
    {
        (this.high, More) = (high, more);
        before = icon.Length > 0 ? high * 0.75f + Side + 4 : Side;
        if (icon.Length > 0) Children.Add(new Picture(icon).At(Side + high * 0.3f, high / 2, high * 0.66f));
        Children.Add([words = new Label(style), above]);
    }

    public Words Words { set { words.Words = value; Relayout(); } }
    public Colour Ink { set => words.Colour = value; }

    public Words Above
    {
        set
        {
            above.Words = value;
            above.Active = true;
            Relayout();
        }
    }

    private float More { get; }

    public override Vector2 Measure(float widest) => new(before + Math.Max(words.Measure(0).X, above.Active ? above.Measure(0).X : 0) + Side + More, high);

    protected override void Arrange()
    {
        base.Arrange();
        float room = Width - before, line = above.Active ? high * 0.34f : 0;
        above.Put(before, high * 0.14f, room, line);
        words.Put(before, line + (above.Active ? high * 0.12f : 0), room, high - line - (above.Active ? high * 0.22f : 0));
    }
}
