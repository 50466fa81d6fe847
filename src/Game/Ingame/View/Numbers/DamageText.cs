using System.Numerics;
using SkiaSharp;

namespace Emberwild.Game;

/// <summary>A number or a word that pops up over somebody and vanishes.</summary>
public sealed class DamageText : Node
{
    private const float StartScale = 0.7f, FadeSeconds = 0.15f;

    private readonly char[] digits = new char[20];
    private DamageFontInfo style = null!;
    private TextBlock? word;
    private int length;
    private float elapsed;

    public DamageText() : base(nameof(DamageText)) { }

    /// <summary>Where it comes to rest, around its middle.</summary>
    public Vector2 Goal { get; private set; }
    public Vector2 Size { get; private set; }

    public void Print(long amount, DamageFontInfo style)
    {
        amount.TryFormat(digits, out length, default, Numbers.Culture);
        Begin(style, NumberSheet.Of(World!).Measure(style.Text, digits.AsSpan(0, length)));
    }

    public void Print(string text, DamageFontInfo style)
    {
        var theme = Theme.Of(World!);
        var format = new TextFormat(theme.Style(style.Text)) { Align = 0.5f };
        word = theme.Typesetter.Set(text, format, 0, 0);
        Begin(style, theme.Typesetter.Measure(text, format).X);
    }

    private void Begin(DamageFontInfo style, float width)
    {
        this.style = style;
        elapsed = 0;
        Opacity = 1;
        Scale = new Vector2(style.PrintType == EDamagePrintType.Scale ? StartScale : 1);
        Size = new(width, Theme.Of(World!).Style(style.Text).Size);
    }

    /// <summary>Those that rise begin a unit of the field below.</summary>
    public void SetOut(Vector2 goal)
    {
        Goal = goal;
        Position = style.PrintType == EDamagePrintType.MoveUp ? goal + new Vector2(0, Field.Unit) : goal;
    }

    /// <summary>Each frame it goes a growing share of what is left: fast at first, then gently to its end.</summary>
    /// <returns>False when it is over.</returns>
    public bool UpdateText(float seconds)
    {
        elapsed += seconds;
        float share = elapsed * style.Speed / style.DestroyTime;
        if (share < 1)
        {
            if (style.PrintType == EDamagePrintType.MoveUp) Position += (Goal - Position) * share;
            if (style.PrintType == EDamagePrintType.Scale) Scale += (Vector2.One - Scale) * share;
        }
        Opacity = Math.Clamp((style.DestroyTime - elapsed) / FadeSeconds, 0, 1);
        return elapsed <= style.DestroyTime;
    }

    public void Clear()
    {
        word?.Dispose();
        word = null;
        length = 0;
    }

    protected override void Draw(Painter painter)
    {
        if (word is not null)
        {
            word.Draw(painter, Theme.Of(World!).Style(style.Text).Colour);
            return;
        }
        painter.Push(Affine.Move(-Size.X / 2, 0));
        NumberSheet.Of(World!).Write(painter, style.Text, digits.AsSpan(0, length), SKColors.White);
        painter.Pop();
    }
}
