using SkiaSharp;

namespace Emberwild.Game;

/// <summary>A number that may change in every frame: a time, or how much is left of something.</summary>
public sealed class Counter(string style, float align = 0.5f, string name = "") : Widget(name)
{
    private readonly char[] text = new char[24];
    private int length;

    /// <summary>Multiplies the colour of the style.</summary>
    public Colour Colour { get; set; }

    /// <summary>What it says, for whoever reads the screen without eyes.</summary>
    public string Text => new(text, 0, length);

    public void Show(float value, string format) => value.TryFormat(text, out length, format, Numbers.Culture);

    /// <summary>So many of so many.</summary>
    public void Show(int left, int most)
    {
        left.TryFormat(text, out length, default, Numbers.Culture);
        "/".CopyTo(text.AsSpan(length));
        length++;
        most.TryFormat(text.AsSpan(length), out int more, default, Numbers.Culture);
        length += more;
    }

    public Counter At(float x, float y)
    {
        Box = Box.At(x, y, 0, 0);
        return this;
    }

    protected override void Draw(Painter painter)
    {
        var numbers = NumberSheet.Of(World!);
        var shown = text.AsSpan(0, length);
        painter.Push(Affine.Move((Width - numbers.Measure(style, shown)) * align, Height / 2));
        numbers.Write(painter, style, shown, Colour.In(Theme.Of(World!), SKColors.White));
        painter.Pop();
    }
}
