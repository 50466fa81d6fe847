using System.Numerics;
using SkiaSharp;

namespace Emberwild.Engine;

public enum FillFrom { Left, Right, Top, Bottom }

/// <summary>
/// A sprite by its name. Frames stretch, with their visible edge on the rectangle;
/// other pictures keep their proportions and lie in the middle.
/// </summary>
public class Picture(string sprite = "", string name = "") : Widget(name), ILoadsPictures
{
    private string sprite = sprite;
    private SpriteArt? art, held;
    private string? found;

    public string Sprite
    {
        get => sprite;
        set
        {
            if (sprite == value) return;
            sprite = value;
            if (Live) Hold();
            Relayout();
        }
    }

    /// <summary>Multiplies the picture's colours.</summary>
    public Colour Colour { get; set; }

    /// <summary>Covers the picture's colours; the alpha is the amount.</summary>
    public Colour Tint { get; set; }

    /// <summary>Dark, with a hint of its shape: for what the player doesn't have yet.</summary>
    public bool Silhouette { get; set; }

    public bool Flipped { get; set; }

    /// <summary>Stretches a picture that would otherwise keep its proportions.</summary>
    public bool Stretches { get; set; }

    /// <summary>Fills the whole rectangle and reaches beyond it where it has to, in its proportions: for grounds.</summary>
    public bool Covers { get; set; }

    /// <summary>How much of it shows. The rest is cut off, not squeezed.</summary>
    public float Filled { get; set; } = 1;
    public FillFrom FillFrom { get; set; }

    public bool IsLoaded => held is null || Sprites.Of(World!).IsReady(held, World!);

    protected virtual string Shown => sprite;

    protected virtual SKRect Edge => Bounds;

    /// <summary>Puts the middle of a picture at a point, as high as this and as wide as its proportions ask.</summary>
    public Picture At(float x, float y, float height)
    {
        Box = Box.Around(x, y, 0, height);
        return this;
    }

    public override Vector2 Measure(float widest)
    {
        Vector2 size = Box.Size;
        if (size.X > 0 && size.Y > 0 || Art is not { } art) return size;
        if (size.Y > 0) return new(size.Y * art.Width / art.Height, size.Y);
        return size.X > 0 ? new(size.X, size.X * art.Height / art.Width) : new(art.Width, art.Height);
    }

    protected override void WhenLive() => Hold();

    protected override void WhenStill()
    {
        if (held is not null) Sprites.Of(World!).LetGo(held);
        held = null;
    }

    protected override void Draw(Painter painter)
    {
        if (Shown.Length == 0) return;
        if (Art is not { } art) painter.Fill(Bounds, new SKColor(255, 244, 220, 60), 6);
        else if (Sprites.Of(World!).Sheet(art) is { } sheet) Draw(painter, art, sheet);
    }

    private SpriteArt? Art
    {
        get
        {
            string name = Shown;
            if (found == name) return art;
            var world = World ?? Engine.World.Current;
            art = Sprites.Of(world).Find(name);
            if (art is null && name.Length > 0) world.Log.Error($"There is no sprite \"{name}\"");
            found = name;
            return art;
        }
    }

    private void Hold()
    {
        var (before, sprites) = (held, Sprites.Of(World!));
        held = Art;
        if (held is not null) sprites.Hold(held, World!);
        if (before is not null) sprites.LetGo(before);
    }

    private void Draw(Painter painter, SpriteArt art, Sheet sheet)
    {
        var theme = Theme.Of(World!);
        var brush = new SpriteBrush(Colour.In(theme, SKColors.White), Silhouette ? Engine.Sprite.Shadow : Tint.In(theme), Seen());
        if (Flipped) painter.Push(new Affine(-1, 0, 0, 1, Width, 0));
        if (!art.Slice.IsNone) brush.Frame(painter, sheet, art, Edge);
        else brush.Drawing(painter, sheet, art, Stretches ? Edge : Inside(art.Width, art.Height));
        if (Flipped) painter.Pop();
    }

    private SKRect Inside(float width, float height)
    {
        var edge = Edge;
        float across = edge.Width / width, down = edge.Height / height,
            zoom = Covers ? Math.Max(across, down) : Math.Min(across, down), w = width * zoom, h = height * zoom;
        return SKRect.Create(edge.MidX - w / 2, edge.MidY - h / 2, w, h);
    }

    /// <summary>What of it is filled. Beyond the other edges everything shows, shadows too.</summary>
    private SKRect Seen()
    {
        const float far = 1e6f;
        var seen = new SKRect(-far, -far, far, far);
        if (Filled >= 1) return seen;
        switch (FillFrom)
        {
            case FillFrom.Left: seen.Right = Width * Filled; break;
            case FillFrom.Right: seen.Left = Width * (1 - Filled); break;
            case FillFrom.Top: seen.Bottom = Height * Filled; break;
            default: seen.Top = Height * (1 - Filled); break;
        }
        return seen;
    }
}
