using System.Numerics;

namespace Emberwild.Engine;

/// <summary>The battle field: 23 units from top to bottom, the middle at (0, 0), y upwards. Its own position and scale are the camera's.</summary>
public sealed class Field(string name = "Field") : Widget(name)
{
    public const float HalfHeight = 11.5f, HalfWidth = HalfHeight * 16 / 9;

    public const float Unit = ScreenView.LeastHeight / (2 * HalfHeight);

    private Affine View => Affine.Move(Width / 2, Height / 2) * Affine.Zoom(Unit, -Unit);

    /// <summary>Where a node stands on its field, whatever the camera does. Outside of one, where it stands in the world.</summary>
    /// <param name="point">of the node, if not its origin</param>
    public static Vector2 PlaceOf(Node node, Vector2 point = default)
    {
        var place = point;
        for (var at = node; at is not null and not Field; at = at.Parent) place = at.LocalMatrix.Apply(place);
        return place;
    }

    public Vector2 ToField(Vector2 screenPoint)
    {
        var place = FromScreen(screenPoint);
        return View.TryInvert(out var back) ? back.Apply(place) : default;
    }

    public Vector2 FieldToScreen(Vector2 fieldPoint)
    {
        EnsureLayout();
        return ToScreen(View.Apply(fieldPoint));
    }

    protected override void PaintChildren(Painter painter)
    {
        painter.Push(View);
        base.PaintChildren(painter);
        painter.Pop();
    }
}
