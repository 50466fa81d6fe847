namespace Emberwild.Game;

/// <summary>Whoever touches the open field has the lord strike, chooses a dragon, or drags it to another place.</summary>
public sealed class FieldTouch(Field field) : Component, IPressable, IDraggable
{
    private static DragonMovementManager Movement => GameManager.Instance.RefDragonMovementManager;

    public void PointerDown(Pointer pointer)
    {
        Movement.TouchBegan(field.ToField(pointer.Place));
        GameManager.Instance.RefUIGame?.RefLordSkillPlate.OnTouchBegan();
    }

    public void PointerUp(Pointer pointer) => Movement.TouchEnded();
    public void PointerClick(Pointer pointer) => Movement.Tap(field.ToField(pointer.Place));

    public bool DragBegins(Pointer pointer) => true;
    public void Dragged(Pointer pointer) => Movement.TouchMoved(field.ToField(pointer.Place));
}
