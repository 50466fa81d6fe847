using System.Numerics;

namespace Emberwild.Engine;

/// <summary>Laid out when its words, its size or the language change, not when it is drawn.</summary>
public sealed class Label : Widget
{
    private string style;
    private Words words;
    private string? text;
    private int askedAt;
    private TextFormat format = new(null!);
    private Theme? theme;
    private bool? wraps;
    private (float Widest, Vector2 Size)? measured;
    private (TextBlock Text, Vector2 Room)? block;
    private int shown = int.MaxValue;

    public Label(string style, Words words = default, string name = "") : base(name) => (this.style, this.words) = (style, words);

    /// <param name="words">Asked again when the language changes, or by <see cref="AskAgain"/>.</param>
    public Label(string style, Func<string> words, string name = "") : this(style, Words.From(words), name) { }

    public string Style
    {
        get => style;
        set { if (style != value) { style = value; theme = null; Reset(); } }
    }

    /// <summary>What it says now. Setting it replaces the words.</summary>
    public string Text
    {
        get
        {
            if (text is null || words.MayChange && World is { } world && askedAt != world.Screen.Language) Ask();
            return text!;
        }
        set
        {
            if (value == text && !words.MayChange) return;
            words = value;
            text = value;
            Reset();
        }
    }

    public Words Words { set { words = value; text = null; Reset(); } }

    public Colour Colour { get; set; }

    /// <summary>0 left, 0.5 middle, 1 right.</summary>
    public float Align { get => format.Align; set => Change(format with { Align = value }); }

    /// <summary>0 top, 0.5 middle, 1 bottom.</summary>
    public float AlignDown { get => format.AlignDown; set => Change(format with { AlignDown = value }); }

    public float Zoom { get => format.Zoom; set => Change(format with { Zoom = value }); }

    /// <summary>Breaks into lines. Sentences do so by themselves, names end in dots.</summary>
    public bool Wraps { get => wraps ?? Format.Wraps; set { wraps = value; Change(format with { Wraps = value }); } }

    /// <summary>Shows tags as they are written: for what players write.</summary>
    public bool Plain { get => format.Plain; set => Change(format with { Plain = value }); }

    public float LineHeight { get => format.LineHeight; set => Change(format with { LineHeight = value }); }
    public float LineSpacing { get => format.LineSpacing; set => Change(format with { LineSpacing = value }); }
    public float LetterSpacing { get => format.LetterSpacing; set => Change(format with { LetterSpacing = value }); }
    public float WordSpacing { get => format.WordSpacing; set => Change(format with { WordSpacing = value }); }
    public float ParagraphSpacing { get => format.ParagraphSpacing; set => Change(format with { ParagraphSpacing = value }); }

    /// <summary>Only so many signs show; the others keep their places, so nothing jumps while a text is being typed out.</summary>
    public int Shown { get => shown; set { if (shown != value) { shown = value; Forget(); } } }

    /// <summary>The text as it is laid out, for whoever needs its true size.</summary>
    public TextBlock Block
    {
        get
        {
            if (block is { } known && known.Room == Size) return known.Text;
            Forget();
            var made = Theme.Typesetter.Set(Text, Format, Width, Height, shown);
            block = (made, Size);
            return made;
        }
    }

    private Theme Theme => theme ?? Engine.Theme.Of(World ?? Engine.World.Current);

    private TextFormat Format
    {
        get
        {
            if (theme is not null) return format;
            theme = Theme;
            var look = theme.Style(style);
            return format = format with { Style = look, Wraps = wraps ?? look.LineHeight > 0 };
        }
    }

    /// <summary>Puts it where a drawing would: (x, y) is the middle of the line's height, at its left end, middle or right end.</summary>
    /// <param name="width">The most it may take; 0 is as much as it wants.</param>
    public Label At(float x, float y, float align = 0, float width = 0)
    {
        Align = align;
        Box = new Box(default, default, new(align, 0.5f), new(x, y), new(width, 0));
        return this;
    }

    /// <summary>For a name in little room: what would end in dots takes two smaller lines.</summary>
    /// <returns>whether it does</returns>
    public bool Split(float width)
    {
        Wraps = Measure(0).X / Zoom * Typesetter.LeastZoom > width;
        Zoom = Wraps ? 0.85f : 1;
        return Wraps;
    }

    public void AskAgain()
    {
        if (!words.MayChange) return;
        string? before = text;
        Ask();
        if (text != before) Reset();
    }

    protected internal override void LanguageChanged() => AskAgain();

    private void Ask()
    {
        // Words come from the label's own world, whoever looks at it.
        using var entered = World?.Enter();
        text = words.ToString();
        askedAt = World?.Screen.Language ?? 0;
    }

    public override Vector2 Measure(float widest)
    {
        if (measured is { } known && known.Widest == widest) return known.Size;
        var size = Theme.Typesetter.Measure(Text, Format, widest);
        measured = (widest, size);
        return size;
    }

    protected override void WhenLive()
    {
        if (words.MayChange && text is not null && askedAt != World!.Screen.Language) AskAgain();
    }

    protected override void WhenStill() => Forget();

    protected override void Draw(Painter painter) => Block.Draw(painter, Colour.In(Theme, Format.Style.Colour));

    private void Change(TextFormat to)
    {
        if (to == format) return;
        format = to;
        Reset();
    }

    private void Reset()
    {
        measured = null;
        Forget();
        Relayout();
    }

    private void Forget()
    {
        block?.Text.Dispose();
        block = null;
    }
}
