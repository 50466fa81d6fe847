using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>A text that was laid out: drawing it costs next to nothing.</summary>
public sealed class TextBlock : IDisposable
{
    private readonly TextStyle style;
    private readonly SKTextBlob? all;
    private readonly (SKTextBlob? Text, SKColor? Colour)[] fills;

    internal TextBlock(TextStyle style, SKTextBlob? all, (SKTextBlob?, SKColor?)[] fills, SKRect bounds, int lines, float zoom) =>
        (this.style, this.all, this.fills, Bounds, Lines, Zoom) = (style, all, fills, bounds, lines, zoom);

    /// <summary>Where the text lies in the room it was given.</summary>
    public SKRect Bounds { get; }
    public int Lines { get; }

    /// <summary>How much it had to shrink: 0.78 to 1.</summary>
    public float Zoom { get; }

    /// <param name="colour">For all that has no colour of its own.</param>
    public void Draw(Painter painter, SKColor colour)
    {
        if (all is null || painter.Opacity <= 0) return;
        float line = style.OutlineWidth * 2;
        // Faint letters would show the outline that lies below them, so these fade as one picture.
        bool layer = line > 0 && painter.Opacity < 0.99f;
        if (layer)
        {
            var around = Bounds;
            around.Inflate(line + 2, line + 2 + style.ShadowY);
            painter.PushLayer(around);
        }
        if (style.Shadow.Alpha > 0) painter.Write(all, 0, style.ShadowY, style.Shadow, line);
        if (line > 0) painter.Write(all, 0, 0, style.Outline, line);
        foreach (var (text, own) in fills)
            if (text is not null) painter.Write(text, 0, 0, own ?? colour);
        if (layer) painter.PopLayer();
    }

    public void Dispose()
    {
        all?.Dispose();
        foreach (var (text, _) in fills) if (text != all) text?.Dispose();
    }
}
