using System.Numerics;
using Emberwild.Services;

namespace Emberwild.Engine;

/// <summary>A place as its file describes it, and its pictures once they are loaded.</summary>
public sealed class PlaceData
{
    internal PlaceData(string name, Json notes, SheetLayout layout)
    {
        (Name, Notes) = (name, notes);
        Layers = [.. notes["layers"].Select(l => new PlaceLayer(l, layout))];
        SheetCount = layout.Cells.Values.Select(c => c.Sheet + 1).DefaultIfEmpty().Max();
        Pan = new Vector2(notes["pan"][0].AsFloat, notes["pan"][1].AsFloat);
        if (notes.Has("lettering")) Lettering = new PlacePicture(notes["lettering"], layout);
    }

    public string Name { get; }

    internal Json Notes { get; }

    /// <summary>Doesn't scroll and is there once.</summary>
    public bool IsFixed => Notes["fixed"].AsBool;

    /// <summary>Seconds that it plays, for one that does something once.</summary>
    public float Length => Notes["length"].AsFloat;

    internal PlaceLayer[] Layers { get; }
    internal PlacePicture? Lettering { get; }
    internal Vector2 Pan { get; }
    internal int SheetCount { get; }
    internal Sheet[]? Sheets { get; set; }
    internal int Users { get; set; }
    internal double IdleSince { get; set; }

    internal long Pixels => Sheets?.Sum(s => (long)s.Width * s.Height) ?? 0;

    /// <summary>The factor of the scrolling speed so many seconds after the start.</summary>
    internal float StartSpeed(double seconds)
    {
        var start = Notes["start"];
        if (start.Count < 2) return 1;
        float share = (float)Math.Clamp((seconds - start[0][0].AsDouble) / (start[1][0].AsDouble - start[0][0].AsDouble), 0, 1);
        return start[0][1].AsFloat + (start[1][1].AsFloat - start[0][1].AsFloat) * share;
    }

    /// <summary>The scale in a window of this size: that of everything else, and more only where it would leave an edge free.</summary>
    internal float Scale(float width, float height) => Math.Max(Math.Min(height / ScreenView.LeastHeight, width / ScreenView.LeastWidth),
        Math.Max(height / 800, IsFixed ? width / 1880 : 0));
}
