namespace Emberwild.Game;

/// <summary>What everybody fights with at a level. In single precision throughout, so that all computers agree.</summary>
public static class StatCalculator
{
    private const float AttackShare = 0.8f, MonsterLevelPerStage = 0.999f;
    private const int UnknownLevel = 3000;

    /// <summary>Above this level monsters grow much faster, and so begin with less health.</summary>
    private const int LateLevel = 3000, LateHealthLoss = 63500;

    private static readonly StatBlock LordGrowth = new(0.01f, 0.02766f, 0.14163f);

    /// <summary>Sets the level, too, and the values that belong to it.</summary>
    /// <param name="includeDeckSynergy">With what the synergies of the fighting deck add.</param>
    public static void CalcStats(Dragon dragon, int level, bool skipPermanentBonus, bool includeDeckSynergy)
    {
        dragon.Lv = level;
        dragon.RecalcPartsStats();
        var rates = dragon.StatPS;
        if (!skipPermanentBonus) rates += BonusManager.Instance.GetStatBonus(dragon.Attr, dragon.Role);
        if (includeDeckSynergy) rates += BonusManager.Instance.GetDeckStatBonus(dragon.Attr, dragon.Role);
        var stat = Grown(dragon, GrowthOf(dragon.Role), rates);
        dragon.Stat = stat with { Atk = stat.Atk * AttackShare };
    }

    /// <summary>Sets the level, too, and the values that belong to it.</summary>
    public static void CalcStats(DragonLord lord, int level, bool skipBonus)
    {
        lord.Lv = level;
        var rates = new StatBlock(1, 1, 1);
        if (!skipBonus) rates += BonusManager.Instance.GetStatBonus(lord.Attr, lord.Role);
        lord.Stat = Grown(lord, LordGrowth, rates);
    }

    private static StatBlock GrowthOf(ERole role) => role switch
    {
        ERole.Dealer => new(0.086f, 0.023f, 0.021f),
        ERole.Tanker => new(0.075f, 0.042f, 0.033f),
        ERole.Supporter => new(0.08f, 0.038f, 0.022f),
        _ => default,
    };

    private static StatBlock Grown(PlayableCharacter who, StatBlock growth, StatBlock rates)
    {
        var (first, worn, level) = (who.StatOrg, who.Equipment?.Stat ?? default, (float)who.Lv);
        return new StatBlock(
            (worn.Atk + first.Atk * (1 + growth.Atk * level)) * rates.Atk,
            (worn.Def + first.Def * (1 + growth.Def * level)) * rates.Def,
            (worn.Hp + first.Hp * (1 + growth.Hp * level)) * rates.Hp);
    }

    /// <summary>Sets the level, too, and the values that belong to it. Monsters grow in four stretches that meet each other.</summary>
    public static void CalcStats(Monster monster, int level)
    {
        monster.Lv = level;
        var rates = level switch
        {
            > 4000 => new StatBlock(120 - Fading(80, 0.0018f, 9.38f, level), 430 - Fading(400, 0.002f, 9.48f, level), (Power(level, 1.33f) + 1) * 0.5f),
            > LateLevel => new StatBlock(58 - Fading(67, 0.0018f, 3.433f, level),
                360.6f - Fading(340, 0.0018f, 8.35f, level), (Power(level, 1.33f) + 1) * 0.5f),
            > 80 => new StatBlock(55 - Fading(67, 0.0018f, 2.23f, level), 53.5f - Fading(65, 0.002f, 2.23f, level), (Power(level, 1.17f) + 1) * 0.5f),
            _ => new StatBlock(54 - Fading(67, 0.0018f, 2.23f, level), 53 - Fading(65, 0.002f, 2.23f, level),
                (1 + Power(level, 1.17069f) * MathF.Pow(1.012656f, level / 10)) * 0.5f),
        };
        var first = monster.StatOrg;
        monster.Stat = new StatBlock(first.Atk * rates.Atk, first.Def * rates.Def, first.Hp * rates.Hp - (level > LateLevel ? LateHealthLoss : 0));
    }

    private static float Fading(float share, float slope, float start, float level) => share / (1 + 2 * MathF.Exp(slope * level - start));
    private static float Power(float level, float exponent) => MathF.Pow(0.04f * level, exponent);

    /// <summary>The level that the stage gives to a monster.</summary>
    public static int GetMonsterLevel(Monster monster) => IRunningGame.Current?.MonsterLevel(monster.TableInfo.isBoss) switch
    {
        null => MainLevel,
        0 => UnknownLevel,
        int level => level,
    };

    private static int MainLevel => (int)(MonsterLevelPerStage * StagesData.Instance.CurrStage) + 1;
}
