namespace Emberwild.Game;

/// <summary>The visitor of the month: the dragon at whose home it is and the helper stay; the page beside them is a level or the shop.</summary>
public sealed partial class UIAdventDungeon : ZelmarUI
{
    private const float BetweenLooks = 0.1f;

    private AdventDungeonInfo? openDungeon;
    private Dictionary<int, AdventDungeonInfo> seasonDungeons = [];

    private static AdventDungeonData Visitors => AdventDungeonData.Instance;

    public override void OnPreStart()
    {
        openDungeon = Visitors.GetOpenAdventDungeonInfo();
        if (openDungeon is null) return;
        Visitors.GetCurrentSeasonInstance(openDungeon);
        seasonDungeons = Visitors.GetSeasonAdventDungeonInfo(openDungeon.SeasonIndex);
        ShowDungeonInfo(openDungeon);
        RefreshFriendPanel();
        refTab.Pages.Selected += RefreshPage;
        Visitors.CheckChargeTicket();
        Visitors.CheckChargeTicketOnce();
        Repeat(BetweenLooks, CountTickets);
    }

    /// <summary>The visitor has left: the player hears of it, and every screen closes.</summary>
    public static bool IsOver(AdventDungeonInfo visitor)
    {
        if (visitor.IsInPeriod) return false;
        GameUtils.Say("이벤트 기간 종료");
        UIManager.CloseAll();
        return true;
    }

    private void CountTickets()
    {
        if (Active && openDungeon is not null && IsOver(openDungeon)) return;
        if (Visitors.CheckChargeTicket()) mStagePage.RefreshTicketCount();
        mStagePage.ShowRemainTime(Visitors.RemainTimeStr());
    }

    private void RefreshPage(int tab)
    {
        if (openDungeon is null || IsOver(openDungeon)) return;
        bool shop = tab == Levels;
        (mStagePage.Active, mShopPage.Active) = (!shop, shop);
        if (shop) mShopPage.InitPage(openDungeon);
        else if (seasonDungeons.GetValueOrDefault(tab + 1) is { } row) mStagePage.SetDungeonInfo(row);
        else GameUtils.ShowToast("Invalid Level Select");
    }

    private void ShowDungeonInfo(AdventDungeonInfo row)
    {
        dungeonName.Words = Named(row.NameKey);
        dungeonEndTime.Words = row.Stays
            ? T("UI/AdventDungeon_Stays")
            : Words.From(() => LocalizeText.Translate("강림 기간 :") + row.EndTime.ToString("yyyy/MM/dd HH:mm", Numbers.Culture));
        if (DragonsData.Instance.FindDragonInfoById(row.DragonId) is not { } dragon) return;
        (cardBack.Sprite, cardFrame.Sprite, iconDragon.Figure) = ($"CardBack{dragon.rank}", UISpriteName.GetRankFrame(dragon.rank), dragon.code + "_03");
        (dragonName.Words, dragonName.Colour) = (Named(dragon.name), UISpriteName.GetRankColor(dragon.rank));
        (iconAttr.Sprite, iconRole.Sprite) = (UISpriteName.GetCardAttrIcon(dragon.attr), UISpriteName.GetCardRoleIcon(dragon.role));
        mSpine.ChangeDragonSpineAssetAni(dragon.code, EEvolution.Adult, "idle");
    }

    private void RefreshFriendPanel()
    {
        var season = Visitors.CurrentSeasonInstanceData;
        season.MeasureHelper();
        bool alone = season.SELECT_HELPER_NAME.Length == 0, nest = season.SELECT_HELPER_NAME == AdventDungeon.Nest;
        (selectFriendEmpty.Active, selectFriendObject.Active, gmPortrait.Active, portrait.Active) = (alone, !alone, nest, !nest);
        if (!alone && !nest) portrait.Icon = PortraitsData.Instance.GetPortraitInfo(season.PORTRAIT)?.icon_img ?? "";
        tmpSelectName.Words = nest ? T("UI/AdventHelper_NpcName") : season.SELECT_HELPER_NAME;
        tmpPower.Text = Numbers.Whole(season.SELECT_HELPER_POWER);
        choose.Look = alone ? Look.Gold : Look.Blue;
        mStagePage.RefreshTicketCount();
    }

    private void OnClickSelectFriend()
    {
        if (openDungeon is null) return;
        if (!openDungeon.IsInPeriod) Close();
        else UIManager.Open(UIAdventDungeonSelectFriend.Template, OnFriendChosen);
    }

    private void OnFriendChosen()
    {
        bool wasAlone = selectFriendEmpty.Active;
        RefreshFriendPanel();
        if (!wasAlone || selectFriendEmpty.Active) return;
        foreach (var face in gmPortrait.Children.OfType<Widget>()) face.Punch(0.25f, 0.4f);
    }
}
