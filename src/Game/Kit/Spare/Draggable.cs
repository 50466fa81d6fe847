using System.Numerics;

namespace Emberwild.Game;

/// <summary>
/// Good for what the player may put where she likes: it moves about within the room
/// of another widget, and at an edge it goes on along that edge.
/// </summary>
public sealed class Draggable : Component, IDraggable
{
    private Widget? area;
    private Vector2 grabbed;

    public Action? OnDragBegin { get; set; }
    public Action? OnDragEnd { get; set; }

    public bool IsDrag { get; private set; }

    /// <summary>Before that it stays where it is.</summary>
    public void RegisterDrag(Widget box) => (area, IsDrag) = (box, false);

    bool IDraggable.DragBegins(Pointer pointer)
    {
        if (area is null) return false;
        grabbed = pointer.PressedAt - ((Widget)Node).CentreOnScreen;
        IsDrag = true;
        OnDragBegin?.Invoke();
        return true;
    }

    void IDraggable.Dragged(Pointer pointer)
    {
        Vector2 from = ((Widget)Node).CentreOnScreen, to = pointer.Place - grabbed, within = area!.FromScreen(to);
        if (within.X < 0 || within.X > area.Width) to.X = from.X;
        if (within.Y < 0 || within.Y > area.Height) to.Y = from.Y;
        var room = (Widget)Node.Parent!;
        Node.Position += room.FromScreen(to) - room.FromScreen(from);
    }

    void IDraggable.DragEnded(Pointer pointer)
    {
        IsDrag = false;
        OnDragEnd?.Invoke();
    }
}
