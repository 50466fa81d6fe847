namespace Emberwild.Engine;

public interface IPressable
{
    void PointerDown(Pointer pointer) { }
    void PointerUp(Pointer pointer) { }

    /// <summary>Pressed and released on the same thing, without a drag in between.</summary>
    void PointerClick(Pointer pointer) { }
    void PointerEnter(Pointer pointer) { }
    void PointerExit(Pointer pointer) { }
}
