using System.Numerics;
using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>
/// Draws sprites, and gives its canvas for texts and shapes. Keeps a stack of transformations and opacities.
/// Each owner of a render target has one; it belongs to the thread that draws.
/// </summary>
public sealed class Painter : IDisposable
{
    private readonly record struct State(Affine Matrix, float Opacity);

    /// <summary>Only now does Skia look at the processor and choose its fastest code.</summary>
    static Painter() => SKGraphics.Init();

    private readonly SpriteBatch batch;
    private readonly Stack<State> outer = new();
    private readonly SKRoundRect round = new();
    private readonly SKPaint layerPaint = new(), shapePaint = new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round };
    private State state;
    private SKCanvas? canvas;
    private Affine origin;
    private SKRectI seen;
    private int saved;
    private Sprite[] room = new Sprite[128];

    /// <param name="gpu">For a canvas on the graphics card. Both ways draw the same on either canvas, but slowly on the wrong one.</param>
    /// <param name="graphics">Keeps the sheets on the card. Without it Skia takes them there by itself, late and each at once.</param>
    public Painter(bool gpu, GraphicsResources? graphics = null) => batch = gpu ? new VertexBatch(graphics) : new ImageBatch();

    /// <summary>From local units to pixels.</summary>
    public Affine Matrix => state.Matrix;

    /// <summary>The product of all opacities pushed. Sprites have it by themselves; texts and shapes must apply it.</summary>
    public float Opacity => state.Opacity;

    /// <param name="view">From the units of the canvas to its pixels.</param>
    public void Begin(SKCanvas canvas, in Affine view)
    {
        if (this.canvas is not null) throw new InvalidOperationException("The painter is still at work on another canvas.");
        this.canvas = canvas;
        saved = canvas.Save();
        var m = canvas.TotalMatrix;
        origin = new Affine(m.ScaleX, m.SkewY, m.SkewX, m.ScaleY, m.TransX, m.TransY);
        seen = canvas.DeviceClipBounds;
        batch.Begin(canvas, origin);
        state = new State(view, 1);
    }

    public void End()
    {
        if (canvas is null) return;
        batch.End();
        canvas.RestoreToCount(saved);
        canvas = null;
        outer.Clear();
    }

    public void Push(in Affine local, float opacity = 1)
    {
        outer.Push(state);
        state = new State(state.Matrix * local, state.Opacity * opacity);
    }

    public void Pop() => state = outer.Pop();

    public void PushClip(SKRect rect, float radius = 0)
    {
        var canvas = Canvas();
        canvas.Save();
        if (radius <= 0) canvas.ClipRect(rect, antialias: true);
        else
        {
            var m = origin * state.Matrix;
            if (m.A > 0 && m.A == m.D && m.B == 0 && m.C == 0)
            {
                canvas.SetMatrix(SKMatrix.Identity);
                rect = new(Fine(m.A * rect.Left + m.X), Fine(m.A * rect.Top + m.Y), Fine(m.A * rect.Right + m.X), Fine(m.A * rect.Bottom + m.Y));
                radius = Fine(m.A * radius);
            }
            round.SetRect(rect, radius, radius);
            canvas.ClipRoundRect(round, antialias: true);
        }
        seen = canvas.DeviceClipBounds;
    }

    /// <summary>
    /// Such parts of a pixel are added without error. With one, Skia takes round corners for ellipses: a graphics card wants other
    /// programs for those, and masks where a list cuts them.
    /// </summary>
    private static float Fine(float pixels) => MathF.Round(pixels * 64) / 64;

    public void PopClip()
    {
        batch.Flush();
        canvas!.Restore();
        seen = canvas.DeviceClipBounds;
    }

    /// <summary>Whether anything in this rectangle could show: not outside the window or what is clipped.</summary>
    public bool Sees(SKRect rect)
    {
        var m = origin * state.Matrix;
        Vector2 a = m.Apply(new(rect.Left, rect.Top)), b = m.Apply(new(rect.Right, rect.Bottom)),
            c = m.Apply(new(rect.Left, rect.Bottom)), d = m.Apply(new(rect.Right, rect.Top));
        Vector2 least = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), most = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        return least.X < seen.Right && least.Y < seen.Bottom && most.X > seen.Left && most.Y > seen.Top;
    }

    /// <summary>
    /// What is drawn until <see cref="PopLayer"/> fades as one picture, by this and all opacities around it.
    /// Costs a surface: for few and small things.
    /// </summary>
    public void PushLayer(SKRect bounds, float opacity = 1)
    {
        var canvas = Canvas();
        layerPaint.Color = SKColors.White.WithAlpha(SpriteBatch.Byte(state.Opacity * opacity));
        canvas.SaveLayer(bounds, layerPaint);
        outer.Push(state);
        state = state with { Opacity = 1 };
    }

    public void PopLayer()
    {
        PopClip();
        Pop();
    }

    /// <summary>A text that was laid out before, or with a line width the edge around it.</summary>
    public void Write(SKTextBlob text, float x, float y, SKColor colour, float line = 0)
    {
        var canvas = Canvas();
        Faded(colour, line);
        canvas.DrawText(text, x, y, shapePaint);
    }

    public void Fill(SKRect rect, SKColor colour, float radius = 0)
    {
        var canvas = Canvas();
        Faded(colour, 0);
        if (radius > 0) canvas.DrawRoundRect(rect, radius, radius, shapePaint);
        else canvas.DrawRect(rect, shapePaint);
    }

    /// <summary>With round ends.</summary>
    public void Line(Vector2 from, Vector2 to, SKColor colour, float thick)
    {
        var way = to - from;
        Push(Affine.Of(from.X, from.Y, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)), 1, 1));
        Fill(new(-thick / 2, -thick / 2, way.Length() + thick / 2, thick / 2), colour, thick / 2);
        Pop();
    }

    /// <summary>A part of a ring, from the top with the clock.</summary>
    public void Arc(Vector2 centre, float radius, float share, SKColor colour, float line)
    {
        if (share <= 0) return;
        var canvas = Canvas();
        Faded(colour, line);
        shapePaint.Style = SKPaintStyle.Stroke;
        var around = SKRect.Create(centre.X - radius, centre.Y - radius, 2 * radius, 2 * radius);
        if (share < 1) canvas.DrawArc(around, -90, 360 * share, false, shapePaint);
        else canvas.DrawOval(around, shapePaint);
    }

    private void Faded(SKColor colour, float line)
    {
        shapePaint.Color = colour.WithAlpha(SpriteBatch.Byte(colour.Alpha / 255f * state.Opacity));
        shapePaint.Style = line > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
        shapePaint.StrokeWidth = line;
    }

    public void Draw(Sheet sheet, in Sprite sprite, bool glow = false) => Draw(sheet, new ReadOnlySpan<Sprite>(in sprite), glow);

    /// <param name="glow">Adds the colours to what lies below. Glowing sprites cost least in lists of their own.</param>
    public void Draw(Sheet sheet, ReadOnlySpan<Sprite> sprites, bool glow = false)
    {
        if (state.Opacity > 0) batch.Draw(sheet, sprites, state.Matrix, state.Opacity, glow);
    }

    /// <summary>Space to put a list of sprites together, free again after the next call that draws.</summary>
    public Span<Sprite> Room(int count)
    {
        if (count > room.Length) room = new Sprite[count * 2];
        return room.AsSpan(0, count);
    }

    /// <summary>The canvas in local units, with all sprites so far on it. Leave its saves and restores balanced.</summary>
    public SKCanvas Canvas()
    {
        if (canvas is null) throw new InvalidOperationException("The painter has no canvas: call Begin first.");
        batch.Flush();
        canvas.SetMatrix((origin * state.Matrix).ToSkia());
        return canvas;
    }

    public void Dispose()
    {
        End();
        batch.Dispose();
        layerPaint.Dispose();
        shapePaint.Dispose();
        round.Dispose();
    }
}
