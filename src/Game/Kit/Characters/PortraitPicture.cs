/*
 * Icon decides between two children that share the same place: the painted picture, or a round
 * window with a face in it. It looks the value up among the dragons, switches the window and keeps
 * the ground colour. Arrange sizes both children from the width, and Draw adds the discs of the
 * frame only while the window is active.
 */
using SkiaSharp;

namespace Emberwild.Game;

/// <summary>A player's portrait: a painted one, or the face of a dragon, which needs a frame of its own.</summary>
public sealed class PortraitPicture : Widget
{
    private const float Outline = 0.03f, Rim = 0.065f;

    private readonly Picture painted = new();
    private readonly FigureView face = new() { FaceWidth = 0.74f, FacePlace = new(0.52f, 0.56f) };
    private readonly Widget window;
    private SKColor ground;

    public PortraitPicture(string name = "") : base(name) =>
        Children.Add([painted, window = new Widget { Clips = true, Active = false, Children = { new Glow("#FFFFFF", 0.45f), face } }]);

    public string Icon
    {
        set
        {
            // Only a value with exactly one underscore is looked up: "ab_01" asks for "ab", while
            // "ab" and "a_b_c" count as painted, as does a code that isn't found.
            var dragon = value.Split('_') is [var code, _] ? DragonsData.Instance.FindDragonInfoByCode(code) : null;
            window.Active = dragon is not null;
            painted.Sprite = dragon is null ? value : "";
            face.Figure = dragon is null ? "" : value;
            ground = dragon is null ? default : EnumUtils.GetAttrColor(dragon.attr);
        }
    }

    /// <summary>Puts it around a point.</summary>
    public PortraitPicture At(float x, float y, float size)
    {
        Box = Box.Around(x, y, size, size);
        return this;
    }

    protected override void Arrange()
    {
        // At a width of 100 the edge is 9.5, so the window is 81 wide with a radius of 40.5, just
        // as large as the inner disc in Draw.
        float edge = Width * (Outline + Rim);
        painted.Put(0, 0, Width, Height);
        window.Put(edge, edge, Width - 2 * edge, Height - 2 * edge);
        window.ClipRadius = Width / 2 - edge;
    }

    protected override void Draw(Painter painter)
    {
        if (!window.Active) return;
        // From the outside in, as each disc covers the middle of the one before: radius 50, 47 and
        // 40.5 at a width of 100.
        painter.Fill(Bounds, Theme.Of(World!).Colour("ink"), Width / 2);
        Disc(painter, Outline, new SKColor((byte)(ground.Red * 0.45f), (byte)(ground.Green * 0.45f), (byte)(ground.Blue * 0.45f)));
        Disc(painter, Outline + Rim, ground);
    }

    private void Disc(Painter painter, float within, SKColor colour) =>
        painter.Fill(SKRect.Inflate(Bounds, -Width * within, -Width * within), colour, Width * (0.5f - within));
}
