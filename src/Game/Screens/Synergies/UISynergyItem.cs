namespace Emberwild.Game;

/// <summary>A synergy: whom it helps, whom it needs, and the price of its next level or of opening it now. A tap chooses it for the deck. 290 x 149.</summary>
public sealed partial class UISynergyItem : Button, IScrollViewItem<Synergy>
{
    /// <summary>The question before a synergy that she has is raised.</summary>
    public const string Upgrading = "SYNERGY_UPGRADE_TITLE";

    private const float BesideIcon = 64, Alone = 20, TextEnd = 214;

    public Synergy? ItemData { get; private set; }

    /// <summary>The deck that the list is about.</summary>
    public required Func<Deck?> Deck { get; init; }

    public required Action Bought { get; init; }

    /// <summary>There was a try to raise it. All cards keep their places.</summary>
    public required Action Tried { get; init; }

    public void UpdateScrollViewItem(Synergy synergy, bool selected)
    {
        ItemData = synergy;
        bool owned = SynergyData.Instance.ContainSynergy(synergy.id);
        ShowName(synergy);
        SelectItem(owned && Deck()?.HasSynergy(synergy.id) == true);
        if (!owned) mark.Sprite = "IconLock";
        (userCondition.Active, buy.Active, needs.Active) = (!owned, !owned, owned);
        (chance.Active, highest.Active) = (owned && !synergy.IsMaxLv, owned && synergy.IsMaxLv);
        level.Text = $"LV{synergy.Lv}  {Tinted(synergy.GetBuffText(), owned ? "good" : "muted")}";
        if (owned) ShowConditions(synergy);
        else userCondition.Words = Words.From(() => UserConditionData.Instance.GetUserConditionDesc(synergy.UserCondition));
        buy.SetCost(ECurrency.Diamond, synergy.BuyCost);
        upgrade.SetCost(ECurrency.Gold, synergy.NeedGold);
        rate.Text = $"{Percent(synergy.UpgradeRate)}%<color=#FF8D00> (+{PerMille(synergy.BonusRate)}%)</color>";
    }

    private void ShowName(Synergy synergy)
    {
        rankStrip.Colour = $"rank{synergy.Rank}";
        target.Sprite = synergy.GetTargetIconName();
        target.Active = target.Sprite.Length > 0;
        float left = target.Active ? BesideIcon : Alone;
        title.Box = Box.At(left, 8, TextEnd - left, 26);
        level.Box = Box.At(left, 34, TextEnd + 60 - left, 22);
        title.Words = Words.From(() => synergy.Name);
        title.Colour = $"name{synergy.Rank}";
        rank.Sprite = synergy.GetRankSpriteName();
    }

    /// <summary>Whether it is in the deck.</summary>
    public void SelectItem(bool selected) => (Sprite, mark.Sprite) = selected ? ("ListRowSelected", "CheckOn") : ("ListRow", "CheckOff");

    /// <summary>A condition that stands there twice shines as often as it was met.</summary>
    private void ShowConditions(Synergy synergy)
    {
        List<int> met = [.. synergy.ActiveConditionList];
        var needed = synergy.SynergyConditionList;
        conditionCount.Text = $"[{met.Count}/{needed.Count}]";
        conditionCount.Colour = met.Count == needed.Count ? "good" : "muted";
        for (int i = 0; i < conditions.Length; i++)
        {
            conditions[i].Active = i < needed.Count;
            if (i < needed.Count) conditions[i].SetActiveCondition(needed[i], met.Remove(needed[i]));
        }
    }

    private static string Percent(float share) => MathF.Round(share * 100).ToString(Numbers.Culture);
    private static string PerMille(float share) => (MathF.Round(share * 1000) / 10).ToString("F1", Numbers.Culture);

    private void OnClickLevelUpBtn()
    {
        if (ItemData is not { } synergy) return;
        Ask(Upgrading, LocalizeText.Format("SYNERGY_UPGRADE_INFO_MESSAGE", PerMille(synergy.DownRate)),
            LocalizeText.Format("SYNERGY_UPGRADE_SUB_TITLE", Percent(synergy.UpgradeRate), PerMille(synergy.BonusRate)),
            ItemsData.ITEM_ID_GOLD, synergy.NeedGold, () => DoLevelUp(synergy));
    }

    private void OnClickBuyBtn()
    {
        if (ItemData is not { } synergy) return;
        string text = LocalizeText.Translate("SYNERGY_BUY_POPUP_MESSAGE");
        Ask("SYNERGY_BUY_TITLE", text, LocalizeText.Format("SYNERGY_BUY_TOOLTIP", synergy.Name), ItemsData.ITEM_ID_DIAMOND, synergy.BuyCost, () =>
        {
            if (SynergyGrowth.Buy(synergy)) Bought();
        });
    }

    private static void Ask(string title, string text, string subTitle, int currency, int cost, Action ok)
    {
        if (UIManager.Instance.ShowPopupMessageBuy(LocalizeText.Translate(title), text, subTitle, currency, cost, ok, static () => { }) is not { } popup) return;
        popup.Topic = title;
        popup.Goods = UISpriteName.GetCurrencyIcon(EnumUtils.GetCurrencyType(currency), small: false);
    }

    private void DoLevelUp(Synergy synergy)
    {
        if (SynergyGrowth.Upgrade(synergy) is not { } result) return;
        Tried();
        bool isRaised = result == ESynergyTry.Raised;
        if (isRaised) raised.Play();
        string title = isRaised ? Tinted(LocalizeText.Translate("SYNERGY_UPGRADE_SUCCESS"), "good") : LocalizeText.Translate("SYNERGY_UPGRADE_FAIL");
        UIManager.Instance.ShowToastCenter(title, result switch
        {
            ESynergyTry.Raised => Tinted(synergy.GetIncreaseText(), "good"),
            ESynergyTry.LostLevel => Tinted(LocalizeText.Translate("SYNERGY_UPGRADE_FAIL_LEVEL_DOWN"), "bad"),
            _ => "",
        });
    }
}
