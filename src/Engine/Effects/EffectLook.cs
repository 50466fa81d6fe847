/*
 * Prepares an effect's emitters once for one palette, then lists its sprites for whatever moment a
 * pose names. The constructor settles palettes, sprites and sheet cells into layers and throws if
 * a picture is missing. Place goes from layers to particles to single sprites: it works out a
 * particle's birth, age and seed, asks a Flight where it is, and adds the coloured cell to the
 * EffectSprites. Its own fields don't change after construction, so moments may be asked for in
 * any order.
 */
using System.Numerics;
using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>An effect in the colours of one palette. Nothing is simulated: all follows from a particle's age and a hash of its number.</summary>
internal sealed class EffectLook
{
    /// <param name="Cell">Its drawing's longer side has the length 1.</param>
    /// <param name="Sides">The view box in that measure.</param>
    private readonly record struct Picture(Cell Cell, Vector2 Sides);

    private readonly record struct Layer(Emitter Emitter, Picture[] Pictures, ColourCurve.Dyed? Colour, bool Flashes);

    /// <summary>What a particle draws by chance. Each has a hash of its own.</summary>
    private enum Lot : uint { Life, Around, Out, Fan, Speed, Turn, Spin, Sprite, Size }

    private readonly Effect effect;
    private readonly Layer[] layers;

    public string Sound { get; }

    /// <exception cref="FormatException">A sprite, palette or colour is missing.</exception>
    public EffectLook(Effect effect, string palette, EffectBook book, SheetLayout layout)
    {
        this.effect = effect;
        Sound = effect.Sound(palette);
        layers = [.. effect.Emitters.Select(emitter =>
        {
            // The emitter's palette goes before the effect's, and the caller's serves only where
            // both are empty.
            string own = emitter.Palette.Length > 0 ? emitter.Palette : effect.Palette.Length > 0 ? effect.Palette : palette;
            var colours = book.Palettes.GetValueOrDefault(own) ?? new Dictionary<string, SKColor>();
            string[] sprites = [.. emitter.Sprites.Select(s => s == "*" ? effect.Sprite : s)];
            return new Layer(emitter, [.. sprites.Select(s => Find(book, layout, s, own, emitter.Largest))],
                emitter.Colour?.In(colours), sprites.All(s => s is "flash" or "pow"));
        })];
    }

    private static Picture Find(EffectBook book, SheetLayout layout, string sprite, string palette, float size)
    {
        string name = book.Picture(sprite, palette, size);
        if (!layout.Cells.TryGetValue(name, out var cell)) throw new FormatException($"No effect was expected to show \"{name}\".");
        // A box of 200 by 50 gives Sides of (1, 0.25) and a Unit divided by 200, so a size of 80
        // later makes the longer side 80 long.
        var box = book.Sprites[sprite].Box;
        float longer = Math.Max(box.X, box.Y);
        return new Picture(cell with { Unit = cell.Unit / longer }, box / longer);
    }

    public void Place(in EffectPose pose, EffectSprites sprites)
    {
        // The index goes into the seed, so leaving out the flashing layers doesn't change the
        // chances of the others.
        for (int i = 0; i < layers.Length; i++)
            if (!pose.Calm || !layers[i].Flashes) Place(layers[i], (uint)i, pose, sprites);
    }

    private void Place(in Layer layer, uint number, in EffectPose pose, EffectSprites sprites)
    {
        var emitter = layer.Emitter;
        for (int i = 0; i < emitter.Count; i++)
        {
            float birth = emitter.Start + emitter.During * i / emitter.Count, age = pose.Age - birth;
            // Births rise with i as long as During isn't negative, so the first unborn particle
            // ends the loop.
            if (age < 0) return;
            if (effect.Loops) age %= effect.Length;
            // For a loop, pose.Age - age is the birth in the current round. With a length of 2, a
            // birth at 0.5 and a pose at 5, age 4.5 becomes 0.5 and the birth 4.5, so a stop at 4
            // leaves the particle out.
            if (pose.Age - age >= pose.Stopped) continue;
            uint seed = Hash(pose.Seed + number * 0x9E3779B9 + (uint)i * 0x85EBCA6B);
            float life = emitter.Life is { } range ? Pick(range, seed, Lot.Life) : effect.Loops ? effect.Length : effect.Length - birth;
            if (age < life) Place(layer, i, age, life, seed, pose, sprites);
        }
    }

    private void Place(in Layer layer, int i, float age, float life, uint seed, in EffectPose pose, EffectSprites sprites)
    {
        var emitter = layer.Emitter;
        float u = age / life;
        float alpha = Math.Min(1, emitter.Alpha.At(u)) * pose.Opacity, size = emitter.Size.At(u) * emitter.Scale;
        if (alpha <= 0.002f || size == 0) return;
        if (emitter.Vary != 0) size *= 1 + emitter.Vary * (2 * Chance(seed, Lot.Size) - 1);

        int count = layer.Pictures.Length;
        // With Frames the pictures run by age: 10 a second, 3 pictures and an age of 0.45 give 4 %
        // 3 = 1. Otherwise chance picks one for life.
        ref readonly var picture = ref layer.Pictures[count == 1
            ? 0
            : emitter.Frames > 0 ? (int)(age * emitter.Frames) % count : Math.Min(count - 1, (int)(Chance(seed, Lot.Sprite) * count))];
        var flight = new Flight(emitter, i, seed);
        // Divided by Scale because the place is multiplied by it further down.
        float reach = effect.Spans ? pose.Reach / emitter.Scale : 1;
        var place = flight.At(age, life, reach);
        float turn = Pick(emitter.Turn, seed, Lot.Turn) + Pick(emitter.Spin, seed, Lot.Spin) * age;
        if (emitter.Aim)
        {
            // The direction comes from where the particle will be 0.004 seconds later, so it takes
            // in drag, gravity, orbit and curves.
            var way = flight.At(age + 0.004f, life, reach) - place;
            turn += MathF.Atan2(way.Y, way.X) * (180 / MathF.PI);
        }
        place = place * emitter.Scale + emitter.Offset;

        float wide = size * emitter.Wide.At(u), high = size;
        // Sides turns lengths into scales: a Reach of 300, a size of 50 and Sides of (1, 0.25)
        // give 300 and 200, which draws 300 by 50 around x = 150.
        if (emitter.Span) (wide, high, place.X) = (pose.Reach / picture.Sides.X, size / picture.Sides.Y, pose.Reach / 2);
        var outer = pose.Matrix;
        if (emitter.Left && pose.Trail?.At(age) is { } was) outer = new Affine(outer.A, outer.B, outer.C, outer.D, was.X, was.Y);
        var colour = (layer.Colour?.At(u) ?? SKColors.White).WithAlpha((byte)(alpha * 255 + 0.5f));
        sprites.List(emitter.Behind || pose.Behind, emitter.Glow, picture.Cell.Sheet)
            .Add(picture.Cell.Sprite(outer * Affine.Of(place.X, place.Y, turn, wide, high), colour));
    }

    /// <summary>The way of one particle, seen from the middle of its effect.</summary>
    private readonly struct Flight
    {
        private readonly Emitter emitter;
        private readonly Vector2 birth, way;
        private readonly float speed;

        public Flight(Emitter emitter, int i, uint seed)
        {
            this.emitter = emitter;
            speed = Pick(emitter.Speed, seed, Lot.Speed);
            if (speed == 0 && emitter.Area == Vector2.Zero) return;
            float around = Chance(seed, Lot.Around), fan = around;
            // With 4 particles and Even at 1 the values are 0.125, 0.375, 0.625 and 0.875.
            if (emitter.Even > 0) fan = around = (i + 0.5f + (around - 0.5f) * (1 - emitter.Even)) / emitter.Count;
            else if (emitter.Spread != 0) fan = Chance(seed, Lot.Fan);
            var (sin, cos) = MathF.SinCos(around * MathF.Tau);
            // The root spreads births evenly over the area instead of crowding them in the middle.
            float far = emitter.Shape == "rim" ? 0.5f : MathF.Sqrt(Chance(seed, Lot.Out)) / 2;
            birth = emitter.Area * (emitter.Shape == "box" ? new Vector2(around - 0.5f, Chance(seed, Lot.Out) - 0.5f) : new Vector2(cos, sin) * far);
            if (emitter.Angle is { } angle) (sin, cos) = MathF.SinCos((angle + emitter.Spread * (fan - 0.5f)) * (MathF.PI / 180));
            way = new Vector2(cos, sin);
        }

        /// <param name="reach">What 1 on the curve x stands for.</param>
        public Vector2 At(float age, float life, float reach)
        {
            float u = age / life;
            var place = birth;
            // Drag makes the speed fall off exponentially, so the way has a limit of speed / Drag:
            // 100 at a drag of 2 never gets beyond 50.
            if (speed != 0) place += way * (speed * (emitter.Drag > 0 ? (1 - MathF.Exp(-emitter.Drag * age)) / emitter.Drag : age));
            place.Y += emitter.Gravity * age * age / 2;
            if (emitter.Orbit != 0)
            {
                var (sin, cos) = MathF.SinCos(emitter.Orbit * age * (MathF.PI / 180));
                place = new Vector2(place.X * cos - place.Y * sin, place.X * sin + place.Y * cos);
            }
            // The curves are added last, so neither Orbit nor Flat bends them.
            return new Vector2(place.X + emitter.X.At(u) * reach, place.Y * emitter.Flat + emitter.Y.At(u));
        }
    }

    private static float Pick(Vector2 range, uint seed, Lot lot) => range.X == range.Y ? range.X : range.X + (range.Y - range.X) * Chance(seed, lot);

    /// <summary>
    /// The top 24 bits fit a float exactly, so the result runs from 0 to just below 1. Reordering
    /// Lot changes what particles draw.
    /// </summary>
    private static float Chance(uint seed, Lot lot) => (Hash(seed + ((uint)lot + 1) * 0xC2B2AE35) >> 8) / 16777216f;

    private static uint Hash(uint v)
    {
        v = (v ^ v >> 16) * 0x7FEB352D;
        v = (v ^ v >> 15) * 0x846CA68B;
        return v ^ v >> 16;
    }
}
