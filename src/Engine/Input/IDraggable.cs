namespace Emberwild.Engine;

public interface IDraggable
{
    /// <summary>Takes the drag by answering true; otherwise it goes on to what lies around.</summary>
    bool DragBegins(Pointer pointer);
    void Dragged(Pointer pointer);
    void DragEnded(Pointer pointer) { }
}
