using System.Numerics;

namespace Emberwild.Engine;

/// <summary>The mouse as the one finger. Places are units of the screen.</summary>
public sealed class Pointer
{
    public Vector2 Place { get; internal set; }
    public Vector2 PressedAt { get; internal set; }
    public bool IsDown { get; internal set; }

    /// <summary>Happened in this frame.</summary>
    public bool WentDown { get; internal set; }
    public bool WentUp { get; internal set; }

    /// <summary>What lies under it, none over the open field.</summary>
    public Widget? Over { get; internal set; }

    /// <summary>What answers the press that began and hasn't ended.</summary>
    internal Node? Held { get; set; }

    public bool Holds(Node node) => Held == node;

    /// <summary>What the press was for has happened while it was held: letting go is no click.</summary>
    public void Spend() => IsSpent = true;

    internal bool IsSpent { get; set; }
}
