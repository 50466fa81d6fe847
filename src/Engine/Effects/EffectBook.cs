using System.Numerics;
using Emberwild.Services;
using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>
/// All effects, palettes and the shapes of their sprites, as the build gathers them into one document:
/// "index" by name, "files", "palettes", and "sprites" with the size of their view boxes and whether palettes colour them.
/// </summary>
public sealed class EffectBook
{
    /// <summary>Sprites that get longer than this have a second picture with thinner outlines.</summary>
    public const float Large = 150;

    private static readonly string[] Attributes = ["earth", "water", "fire", "wind", "light", "dark"];

    private readonly Json files;

    /// <summary>The colours for an attribute of the rules, however it is written. Who has none gets those of light.</summary>
    internal static string Attribute(string name) => Array.Find(Attributes, a => a.Equals(name, StringComparison.OrdinalIgnoreCase)) ?? "light";

    /// <exception cref="FormatException">Names the effect with the mistake.</exception>
    public EffectBook(Json book)
    {
        files = book["files"];
        Palettes = book["palettes"].Members.ToDictionary(p => p.Key,
            p => (IReadOnlyDictionary<string, SKColor>)p.Value.Members.ToDictionary(c => c.Key, c => Colour.Read(c.Value.AsText)));
        Sprites = book["sprites"].Members.ToDictionary(s => s.Key,
            s => new SpriteShape(new Vector2(s.Value[0].AsFloat, s.Value[1].AsFloat), s.Value[2].AsBool));
        Effects = book["index"].Members.ToDictionary(e => e.Key, e => Read(e.Key, e.Value));
    }

    public Dictionary<string, Effect> Effects { get; }
    public IReadOnlyDictionary<string, IReadOnlyDictionary<string, SKColor>> Palettes { get; }
    internal IReadOnlyDictionary<string, SpriteShape> Sprites { get; }

    internal readonly record struct SpriteShape(Vector2 Box, bool Keyed);

    private Effect Read(string name, Json row)
    {
        try
        {
            string file = row["file"].AsText;
            return new Effect(name, row, files[file], [.. Emitters(file, 0)]);
        }
        catch (FormatException e) { throw new FormatException($"The effect {name}: {e.Message}", e); }
    }

    /// <summary>The layers of a file; what it uses of other files is put in their place.</summary>
    private IEnumerable<Emitter> Emitters(string file, int depth)
    {
        if (!files.Has(file) || depth > 8) throw new FormatException(depth > 8 ? "It uses itself." : $"There is no file \"{file}\".");
        foreach (var json in files[file]["layers"])
        {
            if (!json.Has("use"))
            {
                yield return Emitter.Read(json);
                continue;
            }
            float scale = json.Has("scale") ? json["scale"].AsFloat : 1;
            var offset = new Vector2(json["x"].AsFloat, json["y"].AsFloat);
            foreach (var inner in Emitters(json["use"].AsText, depth + 1))
                yield return inner with
                {
                    Start = inner.Start + json["start"].AsFloat,
                    Scale = inner.Scale * scale,
                    Offset = inner.Offset * scale + offset,
                    Palette = inner.Palette.Length > 0 ? inner.Palette : json["palette"].AsText,
                };
        }
    }

    /// <summary>The name of a picture on the sheets.</summary>
    internal string Picture(string sprite, string palette, float size) =>
        !Sprites.TryGetValue(sprite, out var shape) ? throw new FormatException($"There is no sprite \"{sprite}\".")
        : !shape.Keyed ? sprite : size > Large ? $"{sprite}/{palette}/large" : $"{sprite}/{palette}";

    /// <summary>All pictures that the effects ask for.</summary>
    public IEnumerable<EffectPicture> Pictures() => Effects.Values
        .SelectMany(e => e.Emitters.SelectMany(m => m.Sprites.SelectMany(s => PalettesOf(e, m).Select(p => Wanted(s == "*" ? e.Sprite : s, p, m.Largest)))))
        .GroupBy(w => w.Name).Select(g => g.MaxBy(w => w.Size)!).OrderBy(w => w.Name, StringComparer.Ordinal);

    private static string[] PalettesOf(Effect effect, Emitter emitter) =>
        emitter.Palette.Length > 0 ? [emitter.Palette] : effect.Palette.Length > 0 ? [effect.Palette] : Attributes;

    private EffectPicture Wanted(string sprite, string palette, float size) =>
        new(Picture(sprite, palette, size), sprite, Sprites[sprite].Keyed ? palette : "", size);
}

/// <summary>A sprite in the colours of a palette, and how long it gets on the screen.</summary>
public sealed record EffectPicture(string Name, string Sprite, string Palette, float Size);
