namespace Emberwild.Game;

/// <summary>Tells when a finger or the mouse strokes sideways over its widget, as one turns a page.</summary>
public sealed class SwipeHandler : Component, IDraggable
{
    private const float LeastWay = 40;

    /// <summary>True for a stroke to the left: on to the next page.</summary>
    public event Action<bool>? OnEndSwipe;

    /// <summary>Adds a listener; made for object initialisers.</summary>
    public Action<bool> Swipe { set => OnEndSwipe += value; }

    /// <summary>Strokes up or down belong to whoever scrolls.</summary>
    public bool DragBegins(Pointer pointer) => pointer.Place - pointer.PressedAt is var way && MathF.Abs(way.X) > MathF.Abs(way.Y);

    public void Dragged(Pointer pointer) { }

    public void DragEnded(Pointer pointer)
    {
        var way = pointer.Place - pointer.PressedAt;
        if (MathF.Abs(way.X) > LeastWay && MathF.Abs(way.X) > MathF.Abs(way.Y)) OnEndSwipe?.Invoke(way.X < 0);
    }
}
