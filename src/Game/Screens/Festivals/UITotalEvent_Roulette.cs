/*
 * Runs a spin from the tap to the shown prize. OnClickRoulette draws through LuckyWheel and keeps
 * the gains in won; once that is saved, Turn blocks input and animates the disc, Celebrate marks
 * the slot, and OpenResultPopup shows the gains. If the page goes away first, WhenStill takes over
 * won and lifts the block instead. Whoever takes won sets it to null, so a prize is announced
 * once.
 */
namespace Emberwild.Game;

/// <summary>The lucky wheel. A prize is the player's before the wheel turns; the turning only shows it.</summary>
public sealed partial class UITotalEvent_Roulette : EventPage
{
    private const float Turning = 1.5f, Standing = 0.45f, BetweenTicks = 0.045f, Welcome = 90, Blinking = 2.4f;
    private const int Rounds = 5;

    private readonly LuckyWheel wheel;
    private List<ItemAmount>? won;
    /// <summary>
    /// atPointer is the slot drawn last, where WhenLive brings the disc to rest. peg is the 45
    /// degree step that ticked last.
    /// </summary>
    private int atPointer, peg;
    private double lastTick;

    public UITotalEvent_Roulette(TotalEventInfo row) : base(row)
    {
        wheel = new(row);
        // Wheel and list are built from the same row in the same order, so one slot number serves
        // as index into both.
        listRouletteGridItem = [.. row.roulette_items.Select(OnWheel)];
        listRouletteRewardList = [.. row.roulette_items.Select(InList)];
        BtnStartRoulette.Buy = OnClickRoulette;
        // Both handlers are the same, so a greyed button still leads to OnClickAddMaxCount, where
        // CanUseMore decides.
        more.Do = more.Refuse = OnClickAddMaxCount;
        penny.SetScale(0.46f);
        Build(row);
        Refresh();
    }

    /// <summary>Clockwise from the top.</summary>
    private static float SlotAngle(int slot) => 22.5f + 45 * slot;

    public override void Refresh()
    {
        var row = TOTAL_EVENT_TEMPLATE;
        if (ItemsData.CurrencyDic.TryGetValue(row.cost_id, out var currency)) BtnStartRoulette.SetCost(currency, row.roulette_cost_count);
        else BtnStartRoulette.SetCost(row.cost_id, row.roulette_cost_count);
        int left = wheel.Left;
        TMPRemainCount.Text = $"{left}/{wheel.Most}";
        TMPRemainCount.Colour = left == 0 ? "faint" : null;
        if (left == 0) BtnStartRoulette.SetShortage();
        more.Disabled = left > 0;
    }

    private void OnClickRoulette()
    {
        if (wheel.Spin() is not { } spin) return;
        won = spin.Gains;
        Refresh();
        // The wheel waits for the save, and the page may be gone by then, which is why Turn asks
        // Live first.
        UIManager.WhenSaved(() => Turn(spin.Slot));
    }

    private void Turn(int slot)
    {
        if (!Live) return;
        UIManager.AllBlock(true);
        foreach (var prize in listRouletteRewardList) prize.State = RowState.Open;
        m_RouletteTransForm.StopMotions();
        atPointer = slot;
        // The remainder drops whole rounds left from the last spin, and the target is negative so
        // that the slot comes back up to the top. Slot 2 lies at 112.5 degrees, so the disc ends
        // at -(1800 + 112.5) = -1912.5, which looks like -112.5.
        float from = m_RouletteTransForm.Rotation % 360, to = -(360 * Rounds + SlotAngle(slot));
        m_RouletteTransForm.Animate(Turning, u => TurnTo(from + (to - from) * u)).Ease(Ease.InOutCirc).Then(() => Celebrate(slot));
    }

    private void TurnTo(float angle)
    {
        m_RouletteTransForm.Rotation = angle;
        int passed = (int)(angle / 45);
        // A step that comes too soon after the last tick leaves peg as it was, so a later call can
        // still tick for it.
        if (passed == peg || World!.Clock.Now - lastTick < BetweenTicks) return;
        (peg, lastTick) = (passed, World.Clock.Now);
        AudioController.Instance.PlaySound(ESound.wheel);
        // An unfinished swing has to stop first, or it would go on turning the pointer away from
        // the 0 at which this one ends.
        pointer.StopMotions();
        pointer.Rotation = 16;
        pointer.TurnBy(-16, 0.09f);
    }

    private void Celebrate(int slot)
    {
        listRouletteRewardList[slot].State = RowState.Selected;
        listRouletteRewardList[slot].Punch(0.08f, 0.4f);
        listRouletteGridItem[slot].Punch(0.35f, Standing);
        shine.Opacity = 0.8f;
        shine.FadeTo(0.28f, 1.2f);
        penny.PoseAnimation();
        Children.Add(new Confetti(46, once: true) { Box = Box.Around(X, Y, 10, 10) });
        this.Delayed(Standing, OpenResultPopup);
    }

    private void OpenResultPopup()
    {
        if (won is not { } gains) return;
        won = null;
        UIManager.AllBlock(false);
        UIManager.Instance.OpenUIAcquisition(gains, null);
        Refresh();
    }

    private void OnClickAddMaxCount()
    {
        if (!wheel.CanUseMore()) return;
        int price = wheel.ExtraPrice;
        string question = LocalizeText.Format("ROULETTE_MAX_ADD_POPUP_TOOLTIP",
            ItemsData.Instance.GetItemName(ItemsData.ITEM_ID_DIAMOND), Numbers.Whole(price));
        string title = LocalizeText.Translate("룰렛 횟수 증가"), gain = LocalizeText.Translate("룰렛 횟수 +1");
        var popup = UIManager.Instance.ShowPopupMessageBuy(title, question, gain, ItemsData.ITEM_ID_DIAMOND, price, () =>
        {
            if (wheel.BuySpin()) UIManager.WhenSaved(Refresh);
        }, static () => { });
        popup?.Goods = "IconMenuWheel";
    }

    protected override void WhenLive()
    {
        base.WhenLive();
        penny.ChangeCommonSpineAsset("penny", "idle");
        m_RouletteTransForm.StopMotions();
        // Starts 90 degrees ahead and turns back by the same amount: for slot 0 from 67.5 to
        // -22.5, which puts that slot under the pointer.
        m_RouletteTransForm.Rotation = Welcome - SlotAngle(atPointer);
        m_RouletteTransForm.TurnBy(-Welcome, Turning).Ease(Ease.OutCubic);
        this.Animate(Blinking, Blink).Ease(Ease.Linear).Loop();
    }

    /// <summary>Two lights run around the rim.</summary>
    private void Blink(float way)
    {
        for (int i = 0; i < Bulbs; i++)
        {
            // Distance behind the nearer light, counted in bulbs. Adding Bulbs keeps the remainder
            // from going negative, and the remainder by 8 makes bulbs i and i + 8 shine alike. At
            // way 0.25 bulbs 4 and 12 have 0.9, bulbs 3 and 11 have 0.6, bulbs 2 and 10 have 0.3.
            float behind = (way * Bulbs - i + Bulbs) % (Bulbs / 2);
            bulbs[i].Opacity = Math.Max(0, 0.9f - behind * 0.3f);
        }
    }

    /// <summary>However the page goes away: nothing stays blocked because of it, and the player hears of her prize.</summary>
    protected override void WhenStill()
    {
        this.StopMotions();
        if (won is { } gains)
        {
            won = null;
            UIManager.AllBlock(false);
            IRunningGame.Current?.AddPurchaseCallBack(gains, null);
        }
        base.WhenStill();
    }
}
