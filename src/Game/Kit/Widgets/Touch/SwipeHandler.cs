namespace Emberwild.Game;

/// <summary>Tells when a finger or the mouse strokes sideways over its widget, as one turns a page.</summary>
public sealed class SwipeHandler : Component, IDraggable
{
    /// <summary>A stroke sideways has begun.</summary>
    public Action? OnStartSwipe { get; set; }

    /// <summary>How far to the right it is; to the left it is negative.</summary>
    public Action<float>? OnSwipe { get; set; }

    /// <summary>True for a stroke to the left: on to the next page.</summary>
    public Action<bool>? OnEndSwipe { get; set; }

    /// <summary>It ended, but was too short or went up or down.</summary>
    public Action? OnRelease { get; set; }

    /// <summary>The way that it takes at least.</summary>
    public float MinSwipeDistX { get; init; } = 40;

    public bool Swipable { get; set; } = true;

    /// <summary>Strokes up or down belong to whoever scrolls.</summary>
    public bool DragBegins(Pointer pointer)
    {
        if (!Swipable || !IsAcross(pointer)) return false;
        OnStartSwipe?.Invoke();
        return true;
    }

    public void Dragged(Pointer pointer) => OnSwipe?.Invoke(pointer.Place.X - pointer.PressedAt.X);

    public void DragEnded(Pointer pointer)
    {
        float way = pointer.Place.X - pointer.PressedAt.X;
        if (MathF.Abs(way) > MinSwipeDistX && IsAcross(pointer)) OnEndSwipe?.Invoke(way < 0);
        else OnRelease?.Invoke();
    }

    private static bool IsAcross(Pointer pointer) => pointer.Place - pointer.PressedAt is var way && MathF.Abs(way.X) > MathF.Abs(way.Y);
}
