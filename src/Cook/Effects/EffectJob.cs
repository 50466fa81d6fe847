/*
 * Cooks all effects as one dish: a sheet of sprites, its layout and a JSON document. Gather joins
 * the sources into the document, and EffectBook reads it to say which pictures are needed, in
 * which palette and size. The pictures are drawn in parallel, and the finished pieces go to the
 * sheet together. From there on only its position ties a cell to its picture.
 */
using Emberwild.Engine;
using Emberwild.Services;
using SkiaSharp;

namespace Emberwild.Cook;

/// <summary>Draws each sprite once for each palette that an effect shows it in, and gathers all descriptions in one document.</summary>
public sealed class EffectJob : IJob
{
    /// <summary>The outlines of sprites: on the screen they are never wider than this many pixels.</summary>
    private const float KeyLine = 9.09f, WidestLine = 8;

    public string Name => "effects";

    public IEnumerable<string> Recipes => ["src/Engine/Effects/EffectBook.cs", "src/Engine/Effects/Emitter.cs"];

    public IEnumerable<Dish> Plan(Pantry pantry) => [new Dish("effects", [.. pantry.Files("effects", "*.*")], path => Cook(pantry, path))];

    private static void Cook(Pantry pantry, string path)
    {
        var sprites = pantry.Files("effects/sprites", "*.svg").ToDictionary(f => Path.GetFileNameWithoutExtension(f), f => SvgPicture.Load(pantry.Asset(f)));
        var json = Gather(pantry, sprites);
        var book = new EffectBook(json);
        var pictures = book.Pictures().ToArray();
        var pieces = new Piece[pictures.Length];
        // Each result lands at the index of its picture, whichever thread ends first; the Zip
        // below relies on that order to give each cell its name.
        Parallel.For(0, pictures.Length, i => pieces[i] = Draw(pictures[i], sprites[pictures[i].Sprite], book));

        var cells = SheetWriter.Write(pieces, path);
        new SheetLayout(pictures.Zip(cells).ToDictionary(p => p.First.Name, p => p.Second)).Save(path + ".layout");
        File.WriteAllText(path + ".json", json.ToString());
    }

    private static Json Gather(Pantry pantry, Dictionary<string, SvgPicture> sprites)
    {
        Json files = Json.Object(), index = Json.Object(), shapes = Json.Object(), book = Json.Object();
        foreach (string file in pantry.Files("effects/files", "*.json"))
            files[Path.GetFileNameWithoutExtension(file)] = Json.Parse(File.ReadAllText(pantry.Asset(file)));
        foreach (var (name, sprite) in sprites)
            shapes[name] = Json.Array(
            [
                sprite.Box.Width, sprite.Box.Height, File.ReadAllText(pantry.Asset($"effects/sprites/{name}.svg")).Contains("data-keyed"),
            ]);
        string[] lines = File.ReadAllLines(pantry.Asset("effects/index.csv")), columns = lines[0].Split(',');
        foreach (string line in lines.Skip(1).Where(l => l.Length > 0))
        {
            string[] cells = line.Split(',', columns.Length);      // the last column is prose and may hold commas
            var row = index[cells[0]] = Json.Object();
            // Empty cells leave no entry in the row. A line may lack the prose but no other
            // column, or the index runs past its end.
            for (int i = 1; i < columns.Length - 1; i++) if (cells[i].Length > 0) row[columns[i]] = cells[i];
        }
        (book["palettes"], book["sprites"], book["index"], book["files"]) =
            (Json.Parse(File.ReadAllText(pantry.Asset("effects/palettes.json"))), shapes, index, files);
        return book;
    }

    private static Piece Draw(EffectPicture picture, SvgPicture sprite, EffectBook book)
    {
        float longer = Math.Max(sprite.Box.Width, sprite.Box.Height), shorter = Math.Min(sprite.Box.Width, sprite.Box.Height);
        bool keyed = picture.Palette.Length > 0;
        // Size belongs to the longer side. A sprite 100 units long and shown at 200 pixels gets 8
        // * 100 / 200 = 4 units, which are 8 pixels there; at 50 pixels the limit would be 16
        // units, so it keeps 9.09.
        if (keyed) sprite = sprite.Recoloured(Colours(book, picture.Palette), KeyLine, Math.Min(KeyLine, WidestLine * longer / picture.Size));
        // A keyed sprite of 100 x 50 may reach 512, since 100 is more than 1.7 * 50; one of 100 x
        // 80 stops at 320.
        float size = Math.Clamp(picture.Size, 24, !keyed ? 160 : longer > 1.7f * shorter ? 512 : 320);
        float sharpness = keyed && picture.Size > EffectBook.Large ? 1.4f : 2;      // so that all fit on one sheet
        return sprite.Draw(sharpness * size / longer) ?? throw new InvalidDataException($"The sprite {picture.Name} is empty.");
    }

    /// <summary>
    /// Pairs the colours of both palettes by name. Two key colours that are equal without their top
    /// byte make ToDictionary throw.
    /// </summary>
    private static Dictionary<uint, uint> Colours(EffectBook book, string palette) =>
        book.Palettes["key"].ToDictionary(c => (uint)c.Value & 0xFFFFFF, c => (uint)book.Palettes[palette][c.Key] & 0xFFFFFF);
}
