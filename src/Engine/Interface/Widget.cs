using System.Numerics;
using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>A node with a rectangle, which its layout gives it. Position, turn and scale are motions on top of that, around its middle.</summary>
public class Widget(string name = "") : Node(name)
{
    private Box box = Box.Fill();
    private bool dirty = true;

    public Box Box
    {
        get => box;
        set { if (box != value) { box = value; Relayout(); } }
    }

    public float Left { get; private set; }
    public float Top { get; private set; }
    public float Width { get; private set; }
    public float Height { get; private set; }
    public SKRect Bounds => new(0, 0, Width, Height);
    public Vector2 Size => new(Width, Height);

    /// <summary>The point that stays where it is while the widget turns or grows, in shares of its size.</summary>
    public Vector2 Middle { get; set; } = new(0.5f);

    /// <summary>Fades as one picture, or what lies below shines through all the things on it. For whole screens and popups.</summary>
    public bool FadesAsOne { get; set; }

    /// <summary>Stops a touch from reaching what lies below. Off for mere arrangements and texts.</summary>
    public bool Touchable { get; set; }

    /// <summary>Off: neither this nor anything in it can be touched.</summary>
    public bool TakesInput { get; set; } = true;

    /// <summary>Something is moving here: touches end on it, and nothing in it or below it answers.</summary>
    public bool Busy { get; set; }

    /// <summary>Hides whatever reaches beyond the rectangle, from touches too.</summary>
    public bool Clips { get; set; }

    public float ClipRadius { get; set; }

    public override Affine LocalMatrix
    {
        get
        {
            if (Rotation == 0 && Scale == Vector2.One) return Affine.Move(Left + Position.X, Top + Position.Y);
            float px = Middle.X * Width, py = Middle.Y * Height;
            return Affine.Of(Left + Position.X + px, Top + Position.Y + py, Rotation, Scale.X, Scale.Y) * Affine.Move(-px, -py);
        }
    }

    /// <summary>Has the layout done anew before it is next needed, here and all around.</summary>
    public void Relayout()
    {
        dirty = true;
        for (var above = Parent as Widget; above is { dirty: false }; above = above.Parent as Widget) above.dirty = true;
    }

    /// <summary>Lays out at once what is waiting for it, so that places and sizes are true.</summary>
    public virtual void EnsureLayout() => GetAbove<Canvas>()?.EnsureLayout();

    /// <summary>The size it wants: its own, or that of its content where that is 0.</summary>
    public virtual Vector2 Measure(float widest) => box.Size;

    public virtual void LayIn(float width, float height)
    {
        Vector2 size = box.Size;
        bool ownWidth = box.From.X == box.To.X, ownHeight = box.From.Y == box.To.Y;
        if (ownWidth && size.X == 0 || ownHeight && size.Y == 0)
        {
            Vector2 content = Measure(ownWidth && size.X > 0 ? size.X : width);
            if (ownWidth && size.X == 0) size.X = content.X;
            if (ownHeight && size.Y == 0) size.Y = content.Y;
        }
        float w = (box.To.X - box.From.X) * width + size.X, h = (box.To.Y - box.From.Y) * height + size.Y;
        float x = box.From.X * width + box.Offset.X - (ownWidth ? box.Pivot.X * w : 0);
        float y = box.From.Y * height + box.Offset.Y - (ownHeight ? box.Pivot.Y * h : 0);
        Put(x, y, w, h);
    }

    /// <summary>Gives it this rectangle, whatever its box says.</summary>
    public void Put(float x, float y, float width, float height)
    {
        bool resized = width != Width || height != Height;
        (Left, Top, Width, Height) = (x, y, Math.Max(0, width), Math.Max(0, height));
        if (!resized && !dirty) return;
        dirty = false;
        Arrange();
    }

    /// <summary>Lays the children. Their rectangles are counted from this one's upper left corner.</summary>
    protected virtual void Arrange()
    {
        for (int i = 0; i < Children.Count; i++)
            if (Children[i] is Widget { Active: true } child) child.LayIn(Width, Height);
    }

    protected internal virtual void LanguageChanged() { }

    protected override void Changed() => Relayout();

    protected virtual bool Contains(Vector2 point) => point.X >= 0 && point.Y >= 0 && point.X < Width && point.Y < Height;

    /// <summary>The topmost touchable widget at a point of the parent's coordinates.</summary>
    internal Widget? Hit(Vector2 point)
    {
        if (!Active || !TakesInput || Destroyed || Opacity <= 0 || !LocalMatrix.TryInvert(out var inverse)) return null;
        Vector2 own = inverse.Apply(point);
        if (Busy && Contains(own)) return this;
        if (Clips && !Contains(own)) return null;
        for (int i = Children.Count - 1; i >= 0; i--)
            if (Children[i] is Widget child && child.Hit(own) is { } found) return found;
        return Touchable && Contains(own) ? this : null;
    }

    public override void Paint(Painter painter)
    {
        if (!FadesAsOne || Opacity is <= 0 or >= 1 || !Active || Destroyed)
        {
            base.Paint(painter);
            return;
        }
        const float shadows = 80;
        painter.Push(LocalMatrix);
        painter.PushLayer(new SKRect(-shadows, -shadows, Width + shadows, Height + shadows), Opacity);
        Draw(painter);
        PaintChildren(painter);
        painter.PopLayer();
        painter.Pop();
    }

    /// <summary>For arrangements of many things: those out of sight aren't drawn.</summary>
    protected virtual bool SkipsUnseen => false;

    protected override void PaintChildren(Painter painter)
    {
        if (Clips) painter.PushClip(Bounds, ClipRadius);
        if (!SkipsUnseen) base.PaintChildren(painter);
        else
            for (int i = 0; i < Children.Count; i++)
                if (Children[i] is not Widget child || painter.Sees(child.Reach)) Children[i].Paint(painter);
        if (Clips) painter.PopClip();
    }

    /// <summary>Where its drawing may be in the parent, shadows and small motions included.</summary>
    private SKRect Reach
    {
        get
        {
            const float around = 40;
            float x = Left + Position.X, y = Top + Position.Y;
            return new(x - around, y - around, x + Width + around, y + Height + around);
        }
    }

    public Vector2 ToScreen(Vector2 point)
    {
        EnsureLayout();
        return WorldMatrix.Apply(point);
    }

    public Vector2 FromScreen(Vector2 point)
    {
        EnsureLayout();
        return WorldMatrix.TryInvert(out var inverse) ? inverse.Apply(point) : point;
    }

    public Vector2 CentreOnScreen
    {
        get
        {
            EnsureLayout();
            return ToScreen(Size / 2);
        }
    }
}
