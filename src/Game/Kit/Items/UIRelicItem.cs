namespace Emberwild.Game;

/// <summary>A relic in a list, with the marks of what is new, what can rise and what is wished for. Below it may stand the gauge of its copies.</summary>
public sealed class UIRelicItem : Button, IScrollViewItem<Relic>
{
    private readonly UICommonItem item = new() { TakesInput = false };
    private readonly Picture iconAttr = new Picture().At(15, 15, 23), iconNotiUp = new("IconMenuLevelUp");
    private readonly Picture added = new("CheckOn") { Active = false };
    private readonly RedDot iconNotiNew = new() { Box = Box.AroundPin(1, 0, -2, 3, 0, 24) };
    private readonly ProgressBar? gauge;

    /// <param name="hasGauge">shows how far it is from its next level</param>
    /// <param name="shelf">a board of this length below it, for the first of a line</param>
    public UIRelicItem(bool hasGauge, float shelf = 0)
    {
        Sound = "";
        if (shelf > 0) Children.Add(new Panel("Shelf") { Box = Box.Pinned(0, 1, -8, 31, shelf, 30) });
        Children.Add([item, iconAttr, iconNotiUp, added, iconNotiNew]);
        if (hasGauge) Children.Add(gauge = new ProgressBar("BarFillBlue") { Zoom = 0.86f, Box = Box.AcrossFoot(0, 15, 4, 4) });
        item.Box = hasGauge ? Box.Fill(0, 0, 0, 20) : Box.Fill();
    }

    public Relic? ItemData { get; private set; }

    public void UpdateScrollViewItem(Relic relic, bool selected)
    {
        ItemData = relic;
        item.SetItemInfo(relic);
        item.SetSelectItem(selected);
        iconAttr.Sprite = UISpriteName.GetAttrIcon(relic.RelicInfo.attr, small: true);
        SetAddList(RelicsData.Instance.listSelectRelic.Contains(relic.Id));
        RefreshNoti(relic);
        if (gauge is not null) RefreshGauge(gauge, relic, atOnce: true);
    }

    /// <summary>How many further copies there are, of those that its next level takes.</summary>
    public static void RefreshGauge(ProgressBar gauge, Relic relic, bool atOnce)
    {
        int needed = RelicsData.Instance.StackForLevelUp(relic);
        gauge.SetValue(relic.IsMaxLv ? needed : relic.Stack, needed, atOnce);
        gauge.SetMax(relic.IsMaxLv);
        if (relic.IsMaxLv) gauge.SetText(LocalizeText.Translate("Lv.Max"));
    }

    /// <summary>It is among those wished for.</summary>
    public void SetAddList(bool on) => added.Active = on;

    private void RefreshNoti(Relic relic)
    {
        iconNotiNew.Active = RelicsData.Instance.NewIdList.Contains(relic.Id.ToString(Numbers.Culture));
        // They make room for the red dot.
        iconNotiUp.Box = added.Box = Box.AroundPin(1, 0, iconNotiNew.Active ? -31 : -14, 15, 0, 27);
        iconNotiUp.Active = gauge is not null && !relic.IsMaxLv && relic.Stack >= RelicsData.Instance.StackForLevelUp(relic);
    }
}
