using System.Numerics;

namespace Emberwild.Game;

/// <summary>The wheel brings the battle nearer, towards the mouse, and never shows what lies beyond its edges.</summary>
public sealed class CameraController(Field view) : Component, IWheelable
{
    private const float Notch = 1.12f, Nearest = 2;

    public bool Wheel(Pointer pointer, float notches)
    {
        float before = view.Scale.X, after = Math.Clamp(before * MathF.Pow(Notch, notches), 1, Nearest);
        Vector2 middle = view.Size / 2, mouse = pointer.Place - middle, edge = middle * (after - 1);
        view.Scale = new(after);
        view.Position = Vector2.Clamp(mouse - (mouse - view.Position) * (after / before), -edge, edge);
        return true;
    }
}
