using System.Numerics;

namespace Emberwild.Engine;

/// <summary>A window onto something longer, moved by finger and wheel. Content that shrinks is pulled back, so that no gap stays.</summary>
public sealed class ScrollArea : Widget, IDraggable, IWheelable
{
    private const float Notch = 90, Resistance = 0.35f, Longest = 1.2f;

    private readonly bool across;
    private readonly Queue<(double Time, float Offset)> trail = [];
    private Widget? content;
    private ScrollThumb? thumb;
    private Tween? glide;
    private float offset, goal, grabbedAt;

    public ScrollArea(bool across = false, string name = "") : base(name) => (this.across, Clips, Touchable) = (across, true, true);

    public event Action<float>? Scrolled;

    /// <summary>What moves. Give it the place it has when nothing is scrolled; without a length it takes that of its own content.</summary>
    public Widget? Content
    {
        get => content;
        set
        {
            content?.Destroy();
            content = value;
            if (value is not null) Children.Insert(0, value);
        }
    }

    public bool HasThumb
    {
        get => thumb is not null;
        set
        {
            if (value == HasThumb) return;
            thumb?.Destroy();
            thumb = value ? new ScrollThumb(this) : null;
            if (thumb is not null) Children.Add(thumb);
        }
    }

    /// <summary>Units between the start of the content and that of the window.</summary>
    public float Offset
    {
        get
        {
            EnsureLayout();
            return offset;
        }
        set
        {
            Stop();
            Move(Math.Clamp(value, 0, Range));
        }
    }

    public float Share { get => Range > 0 ? offset / Range : 0; set => Offset = value * Range; }

    public float Range
    {
        get
        {
            EnsureLayout();
            return LaidRange;
        }
    }

    internal float LaidOffset => offset;
    internal float LaidRange => content is null ? 0 : Math.Max(0, across ? content.Left + content.Width - Width : content.Top + content.Height - Height);

    public void GlideTo(float to, float seconds = 0.25f)
    {
        Stop();
        goal = Math.Clamp(to, 0, Range);
        float from = offset;
        glide = this.Animate(seconds, u => Move(from + (goal - from) * u)).Ease(Ease.OutCubic).Then(() =>
        {
            glide = null;
            PullBack();
        });
    }

    public void Show(Widget item, float seconds = 0.25f)
    {
        var from = FromScreen(item.ToScreen(default));
        float start = across ? from.X : from.Y, length = across ? item.Width : item.Height, room = across ? Width : Height;
        if (start < 0) GlideTo(offset + start, seconds);
        else if (start + length > room) GlideTo(offset + start + length - room, seconds);
    }

    private void Stop()
    {
        glide?.Stop();
        glide = null;
    }

    private void Move(float to)
    {
        if (to == offset) return;
        offset = to;
        Place();
        Scrolled?.Invoke(offset);
    }

    private void Place()
    {
        // Texts stand on whole pixels; they would tremble on a ground that doesn't.
        float pixel = World?.Screen.Scale ?? 1, way = -MathF.Round(offset * pixel) / pixel;
        if (content is not null) content.Position = across ? new(way, 0) : new(0, way);
        thumb?.Follow();
    }

    protected override void Arrange()
    {
        base.Arrange();
        if (glide is null && trail.Count == 0) PullBack();
        Place();
    }

    private void PullBack() => Move(Math.Clamp(offset, 0, LaidRange));

    bool IDraggable.DragBegins(Pointer pointer)
    {
        Vector2 way = pointer.Place - pointer.PressedAt;
        if (LaidRange <= 0 || MathF.Abs(across ? way.X : way.Y) < MathF.Abs(across ? way.Y : way.X)) return false;
        Stop();
        grabbedAt = offset + Along(pointer.Place);
        trail.Clear();
        return true;
    }

    void IDraggable.Dragged(Pointer pointer)
    {
        float to = grabbedAt - Along(pointer.Place), within = Math.Clamp(to, 0, LaidRange);
        Move(within + (to - within) * Resistance);
        trail.Enqueue((World!.Clock.Now, offset));
        while (trail.Count > 2 && trail.Peek().Time < World.Clock.Now - 0.1) trail.Dequeue();
    }

    void IDraggable.DragEnded(Pointer pointer)
    {
        var (time, from) = trail.Count > 0 ? trail.Peek() : default;
        float passed = (float)(World!.Clock.Now - time), speed = trail.Count > 1 && passed is > 0.001f and < 0.2f ? (offset - from) / passed : 0;
        trail.Clear();
        // A cubic curve starts with three times its mean speed: this way the list leaves the finger as fast as it came.
        float to = Math.Clamp(offset + speed * Longest / 3, 0, LaidRange), way = to - offset;
        if (MathF.Abs(way) < 0.5f) return;
        GlideTo(to, way * speed > 0 ? Math.Clamp(3 * way / speed, 0.12f, Longest) : 0.2f);
    }

    private float Along(Vector2 screenPoint)
    {
        var own = FromScreen(screenPoint);
        return across ? own.X : own.Y;
    }

    bool IWheelable.Wheel(Pointer pointer, float notches)
    {
        if (LaidRange <= 0) return false;
        GlideTo((glide is null ? offset : goal) - notches * Notch, 0.15f);
        return true;
    }
}
