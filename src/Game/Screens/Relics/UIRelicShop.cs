/*
 * Runs the relic shop: a click in the list puts a relic on show, the add button passes it to
 * RelicSummon.Pick, and the buy buttons summon one or ten. The picks live in RelicsData's list, so
 * slots, tick and prices are read from there again after a change. The result screen gets the same
 * buy handlers, and RebuildGrid to call once its relics are revealed.
 */
namespace Emberwild.Game;

/// <summary>The dealer's coat: relics for tokens. Those that the player picks beforehand come more often and make it dearer.</summary>
public sealed partial class UIRelicShop : Widget
{
    private Relic? shownRelic;
    /// <summary>
    /// Price of ten at the last RefreshSelectSlots, kept so that PicksChanged can tell whether it
    /// moved.
    /// </summary>
    private int cost;

    private static List<int> Picks => RelicsData.Instance.listSelectRelic;

    /// <summary>Each time the page is opened.</summary>
    public void Initialize()
    {
        Picks.Clear();
        // Taking the handler off first keeps a single subscription, however often the page opens;
        // taking off one that isn't there does nothing.
        scrollView.OnClickItem -= HandleClick;
        scrollView.OnClickItem += HandleClick;
        dealer.ChangeCommonSpineAsset("penny", "idle");
        RebuildGrid();
    }

    /// <summary>There may be new relics. The list stays where it is, and so does the one on show.</summary>
    private void RebuildGrid()
    {
        RelicList.Fill(scrollView, onObject, emptyObject, SetRelicInfo);
        RefreshSelectSlots();
    }

    private void HandleClick(Relic relic)
    {
        RelicList.Meet(scrollView, relic);
        SetRelicInfo(relic);
    }

    private void SetRelicInfo(Relic relic)
    {
        shownRelic = relic;
        refRelicInfoUI.SetInfo(relic);
        tmpLv.Text = $"{relic.LvStr} /{relic.RelicInfo.maxLv}";
        ShowAdded();
    }

    private void OnClickAdd()
    {
        if (shownRelic is not { } relic) return;
        int before = Picks.Count;
        RelicSummon.Pick(relic.Id);
        PicksChanged();
        // A grown count shows that the relic joined: from 3 picks to 4, it flies to slot 3. This
        // has to follow PicksChanged, which fills that slot, as FlyInto empties it again.
        if (Picks.Count > before) FlyInto(listRelicShopItem[before], relic);
    }

    /// <summary>The place stays free until the relic is there.</summary>
    private void FlyInto(UIRelicShopItem place, Relic relic)
    {
        place.SetDefault();
        this.Fly(relic.IconName, 84, relicItem.CentreOnScreen, FromScreen(place.CentreOnScreen), () =>
        {
            // Reads the picks anew, since they may have been cleared during the flight.
            RefreshSelectSlots();
            place.Punch(0.12f, 0.3f);
        });
    }

    private void OnClickClear()
    {
        Picks.Clear();
        PicksChanged();
    }

    private void PicksChanged()
    {
        // Noted before RefreshSelectSlots overwrites it.
        int before = cost;
        ShowAdded();
        scrollView.Refresh();
        RefreshSelectSlots();
        if (cost != before) dealer.PoseAnimation();
    }

    private void ShowAdded()
    {
        add.Show(shownRelic is not null && Picks.Contains(shownRelic.Id));
        tick.Sprite = add.IsOn ? "CheckOn" : "CheckOff";
    }

    private void RefreshSelectSlots()
    {
        for (int i = 0; i < listRelicShopItem.Length; i++)
        {
            if (i < Picks.Count) listRelicShopItem[i].SetSelectIcon(Picks[i]);
            else listRelicShopItem[i].SetDefault();
        }
        count.Text = LocalizeText.Format("UI/Common_OfTotal", Picks.Count, RelicSummon.MostPicks);
        cost = RelicSummon.PriceOf(10);
        refPayableBtn.SetCost(ECurrency.StrongToken, RelicSummon.PriceOf(1));
        ref10PayableBtn.SetCost(ECurrency.StrongToken, cost);
    }

    private void HandleBtnGacha() => Summon(1);
    private void HandleBtn10Gacha() => Summon(10);

    private void Summon(int times)
    {
        // When Buy gives null, nothing opens.
        if (RelicSummon.Buy(times) is { } relics) UIManager.WhenSaved(() => OpenSummonResult(relics));
    }

    private void OpenSummonResult(List<SummonedRelic> relics)
    {
        if (UIManager.Open<UIRelicSummonResult>(UIRelicSummonResult.Template) is not { } result) return;
        (result.ReBuyAction, result.ReBuyTenAction, result.RefreshGrid) = (HandleBtnGacha, HandleBtn10Gacha, RebuildGrid);
        result.SetResult(relics);
    }
}
