namespace Emberwild.Game;

/// <summary>A skill of somebody on the field.</summary>
public abstract class Skill(CharacterBehaviour owner, CharacterSkill skill)
{
    public CharacterBehaviour OwnerBh { get; } = owner;
    public CharacterSkill CharSkill { get; } = skill;
    public SkillInfo Info => CharSkill.TableInfo;

    /// <summary>Whether somebody is in the state that an effect of the skill asks for.</summary>
    protected static bool Holds(ESkillCondition condition, CharacterBehaviour of) => condition switch
    {
        ESkillCondition.none => true,
        ESkillCondition.hp_half_under => of.HpRate <= 0.5f,
        ESkillCondition.hp_half_over => of.HpRate >= 0.5f,
        ESkillCondition.have_burn => of.HaveBuff(EBuffType.burn),
        ESkillCondition.have_shock => of.HaveBuff(EBuffType.shock),
        ESkillCondition.have_poison => of.HaveBuff(EBuffType.poison),
        ESkillCondition.have_slow => of.HaveBuff(EBuffType.slow),
        ESkillCondition.have_sloth => of.HaveBuff(EBuffType.sloth),
        ESkillCondition.have_curse => of.HaveBuff(EBuffType.curse),
        ESkillCondition.have_paralysis => of.HaveBuff(EBuffType.paralysis),
        ESkillCondition.have_corrosion => of.HaveBuff(EBuffType.corrosion),
        ESkillCondition.have_frostbite => of.HaveBuff(EBuffType.frostbite),
        ESkillCondition.have_berserk => of.HaveBuff(EBuffType.berserk),
        ESkillCondition.have_regeneration => of.HaveBuff(EBuffType.regeneration),
        ESkillCondition.have_thorn => of.HaveBuff(EBuffType.thorn),
        ESkillCondition.have_armor => of.HaveBuff(EBuffType.armor),
        ESkillCondition.have_accel => of.HaveBuff(EBuffType.accel),
        _ => false,
    };

    /// <summary>Gives an effect of the skill to somebody.</summary>
    protected void Give(SkillBuff line, CharacterBehaviour to, HitInfo hit)
    {
        if (line.buffType == EBuffType.none) return;
        if (line.buffType == EBuffType.conversion) to.RefBuffController.Conversion(line);
        else to.RefBuffController.AddBuff(new BuffInstance(line.buffType, OwnerBh, to, CharSkill, line.buffIdx, hit));
    }
}
