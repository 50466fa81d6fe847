namespace Emberwild.Engine;

/// <summary>What a text is set with, beside its words and the room it has.</summary>
public readonly record struct TextFormat(TextStyle Style)
{
    /// <summary>Times the size of the style.</summary>
    public float Zoom { get; init; } = 1;

    /// <summary>0 left, 0.5 middle, 1 right. Centred texts break into lines of similar length.</summary>
    public float Align { get; init; }

    /// <summary>0 top, 0.5 middle, 1 bottom.</summary>
    public float AlignDown { get; init; } = 0.5f;

    public bool Wraps { get; init; }

    /// <summary>Shows tags as they are written: for what players write.</summary>
    public bool Plain { get; init; }

    /// <summary>0 takes the style's.</summary>
    public float LineHeight { get; init; }

    /// <summary>On top of the height of each line.</summary>
    public float LineSpacing { get; init; }
    public float LetterSpacing { get; init; }
    public float WordSpacing { get; init; }
    public float ParagraphSpacing { get; init; }
}
