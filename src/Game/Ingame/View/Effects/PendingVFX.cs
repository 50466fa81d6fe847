using System.Numerics;

namespace Emberwild.Game;

/// <summary>An effect that begins a little later.</summary>
/// <param name="StartAfter">on the world's clock</param>
public readonly record struct PendingVFX(double StartAfter, string Effect, Vector2 Position, EAttr Attr, CharacterBehaviour? On) : IComparable<PendingVFX>
{
    public int CompareTo(PendingVFX other) => StartAfter.CompareTo(other.StartAfter);
}
