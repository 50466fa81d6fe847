namespace Emberwild.Game;

public enum ESkillCategory { Inherit, Common, Equip, Monster, Lord }

public enum ESkillType { none, active, passive, toggle, trigger }

/// <summary>How a skill picks its targets.</summary>
public enum ESkillTargetSelect
{
    none, enemy_random, enemy_closest, enemy_all, ally_random, ally_hp_low, ally_all, ally_closest, self,
}

/// <summary>Whom an effect of a skill goes to.</summary>
public enum ESkillTarget
{
    none, self, target, attacker, ally_all, ally_closest, ally_random, enemy_all, enemy_closest, enemy_appear,
}

/// <summary>When an effect of a skill happens.</summary>
public enum ESkillCondition
{
    none, damaged, damaged2, damaged3, damaged4, damaged5, damaged10, damaged15, target_hit_dead, died,
    start_wave, start_stage, appear, hp_half_under, hp_half_over,
    have_burn, have_shock, have_poison, have_slow, have_sloth, have_curse, have_paralysis, have_corrosion,
    have_frostbite, have_berserk, have_regeneration, have_thorn, have_armor, have_accel,
}

public enum EBuffAddStat { none, atk, def, hp, damage, accel, evasion, burn }

/// <summary>The values of a skill that can grow with its level, and that its description can show.</summary>
public enum ESkillLevelStat
{
    none, damage, add_damage, dmg_base, dmg_add_rate, target_count, rate,
    buff_base1, buff_base2, buff_base3, buff_base4,
    buff_target_count1, buff_target_count2, buff_target_count3, buff_target_count4,
    buff_value_1, buff_value_2, buff_value_3, buff_value_4,
    buff_add_value_1, buff_add_value_2, buff_add_value_3, buff_add_value_4,
    buff_add_rate1, buff_add_rate2, buff_add_rate3, buff_add_rate4,
}

public enum EBuffCategory { status, heal, damage, protect, cc, etc, buff, lord }

/// <summary>When a status loses some of its value: each time it acts, or each time it is invoked.</summary>
public enum EBuffReduceType { none, act, invoke }
