using System.Numerics;
using SkiaSharp;

namespace Emberwild.Game;

/// <summary>A number or a word that pops up over somebody and vanishes.</summary>
public sealed class DamageText : Node
{
    private const float StartScale = 0.7f, Scatter = 0.5f, FadeSeconds = 0.15f;

    private readonly char[] digits = new char[20];
    private DamageFontInfo style = null!;
    private TextBlock? word;
    private int length;
    private float elapsed, target;

    public DamageText() : base(nameof(DamageText)) { }

    public void Print(long amount, DamageFontInfo style)
    {
        amount.TryFormat(digits, out length, default, Numbers.Culture);
        Begin(style);
    }

    public void Print(string text, DamageFontInfo style)
    {
        var theme = Theme.Of(World!);
        word = theme.Typesetter.Set(text, new TextFormat(theme.Style(style.Text)) { Align = 0.5f }, 0, 0);
        Begin(style);
    }

    private void Begin(DamageFontInfo style)
    {
        (this.style, elapsed, Opacity) = (style, 0, 1);
        Scale = new Vector2(style.PrintType == EDamagePrintType.Scale ? StartScale : 1);
        Position += Field.Unit * new Vector2(World!.Looks.Range(-Scatter, Scatter), World.Looks.Range(-Scatter, Scatter));
        target = Position.Y - Field.Unit;
    }

    /// <summary>Each frame it goes a growing share of what is left: fast at first, then gently to its end.</summary>
    /// <returns>False when it is over.</returns>
    public bool UpdateText(float seconds)
    {
        elapsed += seconds;
        float share = elapsed * style.Speed / style.DestroyTime;
        if (share < 1)
        {
            if (style.PrintType == EDamagePrintType.MoveUp) Position = new(Position.X, Position.Y + (target - Position.Y) * share);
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
        var numbers = NumberSheet.Of(World!);
        var shown = digits.AsSpan(0, length);
        painter.Push(Affine.Move(-numbers.Measure(style.Text, shown) / 2, 0));
        numbers.Write(painter, style.Text, shown, SKColors.White);
        painter.Pop();
    }
}
