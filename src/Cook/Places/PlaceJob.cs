using System.Runtime.InteropServices;
using Emberwild.Engine;
using Emberwild.Services;
using SkiaSharp;

namespace Emberwild.Cook;

/// <summary>Draws the pictures of each place and cuts them into tiles, since half of what lies on a layer is clear.</summary>
public sealed class PlaceJob : IJob
{
    private const float Sharpness = 1.5f;
    private const int TileWidth = 384;

    /// <summary>Pixels of the neighbours around each tile, so that no seam shows between two: lossy compression smears that far.</summary>
    private const int Edge = 8;

    public string Name => "places";

    public IEnumerable<Dish> Plan(Pantry pantry) => pantry.Files("backgrounds", "layers.json").Select(file =>
    {
        string folder = Path.GetDirectoryName(file)!.Replace('\\', '/');
        var place = Json.Parse(File.ReadAllText(pantry.Asset(file)));
        var pictures = Pictures(place).ToDictionary(p => p.Key, p => Path.GetRelativePath(".", Path.Combine(folder, p.Key)).Replace('\\', '/'));
        return new Dish(Path.GetFileName(folder), [file, .. pictures.Values], path => Cook(pantry, place, pictures, path));
    });

    /// <summary>The picture files that a place names, and whether they stand side by side.</summary>
    private static Dictionary<string, bool> Pictures(Json place)
    {
        var found = new Dictionary<string, bool>();
        foreach (var layer in place["layers"])
        {
            found[layer["file"].AsText] = !place["fixed"].AsBool && layer["gap"].AsFloat == 0;
            foreach (var thing in layer["things"]) found[thing["file"].AsText] = false;
        }
        if (place.Has("lettering")) found[place["lettering"]["file"].AsText] = false;
        return found;
    }

    private static void Cook(Pantry pantry, Json place, Dictionary<string, string> files, string path)
    {
        var tiles = new List<(string Name, Piece Piece)>();
        var quick = place["layers"].Where(l => l.Has("sweep") || l.Has("fall")).Select(l => l["file"].AsText).ToHashSet();
        foreach (var (name, repeats) in Pictures(place))
        {
            var drawing = SvgPicture.Load(pantry.Asset(files[name]));
            if (place["lettering"]["file"].AsText == name) Centre(place["lettering"], drawing.Box);
            using var picture = drawing.Draw(quick.Contains(name) ? 1 : Sharpness, whole: true)!;      // what rushes past needs no fine lines
            tiles.AddRange(Cut(picture, repeats).Select((tile, i) => ($"{name}/{i}", tile)));
        }
        var cells = SheetWriter.Write([.. tiles.Select(t => t.Piece)], path);
        new SheetLayout(tiles.Zip(cells).ToDictionary(t => t.First.Name, t => Inner(t.Second))).Save(path + ".layout");
        File.WriteAllText(path + ".json", place.ToString());
    }

    /// <summary>The lettering has its middle where its place is, and a width.</summary>
    private static void Centre(Json lettering, SKRect box)
    {
        lettering["pivot"] = Json.Array([box.Width / 2, box.Height / 2]);
        lettering["scale"] = lettering["width"].AsFloat / box.Width;
    }

    private static Cell Inner(Cell cell)
    {
        var rect = cell.Rect;
        rect.Inflate(-Edge, -Edge);
        return cell with { Rect = rect, OriginX = cell.OriginX - Edge, OriginY = cell.OriginY - Edge };
    }

    /// <summary>All count from the picture's upper left corner, wherever its drawing has its middle.</summary>
    private static IEnumerable<Piece> Cut(Piece picture, bool repeats)
    {
        int width = picture.Bitmap.Width, count = (width + TileWidth - 1) / TileWidth;
        for (int i = 0; i < count; i++)
        {
            int left = width * i / count, right = width * (i + 1) / count;
            if (Rows(picture.Bitmap, left, right) is not var (top, bottom)) continue;
            yield return new Piece(Copy(picture.Bitmap, new SKRectI(left - Edge, top - Edge, right + Edge, bottom + Edge), repeats),
                Edge - left, Edge - top, picture.Unit);
        }
    }

    /// <summary>From the first to behind the last row where something shows.</summary>
    private static (int Top, int Bottom)? Rows(SKBitmap bitmap, int left, int right)
    {
        var pixels = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        int top = -1, bottom = 0;
        for (int y = 0; y < bitmap.Height; y++)
        {
            if (!pixels.Slice(y * bitmap.Width + left, right - left).ContainsAnyExcept(0u)) continue;
            if (top < 0) top = y;
            bottom = y + 1;
        }
        return top < 0 ? null : (top, bottom);
    }

    private static SKBitmap Copy(SKBitmap from, SKRectI area, bool repeats)
    {
        var to = new SKBitmap(from.Info.WithSize(area.Width, area.Height));
        ReadOnlySpan<uint> source = MemoryMarshal.Cast<byte, uint>(from.GetPixelSpan());
        var target = MemoryMarshal.Cast<byte, uint>(to.GetPixelSpan());
        for (int y = 0, i = 0; y < area.Height; y++)
        {
            var row = source.Slice(Math.Clamp(area.Top + y, 0, from.Height - 1) * from.Width, from.Width);
            for (int x = area.Left; x < area.Right; x++)
                target[i++] = row[repeats ? (x + from.Width) % from.Width : Math.Clamp(x, 0, from.Width - 1)];
        }
        return to;
    }
}
