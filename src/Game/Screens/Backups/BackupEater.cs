/*
 * Draws the scene that stands in for the land of a damaged backup: a dimmed place, a glowing
 * figure and six scraps of paper around it. The constructor lays all of it out from the given
 * width and height. It keeps the scraps in an array too, so that Draw can move them by the world's
 * clock.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>The bookbiter, caught in the loft with what is left of a backup.</summary>
public sealed class BackupEater : Widget
{
    private const float Drift = 5;

    /// <summary>Where scraps float, seen from the middle of the floor.</summary>
    private static readonly (float X, float Y, float Turn, float Size)[] Places =
        [(-158, -42, -24, 30), (-102, -114, 16, 22), (106, -124, -12, 24), (158, -50, 30, 32), (-206, -92, 40, 18), (202, -106, 12, 18)];

    private readonly Widget[] scraps;

    public BackupEater(float wide, float high)
    {
        scraps = [.. Places.Select(place => Scrap(wide / 2 + place.X, high + place.Y, place.Turn, place.Size))];
        Children.Add(
        [
            new Place("Incubator") { Box = Box.At(-0.12f * wide, -0.27f * wide, 1.7f * wide, 0.96f * wide) }, new Fill("#161B4688"),
            new Glow("#FFE3A0", 0.6f).Around(wide / 2, high - 72, 220, 110),
            new FigureView("bookbiter") { Animation = "attack", Zoom = 0.92f, Box = Box.At(wide / 2, high - 10) }, .. scraps,
        ]);
    }

    private static Widget Scrap(float x, float y, float turn, float size)
    {
        float high = size * 0.74f;
        var scrap = new Widget
        {
            Rotation = turn, Box = Box.Around(x, y, size, high), Children = { new Fill("ink") { Box = Box.Fill(-2, -2, -2, -2) }, new Fill("paper") },
        };
        for (int i = 0; i < 3; i++)
            scrap.Children.Add(new Fill("paperInkSoft") { Box = Box.At(size * 0.16f, high * (0.22f + 0.24f * i), size * (i == 2 ? 0.4f : 0.66f), 1.6f) });
        return scrap;
    }

    protected override void Draw(Painter painter)
    {
        for (int i = 0; i < scraps.Length; i++)
        {
            // Pace and start differ by index, so the scraps don't sway in step: the first runs at
            // 0.9 t, the last at 1.45 t + 5.
            float time = World!.Clock.Time * (0.9f + 0.11f * i) + i;
            // Worked out afresh from the clock, not added up, so the offset stays within 5 units
            // on either axis.
            scraps[i].Position = Drift * new Vector2(MathF.Sin(time), MathF.Cos(1.3f * time));
        }
    }
}
