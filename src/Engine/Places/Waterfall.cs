using Emberwild.Services;
using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>Water that runs down at a set speed. The lower half of its picture repeats the upper one, and as much as a half is seen.</summary>
internal sealed class Waterfall(Json json, SheetLayout layout) : PlacePicture(json, layout)
{
    /// <summary>Halves of the picture in a second.</summary>
    private readonly float speed = json["waterfall"].AsFloat;

    public override Sprite Sprite(in Cell tile, in Affine drawing, in PlaceTime time)
    {
        var sprite = base.Sprite(tile, drawing, time);
        float half = tile.Rect.Height / 2f, top = tile.Rect.Top + half * (1 - (float)(speed * time.Seconds % 1));
        sprite.Cell = new SKRect(tile.Rect.Left, top, tile.Rect.Right, top + half);
        return sprite;
    }
}
