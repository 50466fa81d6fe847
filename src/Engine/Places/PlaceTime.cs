using System.Numerics;

namespace Emberwild.Engine;

/// <summary>What the movements of a place follow.</summary>
/// <param name="Seconds">Since it appeared.</param>
/// <param name="Way">Seconds of scrolling at full speed.</param>
/// <param name="Act">Seconds since it was told to play.</param>
internal readonly record struct PlaceTime(double Seconds, double Way, float Act)
{
    /// <param name="wave">Size, and seconds of a round.</param>
    public float Wave(Vector2 wave) => wave.X == 0 ? 0 : wave.X * MathF.Sin((float)(Seconds / wave.Y % 1) * MathF.Tau);

    public float Share(float from, float to) => Math.Clamp((Act - from) / (to - from), 0, 1);
}
