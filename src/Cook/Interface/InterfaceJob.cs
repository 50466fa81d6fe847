using System.Xml.Linq;
using Emberwild.Engine;
using SkiaSharp;

namespace Emberwild.Cook;

/// <summary>
/// Draws the sprites of the interface at double size. Icons come smaller too, so that they stay sharp at any size without mipmaps.
/// </summary>
public sealed class InterfaceJob : IJob
{
    /// <summary>Folders that are needed together.</summary>
    private static readonly (string Set, string[] Folders)[] Sets = [("kit", ["kit", "icons", "battle"]), ("goods", ["items", "abilities"])];

    private static readonly float[] Sizes = [2, 1, 0.5f];

    /// <summary>What is larger lies on a sheet of its own: seldom seen, and it would make the others larger.</summary>
    private const float MostUnits = 400;

    /// <summary>What a few screens show large comes once more under its name and this, drawn so many times as large as its file says.</summary>
    private const string Large = "Large", LargeMark = "data-large";

    public string Name => "interface";

    public IEnumerable<string> Recipes => ["src/Engine/Interface/SpriteArt.cs"];

    public IEnumerable<Dish> Plan(Pantry pantry)
    {
        foreach (var (set, folders) in Sets)
        {
            string[] all = [.. folders.SelectMany(f => pantry.Files("ui/" + f, "*.*"))], large = [.. all.Where(f => IsLarge(pantry, f))];
            yield return new Dish(set, [.. all.Except(large)], path => Cook(pantry, set, all.Except(large), path));
            foreach (string file in large)
            {
                string name = Path.GetFileNameWithoutExtension(file);
                yield return new Dish(name, [file], path => Cook(pantry, name, [file], path));
            }
            foreach (string file in all.Where(static f => f.EndsWith(".svg")))
            {
                if (SvgPicture.Numbers(XElement.Load(pantry.Asset(file)), LargeMark) is not [var size]) continue;
                string name = Path.GetFileNameWithoutExtension(file) + Large;
                yield return new Dish(name, [file], path => Cook(pantry, name, [file], path, [size, size / 2]));
            }
        }
        string[] pictures = [.. pantry.Files("ui/pictures", "*.webp")];
        yield return new Dish("pictures", pictures, path => List(pantry, pictures, path));
    }

    private static bool IsLarge(Pantry pantry, string file) =>
        file.EndsWith(".svg") && SvgPicture.Numbers(XElement.Load(pantry.Asset(file)), "viewBox") is { Length: 4 } box && Math.Max(box[2], box[3]) > MostUnits;

    /// <param name="sizes">of a single picture that is named like the set</param>
    private static void Cook(Pantry pantry, string set, IEnumerable<string> files, string path, float[]? sizes = null)
    {
        var found = new List<(string Name, SpriteArt Art, int Count)>();
        var pieces = new List<Piece>();
        foreach (string file in files.Where(f => f.EndsWith(".svg")))
        {
            var svg = XElement.Load(pantry.Asset(file));
            var picture = SvgPicture.Parse(svg);
            var slice = ReadSides(svg, "data-slice");
            int before = pieces.Count;
            foreach (float size in sizes ?? (slice.IsNone ? Sizes : Sizes[..1]))
                if (picture.Draw(size, whole: !slice.IsNone) is { } piece) pieces.Add(piece);
            found.Add((sizes is null ? Path.GetFileNameWithoutExtension(file) : set,
                new SpriteArt(set, picture.Box.Width, picture.Box.Height, slice, ReadSides(svg, "data-pad"), []), pieces.Count - before));
        }

        var cells = SheetWriter.Write(pieces, path, lossless: true);
        var sprites = new Dictionary<string, SpriteArt>();
        int at = 0;
        foreach (var (name, art, count) in found)
        {
            sprites[name] = art with { Cells = cells[at..(at + count)] };
            at += count;
        }
        AddOtherNames(pantry, files.Where(f => f.EndsWith(".csv")), sprites);
        SpriteArt.Save(path + ".sprites", sprites);
    }

    private static void AddOtherNames(Pantry pantry, IEnumerable<string> lists, Dictionary<string, SpriteArt> sprites)
    {
        foreach (string list in lists)
            foreach (string line in File.ReadLines(pantry.Asset(list)).Skip(1).Where(l => l.Length > 0))
            {
                if (line.Split(',') is not [var name, var file] || !sprites.TryGetValue(Path.GetFileNameWithoutExtension(file), out var art))
                    throw new InvalidDataException($"{list}: \"{line}\" names no picture.");
                sprites[name] = art;
            }
    }

    private static Sides ReadSides(XElement svg, string attribute) =>
        SvgPicture.Numbers(svg, attribute) switch
        {
            null => default,
            [var left, var top, var right, var bottom] => new Sides(left, top, right, bottom),
            _ => throw new InvalidDataException($"{attribute} needs four numbers."),
        };

    /// <summary>Painted pictures are at double size already and stay in their files; only their measures are written down.</summary>
    private static void List(Pantry pantry, IEnumerable<string> files, string path)
    {
        var sprites = new Dictionary<string, SpriteArt>();
        foreach (string file in files)
        {
            using var codec = SKCodec.Create(pantry.Asset(file)) ?? throw new InvalidDataException($"{file} is no picture.");
            sprites[Path.GetFileNameWithoutExtension(file)] = new SpriteArt(file,
                codec.Info.Width / Sizes[0], codec.Info.Height / Sizes[0], default, default, []);
        }
        SpriteArt.Save(path + ".sprites", sprites);
    }
}
