namespace Emberwild.Game;

/// <summary>Juno's travels: three places to choose from, or the one where she is.</summary>
public sealed partial class UIExpedition : ZelmarUI
{
    private const float Turning = 0.08f;

    private static ExpeditionData Expeditions => ExpeditionData.Instance;

    public override void OnPush() => InitSetting();

    private void InitSetting()
    {
        bool away = Expeditions.IsAway;
        (expeditionListObject.Active, expeditionEventObject.Active) = (!away, away);
        ((ScreenGround)Root).Land.Shows = away ? "Calm" : "ExpeditionMap";
        if (away) RefreshSelectedExpedition();
        else RefreshExpeditionList();
    }

    private void RefreshExpeditionList()
    {
        if (Expeditions.LIST_EXPEDITION_TEMPLATE_ID.Count == 0)
        {
            Expeditions.InitExpedition();
            Expeditions.SaveStep();
        }
        btnRefresh.SetCost(ECurrency.Diamond, ExpeditionData.RefreshCost);
        offers.Children.Clear();
        offers.Children.Add(Expeditions.LIST_EXPEDITION_TEMPLATE_ID.Select(Expeditions.GetExpeditionInfo)
            .OfType<ExpeditionInfo>().Select((row, i) => Offer(row, i, OnClickStartExpedition)));
    }

    private void RefreshSelectedExpedition()
    {
        expeditionEventObject.Children.Clear();
        if (Expeditions.GetExpeditionInfo(Expeditions.SELECTED_EXPEDITIONDATA.EXPEDITION_ID) is not { } row)
        {
            GameUtils.Say("error");
            Close();
            return;
        }
        expeditionEventObject.Children.Add([new ExpeditionAway(row, () => OnClickEndExpedition(row), InitSetting), GuideButton(Box.At(1056, 102, 170, 48))]);
    }

    private void OnClickStartExpedition(ExpeditionInfo row)
    {
        if (Expeditions.Start(row)) InitSetting();
    }

    private void OnClickEndExpedition(ExpeditionInfo row)
    {
        if (Expeditions.Collect(row) is not { } home) return;
        UIManager.WhenSaved(() =>
        {
            UIExpeditionResultPopup.Open(home.Gains, home.BigSuccess);
            if (this.Exists()) InitSetting();
        });
    }

    /// <summary>The cards turn over, one after the other.</summary>
    private void OnClickRefresh()
    {
        if (!Expeditions.Redraw()) return;
        InitSetting();
        for (int i = 0; i < offers.Children.Count; i++)
        {
            var card = offers.Children[i];
            card.Scale = new(0, 1);
            card.ScaleTo(1, 0.25f).Delay(i * Turning).Ease(Ease.OutBack);
        }
    }

    private static void OnClickHelp() => UIManager.Open(UIExpeditionHelp.Template, underTopbar: true);
}
