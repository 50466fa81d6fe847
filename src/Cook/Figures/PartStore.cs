using System.Collections.Concurrent;
using System.Xml.Linq;
using Emberwild.Engine;
using Emberwild.Services;
using SkiaSharp;

namespace Emberwild.Cook;

/// <summary>The parts of all figures, each read once and drawn in many colours.</summary>
internal sealed class PartStore
{
    /// <param name="Line">Width of the outline, in units of the part.</param>
    /// <param name="Scale">Pixels for each unit.</param>
    public readonly record struct Order(string Kind, string Variant, string Pattern,
        Skeleton.Layer Layer, string Palette, float Shade, float Line, float Scale);

    /// <summary>The width that outlines have in the files.</summary>
    private const float KeyLine = 9.09f;

    private sealed record Part(SvgPicture Picture, float PivotX, float PivotY);

    private readonly Pantry pantry;
    private readonly Dictionary<string, Dictionary<string, SKColor>> palettes;
    private readonly ConcurrentDictionary<(string, string, string, Skeleton.Layer), Lazy<Part?>> parts = new();
    private readonly ConcurrentDictionary<string, XElement> files = new();

    public PartStore(Pantry pantry)
    {
        this.pantry = pantry;
        palettes = Json.Parse(File.ReadAllText(pantry.Asset("art/palettes.json"))).Members
            .ToDictionary(p => p.Key, p => p.Value.Members.ToDictionary(c => c.Key, c => Colour.Read(c.Value.AsText)));
    }

    /// <summary>The files behind these parts.</summary>
    public IEnumerable<string> Files(string pattern, IEnumerable<(string Kind, string Variant)> variants) =>
        variants.Select(v => PartFile(v.Kind, v.Variant)).Concat(pattern == "" ? [] : [PatternFile(pattern)]);

    /// <returns>Nothing when there is nothing to see. The origin is the part's pivot.</returns>
    public Piece? Draw(in Order order)
    {
        var (kind, variant, pattern, layer) = (order.Kind, order.Variant, order.Pattern, order.Layer);
        var part = parts.GetOrAdd((kind, variant, pattern, layer), _ => new(() => Read(kind, variant, pattern, layer))).Value;
        if (part is null) return null;
        var piece = part.Picture.Recoloured(Colours(order.Palette, order.Shade), KeyLine, order.Line).Draw(order.Scale);
        return piece is null ? null : piece with { OriginX = piece.OriginX + part.PivotX * order.Scale, OriginY = piece.OriginY + part.PivotY * order.Scale };
    }

    private static string PartFile(string kind, string variant) => $"art/parts/{kind}/{variant}.svg";

    private static string PatternFile(string pattern) => $"art/patterns/{pattern}.svg";

    private Part? Read(string kind, string variant, string pattern, Skeleton.Layer layer)
    {
        string file = PartFile(kind, variant);
        if (!pantry.Has(file))
        {
            // A kind with a dash belongs to one skeleton; a variant that it doesn't have isn't worn there.
            if (kind.Contains('-')) return null;
            throw new InvalidDataException($"The part assets/{file} is missing.");
        }
        var svg = new XElement(Open(file));
        var line = Group(svg, "line");
        if (layer == Skeleton.Layer.Line)
        {
            if (line is null) return null;
            Group(svg, "fill")?.Remove();
        }
        if (layer == Skeleton.Layer.Fill) line?.Remove();
        if (pattern != "" && Group(svg, "skin") is { } skin && Group(Open(PatternFile(pattern)), kind.Split('-')[0]) is { } marks)
            skin.Add(new XElement(marks));
        float[] pivot = SvgPicture.Numbers(svg, "data-pivot") ?? [0, 0];
        return new Part(SvgPicture.Parse(svg), pivot[0], pivot[1]);
    }

    private XElement Open(string file) => files.GetOrAdd(file, f => XElement.Load(pantry.Asset(f)));

    private static XElement? Group(XElement svg, string id) => svg.Descendants().FirstOrDefault(e => (string?)e.Attribute("id") == id);

    /// <summary>What replaces the key colours. Shade mixes all of them with the outline's.</summary>
    private Dictionary<uint, uint> Colours(string palette, float shade)
    {
        if (!palettes.TryGetValue(palette, out var colours)) throw new InvalidDataException($"There is no palette \"{palette}\".");
        var outline = colours["outline"];
        var map = new Dictionary<uint, uint>();
        foreach (var (name, key) in palettes["key"])
        {
            var to = colours.GetValueOrDefault(name, key);
            byte Mix(byte a, byte b) => (byte)(a + (b - a) * shade);
            map.TryAdd((uint)key & 0xFFFFFF, (uint)new SKColor(Mix(to.Red, outline.Red), Mix(to.Green, outline.Green), Mix(to.Blue, outline.Blue)) & 0xFFFFFF);
        }
        return map;
    }
}
