/*
 * Checks that news, results and a darkened screen hold back while the player writes in the chat,
 * has the menu open or reads a page. The tests bring her into that state, let something happen,
 * play some seconds and look that nothing came between; two of them then wait for what was held
 * back. BeginLine leaves a chat line unfinished, and AwaitFloor waits until a side stage has
 * really begun.
 */
namespace Emberwild.Game.Tests;

/// <summary>Whoever writes, reads or looks round isn't interrupted.</summary>
public sealed class InterruptionTests : Returning
{
    private static UIManager Screens => UIManager.Instance;
    private static bool Chats => Screens.ChatHandler is { Active: true };
    private static AttrStageInfo Floor => StagesData.Instance.GetAttrStageInfo(30101)!;

    private void BeginLine()
    {
        UserData.Instance.ThisUser.ChangeNickNameCount = 1;
        UIChatMain.Switch();
        Tap("Message");
        // No Enter follows, so the line stays open until the caller ends it.
        Player.Write("Good");
    }

    private void AwaitFloor() => Player.Until(static () => Game is { SideStage: not null, RefGameDirector.DirectingDone: true }, "the fight");

    /// <summary>The gift of a new day, and features that have opened.</summary>
    [Fact]
    public void All_news_waits_until_the_chat_and_the_menu_are_closed()
    {
        BeginLine();
        Pass(TimeSpan.FromDays(1));
        TutorialManager.Instance.ReserveNoti(EContents.Raid);
        Player.Seconds(5);
        Player.Write(" night!");
        Player.Press(Key.Enter);
        // The whole text shows that the second half still reached the line begun before the day
        // changed.
        Assert.Equal((true, false, "Good night!"), (Chats, Screens.ExistStackUI, ChatMessageManager.Instance.LIST_MESSAGE_DATA[^1].Text.ToString()));
        Player.Tap("OpenMenu");
        Player.Press(Key.Escape);
        Player.Seconds(5);
        Assert.Equal((false, true, false), (Chats, Screens.IsMenuOpen, Screens.ExistStackUI));
        Player.Press(Key.Escape);
        // Each piece of news is closed before the next one is awaited, as both have been waiting
        // since the chat.
        foreach (var news in (Template[])[UIContentsOpenNotiPopup.Template, UILoginReward.Template])
        {
            Player.Until(() => UIManager.IsExistUI(news), news.Name);
            Player.Seconds(1);
            UIManager.CloseAll();
        }
    }

    [Fact]
    public void Whoever_finds_a_feature_before_the_news_of_it_hears_none()
    {
        UIChatMain.Switch();
        TutorialManager.Instance.ReserveNoti(EContents.Relic);
        Assert.True(ShortcutManager.Instance.GotoContents(EContents.Relic));
        Player.Seconds(1);
        UIManager.CloseAll();
        Player.Seconds(3);
        Assert.False(UIManager.IsExistUI(UIContentsOpenNotiPopup.Template));
    }

    /// <summary>Not for ever: she may have gone in its middle.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_result_of_a_fight_waits_for_the_end_of_her_line(bool ends)
    {
        BeginLine();
        Assert.True(Game.EnterSideStage(new AttrSideStage(Floor)));
        AwaitFloor();
        Game.RefGameDirector.FinishAttrStage(true);
        Player.Seconds(3);
        Assert.Equal((true, false), (Chats, Screens.ExistStackUI));
        if (ends) Player.Press(Key.Enter);
        // With her line ended the result has to come within a second; with the line left open it
        // still comes, but may take up to sixty.
        Player.Await(nameof(UIAttrResult), ends ? 1 : 60);
    }

    [Fact]
    public void A_fight_that_ends_behind_a_page_doesnt_darken_it()
    {
        Assert.True(Game.EnterSideStage(new AttrSideStage(Floor)));
        AwaitFloor();
        UIManager.Open(UIRelic.Template, underTopbar: true);
        Player.Seconds(1);
        Game.RefGameDirector.FinishAttrStage(false);
        Player.Until(static () =>
        {
            // The assertion sits inside the condition, so it is checked at each poll on the way
            // back and not only once at its end.
            Assert.False(ScreenFader.Covers);
            return Game is { SideStage: null, RefGameDirector.DirectingDone: true };
        }, "the main stage");
    }
}
