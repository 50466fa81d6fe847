using System.Numerics;
using SkiaSharp;

namespace Emberwild.Game;

/// <summary>A picture behind a window with a light rim, as panels have one. What doesn't fit is cut off; put more on it as children.</summary>
public class FramedPicture : Widget
{
    private const float Edge = 4, Rim = 2;

    private readonly Picture picture;

    public FramedPicture(string sprite = "", string name = "") : base(name)
    {
        ClipRadius = 16;
        Children.Add(new Window { Clips = true, ClipRadius = ClipRadius, Children = { (picture = new Picture(sprite) { Covers = true }) } });
    }

    public string Sprite { get => picture.Sprite; set { picture.Sprite = value; Relayout(); } }

    /// <summary>In the colours of the night: nobody is up there any more, or nobody can go there yet.</summary>
    public bool IsNight { set => (picture.Colour, picture.Tint) = value ? ("#C4CCF0", "#5A6CA080") : (null, null); }

    /// <summary>Which part stays when some is cut off: 0 the left or upper end, 1 the other.</summary>
    public Vector2 Focus { get; init; } = new(0.5f);

    public float Zoom { get; init; } = 1;
    public Colour Frame { get; set; } = "rim";

    protected override void Arrange()
    {
        base.Arrange();
        picture.Box = default;
        var art = picture.Sprite.Length > 0 ? picture.Measure(0) : Size;
        var size = art * Math.Max(Width / art.X, Height / art.Y) * Zoom;
        var over = (size - Size) * Focus;
        picture.Put(-over.X, -over.Y, size.X, size.Y);
    }

    protected override void Draw(Painter painter)
    {
        var theme = Theme.Of(World!);
        painter.Fill(SKRect.Inflate(Bounds, Edge, Edge), theme.Colour("ink"), ClipRadius + Edge);
        painter.Fill(SKRect.Inflate(Bounds, Rim, Rim), Frame.In(theme), ClipRadius + Rim);
    }

    /// <summary>Its picture is placed by the frame.</summary>
    private sealed class Window : Widget
    {
        protected override void Arrange() { }
    }
}
