/*
 * Builds the relic screen: two pages under one row of tabs, a shared header and a background for
 * each tab. The pages do not know each other; the enhance page reaches the shop through the
 * OpenShop callback set here.
 */
namespace Emberwild.Game;

public sealed partial class UIRelic
{
    public static readonly Template Template = new(nameof(UIRelic), static () => new UIRelic().Build());

    private readonly UIRelicEnhance enhancePage = new();
    private readonly UIRelicShop shopPage = new();
    private readonly TabRow refTab;
    /// <summary>
    /// Shown only on the summon tab, together with the shop background.
    /// </summary>
    private readonly ActionButton rateHelp;

    /// <summary>Lies over the room as soon as it is there.</summary>
    private readonly Widget shop = new() { Active = false, Children = { new Place("Shop"), new Fill("#07152A55") } };

    private UIRelic()
    {
        // The order fixes the tab numbers: 0 raises relics and 1 summons them. Show and OpenShop
        // both rely on it.
        refTab = new TabRow((T("UI/Relic_TabLevel"), enhancePage), (T("UI/Relic_TabSummon"), shopPage)) { Box = Box.At(600, 80, 400, 46) };
        rateHelp = new(Look.Blue, T("UI/Summon_Rates"), "IconInfo", "Rates") { Do = OnClickRateHelp, Box = Box.At(1100, 70, 156, 44) };
        enhancePage.OpenShop = () => refTab.Pages.ActiveTab(1);
    }

    /// <summary>
    /// The tab pages are added as a component next to the screen itself.
    /// </summary>
    private Widget Build() => new()
    {
        Components = { this, refTab.Pages }, Touchable = true,
        Children =
        {
            // The room of the eggs, a step closer to its wall.
            new Place("Incubator") { Scale = new(1.24f), Middle = new(0.24f, 0.5f) }, new Fill("#1B1E4466"), shop,
            new Page
            {
                Children = { enhancePage, shopPage, refTab, rateHelp },
            },
            new Header(T("UI/Relic_Title"), Back) { AskHelp = OnClickHelpPage },
        },
    };
}
