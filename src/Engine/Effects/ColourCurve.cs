/*
 * Reads colour keys from JSON and, given a palette, answers the colour at a moment of a life. Read
 * keeps the names as text; In resolves all of them at once into a Dyed, so one curve can serve
 * several palettes and a missing name shows there, not in At.
 */
using Emberwild.Services;
using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>Colours over a particle's life. Some bear names that only a palette turns into colours.</summary>
internal sealed class ColourCurve
{
    private readonly record struct Key(float Time, string Colour);

    private readonly Key[] keys;

    private ColourCurve(Key[] keys) => this.keys = keys;

    public static ColourCurve? Read(Json json) => json.Kind switch
    {
        JsonKind.Null => null,
        JsonKind.Text => new ColourCurve([new Key(0, json.AsText)]),
        _ => new ColourCurve([.. json.Select(k => new Key(k[0].AsFloat, k[1].AsText))]),
    };

    /// <exception cref="FormatException">The palette lacks a name.</exception>
    public Dyed In(IReadOnlyDictionary<string, SKColor> palette)
    {
        SKColor Find(string name) => name.StartsWith('#') ? Colour.Read(name)
            : palette.TryGetValue(name, out var found) ? found : throw new FormatException($"No palette has the colour \"{name}\".");
        return new([.. keys.Select(k => k.Time)], [.. keys.Select(k => Find(k.Colour))]);
    }

    /// <summary>The same with real colours.</summary>
    public sealed class Dyed(float[] times, SKColor[] colours)
    {
        public SKColor At(float u)
        {
            // Looks for the first key later than u. With keys at 0.2 and 0.6, u = 0.3 blends with
            // a share of 0.1 / 0.4 = 0.25; outside the keys the nearest end colour holds. The key
            // before is never later than u, so the divisor stays above zero.
            int next = 0;
            while (next < times.Length && times[next] <= u) next++;
            if (next == 0) return colours[0];
            if (next == times.Length) return colours[^1];
            return Colour.Between(colours[next - 1], colours[next], (u - times[next - 1]) / (times[next] - times[next - 1]));
        }
    }
}
