namespace Emberwild.Game;

/// <summary>A level of the visitor: how strong it is there, what a win brings and what a try costs.</summary>
public sealed class UIAdventDungeonPage : Widget
{
    private readonly FramedPicture picture = new() { Focus = new(0.5f, 0.42f), Box = Box.At(16, 16, 648, 356) };
    private readonly Label tmpDungeonLv = new Label("hudTitle").At(62, 328, 0, 400);
    private readonly UICommonItem reward = new() { Box = Box.At(10, 8, 80, 80) };
    private readonly Label tmpRewardItemName = new Label("label").At(106, 56, 0, 196), tmpCurrentCount = new Label("number").At(68, 50, 0, 110);
    private readonly Label nextTicket = new Label("caption", T("UI/AdventDungeon_NextTicket")).At(18, 80, 0, 170),
        remainTime = new Label("labelSmall") { Colour = "warn" }.At(302, 80, 1, 120);
    private readonly PayableButton btnStageStart = new(T("UI/AdventPage_Start"), "Wrestle") { Currency = "IconTicket", Box = Box.At(170, 498, 340, 70) };
    private readonly ActionButton refill = new(Look.Blue, T("UI/AdventPage_Refill"), "IconPlus", "Refill") { Box = Box.At(188, 14, 116, 46) };
    private AdventDungeonInfo? shown;

    public UIAdventDungeonPage() : base(nameof(UIAdventDungeonPage))
    {
        picture.Children.Add([new Panel("ShadeBottom") { Box = Box.AcrossFoot(0, 110) }, new Picture("IconBoss").At(32, 328, 44), tmpDungeonLv]);
        btnStageStart.Buy = Decksetting;
        refill.Do = refill.Refuse = OnClickChargeTicket;
        Children.Add(
        [
            picture,
            new Panel("PanelDeep")
            {
                Box = Box.At(16, 386, 316, 96),
                Children = { reward, new Label("labelSmall", T("UI/AdventPage_Reward")) { Colour = "muted" }.At(106, 28, 0, 196), tmpRewardItemName },
            },
            new Panel("PanelDeep")
            {
                Box = Box.At(348, 386, 316, 96),
                Children =
                {
                    new Picture("IconTicket").At(36, 34, 46),
                    new Label("labelSmall", T("UI/AdventPage_Tickets")) { Colour = "muted" }.At(68, 24, 0, 110), tmpCurrentCount,
                    refill, nextTicket, remainTime,
                },
            },
            btnStageStart,
        ]);
    }

    private static AdventDungeonData Visitors => AdventDungeonData.Instance;

    public void SetDungeonInfo(AdventDungeonInfo row)
    {
        shown = row;
        picture.Sprite = row.Img;
        reward.SetItemInfo(row.Reward);
        tmpRewardItemName.Words = Words.From(() => ItemsData.Instance.GetItemName(row.Reward.Id));
        if (StagesData.Instance.GetAdventDungeonStageInfo(row.StageId) is { } stage)
            tmpDungeonLv.Words = T("UI/AdventPage_BossLevel", Numbers.Whole(stage.BossLv));
        RefreshTicketCount();
    }

    public void RefreshTicketCount()
    {
        tmpCurrentCount.Text = Visitors.GetTicketCountStr();
        refill.Disabled = Visitors.IS_FULL_TICKET();
        if (shown is null) return;
        btnStageStart.Amount = Numbers.Whole(shown.CostCount);
        btnStageStart.Short = Visitors.CURRENT_TICKET_COUNT < shown.CostCount;
        btnStageStart.Lacks = Visitors.CurrentSeasonInstanceData.SELECT_HELPER_NAME.Length == 0;
    }

    public void ShowRemainTime(string text)
    {
        remainTime.Text = text;
        nextTicket.Active = text.Length > 0;
    }

    private void Decksetting()
    {
        if (shown is null || UIAdventDungeon.IsOver(shown)) return;
        if (Visitors.CurrentSeasonInstanceData.SELECT_HELPER_NAME.Length == 0) GameUtils.Refuse("ADVENT_DENY_NO_SELECT_FRIEND");
        else if (Visitors.CURRENT_TICKET_COUNT < shown.CostCount) GameUtils.Refuse("스태미너가 부족합니다.");
        else if (StagesData.Instance.GetAdventDungeonStageInfo(shown.StageId) is { } stage) UIAdventDungeonDeckSetting.Open(shown, stage);
    }

    private void OnClickChargeTicket()
    {
        if (Visitors.IS_FULL_TICKET())
        {
            GameUtils.Refuse("스태미너가 가득 찬 상태입니다.");
            return;
        }
        string question = LocalizeText.Format("ADVENT_RECOVERY", ItemsData.Instance.GetItemName(ItemsData.ITEM_ID_DIAMOND), AdventDungeonData.RefillCost);
        var popup = UIManager.Instance.ShowPopupMessageBuy(LocalizeText.Translate("스태미너 회복"), question, LocalizeText.Translate("스태미너 완전 회복"),
            ItemsData.ITEM_ID_DIAMOND, AdventDungeonData.RefillCost, ConfirmRecovery, static () => { });
        popup?.Goods = "IconTicket";
    }

    /// <summary>The next visitor brings all tickets anyway.</summary>
    private void ConfirmRecovery()
    {
        if (shown is not null && !UIAdventDungeon.IsOver(shown) && Visitors.BuyTickets()) UIManager.WhenSaved(RefreshTicketCount);
    }
}
