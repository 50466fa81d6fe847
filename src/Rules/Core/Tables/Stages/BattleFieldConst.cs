/*
 * Gives the battle its effect names and turns an attribute into a palette name, which is the
 * attribute's own name in lower case.
 */
using System.Collections.Immutable;

namespace Emberwild.Game;

public static partial class BattleFieldConst
{
    public const int WaveFileCount = 25;
    public const float GoldBossBaseChance = 0.01f;

    // Names of effects.
    public const string Dead = "Dead", LordDirectAttack = "VFXLordDirectAttack", Heal = "Heal", HealBig = "HealBig", Ignite = "VFXIgnite",
        PoisonAoEDmg = "VFXPoisonAoEDmg", LordSkillFire03 = "VFXLordSkillFire03", Shock = "VFXShock", Poison = "VFXPoison",
        Burn = "VFXBurn", Accel = "VFXAccel";

    /// <summary>
    /// Enum.GetNames sorts by value, so the cast in Palette hits the right entry only while EAttr
    /// counts from 0 without gaps.
    /// </summary>
    private static readonly ImmutableArray<string> Palettes = [.. Enum.GetNames<EAttr>().Select(static name => name.ToLowerInvariant())];

    /// <summary>The colours in which somebody's effects play.</summary>
    public static string Palette(EAttr attr) => Palettes[(int)attr];
}
