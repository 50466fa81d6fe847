/*
 * Sets a character's level and derives its stats from StatOrg, growth and worn equipment. All
 * overloads go through Calc; the one for dragons then multiplies by StatPS. The flags for bonuses
 * and synergy have no effect.
 */
namespace Emberwild.Game;

/// <summary>Stands in until the formulas are complete: everybody grows evenly with the level, without any bonus.</summary>
public static class StatCalculator
{
    private const float GrowthPerLevel = 0.05f;

    public static void CalcStats(Dragon dragon, int level, bool skipPermanentBonus, bool includeDeckSynergy)
    {
        dragon.RecalcPartsStats();
        Calc(dragon, level);
        // Equipment is already in Stat here, so StatPS scales it too.
        dragon.Stat = new StatBlock(dragon.Stat.Atk * dragon.StatPS.Atk, dragon.Stat.Def * dragon.StatPS.Def, dragon.Stat.Hp * dragon.StatPS.Hp);
    }

    public static void CalcStats(DragonLord lord, int level, bool skipBonus) => Calc(lord, level);
    public static void CalcStats(Monster monster, int level) => Calc(monster, level);
    public static int GetMonsterLevel(Monster monster) => StagesData.Instance.CurrStage;

    private static void Calc(Character character, int level)
    {
        character.Lv = level;
        var worn = (character as PlayableCharacter)?.Equipment?.Stat ?? default;
        // Growth raises only StatOrg, not what is worn: level 20 gives 1 + 0.05 * 20 = 2 times
        // StatOrg.
        character.Stat = worn + character.StatOrg * (1 + GrowthPerLevel * level);
    }
}
