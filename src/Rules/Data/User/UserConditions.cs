/*
 * Decides whether a condition row holds by reading the player's figures from the data singletons,
 * and words its description. The row's type picks both the figure and the comparison. Value is the
 * threshold, except for have_item, where it is an item's id. No result is kept here, so each call
 * asks the singletons again.
 */
using static Emberwild.Game.UserConditionType;

namespace Emberwild.Game;

/// <summary>Compares the rows of the conditions with the player.</summary>
public static class UserConditions
{
    /// <summary>
    /// The stb_ types compare with &gt; where the stg_ types use &gt;=: with Value 10, a story
    /// level of 10 isn't enough but a stage of 10 is. A type without a case never holds, unlike a
    /// missing row, which CheckCondition lets pass.
    /// </summary>
    public static bool IsSatisfied(this UserConditionInfo condition) => condition.ConditionType switch
    {
        drg_total => Dragons(EAttr.None) >= condition.Value,
        drg_earth => Dragons(EAttr.Earth) >= condition.Value,
        drg_water => Dragons(EAttr.Water) >= condition.Value,
        drg_fire => Dragons(EAttr.Fire) >= condition.Value,
        drg_wind => Dragons(EAttr.Wind) >= condition.Value,
        drg_light => Dragons(EAttr.Light) >= condition.Value,
        drg_dark => Dragons(EAttr.Dark) >= condition.Value,
        drg_lv100 => DragonsAbove(100) >= condition.Value,
        drg_lv500 => DragonsAbove(500) >= condition.Value,
        drg_lv1000 => DragonsAbove(1000) >= condition.Value,
        drg_lv1500 => DragonsAbove(1500) >= condition.Value,
        drg_lv2000 => DragonsAbove(2000) >= condition.Value,
        stg_total => Stage(EAttr.None) >= condition.Value,
        stg_earth => Stage(EAttr.Earth) >= condition.Value,
        stg_water => Stage(EAttr.Water) >= condition.Value,
        stg_fire => Stage(EAttr.Fire) >= condition.Value,
        stg_wind => Stage(EAttr.Wind) >= condition.Value,
        stg_light => Stage(EAttr.Light) >= condition.Value,
        stg_dark => Stage(EAttr.Dark) >= condition.Value,
        stb_earth => Story(EAttr.Earth) > condition.Value,
        stb_water => Story(EAttr.Water) > condition.Value,
        stb_fire => Story(EAttr.Fire) > condition.Value,
        stb_wind => Story(EAttr.Wind) > condition.Value,
        user_lv => UserData.Instance.ThisUser.Lv >= condition.Value,
        have_item => ItemsData.Instance.GetItemCount(condition.Value) > 0,
        _ => false,
    };

    private static int Dragons(EAttr attr) => DragonsData.Instance.GetDragonCount(attr);
    /// <summary>
    /// The type fixes the level and Value is the count: drg_lv500 with Value 3 asks whether the
    /// count for 500 is at least 3.
    /// </summary>
    private static int DragonsAbove(int lv) => DragonsData.Instance.GetDragonLvCount(lv);
    private static int Stage(EAttr attr) => UserData.UserStat.GetStageProgress(attr);
    private static int Story(EAttr attr) => QuestsData.Instance.GetStoryBookClearLv(attr);

    /// <summary>
    /// For have_item the item's name fills the text, since Value is an id there.
    /// </summary>
    public static string GetDesc(this UserConditionInfo condition) => LocalizeText.GetTextFormat(condition.DescKey,
        condition.ConditionType == have_item ? ItemsData.Instance.GetItemName(condition.Value) : Numbers.Whole(condition.Value));
}
