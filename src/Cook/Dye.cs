/*
 * Walks the recorded commands of a picture, nested pictures included, and changes their paints in
 * place. Colours are looked up as 0xRRGGBB without alpha, and what the table doesn't know stays as
 * it is. The set of things already done belongs to the instance, so a second run over the same
 * picture changes nothing.
 */
using Shim = ShimSkiaSharp;

namespace Emberwild.Cook;

/// <summary>Changes colours and outlines in the model of a drawing.</summary>
internal sealed class Dye(IReadOnlyDictionary<uint, uint> colours, float keyLine, float line)
{
    // A paint may serve several shapes, and a new colour may be the key of another.
    private readonly HashSet<object> done = new(ReferenceEqualityComparer.Instance);

    public void Apply(Shim.SKPicture picture)
    {
        foreach (var command in picture.Commands ?? [])
            switch (command)
            {
                case Shim.DrawPathCanvasCommand c: Apply(c.Paint); break;
                case Shim.SaveLayerCanvasCommand c: Apply(c.Paint); break;
                case Shim.DrawPictureCanvasCommand { Picture: { } inner }: Apply(inner); break;
            }
    }

    private void Apply(Shim.SKPaint? paint)
    {
        if (paint is null || !done.Add(paint)) return;
        // A key line of 0 leaves all widths alone. Widths are floats, hence the tolerance: with a
        // key of 9.09, a stroke of 9.091 still counts and one of 9.1 doesn't.
        if (keyLine > 0 && MathF.Abs(paint.StrokeWidth - keyLine) < 0.002f) paint.StrokeWidth = line;
        if (paint.Color is { } colour) paint.Color = New(colour);
        switch (paint.Shader)
        {
            case Shim.ColorShader s: paint.Shader = Shim.SKShader.CreateColor(New(s.Color), s.ColorSpace); break;
            case Shim.LinearGradientShader s: Apply(s.Colors); break;
            case Shim.RadialGradientShader s: Apply(s.Colors); break;
            case Shim.TwoPointConicalGradientShader s: Apply(s.Colors); break;
        }
    }

    private void Apply(Shim.SKColorF[]? stops)
    {
        if (stops is null || !done.Add(stops)) return;
        for (int i = 0; i < stops.Length; i++)
        {
            var c = stops[i];
            // Rounding gives back the byte that a stop was made from; a bare cast could land one
            // too low and miss the key.
            uint key = (uint)MathF.Round(c.Red * 255) << 16 | (uint)MathF.Round(c.Green * 255) << 8 | (uint)MathF.Round(c.Blue * 255);
            if (colours.TryGetValue(key, out uint n)) stops[i] = new Shim.SKColorF((n >> 16 & 255) / 255f, (n >> 8 & 255) / 255f, (n & 255) / 255f, c.Alpha);
        }
    }

    private Shim.SKColor New(Shim.SKColor c) => colours.TryGetValue((uint)(c.Red << 16 | c.Green << 8 | c.Blue), out uint n)
        ? new Shim.SKColor((byte)(n >> 16), (byte)(n >> 8), (byte)n, c.Alpha) : c;
}
