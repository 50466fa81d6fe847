namespace Emberwild.Game;

public enum DragPhase { BEGIN, MOVE, END }

/// <summary>Good for things that are played with: tells what happens to its widget under the finger, touches, double clicks and drags.</summary>
public sealed class MeshDetector : Component, IPressable, IDraggable
{
    private double lastClick = double.NegativeInfinity;

    /// <summary>Hears what exactly was touched: the widget, or something on it.</summary>
    public Action<Node>? OnTouch { get; set; }
    public Action<Node>? OnDoubleClick { get; set; }
    public Action<Node, DragPhase>? OnDragObj { get; set; }

    /// <summary>Seconds within which a second click makes a double one.</summary>
    public float doubleClickThreshold { get; init; } = 0.5f;

    void IPressable.PointerDown(Pointer pointer) => OnTouch?.Invoke(pointer.Over ?? Node);

    void IPressable.PointerClick(Pointer pointer)
    {
        double now = World.Clock.Now;
        if (now - lastClick < doubleClickThreshold) OnDoubleClick?.Invoke(Node);
        lastClick = now;
    }

    bool IDraggable.DragBegins(Pointer pointer)
    {
        OnDragObj?.Invoke(Node, DragPhase.BEGIN);
        return OnDragObj is not null;
    }

    void IDraggable.Dragged(Pointer pointer) => OnDragObj?.Invoke(Node, DragPhase.MOVE);
    void IDraggable.DragEnded(Pointer pointer) => OnDragObj?.Invoke(Node, DragPhase.END);
}
