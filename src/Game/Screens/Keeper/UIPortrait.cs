/*
 * Shows all portraits, open or locked, and stores the one the player takes. InitPage fills the
 * list and clicks the portrait in use, so the first display takes the same way as a click by hand:
 * through SetPortraitInfo, which remembers the portrait in selected. OnClickChange works on that
 * field.
 */
namespace Emberwild.Game;

/// <summary>The player chooses the picture that stands beside her name.</summary>
public sealed partial class UIPortrait : ZelmarUI
{
    private Portrait? selected;

    public override void OnPush() => InitPage();

    private void InitPage()
    {
        var portraits = PortraitsData.Instance.GetAllPortraitlist();
        // Must come before ClickItemAt, or the first click would find no listener and leave the
        // panel empty.
        list.OnClickItem += SetPortraitInfo;
        list.SetItems(portraits);
        // Stays so until SetPortraitInfo has seen an open portrait.
        change.Disabled = true;
        list.ClickItemAt(portraits.FindIndex(static row => row.id == UserData.Instance.ThisUser.PortraitID));
    }

    private void SetPortraitInfo(Portrait portrait)
    {
        selected = portrait;
        bool open = portrait.IsUnlockConditionMet();
        picture.Icon = portrait.icon_img;
        picture.Opacity = open ? 1 : 0.5f;
        title.Words = Named(portrait.name);
        tooltip.Words = Named(portrait.tooltip);
        condition.Words = Words.From(() => Describe(portrait));
        condition.Colour = open ? "good" : "warn";
        tick.Sprite = open ? "IconCheck" : "IconLock";
        change.Disabled = !open;
        change.Text = T(open ? "UI/Portrait_Change" : "UI/Portrait_Locked");
    }

    /// <summary>
    /// The get_dragon text takes evolution and dragon name, the achievement text its description
    /// and the count. An ID that isn't in the dictionary fails the when and ends at the empty text;
    /// check_condition brings its own description and doesn't use desc.
    /// </summary>
    private static string Describe(Portrait portrait)
    {
        string desc = LocalizeText.GetText(portrait.desc);
        return portrait.get_con_type switch
        {
            EPortraitCondition.get_dragon when DragonsData.Instance.DragonInfoDic.GetValueOrDefault(portrait.get_con_id) is { } dragon =>
                string.Format(Numbers.Culture, desc, EnumUtils.ToLocalizedString((EEvolution)portrait.get_con_evol), LocalizeText.GetText(dragon.name)),
            EPortraitCondition.clr_achievemission when QuestsData.Instance.AchievementDic.GetValueOrDefault(portrait.get_con_id) is { } achievement =>
                string.Format(Numbers.Culture, desc, achievement.Desc, portrait.get_con_count),
            EPortraitCondition.check_condition => UserConditionData.Instance.GetUserConditionDesc(portrait.get_con_id),
            _ => "",
        };
    }

    private void OnClickChange()
    {
        // Asks again whether the portrait is open, so the stored ID doesn't depend on the button's
        // state alone.
        if (selected is null || !selected.IsUnlockConditionMet()) return;
        // Set before saving and before the top bar redraws.
        UserData.Instance.ThisUser.PortraitID = selected.id;
        UserData.Instance.SaveData();
        UIManager.Instance.TopBar?.RefreshPortrait();
        Close();
        GameUtils.Say("초상화 변경완료");
    }
}
