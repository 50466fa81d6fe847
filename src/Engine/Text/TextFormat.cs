namespace Emberwild.Engine;

/// <summary>What a text is set with, beside its words and the room it has.</summary>
public readonly record struct TextFormat(TextStyle Style)
{
    public float Zoom { get; init; } = 1;

    /// <summary>0 left, 0.5 middle, 1 right. Centred texts break into lines of similar length.</summary>
    public float Align { get; init; }

    public float AlignDown { get; init; } = 0.5f;

    public bool Wraps { get; init; }

    public bool Plain { get; init; }

    /// <summary>0 takes the style's.</summary>
    public float LineHeight { get; init; }

    /// <summary>On top of the height of each line.</summary>
    public float LineSpacing { get; init; }
    public float LetterSpacing { get; init; }
    public float WordSpacing { get; init; }
    public float ParagraphSpacing { get; init; }
}
