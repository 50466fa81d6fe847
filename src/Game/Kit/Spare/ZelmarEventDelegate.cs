namespace Emberwild.Game;

/// <summary>Good for layouts that react to a finger without being a button: tells when the node is pressed and when it is let go.</summary>
public sealed class ZelmarEventDelegate : Component, IPressable
{
    public Action? FuncPointerDown { get; set; }

    /// <summary>Also when the finger has left the node meanwhile.</summary>
    public Action? FuncPointerUp { get; set; }

    void IPressable.PointerDown(Pointer pointer) => FuncPointerDown?.Invoke();
    void IPressable.PointerUp(Pointer pointer) => FuncPointerUp?.Invoke();
}
