using System.Numerics;

namespace Emberwild.Game;

/// <summary>The wheel brings the battle nearer, towards the mouse, and never shows what lies beyond its edges.</summary>
public sealed class CameraController : Component, IWheelable
{
    private const float Notch = 1.12f, Nearest = 2;

    private Field View => (Field)Node;

    public bool Wheel(Pointer pointer, float notches)
    {
        float before = View.Scale.X, after = Math.Clamp(before * MathF.Pow(Notch, notches), 1, Nearest);
        Vector2 middle = View.Size / 2, mouse = pointer.Place - middle, edge = middle * (after - 1);
        View.Scale = new(after);
        View.Position = Vector2.Clamp(mouse - (mouse - View.Position) * (after / before), -edge, edge);
        return true;
    }
}
