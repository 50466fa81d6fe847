/*
 * Works out what a skill does at its level and describes it in text. Set chooses the row and
 * level; the numbers are then computed on each call from the row, SkLv and the owner's current
 * Stat, so they follow a change of either without a refresh. Damage and effects share one scheme:
 * a base that grows by a step per level, plus a share of a value. Describe fills the table's text
 * with these numbers, and a skill without an owner counts the owner's values as 0.
 */
namespace Emberwild.Game;

/// <summary>A skill of a character: a row of the table at a level, scaled by the values of whoever owns it. Or an empty slot for one.</summary>
public sealed class CharacterSkill
{
    private const string Orange = "<color=#EF6C0B>", Green = "<color=#19c215>", End = "</color>";
    /// <summary>
    /// In order: colour, total, end of colour, label, base, and the text of the share.
    /// </summary>
    private const string ValueLine = "{0}{1:#,#}{2} ({3} {4:#,#} + {5})";

    /// <summary>
    /// Looked up on first use and kept. It depends on SkId alone, so SkLv may change without
    /// dropping it.
    /// </summary>
    private SkillInfo? row;

    /// <summary>0 for an empty slot.</summary>
    public int SkId { get; private set; }
    public int SkLv { get; set; }
    public bool Lock { get; private set; } = true;

    public int Idx { get; set; }
    public Character? OwnerCharacter { get; set; }

    public bool Empty => SkId == 0;
    public bool Available => !Lock && !Empty;

    /// <summary>
    /// Leaves the lock, index and owner as they are; id 0 empties the slot.
    /// </summary>
    public void Set(int id, int level)
    {
        SkId = id;
        SkLv = level;
        row = null;
    }

    public void Unlock() => Lock = false;

    /// <summary>
    /// Takes over skill, level and lock, but not Idx or OwnerCharacter, which belong to the bucket
    /// the slot is in.
    /// </summary>
    public void Copy(CharacterSkill other)
    {
        Set(other.SkId, other.SkLv);
        Lock = other.Lock;
    }

    public SkillInfo TableInfo => row ??= SkillsData.Instance.FindSkillInfo(SkId);
    public string Title => LocalizeText.GetText(TableInfo.name);
    public string LvStr => $"Lv.{SkLv}";
    public string TitleWithLv => $"{LvStr} {Title}";
    public int MaxLv => TableInfo.maxLv;
    public bool IsMax => SkLv >= MaxLv;

    /// <summary>
    /// With a base of 100 and a step of 10, level 1 gives 100 and level 3 gives 120.
    /// </summary>
    public float BaseDamage => Grown(TableInfo.baseDamage, ESkillLevelStat.dmg_base);
    public float AddDamageRate => Grown(TableInfo.damageAddRate, ESkillLevelStat.dmg_add_rate);

    /// <summary>The share of its owner's values in the damage.</summary>
    public float DamageAddValue => GetOwnerStat(OwnerCharacter, TableInfo.damageAddStat) * AddDamageRate;
    public float Damage => BaseDamage + DamageAddValue;

    /// <summary>The effects have slots from 0 to 3; an empty one is worth 0.</summary>
    public float GetBuffBase(int slot)
    {
        if (Buff(slot) is not { } buff) return 0;
        // Adding the slot to buff_base1 needs buff_base1 to buff_base4 to stand next to each other
        // in the enum.
        float value = Grown(buff.baseValue, ESkillLevelStat.buff_base1 + slot);
        // The third effect is always one step ahead of the others.
        return slot == 2 ? value + Step(ESkillLevelStat.buff_base3) : value;
    }

    /// <summary>
    /// Unlike the base, the rate has no extra step for the third effect.
    /// </summary>
    public float GetBuffAddRate(int slot) =>
        Buff(slot) is { } buff ? Grown(buff.addRate, ESkillLevelStat.buff_add_rate1 + slot) : 0;

    /// <summary>What an effect is worth. Some take a share of the damage of the hit that brought them about.</summary>
    public int GetBuffValue(int slot, float hitDamage = 0)
    {
        if (Buff(slot) is not { } buff) return 0;
        // A base of 20 and a rate of 0.05 on an attack of 300 give 35. Halves round to the even
        // number, so 2.5 becomes 2.
        return (int)MathF.Round(GetBuffBase(slot) + GetBuffSource(OwnerCharacter, buff.addStat, hitDamage) * GetBuffAddRate(slot));
    }

    public static float GetOwnerStat(Character? owner, EStat stat) => stat switch
    {
        EStat.Atk => owner?.Stat.Atk ?? 0,
        EStat.Def => owner?.Stat.Def ?? 0,
        EStat.Hp => owner?.Stat.Hp ?? 0,
        _ => 0,
    };

    /// <summary>
    /// Only the damage source uses hitDamage. The descriptions pass none, so there such an effect
    /// shows its base alone.
    /// </summary>
    public static float GetBuffSource(Character? owner, EBuffAddStat source, float hitDamage) => source switch
    {
        EBuffAddStat.atk => GetOwnerStat(owner, EStat.Atk),
        EBuffAddStat.def => GetOwnerStat(owner, EStat.Def),
        EBuffAddStat.hp => GetOwnerStat(owner, EStat.Hp),
        EBuffAddStat.damage => hitDamage,
        _ => 0,
    };

    /// <summary>
    /// As uint a negative slot becomes a huge number, so one comparison rules out both ends.
    /// </summary>
    private SkillBuff? Buff(int slot) => (uint)slot < (uint)TableInfo.buffArray.Length ? TableInfo.buffArray[slot] : null;
    /// <summary>
    /// The table's value holds for level 1, hence one step fewer than the level.
    /// </summary>
    private float Grown(float first, ESkillLevelStat stat) => first + Step(stat) * (SkLv - 1);
    /// <summary>
    /// A stat without an entry has a step of 0 and stays the same at each level.
    /// </summary>
    private float Step(ESkillLevelStat stat) => TableInfo.addValueDic.GetValueOrDefault(stat);

    public string Desc => Describe(Orange);

    /// <summary>The same with the values in green, for the level that would come next.</summary>
    public string NextDesc => Describe(Green);

    public string DamageFormulaDesc => LocalizeText.Fill(ValueLine,
        Orange, Damage, End, LocalizeText.Translate("기본 피해"), BaseDamage, GetDamageAddText());

    /// <summary>Empty for an effect that takes no share of its owner's values.</summary>
    public string GetValueDescText(int slot)
    {
        string share = GetBuffAddText(slot);
        // Without a share there is no sum to break down, so the line is left out.
        if (share.Length == 0) return "";
        return LocalizeText.Fill(ValueLine, Orange, GetBuffValue(slot), End, LocalizeText.Translate("기본 수치"), GetBuffBase(slot), share);
    }

    public string GetDamageAddText() => ShareText(TableInfo.damageAddStat, AddDamageRate);

    /// <summary>
    /// Also empty for a missing effect and for one that goes by the damage of the hit.
    /// </summary>
    public string GetBuffAddText(int slot) => Buff(slot)?.addStat switch
    {
        EBuffAddStat.atk => ShareText(EStat.Atk, GetBuffAddRate(slot)),
        EBuffAddStat.def => ShareText(EStat.Def, GetBuffAddRate(slot)),
        EBuffAddStat.hp => ShareText(EStat.Hp, GetBuffAddRate(slot)),
        _ => "",
    };

    private static string ShareText(EStat stat, float rate) => stat switch
    {
        EStat.Atk => LocalizeText.Format("공격력의 {0:P0}", rate),
        EStat.Def => LocalizeText.Format("방어력의 {0:P0}", rate),
        EStat.Hp => LocalizeText.Format("생명력의 {0:P0}", rate),
        _ => "",
    };

    /// <summary>
    /// The values go in as descValueArray lists them, so that order must suit the places in the
    /// table's text.
    /// </summary>
    private string Describe(string colour) =>
        LocalizeText.GetTextFormat(TableInfo.desc, [.. TableInfo.descValueArray.Select(value => DescValue(value, colour))]);

    /// <summary>
    /// Subtracting the first member of a range gives the slot: buff_value_3 - buff_value_1 is 2,
    /// the third effect. This needs the members of each range to be declared in a row. A kind that
    /// isn't listed leaves its place empty.
    /// </summary>
    private string DescValue(ESkillLevelStat value, string colour)
    {
        return value switch
        {
            ESkillLevelStat.damage => Coloured(Numbers.Whole(Damage)),
            ESkillLevelStat.add_damage => GetDamageAddText(),
            ESkillLevelStat.dmg_base => Numbers.Whole(BaseDamage),
            ESkillLevelStat.target_count => Coloured(LocalizeText.Format("{0}명", TableInfo.targetCount)),
            ESkillLevelStat.rate => TableInfo.activeRate.ToString("P0", Numbers.Culture),
            >= ESkillLevelStat.buff_base1 and <= ESkillLevelStat.buff_base4 => Numbers.Whole(GetBuffBase(value - ESkillLevelStat.buff_base1)),
            >= ESkillLevelStat.buff_target_count1 and <= ESkillLevelStat.buff_target_count4 =>
                $"{Buff(value - ESkillLevelStat.buff_target_count1)?.buffTargetCount ?? 0}",
            >= ESkillLevelStat.buff_value_1 and <= ESkillLevelStat.buff_value_4 =>
                Coloured(Numbers.Whole(GetBuffValue(value - ESkillLevelStat.buff_value_1))),
            >= ESkillLevelStat.buff_add_value_1 and <= ESkillLevelStat.buff_add_value_4 =>
                GetBuffAddText(value - ESkillLevelStat.buff_add_value_1),
            >= ESkillLevelStat.buff_add_rate1 and <= ESkillLevelStat.buff_add_rate4 =>
                Coloured(GetBuffAddRate(value - ESkillLevelStat.buff_add_rate1).ToString("P2", Numbers.Culture)),
            _ => "",
        };

        string Coloured(string text) => colour + text + End;
    }

    public override string ToString() => $"{SkId};{SkLv};{Lock}";
}
