/*
 * Keeps the last 32 places in a ring, so that a particle left behind can be drawn where the effect
 * was at its birth.
 */
using System.Numerics;

namespace Emberwild.Engine;

/// <summary>The places of the last half second.</summary>
internal sealed class Trail
{
    private readonly Vector2[] places = new Vector2[32];
    private int latest;

    public void Begin(Vector2 place) => Array.Fill(places, place);

    public void Add(Vector2 place) => places[latest = (latest + 1) % places.Length] = place;

    public Vector2 At(float secondsAgo)
    {
        // Stops short of 31, so whole + 1 never wraps round to the latest place.
        float frames = Math.Clamp(secondsAgo / Clock.FrameSeconds, 0, places.Length - 1.001f);
        int whole = (int)frames;
        return Vector2.Lerp(Back(whole), Back(whole + 1), frames - whole);
    }

    private Vector2 Back(int frames) => places[(latest - frames + places.Length) % places.Length];
}
