namespace Emberwild.Game;

/// <summary>What a condition on the player's progress looks at. The names are table cells.</summary>
public enum UserConditionType
{
    drg_total, drg_water, drg_fire, drg_earth, drg_wind, drg_light, drg_dark, drg_lv100, drg_lv500, drg_lv1000,
    drg_lv1500, drg_lv2000, drg_hatch, drg_hatchling, drg_adult, stg_total, stg_water, stg_fire, stg_earth,
    stg_wind, stg_light, stg_dark, stb_water, stb_fire, stb_earth, stb_wind, stb_dark, user_lv, have_item,
}
