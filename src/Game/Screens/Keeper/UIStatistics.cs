/*
 * Fills the notebook screen in two stages. OnPush writes the bonus rows and the list of general
 * bonuses, whose stat figures are read once at that point. DisplayUserInfo rewrites name, price
 * line, level, portrait and records, and runs again when the screen comes back into view or a new
 * name has been given. The player, the bonuses and the portraits are looked up in shared
 * singletons at the time of use.
 */
namespace Emberwild.Game;

/// <summary>The keeper's notebook: who she is, how far she came, and what her collection adds to every fight.</summary>
public sealed partial class UIStatistics : ZelmarUI
{
    private static readonly EBonusType[] GlobalBonuses =
    [
        EBonusType.gold_up_all, EBonusType.gold_up_boss, EBonusType.gold_up_wave, EBonusType.gold_up_gold_boss, EBonusType.gold_up_slain_monster,
        EBonusType.gold_down_level_up, EBonusType.gold_down_all, EBonusType.start_stage_up, EBonusType.start_stage_rate_up, EBonusType.powerstone_up,
        EBonusType.ingame_speed_up, EBonusType.offgame_bonus_up, EBonusType.encounter_up_gold_boss, EBonusType.accel_wave_start,
        EBonusType.protect_wave_start, EBonusType.reduce_expedition_time_per, EBonusType.increase_expedition_success,
    ];

    private static User Player => UserData.Instance.ThisUser;
    /// <summary>
    /// The first name is free, so the purse counts only once she has a name.
    /// </summary>
    private static bool CanChangeNickName => Player.IsNameless || UserData.Instance.Spendable(ECurrency.Diamond, User.NamePrice);

    /// <summary>Who hasn't chosen a name yet only has a number, which says nothing to her.</summary>
    public static Words KeeperName => Words.From(static () => Player.IsNameless ? LocalizeText.Translate("UI/Setting_Nameless") : Player.Name);

    /// <summary>Not rates but numbers of stages or statuses.</summary>
    private static bool IsCount(EBonusType bonus) => bonus is EBonusType.start_stage_up or EBonusType.accel_wave_start or EBonusType.protect_wave_start;

    public override void OnPush()
    {
        // Rows are appended and not replaced, so a second call, from OnShow for instance, would
        // lay a new set over the first.
        ShowBonuses();
        // The list gets a copy, so nothing it does with its items can disturb the shared array.
        others.SetItems([.. GlobalBonuses]);
        DisplayUserInfo();
    }

    /// <summary>Back from another name or another portrait.</summary>
    public override void OnShow() => DisplayUserInfo();

    private void DisplayUserInfo()
    {
        changeName.Disabled = !CanChangeNickName;
        nameCost.Words = T(Player.IsNameless ? "닉네임은 최초 1회만 무료로 변경됩니다." : "닉네임 변경은 다이아 1000개 소모됩니다.");
        name.Words = KeeperName;
        level.Text = $"Lv {Numbers.Whole(Player.Lv)}";
        // An unknown portrait id leaves picture and caption as they were.
        if (PortraitsData.Instance.GetPortraitInfo(Player.PortraitID) is { } row) (portrait.Icon, portraitName.Words) = (row.icon_img, Named(row.name));
        DisplayRecords(UserData.UserStat);
    }

    private void DisplayRecords(Statistics records)
    {
        bestLand.Sprite = UISpriteName.GetCardAttrIcon(records.GetBestStageAttr());
        best.Text = Numbers.Whole(records.BestHighestStage);
        // Entry i of bestOfLand must belong to entry i of Lands, and it may not be the shorter of
        // the two.
        for (int i = 0; i < Lands.Length; i++) bestOfLand[i].Text = Numbers.Whole(records.GetHighestStage(Lands[i]));
        playTime.Words = Words.From(() => UIUtils.GetRemainTimeText(records.TotalPlayTime));
    }

    /// <summary>By attribute, by role, and for everybody, with a line between them.</summary>
    private void ShowBonuses()
    {
        var all = BonusManager.Instance;
        // The next row starts at top, and cells counts rows through all groups, so shading goes on
        // alternating past a divider. The first row is at 60 and plain, the second at 112 and
        // shaded, the third at 164 and plain.
        float top = 60;
        int cells = 0;
        foreach (var attr in EnumUtils.GetEnumArray<EAttr>())
            if (attr != EAttr.None) Add(UISpriteName.GetAttrIcon(attr, small: true), Words.From(() => EnumUtils.ToLocalizedString(attr)), all.AttrBonus(attr));
        Part();
        foreach (var role in EnumUtils.GetEnumArray<ERole>())
            if (role != ERole.None) Add(UISpriteName.GetRoleIcon(role, small: true), Words.From(() => EnumUtils.ToLocalizedString(role)), all.RoleBonus(role));
        Part();
        Add("IconLord", T("공통"), all.AllBonus);

        void Add(string icon, Words title, StatBlock bonus)
        {
            bonuses.Children.Add(new UIStatisticsBuffInfoItem(icon, title, bonus, shaded: cells++ % 2 == 1) { Box = Box.At(14, top, 424, 50) });
            top += 52;
        }

        void Part()
        {
            bonuses.Children.Add(new Panel("Divider") { Box = Box.At(60, top + 1, 332, 10) });
            // The divider starts 1 down and is 10 high, which leaves 3 before the next row.
            top += 14;
        }
    }

    private void OnClickChangeNickName()
    {
        // Asked again at the press, so the purse of this moment decides and not that of the last
        // DisplayUserInfo.
        if (!CanChangeNickName) GameUtils.Refuse("재화가 부족합니다.");
        else PopupMessageChangeNickName.Ask(DisplayUserInfo);
    }

    private static void OnClickChangePortrait() => UIManager.Open(UIPortrait.Template, underTopbar: true);
}
