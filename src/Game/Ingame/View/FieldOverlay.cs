using System.Numerics;

namespace Emberwild.Game;

/// <summary>
/// What belongs to places of the field but is there to be read: bars and numbers. Has the units of the interface,
/// counted from the middle of the field.
/// </summary>
public sealed class FieldOverlay(string name) : Widget(name)
{
    public override Affine LocalMatrix => Affine.Zoom(1 / Field.Unit, -1 / Field.Unit);

    public static Vector2 Place(Vector2 onField) => new(onField.X * Field.Unit, -onField.Y * Field.Unit);
}
