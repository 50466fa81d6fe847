namespace Emberwild.Game;

/// <summary>A name in the colour of its rank, after the rank's letter. The letter is as high as the whole.</summary>
public sealed class RankedName : Widget
{
    private const float Gap = 5;

    private readonly Picture letter = new();
    private readonly Label words;

    /// <param name="style">of the name</param>
    public RankedName(string style)
    {
        words = new Label(style);
        Children.Add([letter, words]);
    }

    /// <summary>Where both lie when there is room: 0 left, 0.5 middle.</summary>
    public float Align { get; init; }

    public bool HasLetter { set { letter.Active = value; Relayout(); } }

    public void Show(ERank rank, Words name)
    {
        letter.Sprite = UISpriteName.GetRankIcon(rank);
        (words.Words, words.Colour) = (name, $"name{rank}");
        Relayout();
    }

    protected override void Arrange()
    {
        letter.Box = Box.At(0, 0, 0, Height);
        float before = letter.Active ? letter.Measure(0).X + Gap : 0,
            width = Math.Min(words.Measure(0).X, Width - before), left = (Width - before - width) * Align;
        letter.Put(left, 0, before - Gap, Height);
        words.Put(left + before, 0, width, Height);
    }
}
