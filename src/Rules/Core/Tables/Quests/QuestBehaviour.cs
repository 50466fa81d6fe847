/*
 * Lists the actions that QuestInfo.Type and TutorialStepRecord.QuestType read from cells by name.
 * Renaming a member makes cells with the old name fall back to dialogue, which is reported through
 * Ignore but doesn't stop loading.
 */
namespace Emberwild.Game;

/// <summary>
/// Everything a player does that quests, achievements, stories and the tutorial count. The
/// names are table cells, and saves count by their places: new ones come last.
/// </summary>
public enum QuestBehaviour
{
    /// <summary>
    /// dialogue must stay first: as number 0 it is what an empty or unknown cell becomes, and
    /// IsMission is false for it alone. reach_stg is 1, so a name put before it would turn a saved
    /// 1 into another action.
    /// </summary>
    dialogue, reach_stg, dragon_use_count, dragon_reach_lv_50, dragon_reach_lv_100, lord_reach_lv_50,
    lord_reach_lv_100, lord_reach_lv_200, position_egg, incubate_egg, get_dropitem, slain_monster, slain_boss,
    dragon_summon, dragon_summon_10, dragon_lvup, dragon_use, dragon_move, mix_drg, regression, excavation,
    dragon_powerup, dragon_evolution, dragon_eliteup, dragon_skilltransfer, dragon_equip, dragon_lvbuff,
    slain_attr_boss, relic_summon, equip_summon, relic, lord_lvup, lord_atk, lord_skill, lord_skill_use_2,
    tutorial_begin, tutorial_step, tutorial_complete, clr_achv, relic_lvup, clr_atdg, get_drg, drg_ptup, clr_quest,
    watch_adv, mix_drg_SS, mix_drg_S, get_drg_A, drg_lv_100, drg_lv_500, drg_lv_1000, drg_evol, drg_evol_3, drg_ehc,
    drg_ehc_10, tuto_clear, reach_stg_earth, reach_stg_water, reach_stg_fire, reach_stg_wind, reach_stg_light,
    reach_stg_dark, clr_atdg_earth, clr_atdg_water, clr_atdg_fire, clr_atdg_wind, clr_atdg_light, clr_atdg_dark,
    open_rift_dungeon, clear_rift_dungeon, start_expedition, clr_tuto, gacha_summon_free, gacha_summon_5_free,
    gacha_summon_1, gacha_summon_5, gacha_summon_ticket, use_yellow_stone, user_lv, enter_advent, drg_lv_1500,
    drg_ehc_20, synergy_lv_5, synergy_lv_10, synergy_lv_15, synergy_lv_20, slain_monster_water, slain_monster_fire,
    slain_monster_wind, slain_monster_earth, slain_monster_light, slain_monster_dark, stb_fire, synergy_a_fail,
    synergy_b_fail, synergy_c_fail, get_drg_id, clr_stg, synergy_lvup, elup_drg_id, visit, read_post, end_expedition,
    /// <summary>
    /// Add new names after enter_raid, so that the numbers of all earlier ones stay the same.
    /// </summary>
    enter_rift, enter_raid,
}
