namespace Emberwild.Game;

/// <summary>A buff or a status on somebody. When its value falls below 1 it is over.</summary>
public sealed class BuffInstance
{
    /// <param name="caster">None when nobody on the field gave it.</param>
    public BuffInstance(EBuffType type, int value, CharacterBehaviour? caster, CharacterBehaviour owner)
    {
        Info = SkillsData.Instance.FindBuffInfo(type) ?? throw new ArgumentException($"There is no buff {type}.");
        (BuffType, Value, Caster, Owner) = (type, value, caster, owner);
    }

    /// <summary>One that a skill brings about, in one of its slots.</summary>
    public BuffInstance(EBuffType type, CharacterBehaviour? caster, CharacterBehaviour owner, CharacterSkill skill, int slot, HitInfo hit)
        : this(type, 0, caster, owner)
    {
        if (Info.useRateValue) (Value, RateValue) = (1, skill.GetBuffAddRate(slot));
        else Value = skill.GetBuffValue(slot, hit.Damage);
    }

    public CharacterBehaviour Owner { get; set; }
    public CharacterBehaviour? Caster { get; }
    public BuffInfo Info { get; }
    public EBuffType BuffType { get; }

    /// <summary>How often it still acts, or how strong it is.</summary>
    public int Value { get; set; }

    /// <summary>The share by which it changes something, for those that have one.</summary>
    public float RateValue { get; set; }

    public bool IsBuff => Info.isBuff;

    /// <summary>Wears off because its owner acted.</summary>
    public void ReduceOnAct()
    {
        if (Info.reduceType != EBuffReduceType.act) return;
        if (Info.reduceValue == 0) Value = (int)(Info.reduceRate * Value);
        else if (!IsEndless) Value -= Info.reduceValue;
        AfterUse();
    }

    /// <summary>Wears off because it was used, and tells by how much.</summary>
    public int ReduceOnInvoke()
    {
        if (Info.reduceType != EBuffReduceType.invoke || Value <= 0) return 0;
        int before = Value;
        if (Info.reduceValue != 0) Value -= Info.reduceValue;
        else Value = (int)((1 - CostFactor * Info.reduceRate) * Value);
        AfterUse();
        return before - Value;
    }

    private bool IsEndless => BuffType == EBuffType.berserk && Owner.HaveBuff(EBuffType.berserk_infinite_I_have_focus) && Owner.HaveBuff(EBuffType.focus);

    private float CostFactor => (BuffType, Owner.IsMonster) switch
    {
        (EBuffType.burn, true) => 1 - BonusManager.Instance.GetBonusValue(EBonusType.burn_cost_down),
        (EBuffType.thorn, false) => 1 - BonusManager.Instance.GetBonusValue(EBonusType.thorn_cost_down),
        _ => 1,
    };

    private void AfterUse()
    {
        if (Value < 1) Owner.RefBuffController.RemoveBuff(this);
        if (BuffType == EBuffType.burn) Owner.Show(BattleFieldConst.Burn);
        if (BuffType == EBuffType.accel) Owner.Show(BattleFieldConst.Accel);
    }
}
