using System.Numerics;
using Emberwild.Services;
using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>A picture of a place and how it turns. Units are those of the 1280 x 720 window.</summary>
internal class PlacePicture
{
    private readonly Vector2 pivot, swing;
    private readonly float spin, scale;
    private readonly Json turn;

    public PlacePicture(Json json, SheetLayout layout)
    {
        var tiles = new List<Cell>();
        while (layout.Cells.TryGetValue($"{json["file"].AsText}/{tiles.Count}", out var tile)) tiles.Add(tile);
        Tiles = [.. tiles];
        Place = new Vector2(json["x"].AsFloat, json["y"].AsFloat);
        IsPinned = json.Has("pivot");
        pivot = Pair(json["pivot"]);
        swing = Pair(json["swing"]);
        spin = json["spin"].AsFloat;
        turn = json["turn"];
        scale = json.Has("scale") ? json["scale"].AsFloat : 1;
    }

    public Cell[] Tiles { get; }

    /// <summary>Its upper left corner. For a thing that rides on a layer: its pivot.</summary>
    public Vector2 Place { get; }

    public bool IsPinned { get; }

    protected static Vector2 Pair(Json json) => new(json[0].AsFloat, json[1].AsFloat);

    /// <param name="point">Where its pivot lies.</param>
    public Affine Around(Vector2 point, in PlaceTime time) =>
        IsPinned ? Affine.Of(point.X, point.Y, Angle(time), scale, scale) * Affine.Move(-pivot.X, -pivot.Y) : Affine.Move(point.X, point.Y);

    /// <param name="corner">Where its upper left corner lies while it isn't turned.</param>
    public Affine At(Vector2 corner, in PlaceTime time) => Around(corner + pivot, time);

    /// <summary>One of its tiles as it looks at this time.</summary>
    public virtual Sprite Sprite(in Cell tile, in Affine drawing, in PlaceTime time) => tile.Sprite(drawing, SKColors.White);

    private float Angle(in PlaceTime time)
    {
        float angle = (float)(spin * time.Seconds % 360) + time.Wave(swing);
        if (turn.Count < 2) return angle;
        float from = turn[0][1].AsFloat, to = turn[1][1].AsFloat;
        return angle + from + (to - from) * Ease.InOutSine(time.Share(turn[0][0].AsFloat, turn[1][0].AsFloat));
    }
}
