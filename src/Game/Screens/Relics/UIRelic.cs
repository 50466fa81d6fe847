/*
 * Reacts to tab switches: OnPreStart subscribes Show, which sets the background and initializes
 * the chosen page anew each time.
 */
namespace Emberwild.Game;

/// <summary>The player's relics: one page to raise them, one to summon more.</summary>
public sealed partial class UIRelic : ZelmarUI
{
    public override ECurrency? DealsIn => ECurrency.StrongToken;

    public override void OnPreStart() => refTab.Pages.Selected += Show;

    private void Show(int tab)
    {
        // Relics picked on one tab must not carry over to the other, so the shared selection is
        // emptied first.
        RelicsData.Instance.listSelectRelic.Clear();
        shop.Active = rateHelp.Active = tab == 1;
        if (tab == 1) shopPage.Initialize();
        else enhancePage.Initialize();
    }

    private static void OnClickRateHelp() => UIManager.Open(UIRelicRateHelp.Template);

    private static void OnClickHelpPage() => UIManager.Instance.OpenContentsHelp(EContents.Relic);
}
