/*
 * Names the effects that cells of the tables are parsed into: BuffInfo and EventBuffInfo read them
 * from "code", SkillBuff from "buff_type1" to "buff_type4". A name must therefore match its cell.
 * The order counts too, because SkillInfo sorts useBuffList by condition, then by this value, then
 * by slot, all descending.
 */
namespace Emberwild.Game;

/// <summary>Every status and effect of a fight. The names are cells of the skill and buff tables.</summary>
public enum EBuffType
{
    none, accel, vampire, rage, thorn, focus, berserk, shield, protect, evasion, armor, regeneration, purify,
    endurance, absortion, corrosion, sloth, delusion, slow, paralysis, silence, stun, fascination, burn, shock,
    poison, blind, curse, bleeding, resurrection, mantra, beyond, avenge, frostbite, ignite, neglect,

    damage_up, damage_up_attack_poison, damage_up_attack_shock, damage_up_attack_burn, damage_up_attack_slow,
    damage_up_attack_sloth, damage_up_attack_blind, damage_up_attack_curse, damage_up_attack_delusion,
    damage_up_attack_endurance, damage_up_attack_fascination, damage_up_attack_frostbite,
    damage_up_attack_paralysis, damage_up_attack_silence, damage_up_I_have_burn, damage_up_I_have_rage,
    damage_up_I_have_absortion, damage_up_I_have_accel, damage_up_I_have_armor,

    damage_reduce, damage_reduce_taken_burn, damage_reduce_taken_slow, damage_reduce_taken_delusion,
    damage_reduce_taken_frostbite, damage_reduce_taken_poison, damage_reduce_taken_shock, damage_reduce_taken_sloth,
    damage_reduce_I_have_thorn, damage_reduce_I_have_armor,

    /// <summary>
    /// For two effects of a skill with the same condition, the one declared later here takes effect
    /// first: heal comes before shield, whichever slots they fill. Moving a name changes that.
    /// </summary>
    berserk_damage_up_I_have_focus, berserk_immune_I_have_focus, berserk_infinite_I_have_focus, berserk_reverse,
    skill_add_damage, heal, heal_up, heal_up_I_have_shield, heal_up_vampire, atk_up, def_up, conversion, immune,
    instant_purify, damage, emberlord_skill_3, damage_up_attack_corrosion, immune_paralysis, immune_silence,
    immune_stun, immune_blind,
}
