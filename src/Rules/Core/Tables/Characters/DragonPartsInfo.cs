namespace Emberwild.Game;

/// <summary>How much a trained part of the body raises a dragon's values at one age.</summary>
public sealed class DragonPartsInfo(CsvRow row)
{
    /// <summary>The levels of a part count on through the ages: a hatchling's begin at 100, an adult's at 300.</summary>
    public const int kMaxLvHatchling = 100, kMaxLvAdult = 300;

    public readonly string name = row.Text("loc_name");
    public readonly EEvolution evolution = (EEvolution)row.Int("evolution");
    public readonly int part = row.Int("part");
    public readonly int maxLv = row.Int("max_lv");
    public readonly float atkRate = row.FloatOr0("atk_rate"), maxAtkRate = row.FloatOr0("max_atk_rate");
    public readonly float defRate = row.FloatOr0("def_rate"), maxDefRate = row.FloatOr0("max_def_rate");
    public readonly float hpRate = row.FloatOr0("hp_rate"), maxHpRate = row.FloatOr0("max_hp_rate");

    public string Name => LocalizeText.GetText(name);

    public StatBlock GetStatsAtLevel(int level)
    {
        if (evolution is < EEvolution.Hatch or > EEvolution.Adult) return default;
        int begin = evolution switch { EEvolution.Hatchling => kMaxLvHatchling, EEvolution.Adult => kMaxLvAdult, _ => 0 };
        return new StatBlock(Rate(atkRate, maxAtkRate), Rate(defRate, maxDefRate), Rate(hpRate, maxHpRate));

        float Rate(float first, float most) => CurveMath.LerpByStep(first, most, level - begin, maxLv - begin);
    }
}

/// <summary>What raising a part to a level takes.</summary>
public sealed class DragonPartsMaterialInfo(CsvRow row)
{
    public readonly int lv = row.Int("lv");
    public readonly int count = row.Int("material");
}
