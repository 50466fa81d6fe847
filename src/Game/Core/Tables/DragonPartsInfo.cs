namespace Emberwild.Game;

/// <summary>How much a trained part of the body raises a dragon's values at one age.</summary>
public sealed class DragonPartsInfo(CsvRow row)
{
    /// <summary>The levels of a part count on through the ages: a hatchling's begin at 100, an adult's at 300.</summary>
    public const int kMaxLvHatling = 100, kMaxLvAdult = 300;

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
        int offset;
        switch (evolution)
        {
            case EEvolution.Hatch: offset = 0; break;
            case EEvolution.Hatchling: offset = kMaxLvHatling; break;
            case EEvolution.Adult: offset = kMaxLvAdult; break;
            default: return default;
        }
        int l = level - offset, n = maxLv - offset;
        return new StatBlock(Rate(atkRate, maxAtkRate), Rate(defRate, maxDefRate), Rate(hpRate, maxHpRate));

        float Rate(float from, float to) => l > n ? to : l <= 0 ? from : (to - from) * l / n + from;
    }
}

/// <summary>What raising a part to a level takes.</summary>
public sealed class DragonPartsMaterialInfo(CsvRow row)
{
    public readonly int lv = row.Int("lv");
    public readonly int count = row.Int("material");
}
