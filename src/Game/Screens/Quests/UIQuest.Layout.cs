/*
 * Lays out the quest screen and ties its widgets to HandleClick and OnClickAllRecvBtn. The
 * constructor does what needs the instance, such as the list's row factory and the button
 * handlers. Build then places the finished widgets on the page and hands RefTab.Pages to the
 * ground as a component. Template runs both, in this order.
 */
namespace Emberwild.Game;

public sealed partial class UIQuest
{
    public static readonly Template Template = new(nameof(UIQuest), static () => new UIQuest().Build());

    private readonly TabRow RefTab = new((T("UI/Quest_TabDaily"), null), (T("UI/Quest_TabAchievement"), null)) { Box = Box.At(384, 78, 392, 46) };
    private readonly InfinityScrollView<Quest> scrollView;
    private readonly ActionButton BtnAllRecv = new(Look.Gold, T("UI/Common_CollectAll"), "IconGift", "CollectAll") { Box = Box.At(44, 602, 276, 68) };
    /// <summary>
    /// Only one of the two is seen at a time: ShowTab shows clover for the daily quests and tori
    /// for the achievements.
    /// </summary>
    private readonly SpineForUI clover = new("Clover") { Box = Box.At(172, 550) }, tori = new("Tori") { Active = false, Box = Box.At(180, 548) };
    private readonly RoundIcon storyBooks = new("IconMenuStory", "BtnRound", "StoryBooks") { Box = Box.Around(58, 112, 60, 60) };
    private readonly Row newIn = new() { Gap = Space.Small, Along = 1, Box = Box.At(800, 84, 444, 32) };

    private UIQuest()
    {
        // Rows get only HandleClick, so a row reports its quest while collecting and sorting stay
        // with the screen.
        scrollView = new(() => new UIQuestItem(HandleClick), name: "Quests")
        {
            CellSize = new(850, 78), Margin = new(12, 12), EmptyNotice = T("UI/Quest_Empty"), Box = Box.Fill(4, 4, 8, 4),
        };
        BtnAllRecv.Do = OnClickAllRecvBtn;
        storyBooks.Do = static () => ShortcutManager.Instance.Open(EContents.StoryBook);
        storyBooks.Explain(static () => new Explanation(T("UI/Contents_StoryBook")));
        clover.SetScale(0.88f);
        tori.SetScale(1.2f);
        // The countdown aims at the next midnight of ServerTime: at 21:30 two and a half hours are
        // left.
        newIn.Children.Add(
        [
            new Picture("IconClock") { Box = Box.At(0, 0, 0, 26) }, new Label("labelSmall", T("UI/Quest_NewIn")) { Colour = "creamSoft" },
            new Label("labelSmall") { Colour = "warn", Components = { new Countdown(static () => ServerTime.Now.Date.AddDays(1)) } },
        ]);
    }

    private ScreenGround Build() => new(this, T("UI/Quest_Title"), new Page
    {
        Children =
        {
            new Glow("#FFD98A", 0.4f).Around(180, 380, 240, 230),
            new Rays("#FFE3B0", 0.16f).Around(180, 380, 260), new Glow("#07152A", 0.8f).Around(176, 546, 130, 18),
            clover, tori, storyBooks, BtnAllRecv, RefTab, newIn,
            new Panel { Box = Box.At(360, 118, 896, 582), Children = { scrollView } },
        },
    }) { Components = { RefTab.Pages } };
}
