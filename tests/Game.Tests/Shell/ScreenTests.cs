/*
 * Sets up a game with the interface manager, a bare battle field and the application manager, and
 * checks how screens, questions and toasts cover each other and close. Test screens carry a Sheet,
 * which writes its lifecycle calls into the shared list heard, so tests can compare their order.
 * Whether the battle is still drawn shows in its Opacity. Transitions take time, so many checks
 * come in pairs: one right after an action and one when the simulated seconds have passed.
 */
namespace Emberwild.Game.Tests;

/// <summary>Screens, popups and toasts in a game that shows nothing else.</summary>
public sealed class ScreenTests : IDisposable
{
    /// <summary>
    /// Notes its name and the call for each hook. Just OnPop hands the call on to the base class,
    /// after the note.
    /// </summary>
    private sealed class Sheet(string name, List<string> heard) : ZelmarUI
    {
        public override void OnPreStart() => heard.Add(name + " prestart");
        public override void OnStart() => heard.Add(name + " start");
        public override void OnPush() => heard.Add(name + " push");
        public override void OnHide() => heard.Add(name + " hide");
        public override void OnShow() => heard.Add(name + " show");
        public override void OnPop() { heard.Add(name + " pop"); base.OnPop(); }
    }

    /// <summary>
    /// Shared by all sheets of a test, so it keeps the order of calls across screens.
    /// </summary>
    private readonly List<string> heard = [];
    private readonly Player player;
    private readonly World.Entry entered;
    private readonly Field battle = new();

    public ScreenTests()
    {
        player = NewGame.Start(fill: static world => GameAssets.Serve(world, GameFiles.Find()));
        entered = player.World.Enter();
        UIManager.Template.Make(player.World.Root);
        player.World.Root.Children.Add(new Canvas("World", DrawOrder.World) { Children = { battle } });
        // Init is not set here, so the back key does nothing until a test sets it.
        player.World.Root.Children.Add(new Node { Components = { new ApplicationManager() } });
        // Makes the field known as the main camera's; a full screen is later expected to take its
        // Opacity to 0.
        MainCameraHolder.CacheMainCamera(battle);
        player.Frames(1);
    }

    public void Dispose()
    {
        entered.Dispose();
        player.Dispose();
    }

    private static UIManager UI => UIManager.Instance;
    /// <summary>
    /// Makes a new template at each call. That suits asking about an open screen too, since screens
    /// are recognised by name.
    /// </summary>
    private Template Screen(string name) => new(name, () => new Widget { Components = { new Sheet(name, heard) } });
    private int Toasts => player.World.Root.All<Toast>().Count();

    [Fact]
    public void Screens_cover_each_other_and_come_back()
    {
        // Hands out what was heard since the last call and empties the list, so each check sees
        // its own step alone.
        string[] Heard()
        {
            string[] now = [.. heard];
            heard.Clear();
            return now;
        }

        bool closed = false;
        UIManager.Open(Screen("A"), () => closed = true);
        Assert.Equal(["A push"], Heard());
        // OnPush has come within Open, but the two start calls need a frame.
        player.Frames(1);
        Assert.Equal(["A prestart", "A start"], Heard());
        // A screen that is already open isn't opened twice. The result is null, and the next Heard
        // shows that A noticed nothing.
        Assert.Null(UIManager.Open(Screen("A")));
        UIManager.Open(Screen("B"));
        Assert.Equal(["A hide", "B push"], Heard());
        // B has just opened and is still coming in, so the battle has to stay visible until it is
        // covered.
        Assert.Equal(1, battle.Opacity);
        player.Seconds(1);
        Assert.Equal(["B prestart", "B start"], Heard());
        Assert.Equal(0, battle.Opacity);

        UIManager.Close();
        // Both calls come within Close, without waiting for a frame.
        Assert.Equal(["B pop", "A show"], Heard());
        player.Seconds(1);
        // Closing B must not set off the action that was given for the closing of A.
        Assert.False(closed);
        UIManager.Close();
        player.Seconds(1);
        Assert.True(closed);
        Assert.Equal(["A pop"], Heard());
        Assert.Equal(1, battle.Opacity);
        // With nothing left to close, this has to pass without an error.
        UIManager.Close();
    }

    [Fact]
    public void One_step_back_can_be_an_action_instead_of_a_screen()
    {
        int undone = 0;
        UIManager.Open(Screen("A"));
        // Puts a bare action on the stack. The next Close runs it in place of closing A.
        var entry = UIManager.Register(() => undone++);
        UIManager.Close();
        player.Seconds(0.5f);
        Assert.Equal((1, false, true), (undone, entry.Exists(), UIManager.IsExistUI(Screen("A"))));
        UIManager.Close();
        // The second Close takes A and must not run the action again.
        Assert.Equal((1, false), (undone, UI.ExistStackUI));
    }

    [Fact]
    public void While_something_is_waited_for_nothing_closes_and_nothing_can_be_touched()
    {
        foreach (string name in (string[])["A", "B", "C"]) UIManager.Open(Screen(name));
        UIManager.AllBlock(true);
        UIManager.Close();
        // Under a block neither call may close anything, so C must not have heard a pop.
        UIManager.CloseAll();
        Assert.False(player.World.Input.Enabled);
        Assert.DoesNotContain("C pop", heard);
        UIManager.AllBlock(false);
        UIManager.CloseAll();
        // CloseAll works from the top down, one screen at a time, so B and A are each shown again
        // just before they go.
        Assert.Equal(["C pop", "B show", "B pop", "A show", "A pop"], heard.Where(h => h.EndsWith("pop") || h.EndsWith("show")));
        Assert.False(UI.ExistStackUI);
    }

    [Fact]
    public void A_question_closes_before_its_answer_which_may_ask_the_next_one()
    {
        string said = "";
        // Ok asks the second question from within the answer to the first. That works only if the
        // first has closed by then, because a question is refused while another is open.
        UI.ShowPopupMessage("First?", () => UI.ShowPopupMessage("Second?", null, () => said = "no"), static () => { });
        // A question leaves the battle visible, unlike a full screen.
        Assert.Equal(1, battle.Opacity);
        Assert.False(UI.ShowPopupMessage("Dropped"));
        player.Tap("Ok");
        player.Seconds(1);
        player.Tap("Cancel");
        Assert.Equal("no", said);
        UI.ShowPopupMessage("A notice");
        player.Seconds(1);
        // A message without actions is a mere notice and gets no Cancel.
        Assert.Null(player.World.Root.FindBelow("Cancel"));
    }

    [Fact]
    public void Every_gain_is_told_however_fast_the_next_one_comes()
    {
        List<int> closed = [];
        // Three gains are told at the same moment and have to queue up instead of replacing each
        // other.
        foreach (int id in (int[])[700002, 700003, 706001]) UI.OpenUIAcquisition([new(id, 1)], () => closed.Add(id));
        for (int told = 0; told < 3; told++)
        {
            player.Seconds(1);
            // On each round just the earlier gains have been closed and a single item is on show.
            // With told at 1, that is the second gain.
            Assert.Equal(told, closed.Count);
            Assert.Single(player.World.Root.All<UICommonItem>());
            player.Tap("Ok");
        }
        player.Seconds(1);
        // The order of closing is the order in which the gains came.
        Assert.Equal([700002, 700003, 706001], closed);
        Assert.False(UI.ExistStackUI);
    }

    [Fact]
    public void Toasts_in_quick_succession_or_with_the_same_words_are_dropped_unless_they_may_overlap()
    {
        UI.ShowToast("one");
        player.Seconds(0.3f);
        // Dropped, since 0.3 seconds after "one" is too soon for an ordinary toast.
        UI.ShowToastCenter("two", "dropped");
        Assert.Equal(1, Toasts);
        UI.ShowOverlapToast("three");
        Assert.Equal(2, Toasts);
        player.Seconds(0.3f);
        // Comes 0.6 seconds after "one" but 0.3 after "three". It appears, so an overlapping toast
        // doesn't hold up the ordinary one that follows.
        UI.ShowToast("four");
        Assert.Equal(3, Toasts);
        player.Seconds(0.6f);
        // Another 0.6 seconds would be enough, so this one is dropped for its words.
        UI.ShowToast("four");
        Assert.Equal(3, Toasts);
        player.Seconds(3);
        Assert.Equal(0, Toasts);
    }

    [Fact]
    public void What_the_battle_tells_lies_across_no_question()
    {
        UI.ShowToastWaveReward(3, 10);
        UI.ShowOverlapToastNoAlpha("A few steps back and a rest.");
        player.Seconds(0.3f);
        Assert.Equal(2, Toasts);
        // The question has to sweep away both toasts within a frame, even the one that may
        // overlap.
        UI.ShowPopupMessage("Really?");
        player.Frames(1);
        Assert.Equal(0, Toasts);
    }

    [Fact]
    public void The_back_key_closes_one_screen_and_then_asks_whether_to_quit()
    {
        UIManager.Open(Screen("A"));
        // Without Init the key leaves the screen open.
        player.Press(Key.Escape);
        Assert.True(UI.ExistStackUI);
        ApplicationManager.Init = true;
        player.Press(Key.Escape);
        Assert.False(UI.ExistStackUI);
        // The last screen is gone, so this press asks about quitting, and Ok then ends the game.
        player.Press(Key.Escape);
        player.Tap("Ok");
        Assert.True(player.World.Get<Lifecycle>().Quitting);
    }

    [Fact]
    public void The_results_of_tries_cover_no_question()
    {
        for (int i = 0; i < 2; i++)
        {
            UI.ShowOverlapToastCenter("It worked", "ATK +1%");
            player.Seconds(0.5f);
        }
        // Whoever raises one after the other is asked again at once, by the tallest question.
        UI.ShowPopupMessageBuy("Synergy upgrade", "Try it?", "Chance of success", ItemsData.ITEM_ID_GOLD, 1700, static () => { }, static () => { });
        player.Seconds(0.3f);
        // Single also demands that the second result has taken the place of the first.
        var result = (Widget)player.World.Root.All<ToastMessageCenter>().Single().Children[0];
        // Y grows downwards, so the lower edge of the result has to end at or above the upper edge
        // of the question's ribbon.
        Assert.True(result.ToScreen(result.Size).Y <= player.World.Root.GetBelow<Ribbon>()!.ToScreen(default).Y);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_message_never_hides_behind_a_banner(bool bannersFirst)
    {
        // Two banners come first and two messages after them, so the reversed list shows the
        // messages first.
        Action[] all =
        [
            static () => UI.CanvasForToast.Children.Add(new ToastStageReward(3, 10, 0)), static () => UI.ShowToastWaveReward(3, 10),
            static () => UI.ShowOverlapToast("Saved"), static () => UI.ShowOverlapToast("Saved again"),
        ];
        foreach (var show in bannersFirst ? all : all.Reverse())
        {
            show();
            player.Seconds(0.3f);
        }
        Widget[] shown = [.. player.World.Root.All<Toast>().Select(static toast => (Widget)toast.Children[0]).OrderBy(static one => one.ToScreen(default).Y)];
        // None of the four may have been dropped or have expired, or the comparison below would
        // miss a pair.
        Assert.Equal(all.Length, shown.Length);
        // Pairs each piece with the next one below it, three pairs for four pieces. The lower edge
        // of the upper one must not pass the upper edge of the other.
        Assert.All(shown.Zip(shown.Skip(1)), static pair => Assert.True(pair.First.ToScreen(pair.First.Size).Y <= pair.Second.ToScreen(default).Y));
    }

    [Fact]
    public void The_sign_of_waiting_counts_dots_and_begins_anew_each_time()
    {
        // The constructor loads no texts, so they are loaded here before a language is chosen.
        player.World.Finish(Localization.LoadAsync);
        LocalizeText.SetLanguage(Localization.English);
        var sign = MiniLoading.Instance;
        List<string> shown = [];
        foreach (int steps in (int[])[8, 2])
        {
            sign.ShowMiniLoading();
            // The dots change every 0.7 seconds. Starting 0.35 seconds in puts each reading in the
            // middle of a step, away from the change.
            player.Seconds(0.35f);
            for (int i = 0; i < steps; i++)
            {
                shown.Add(sign.Node.All<Label>().Single().Text);
                player.Seconds(0.7f);
            }
            player.Picture(Content.Picture("MiniLoading.png"));
            sign.HideMiniLoading();
        }
        // Eight readings run from no dot to five and begin again with none and one. The second
        // showing adds two, which start with no dot although the first stopped at one.
        Assert.Equal(["Loading", "Loading.", "Loading..", "Loading...", "Loading....", "Loading.....", "Loading", "Loading.", "Loading", "Loading."], shown);
    }

    [Fact]
    public void What_operators_say_runs_through_from_the_first_time_on_and_isnt_cut()
    {
        var notice = IngameNotice.Instance;
        player.Frames(1);
        notice.SHOW_NOTICE = true;
        // Eight sentences make the text more than twice as wide as the banner, which is checked
        // below; a text that was cut would fail there.
        notice.StartShowNotice(string.Join(' ', Enumerable.Repeat("The bakery closes early today.", 8)));
        var text = notice.Node.All<Label>().Single();
        var banner = (Widget)text.Parent!;
        player.Seconds(5);
        float left = text.ToScreen(default).X;
        Assert.Equal((true, true), (banner.Active, text.Width > 2 * banner.Width));
        player.Until(() => !banner.Active, "the end of the first pass", 60);
        // After five seconds the text still begins to the right of 600, so even the first pass
        // comes in from the right and doesn't start in mid-text.
        Assert.True(left > 600);
        // The banner is hidden between two passes and has to come back by itself.
        player.Until(() => banner.Active, "the next pass", 62);
    }

    [Fact]
    public void A_screen_that_comes_or_goes_lets_no_click_through()
    {
        int below = 0, within = 0;
        // Each screen has a button in the same place, so a tap that slips through would be counted
        // by one of the two.
        Template Full(string name, Action pressed) => new(name, () => new Widget
        {
            Touchable = true, Components = { new Sheet(name, heard) }, Children = { new Button(name: name + "Button") { Do = pressed, Box = Box.At(0, 0, 400, 400) } },
        });
        UIManager.Open(Full("A", () => below++));
        player.Seconds(1);
        UIManager.Open(Full("B", () => within++));
        player.Frames(8);
        // B is still coming in after eight frames. The tap may press neither its button nor the
        // one of A beneath.
        player.Tap(new System.Numerics.Vector2(200, 200));
        player.Seconds(1);
        UIManager.Close();
        player.Frames(2);
        // Now B is leaving, and A must not react yet.
        player.Tap(new System.Numerics.Vector2(300, 300));
        Assert.Equal((0, 0), (below, within));
        player.Seconds(1);
        // The same button works once the change is over, so the earlier taps failed because of the
        // transition and not because of a dead button.
        player.Tap("AButton");
        Assert.Equal((1, 0), (below, within));
    }

    [Fact]
    public void A_lost_connection_resumes_only_what_it_paused()
    {
        var game = GameManager.Instance;
        // This pause exists before the connection is lost, so it has to outlast the return of the
        // connection.
        game.PauseGame();
        ApplicationManager.Init = true;
        UI.OpenUIDisConnectNetwork("Gone", null);
        Assert.True(game.NetWorkDisConnect);
        // While the connection is gone no screen opens, and the Escape that follows doesn't send
        // the notice away.
        Assert.Null(UIManager.Open(Screen("A")));
        player.Press(Key.Escape);
        Assert.True(game.NetWorkDisConnect);
        // The task isn't awaited; the seconds after it give it time to finish and restore the
        // connection.
        _ = TimeServerManager.Instance.InitData();
        player.Seconds(3);
        // The notice's own pause has ended, but the earlier one still holds until ResumeGame.
        Assert.Equal((true, false), (game.Paused, game.NetWorkDisConnect));
        game.ResumeGame();
        Assert.False(game.Paused);
        Assert.NotNull(UIManager.Open(Screen("A")));
    }

    [Fact]
    public void An_offer_shows_itself_once_a_day()
    {
        player.World.SystemTime = static () => new DateTimeOffset(2026, 3, 5, 12, 0, 0, TimeSpan.Zero);
        Assert.True(UI.SHOW_PROMOTION);
        // Remembers the day, which silences the ordinary offer for the rest of it. The solo offer
        // is still shown.
        UI.SetPromotionSaveDay();
        Assert.Equal((false, true), (UI.SHOW_PROMOTION, UI.SHOW_SOLO_PROMOTION));
        // One calendar day later the remembered day no longer matches and the offer is back.
        player.World.SystemTime = static () => new DateTimeOffset(2026, 3, 6, 12, 0, 0, TimeSpan.Zero);
        Assert.True(UI.SHOW_PROMOTION);
    }
}
