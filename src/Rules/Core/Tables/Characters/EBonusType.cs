/*
 * Lists the lasting bonuses that rows can name. LevelBuffInfo and SynergyInfo parse a cell
 * straight into a member, so a member and the cells that use it can only be renamed together. The
 * numbers follow from the position alone.
 */
namespace Emberwild.Game;

/// <summary>Every kind of lasting bonus. The names are cells of the level-buff, relic and synergy tables.</summary>
public enum EBonusType
{
    /// <summary>
    /// Being first, none is 0 and so the value of an EBonusType that was never set.
    /// </summary>
    none, atk_up_all, def_up_all, hp_up_all,

    /// <summary>
    /// Three members for each attribute of EAttr except None.
    /// </summary>
    atk_up_earth, def_up_earth, hp_up_earth, atk_up_water, def_up_water, hp_up_water, atk_up_fire, def_up_fire,
    hp_up_fire, atk_up_wind, def_up_wind, hp_up_wind, atk_up_light, def_up_light, hp_up_light, atk_up_dark,
    def_up_dark, hp_up_dark,

    /// <summary>
    /// The same three for each role except None.
    /// </summary>
    atk_up_dealer, def_up_dealer, hp_up_dealer, atk_up_tanker, def_up_tanker, hp_up_tanker, atk_up_supporter,
    def_up_supporter, hp_up_supporter,

    /// <summary>
    /// One member for each attribute and role, where the groups above have three.
    /// </summary>
    all_stat_up, all_stat_up_earth, all_stat_up_water, all_stat_up_fire, all_stat_up_wind, all_stat_up_light,
    all_stat_up_dark, all_stat_up_dealer, all_stat_up_tanker, all_stat_up_supporter,

    /// <summary>
    /// Descriptions show the value without its sign (see LevelBuffInfo.Desc), so the text of an up
    /// or a down has to tell the direction itself.
    /// </summary>
    gold_up_slain_monster, gold_up_gold_boss, gold_up_boss, gold_up_wave, gold_up_all, gold_down_level_up,
    gold_down_all, powerstone_up, return_point_up, start_stage_up, start_stage_rate_up, ingame_speed_up,
    offgame_bonus_up, encounter_up_gold_boss,

    accel_wave_start, protect_wave_start, delusion_dmg_up, frostbite_dmg_up_slow, thorn_add_used_armor,
    burn_cost_down, thorn_cost_down, accel_dmg_up_slow, armor_add_used_regeneration, regeneration_add_used_shield,
    regeneration_upgrade, sloth_def_down, poison_aoe_dmg, silence_dmg_skill, rage_dmg_up_150, rage_dmg_up_sloth,
    shock_no_cost, absortion_conversion_up, accel_up, focus_dmg_up_hp_80, fascination_heal_up, rage_add_endurance,
    dmg_up_evasion, blind_skill_dmg_up, vampire_heal_low_hp, purify_relfect_debuff, protection_dragon_atk_up,

    lord_mana, lord_mana_kill_regen, lord_auto_casting, dragon_rankA_up, mix_refund, mix_retain_skill,
    remove_dragon_skill, reduce_expedition_time_per, increase_expedition_success, stage_warp, reduce_stage_warp,
}
