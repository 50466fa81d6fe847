using System.Numerics;

namespace Emberwild.Game;

/// <summary>A dragon in a deck and its place in the formation.</summary>
public sealed class DeckDragon
{
    /// <summary>The uid of the dragon; empty for nobody.</summary>
    public string Did { get; set; } = "";
    public Vector3 Pos { get; set; }

    public bool Empty => string.IsNullOrEmpty(Did);
}
