/*
 * Carries the three values together, so that bonuses can be added and scaled in one expression.
 * Each operator works value by value and returns a new block; the default block, all 0, changes
 * nothing when added.
 */
using System.Globalization;

namespace Emberwild.Game;

/// <summary>Attack, defence and health.</summary>
public readonly record struct StatBlock(float Atk, float Def, float Hp)
{
    public static StatBlock operator +(StatBlock a, StatBlock b) => new(a.Atk + b.Atk, a.Def + b.Def, a.Hp + b.Hp);
    public static StatBlock operator -(StatBlock a, StatBlock b) => new(a.Atk - b.Atk, a.Def - b.Def, a.Hp - b.Hp);
    /// <summary>
    /// The factor is a fraction, not percent: 0.1 gives a tenth.
    /// </summary>
    public static StatBlock operator *(StatBlock a, float k) => new(a.Atk * k, a.Def * k, a.Hp * k);

    /// <summary>
    /// The invariant culture keeps the point in every language: 12.5 reads +12.50.
    /// </summary>
    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"ATK : +{Atk:F2}\nDEF : +{Def:F2}\nHP : +{Hp:F2}");
}
