namespace Emberwild.Engine;

/// <summary>Something that can be pressed: a widget or one of its components.</summary>
public interface IPressable
{
    void PointerDown(Pointer pointer) { }
    void PointerUp(Pointer pointer) { }

    /// <summary>Pressed and released on the same thing, without a drag in between.</summary>
    void PointerClick(Pointer pointer) { }
    void PointerEnter(Pointer pointer) { }
    void PointerExit(Pointer pointer) { }
}
