/*
 * Drives the ranking list, the chat, the choice of a name and the friend's help in the dungeon
 * through a Visit, and checks both the shown texts and the singletons behind them. Server answers
 * are either dispatched as a JSON packet or come after a guest login through World.Do. The chat
 * test is one long path whose steps build on each other: reading without a name, getting one,
 * sending, muting, unmuting and closing. TextsOf turns a part of the screen into its texts for
 * comparison.
 */
namespace Emberwild.Game.Tests;

/// <summary>Rankings and chat as somebody at the mouse meets them.</summary>
public sealed class CommunityScreenTests : IDisposable
{
    private readonly Visit visit = new();

    private static User Me => UserData.Instance.ThisUser;
    private World World => visit.Player.World;

    /// <summary>
    /// Empty labels are dropped, so an unused label doesn't disturb the comparison.
    /// </summary>
    private static string[] TextsOf(Node node) => [.. node.All<Label>().Select(static label => label.Text).Where(static text => text.Length > 0)];

    [Theory]
    [InlineData(100, 2, 1500, "IconTrophy2nd Juno 1,500")]
    [InlineData(100, 17, 1234, "IconTrophy4rh 17 Juno 1,234")]
    [InlineData(100, 17, -1, "IconTrophy4rh -- Juno")]
    [InlineData(1, 2, 1500, "IconTrophy4rh -- Juno")]
    public void A_row_shows_the_place_in_the_ranking_that_is_open(int kind, int place, int score, string expected)
    {
        // With three dollar signs only triple braces insert a value, so the single and double
        // braces of the JSON stand for themselves.
        new PacketHandlerTable().Dispatch(Json.Parse(
            $$$"""{"RANKING":{"100":[{"UUID":"a","USERNICKNAME":"Juno","PORTRAITINDEX":20001,"RANKINFO":{"ATTR":{{{kind}}},"RANKING":{{{place}}},"SCORE":{{{score}}}}}]}}"""));
        visit.Open<UIRanking>(UIRanking.Template);
        // The player's own row is a UIRankingItem too, so it is left out by its name.
        var row = World.Root.All<UIRankingItem>().First(static one => one.Name != "Me" && one.Active);
        string trophy = row.All<Picture>().First(static one => one.Sprite.StartsWith("IconTrophy")).Sprite;
        Assert.Equal(expected, string.Join(' ', [trophy, .. TextsOf(row)]));
        Assert.Equal(["...", "-", "..."], [.. World.Root.All<UIRankingTop3>().SelectMany(TextsOf).Take(3)]);
    }

    [Fact]
    public void Whoever_has_a_name_can_talk_and_mutes_whom_she_likes()
    {
        World.Do(async () => Assert.True(await BackendClient.Instance.AuthAsGuest()));
        World.Do(TimeServerManager.Instance.InitData);
        VirtualServerManager.Instance.Initialize();
        visit.Player.Seconds(1);
        ChatMessageManager.Instance.InitData();

        UIChatMain.Switch();
        visit.Player.Seconds(0.5f);
        visit.Tap("Lines", "NeedName");   // what others say can be read without a name
        Assert.True(visit.IsOpen(PopupMessageChangeNickName.Template));
        UIManager.CloseAll();
        visit.Player.Seconds(0.6f);
        Assert.False(UIManager.Instance.ChatHandler!.Active);   // whatever opens closes the chat

        // With a count of 1 the player passes for somebody with a name, so the next tap reaches
        // the message field instead of the popup.
        Me.ChangeNickNameCount = 1;
        UIChatMain.Switch();
        visit.Tap("Message");
        visit.Player.Write("Hello, all!");
        visit.Tap("Send");
        // The message just sent comes first, and rows[1] belongs to somebody else who can be
        // muted.
        var rows = World.Root.All<UIChatItem>().Where(static row => row.Active).ToArray();
        Assert.Contains("Hello, all!", TextsOf(rows[0]));

        string muted = rows[1].MessageData.Sender;
        rows[1].Press();
        ((Widget)UIManager.Instance.ChatHandler!).EnsureLayout();
        visit.Tap("Mute");
        Assert.DoesNotContain(World.Root.All<UIChatItem>(), row => row.Active && row.MessageData.Sender == muted);
        visit.Tap("BlackList", "Unmute");
        Assert.Empty(ChatMessageManager.Instance.LIST_BLACK_LIST);
        // The row returns to its former place, so unmuting brings back the old messages and not
        // only later ones.
        Assert.Equal(muted, World.Root.All<UIChatItem>().Where(static row => row.Active).ElementAt(1).MessageData.Sender);

        visit.Tap("BlackList", "Message");
        foreach (string line in (string[])["One more thing.", "Good night!"])
        {
            visit.Player.Write(line);
            visit.Player.Press(Key.Enter);
        }
        Assert.Equal("Good night!", ChatMessageManager.Instance.LIST_MESSAGE_DATA[^1].Text.ToString());
        // One character more than fits. The first Enter sends nothing, so "Good night!" is still
        // the last message, and the second sends the 60 that were left.
        visit.Player.Write(new string('z', 61));
        foreach (string last in (string[])["Good night!", new('z', 60)])
        {
            visit.Player.Press(Key.Enter);
            Assert.Equal(last, ChatMessageManager.Instance.LIST_MESSAGE_DATA[^1].Text.ToString());
        }
        visit.Player.Press(Key.Escape);
        Assert.False(UIManager.Instance.ChatHandler!.Active);
    }

    [Theory]
    [InlineData("Juno", "Juno")]
    [InlineData(" Ju no", "Juno")]
    [InlineData("Christopher", "Christop", "UI/InputField_Cut")]
    [InlineData("Chri stop", "Christop")]
    [InlineData("Mühle", "Mhle", "UI/InputField_NotInName")]
    [InlineData("Ýr", "", "UI/InputField_NotInName", "UI/NickChangeHolder")]
    public void The_free_name_isnt_spent_on_one_of_which_something_is_missing_before_she_has_read_it(string written, string name, params string[] told)
    {
        World.Do(async () => Assert.True(await BackendClient.Instance.AuthAsGuest()));
        PopupMessageChangeNickName.Ask(static () => { });
        visit.Player.Seconds(0.5f);
        visit.Player.Write(written);
        foreach (string answer in told)
        {
            visit.Player.Press(Key.Enter);
            visit.Player.Seconds(0.5f);
            // She must still be nameless after each notice, so the free change isn't used up yet.
            Assert.Equal((true, LocalizeText.Translate(answer)), (Me.IsNameless, World.Root.All<Toast>().SelectMany(TextsOf).Last()));
        }
        visit.Player.Press(Key.Enter);
        visit.Player.Seconds(0.5f);
        Assert.Equal(name, Me.IsNameless ? "" : Me.Name);
    }

    [Fact]
    public void The_Nest_helps_with_a_part_of_the_decks_power()
    {
        double power = DeckData.Instance.CurrDeck.Dragons.Sum(static dragon => (double)dragon.Power);
        visit.Open<UIAdventDungeonSelectFriend>(UIAdventDungeonSelectFriend.Template);
        visit.Tap("Choose");
        visit.Player.Seconds(1);
        var season = AdventDungeonData.Instance.CurrentSeasonInstanceData;
        // The helper brings 70 percent of the summed power without the fraction: 1001 would give
        // 700.7 and thus 700.
        Assert.Equal(("GM", Math.Truncate(power * 0.7)), (season.SELECT_HELPER_NAME, season.SELECT_HELPER_POWER));
        Assert.False(visit.IsOpen(UIAdventDungeonSelectFriend.Template));
    }

    public void Dispose() => visit.Dispose();
}
