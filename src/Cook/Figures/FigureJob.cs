/*
 * Plans a dish for each skeleton, which is only copied, and one for each age of each look. Cooking
 * a look draws its parts once for each palette and packs them only the first time; the layout is
 * saved then, and the later sheets reuse the packing. That works because a palette changes colours
 * but neither the order nor the size of the pieces. The layout refers to its cells by position, in
 * the order in which Draw walks the skeleton.
 */
using Emberwild.Engine;
using Emberwild.Services;
using SkiaSharp;

namespace Emberwild.Cook;

/// <summary>
/// Draws every look at each age. A figure gets one layout and a sheet for each of its palettes, all with the same places.
/// The skeletons go with them as they are.
/// </summary>
public sealed class FigureJob : IJob
{
    /// <summary>A unit is a third of a pixel in a window of 1280 x 720; sheets have twice that size.</summary>
    private const float PixelsPerUnit = 2 / 3f;

    /// <summary>
    /// In units of the skeleton. Draw divides it by the slot's unit and the scale multiplies by
    /// that again, so all outlines of a figure come out equally wide: at scale 1, a unit of 0.5
    /// gives 18 * 0.5 * 2/3 = 6 pixels, and a unit of 2 gives 4.5 * 2 * 2/3 = 6.
    /// </summary>
    private const float Outline = 9;

    private sealed record Look(string Name, Skeleton Skeleton, Json Source)
    {
        public string Palette { get; } = Source["palette"].AsText;
        public string Pattern { get; } = Source["pattern"].AsText;
        public float Scale { get; } = Source.Has("scale") ? Source["scale"].AsFloat : 1;

        /// <summary>"body-adult" wears what the look says for "body".</summary>
        public string Variant(Skeleton.Slot slot) => Source["parts"][slot.Part.Split('-')[0]] is { IsNull: false } own ? own.AsText : slot.Own;
    }

    public string Name => "figures";

    public IEnumerable<string> Recipes => ["src/Engine/Figures/Skeleton.cs", "src/Engine/Figures/FigureLayout.cs"];

    public IEnumerable<Dish> Plan(Pantry pantry)
    {
        var parts = new PartStore(pantry);
        var skeletons = pantry.Files("art/skeletons", "*.json").ToDictionary(f => Path.GetFileNameWithoutExtension(f), f => Skeleton.Load(pantry.Asset(f)));
        foreach (var (name, _) in skeletons)
        {
            string file = $"art/skeletons/{name}.json";
            yield return new Dish("skeletons/" + name, [file], path => File.Copy(pantry.Asset(file), path + ".json"));
        }
        foreach (string file in pantry.Files("art/looks", "*.json"))
        {
            var source = Json.Parse(File.ReadAllText(pantry.Asset(file)));
            var ages = source["skeletons"];
            for (int age = 0; age < ages.Count; age++)
            {
                // Only a look with several ages gets numbers, from 1: "fox" with two skeletons
                // becomes "fox_01" and "fox_02", with one it stays "fox".
                string name = Path.GetFileNameWithoutExtension(file) + (ages.Count > 1 ? $"_{age + 1:00}" : "");
                // Thrown while the dishes are planned, so it ends the whole run and not just this
                // dish.
                if (!skeletons.TryGetValue(ages[age].AsText, out var skeleton))
                    throw new InvalidDataException($"{file} asks for the skeleton \"{ages[age].AsText}\", which doesn't exist.");
                var look = new Look(name, skeleton, source);
                string[] ingredients = [file, $"art/skeletons/{skeleton.Name}.json", "art/palettes.json", .. parts.Files(look.Pattern, Variants(look))];
                yield return new Dish(name, ingredients, path => Cook(look, parts, path));
            }
        }
    }

    /// <summary>
    /// Names what Draw will ask for, swaps included, so that a change to any of these files makes
    /// the dish old. "none" has no file, and slots may share a part.
    /// </summary>
    private static IEnumerable<(string, string)> Variants(Look look) =>
        look.Skeleton.Slots.SelectMany(s => s.Swaps.Prepend(look.Variant(s)).Select(v => (s.Part, v))).Where(v => v.v != "none").Distinct();

    private static void Cook(Look look, PartStore parts, string path)
    {
        var skins = look.Source["skins"].Members.ToDictionary(s => s.Key, s => s.Value.AsText);
        Packing? packing = null;
        // The look's own palette comes first; a skin that uses it again adds no second sheet.
        foreach (string palette in skins.Values.Prepend(look.Palette).Distinct())
        {
            var pieces = new List<Piece>();
            var numbers = Draw(look, parts, palette, pieces);
            if (packing is null)
            {
                packing = SheetPacker.Pack([.. pieces.Select(p => new SKSizeI(p.Bitmap.Width, p.Bitmap.Height))]);
                if (packing.Sheets.Length != 1) throw new InvalidDataException("The figure needs exactly one sheet: it is empty or too large.");
                var cells = SheetWriter.Cells(pieces, packing);
                // Numbers below 0 stand for nothing to see and become empty cells, so that the
                // places of all others still hold.
                new FigureLayout(look.Skeleton.Name, look.Scale, look.Palette, skins, [.. numbers.Select(n => n < 0 ? default : cells[n])])
                    .Save(path + ".figure");
            }
            SheetWriter.Write(pieces, packing, path + "." + palette);
        }
    }

    /// <returns>For each cell of the layout the number of its piece, or -1 for none.</returns>
    private static List<int> Draw(Look look, PartStore parts, string palette, List<Piece> pieces)
    {
        var numbers = new List<int>();
        // Slots that ask for exactly the same drawing share one piece. Failures to find anything
        // are remembered too, as -1.
        var known = new Dictionary<PartStore.Order, int>();
        foreach (var (number, layer) in look.Skeleton.Pieces)
        {
            var slot = look.Skeleton.Slots[number];
            foreach (string variant in slot.Swaps.Prepend(look.Variant(slot)))
            {
                var order = new PartStore.Order(slot.Part, variant, look.Pattern, layer, palette,
                    slot.Shade, Outline / slot.Unit, slot.Unit * look.Scale * PixelsPerUnit);
                if (!known.TryGetValue(order, out int piece))
                {
                    piece = -1;
                    // "none" must not reach the store, which would look for a file of that name.
                    if (variant != "none" && parts.Draw(order) is { } drawn)
                    {
                        piece = pieces.Count;
                        pieces.Add(drawn);
                    }
                    known[order] = piece;
                }
                // Added even when it is -1 or a repeat: a slot with two swaps takes three entries
                // in a row, its own variant first.
                numbers.Add(piece);
            }
        }
        return numbers;
    }
}
