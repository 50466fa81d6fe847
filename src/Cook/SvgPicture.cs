using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;
using Svg.Skia;
using Shim = ShimSkiaSharp;

namespace Emberwild.Cook;

/// <summary>
/// A parsed SVG drawing. Parsing costs more than drawing, so one of these serves all palettes. Safe on several threads.
/// </summary>
public sealed class SvgPicture
{
    private readonly Shim.SKPicture model;

    private SvgPicture(Shim.SKPicture model, SKRect box) => (this.model, Box) = (model, box);

    /// <summary>The view box.</summary>
    public SKRect Box { get; }

    public static SvgPicture Load(string path)
    {
        try { return Parse(XElement.Load(path)); }
        catch (Exception e) when (e is System.Xml.XmlException or InvalidDataException) { throw new InvalidDataException($"{path}: {e.Message}", e); }
    }

    /// <exception cref="InvalidDataException">Not an SVG drawing with a view box.</exception>
    public static SvgPicture Parse(XElement svg)
    {
        if (Numbers(svg, "viewBox") is not { Length: 4 } box) throw new InvalidDataException("The drawing has no viewBox.");
        using var source = new SKSvg();
        source.FromSvg(svg.ToString(SaveOptions.DisableFormatting));
        return new SvgPicture(source.Model ?? throw new InvalidDataException("The drawing can't be read."), SKRect.Create(box[0], box[1], box[2], box[3]));
    }

    /// <summary>The numbers of an attribute, or nothing without it.</summary>
    public static float[]? Numbers(XElement element, string attribute) =>
        ((string?)element.Attribute(attribute))?.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries)
            .Select(v => float.Parse(v, CultureInfo.InvariantCulture)).ToArray();

    /// <param name="colours">What to replace by what, as 0xRRGGBB.</param>
    /// <param name="line">Replaces the width of all strokes that are <paramref name="keyLine"/> wide.</param>
    public SvgPicture Recoloured(IReadOnlyDictionary<uint, uint> colours, float keyLine = 0, float line = 0)
    {
        var copy = model.DeepClone();
        new Dye(colours, keyLine, line).Apply(copy);
        return new SvgPicture(copy, Box);
    }

    /// <summary>Draws it with so many pixels for each unit.</summary>
    /// <param name="whole">Keeps the whole view box, for slices and tiles. Otherwise clear edges are cut off.</param>
    /// <returns>Nothing when there is nothing to see.</returns>
    public Piece? Draw(float scale, bool whole = false)
    {
        int margin = whole ? 0 : 2;
        int width = (int)MathF.Ceiling(Box.Width * scale - 0.001f) + 2 * margin, height = (int)MathF.Ceiling(Box.Height * scale - 0.001f) + 2 * margin;
        var bitmap = new SKBitmap(new SKImageInfo(Math.Max(1, width), Math.Max(1, height), SKColorType.Rgba8888, SKAlphaType.Premul));
        bitmap.Erase(SKColors.Transparent);
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Translate(margin, margin);
            canvas.Scale(scale);
            // One for each drawing: it shares native shapes among equal ones, and two threads would both free them.
            new SkiaModel(new SKSvgSettings()).Draw(model, canvas, false);       // the model begins at the view box's own corner
        }
        var piece = new Piece(bitmap, margin - Box.Left * scale, margin - Box.Top * scale, 1 / scale);
        return whole ? piece : piece.Cut();
    }
}
