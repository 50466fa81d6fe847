using System.Numerics;
using Emberwild.Services;

namespace Emberwild.Engine;

/// <summary>One of the pictures that lie on each other, with what rides on it.</summary>
internal sealed class PlaceLayer : PlacePicture
{
    private readonly float width, gap, speed, drift, fall, depth;
    private readonly Vector2 bob;
    private readonly Json sweep;

    public PlaceLayer(Json json, SheetLayout layout) : base(json, layout)
    {
        (width, gap) = (json["width"].AsFloat, json["gap"].AsFloat);
        (speed, drift, fall, depth) = (json["speed"].AsFloat, json["drift"].AsFloat, json["fall"].AsFloat, json["depth"].AsFloat);
        if (Step is < 0 or (> 0 and < 1)) throw new FormatException("A layer can't be that narrow.");
        bob = Pair(json["bob"]);
        sweep = json["sweep"];
        Things = [.. json["things"].Select(t => t.Has("waterfall") ? new Waterfall(t, layout) : new PlacePicture(t, layout))];
    }

    public PlacePicture[] Things { get; }

    public float Step => width + gap;

    /// <summary>It falls, so that copies come from above.</summary>
    public bool Falls => fall != 0;

    /// <summary>The corner of a layer that is there once.</summary>
    /// <param name="left">The left edge of what is seen.</param>
    /// <param name="pan">How far the camera has moved.</param>
    public Vector2 Corner(in PlaceTime time, float pan, float left, float right) =>
        new(sweep.IsNull ? Place.X - pan * depth : Sweep(time, left, right), Place.Y + time.Wave(bob));

    /// <summary>The corner of one copy of a layer that repeats, the first that reaches into view from the left and above.</summary>
    public Vector2 FirstCorner(in PlaceTime time, float left, float top)
    {
        float x = Place.X - (float)((speed * time.Way + drift * time.Seconds) % Step), y = Place.Y + time.Wave(bob);
        x += MathF.Ceiling((left - width - x) / Step) * Step;
        if (!Falls) return new Vector2(x, y);
        y += (float)(fall * time.Seconds % ScreenView.LeastHeight);
        return new Vector2(x, y + MathF.Ceiling((top - y) / ScreenView.LeastHeight - 1) * ScreenView.LeastHeight);
    }

    /// <summary>From beyond one edge to the middle, and on to the other side.</summary>
    private float Sweep(in PlaceTime time, float left, float right)
    {
        Json come = sweep["in"], go = sweep["out"];
        float middle = (left + right - width) / 2, start = right, end = left - width;
        if (sweep["from"].AsText == "left") (start, end) = (end, start);
        return start + (middle - start) * Ease.OutQuad(time.Share(come[0].AsFloat, come[1].AsFloat))
            + (end - middle) * Ease.InQuad(time.Share(go[0].AsFloat, go[1].AsFloat));
    }
}
