using System.Collections.Immutable;

namespace Emberwild.Game;

/// <summary>
/// A skill of a dragon, a lord, a monster or a piece of equipment.
/// A row with a wrong cell is logged and kept as far as it was read.
/// </summary>
public sealed class SkillInfo
{
    private const int Slots = 4, DescValues = 12, GrowingValues = 10;

    private readonly Dictionary<ESkillLevelStat, float> increments = [];

    public SkillInfo(CsvRow row)
    {
        try
        {
            id = row.Int("id");
            ReadSkill(row);
            ReadBuffs(row);
            ReadDescription(row);
            ReadGrowth(row);
        }
        catch (CsvException e)
        {
            World.CurrentOrNone?.Log.Error($"Skill {id}", e);
            row.Ignore(e);
        }
    }

    public int id { get; }
    public string name { get; private set; } = "";
    public ESkillCategory skillCategory { get; private set; }
    public ESkillType skillType { get; private set; }

    /// <summary>The chance that the skill, once ready, is used when the battle tries it.</summary>
    public float activeRate { get; private set; }

    /// <summary>Seconds until it is ready again.</summary>
    public float cooldown { get; private set; }

    public ESkillTargetSelect skillTarget { get; private set; }
    public int targetCount { get; private set; }
    public int maxLv { get; private set; }

    /// <summary>Damage, and the share of a value added to it, at skill level 1.</summary>
    public int baseDamage { get; private set; }
    public float damageAddRate { get; private set; }
    public EStat damageAddStat { get; private set; }

    /// <summary>The effects by slot; a slot can be empty.</summary>
    public ImmutableArray<SkillBuff?> buffArray { get; private set; } = [null, null, null, null];

    /// <summary>The filled slots in their order, and in the order in which they take effect.</summary>
    public ImmutableArray<SkillBuff> buffList { get; private set; } = [];
    public ImmutableArray<SkillBuff> useBuffList { get; private set; } = [];

    public string desc { get; private set; } = "";

    /// <summary>Which value fills each placeholder of the description.</summary>
    public ImmutableArray<ESkillLevelStat> descValueArray { get; private set; } = [];

    /// <summary>What each level adds to the values that grow.</summary>
    public IReadOnlyDictionary<ESkillLevelStat, float> addValueDic => increments;

    private void ReadSkill(CsvRow row)
    {
        name = row.Text("loc_name");
        if (name.Length == 0) name = "NoName";
        skillCategory = (ESkillCategory)row.Int("category");
        skillType = EnumUtils.TryParse(row.AnyText("type"), out ESkillType type) ? type : throw row.Wrong("type", "no type of skill");
        activeRate = row.FloatOr0("rate");
        cooldown = row.FloatOr0("cool");
        skillTarget = row.Enum<ESkillTargetSelect>("target");
        targetCount = row.Int("target_count");
        baseDamage = row.Int("dmg_base");
        damageAddStat = EnumUtils.ParseStat(row.Text("dmg_add_stat"));
        damageAddRate = row.FloatOr0("dmg_add_rate");
    }

    private void ReadBuffs(CsvRow row)
    {
        var slots = new SkillBuff?[Slots];
        for (int i = 0; i < Slots; i++) if (row.TextOrEmpty($"buff_type{i + 1}") != "") slots[i] = new SkillBuff(row, i);
        buffArray = [.. slots];
        buffList = [.. slots.OfType<SkillBuff>()];
        useBuffList = buffList.Sort((a, b) => (b.buffCondition, b.buffType, b.buffIdx).CompareTo((a.buffCondition, a.buffType, a.buffIdx)));
    }

    private void ReadDescription(CsvRow row)
    {
        desc = row.Text("loc_desc");
        descValueArray = row.Many("desc_value_{0:D2}", 0, DescValues, row.Enum<ESkillLevelStat>);
    }

    private void ReadGrowth(CsvRow row)
    {
        maxLv = row.Int("max_lv");
        for (int i = 1; i <= GrowingValues; i++)
        {
            var stat = row.Enum<ESkillLevelStat>($"lvup_stat_{i:D2}");
            if (FirstLevelValue(stat, row) is not { } first) continue;
            string column = $"max_value_{i:D2}";
            float most = row.Value(column) switch
            {
                int whole => whole,
                float number => number,
                _ => throw row.Wrong(column, $"{stat} needs its value at the highest level"),
            };
            float increment = maxLv > 1 ? (most - first) / (maxLv - 1) : 0;
            if (!increments.TryAdd(stat, increment)) throw row.Wrong($"lvup_stat_{i:D2}", $"{stat} is named twice");
        }
    }

    /// <summary>Nothing for a value that doesn't grow.</summary>
    private float? FirstLevelValue(ESkillLevelStat stat, CsvRow row)
    {
        switch (stat)
        {
            case ESkillLevelStat.dmg_base: return baseDamage;
            case ESkillLevelStat.dmg_add_rate: return damageAddRate;
            case >= ESkillLevelStat.buff_base1 and <= ESkillLevelStat.buff_base4: return Slot(ESkillLevelStat.buff_base1).baseValue;
            case >= ESkillLevelStat.buff_add_rate1 and <= ESkillLevelStat.buff_add_rate4: return Slot(ESkillLevelStat.buff_add_rate1).addRate;
            default: return null;
        }

        SkillBuff Slot(ESkillLevelStat one) =>
            buffArray[stat - one] ?? throw row.Wrong($"buff_type{stat - one + 1}", $"{stat} grows, but the slot is empty");
    }
}
