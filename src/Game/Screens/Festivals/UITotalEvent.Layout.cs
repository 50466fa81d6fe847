/*
 * Holds the fixed frame of the festival screen and the choices that depend on an event's type.
 * Template builds the screen once per opening through Build, with empty holders for tabs and page.
 * InitPage then fills the tabs, using IconOf, and selecting a tab puts the page from PageOf into
 * the content holder.
 */
namespace Emberwild.Game;

public sealed partial class UITotalEvent
{
    public static readonly Template Template = new(nameof(UITotalEvent), static () => new UITotalEvent().Build());

    /// <summary>
    /// These two stay for the screen's life; their children are destroyed and made anew.
    /// </summary>
    private readonly Widget tabColumn = new("Tabs"), content = new("Content");

    private readonly Widget RefEmptyContent = new("Empty")
    {
        Active = false,
        Children =
        {
            new Glow("#07152A", 0.8f).Around(560, 560, 230, 26), Sleeper.Make("jajang_03", 560, 564, 1.9f),
            new Speech(T("UI/TotalEvent_Empty")) { Scale = new(1.25f), Box = Box.Around(920, 203, 368, 44) },
        },
    };

    private ScreenGround Build() => new(this, T("UI/TotalEvent_Title"), new Page { Children = { RefEmptyContent, content, tabColumn } });

    /// <summary>
    /// The arms are tried from the top, so the subtab counts only for types not named before it.
    /// </summary>
    private static string IconOf(TotalEventInfo row) => row switch
    {
        { event_type: ETotalEventType.attend } => UITotalEvent_Attend.IsLetter(row) ? "IconMenuMail" : "IconMenuAttend",
        { event_type: ETotalEventType.quest } => row.EndTime == DateTime.MaxValue ? "IconMenuEvent" : "IconMenuQuest",
        { event_type: ETotalEventType.shop } => ItemsData.Instance.FindItemInfo(row.cost_id) is { } money ? UISpriteName.GetItemIcon(money) : "IconMenuShop",
        { event_type: ETotalEventType.roulette } => "IconMenuWheel",
        { event_type: ETotalEventType.bingo } => "IconMenuBingo",
        { subtab: EProductType.FreeEvent } => "ShopFreeDia",
        _ => Features.Of(row.shortcutcontent)?.Icon ?? "IconMenuEvent",
    };

    /// <summary>
    /// An unknown type gives null, and the content stays empty. The attendance page gets the
    /// callback so that its tab's mark changes at once, without waiting for the next half second.
    /// </summary>
    private static EventPage? PageOf(TotalEventInfo row, Action claimed) => row.event_type switch
    {
        ETotalEventType.shop => new UITotalEvent_Shop(row),
        ETotalEventType.roulette => new UITotalEvent_Roulette(row),
        ETotalEventType.shortcut => new UITotalEvent_ShortCut(row),
        ETotalEventType.quest => new UITotalEvent_Quest(row),
        ETotalEventType.attend => new UITotalEvent_Attend(row) { Claimed = claimed },
        ETotalEventType.bingo => new UITotalEvent_Bingo(row),
        _ => null,
    };
}
