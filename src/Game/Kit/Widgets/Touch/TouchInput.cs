using System.Numerics;

namespace Emberwild.Game;

/// <summary>Follows the finger or the mouse wherever it touches the window. Whoever derives from it calls <see cref="UpdateTouch"/> in each frame.</summary>
public abstract class TouchInput : Component
{
    /// <summary>The places of the present touch, in units of the screen.</summary>
    protected Vector2 Began { get; private set; }
    protected Vector2 Moved { get; private set; }
    protected Vector2 Ended { get; private set; }

    protected virtual void OnTouchBegan() { }
    protected virtual void OnTouchMoved() { }
    protected virtual void OnTouchEnded() { }

    public void UpdateTouch()
    {
        var pointer = World.Input.Pointer;
        if (pointer.WentDown)
        {
            Began = Moved = pointer.PressedAt;
            OnTouchBegan();
        }
        if (pointer.IsDown && pointer.Place != Moved)
        {
            Moved = pointer.Place;
            OnTouchMoved();
        }
        if (!pointer.WentUp) return;
        Ended = pointer.Place;
        OnTouchEnded();
    }
}
