/*
 * Checks single widgets and components in a bare world with one empty canvas: buttons, sliding
 * screens, motions, tabs, figures, counting labels, swipes and the dialogue. The constructor
 * enters the world and keeps the entry until Dispose, which leaves the world before the player is
 * disposed of. Show() puts a node on the canvas and runs one frame, so that its components have
 * started when the test goes on. After that a test only lets frames or seconds pass and reads the
 * state, so its numbers are tied to the durations set in the same test.
 */
using System.Numerics;

namespace Emberwild.Game.Tests;

public sealed class WidgetTests : IDisposable
{
    private readonly World world = Content.NewWorld();
    private readonly Player player;
    private readonly World.Entry entered;
    private readonly Canvas canvas = new("Screen", DrawOrder.Popups);

    public WidgetTests()
    {
        player = new Player(world);
        entered = world.Enter();
        world.Root.Children.Add(canvas);
    }

    public void Dispose()
    {
        entered.Dispose();
        player.Dispose();
    }

    /// <summary>
    /// Returns the node it was given with its own type, so a test can create, show and keep it in
    /// one expression.
    /// </summary>
    private T Show<T>(T node) where T : Node
    {
        canvas.Children.Add(node);
        player.Frames(1);
        return node;
    }

    [Fact]
    public void A_held_button_repeats_and_its_release_is_no_further_press()
    {
        int levels = 0;
        // Both callbacks raise the same counter. A tap must set off just one of them, or the first
        // assertion would find 2.
        Show(new Button("BtnGold") { Do = () => levels++, Components = { new ZelmarButton { OnPress = () => levels++ } }, Box = Box.At(0, 0, 200, 60) });
        player.Tap(new Vector2(50, 30));
        Assert.Equal(1, levels);
        world.Input.PointerGoesDown(new(50, 30));
        player.Seconds(1);
        world.Input.PointerGoesUp(new(50, 30));
        player.Frames(2);
        // One press came from the tap, so the second of holding has added nine or ten. A release
        // that counted as one more press could go beyond that.
        Assert.InRange(levels, 10, 11);
        int before = levels;
        // Half a second would be enough for several repeats if the release hadn't ended them.
        player.Seconds(0.5f);
        Assert.Equal(before, levels);
    }

    /// <summary>
    /// Writes down the two callbacks in the order in which the screen calls them.
    /// </summary>
    private sealed class Sheet(List<string> heard) : UIWithAction
    {
        public override void OnReadyToUse() => heard.Add("ready");
        public override void OnDismiss() => heard.Add("gone");
    }

    [Fact]
    public void A_screen_is_ready_when_its_last_part_has_come_and_gone_when_it_has_left()
    {
        List<string> heard = [];
        // The first part sets out at once, the second after half a second, so that the test can
        // look at the screen between their arrivals.
        ObjectSlider early = new() { PositionOffset = new(400, 0), Speed = 10 }, late = new() { PositionOffset = new(0, 200), Speed = 10, Delay = 0.5f };
        var screen = new Sheet(heard) { SliderArray = [early, late] };
        Show(new Widget { Components = { screen }, Children = { new Widget { Components = { early } }, new Widget { Components = { late } } } });
        // Being shown is enough to put a part at its offset. It moves only once the screen is told
        // to get ready.
        Assert.Equal(new Vector2(400, 0), early.Node.Position);
        screen.ReadyToUse();
        // At 0.45 seconds the early part has arrived and the late one hasn't set out, so nothing
        // may be reported yet. At 0.95 both are there and "ready" is heard once.
        player.Seconds(0.45f);
        Assert.Equal((default, 0), (early.Node.Position, heard.Count));
        player.Seconds(0.5f);
        Assert.Equal(["ready"], heard);
        // Switch() sends an open screen away and brings a dismissed one back. Once it has left,
        // its parts are inactive, so the second call has to activate them as well as slide them
        // in.
        screen.Switch();
        player.Seconds(1);
        Assert.Equal(["ready", "gone"], heard);
        Assert.False(late.Node.Active);
        screen.Switch();
        player.Seconds(1);
        Assert.Equal((default, true), (late.Node.Position, late.Node.Active));
    }

    [Fact]
    public void Layouts_can_attach_motions()
    {
        // Gives each motion a widget of its own, so that no two of them write to the same position
        // or scale.
        Node Moved(Component motion, string name = "") => Show(new Widget(name) { Box = Box.At(100, 100, 50, 50), Components = { motion } });

        Widget faded = new();
        var fader = new ObjectFader { UIGraphicArray = [faded], Type = EFadeType.Out, Duration = 0.2f };
        var scaler = new ObjectScaler { TargetScale = new(2), Bounce = true };
        var mover = new ObjectMover { CameraMovingSpeed = 20 };
        var (heart, bob) = (Moved(new HeartBeat()), Moved(new Floating { PosY = 10, Duration = 1 }));
        var (grown, drifted, passing) = (Moved(scaler), Moved(mover), Moved(new AutoDestroy { Delay = 0.5f }));
        var goal = Show(new Widget { Box = Box.At(400, 300, 50, 50) });
        Show(faded);
        canvas.EnsureLayout();

        // The first call fades out, as Type says, and the next one further down goes back to full
        // opacity.
        fader.PlayRewind();
        scaler.ScaleToTarget(true);
        int arrivals = 0;
        mover.OnComplete += _ => arrivals++;
        mover.SetMove(goal);
        // A heart beats up and down, so a single reading at the end could miss the peak. The
        // largest scale of all 60 frames is kept instead.
        float largest = 0;
        for (int i = 0; i < 60; i++)
        {
            player.Frames(1);
            largest = Math.Max(largest, heart.Scale.X);
        }
        Assert.Equal(0, faded.Opacity);
        Assert.InRange(largest, 1.03f, 1.06f);
        // A positive PosY leads to a negative Y, and after these frames the widget is near the far
        // end of its way.
        Assert.InRange(bob.Position.Y, -10, -7);
        Assert.False(passing.Exists());
        player.Seconds(2);
        // Exactly one arrival, although two more seconds went by: the mover must not report again
        // while it stands at its goal.
        Assert.Equal((new Vector2(2), 1), (grown.Scale, arrivals));
        Assert.Equal(goal.WorldPosition.X, drifted.WorldPosition.X, 0.01f);
        fader.PlayRewind();
        player.Seconds(0.3f);
        Assert.Equal(1, faded.Opacity);
    }

    [Fact]
    public void Pictures_of_one_sheet_are_drawn_in_one_go()
    {
        var shelf = Show(new Widget { Children = { new Picture("IconEgg"), new Picture("Promo7"), new Label("body"), new Picture("IconClock") } });
        // Moves IconClock up next to IconEgg, past the label and Promo7, which keep their order.
        // The label isn't a Picture and shows up as null in the expected list.
        RendererSortingHelper.ApplySorting(shelf, canvas.Name);
        Assert.Equal(["IconEgg", "IconClock", null, "Promo7"], shelf.Children.Select(static child => (child as Picture)?.Sprite));
    }

    [Fact]
    public void One_tab_is_on_and_only_its_page_shows()
    {
        // Tabs 120 wide stand 130 apart and so don't overlap, and a tap on one can't hit its
        // neighbour.
        var tabs = Enumerable.Range(0, 3).Select(i => new TabBtnText($"{i}", $"Tab{i}") { Box = Box.At(100 + i * 130, 100, 120, 46) }).ToArray();
        var pages = tabs.Select(static _ => new Widget()).ToArray();
        Show(new Widget { Children = { tabs, pages } });
        // The type arguments are spelled out because Zip would otherwise pair TabBtnText with
        // Widget, and those tuples don't have the type that UITab takes.
        var tab = new UITab([.. tabs.Zip<SwitchButton, Node?>(pages)]);
        tab.ActiveTab(1);
        player.Tap("Tab2");
        // A second tap on the open tab must not switch it off, and an index beyond the three tabs
        // is ignored without an exception.
        player.Tap("Tab2");
        tab.ActiveTab(7);
        Assert.Equal(2, tab.CurrentIdx);
        Assert.Equal([false, false, true], pages.Select(static p => p.Active));
        Assert.Equal([false, false, true], tabs.Select(static t => t.IsOn));
    }

    /// <summary>
    /// A request of 0 counts as none, so the initial tab 2 opens. A request of 1 wins and is used
    /// up, leaving 0. 5 is beyond the three tabs: the initial tab opens and the request stays. An
    /// initial -1 opens none. With bForceSetting nothing is opened at first, and the request is
    /// kept for later.
    /// </summary>
    [Theory]
    [InlineData(2, 0, false, 2, 0)]
    [InlineData(2, 1, false, 1, 0)]
    [InlineData(2, 5, false, 2, 5)]
    [InlineData(-1, 0, false, -1, 0)]
    [InlineData(0, 1, true, -1, 1)]
    public void A_screen_opens_on_its_first_tab_or_on_the_one_it_was_asked_for(int initial, int forced, bool waits, int selected, int left)
    {
        var tabs = Enumerable.Range(0, 3).Select(static i => new TabBtnText($"{i}", $"Tab{i}")).ToArray();
        UITab tab = new([.. tabs.Select(static one => ((SwitchButton)one, (Node?)null))]) { InitialActiveIdx = initial, bForceSetting = waits };
        var screen = new Widget { Components = { tab }, Children = { tabs } };
        // Has to come before Show(), because the tab is chosen when the screen starts.
        screen.Get<IOpensOnTab>()!.ForceSelect(forced);
        Show(screen);
        Assert.Equal((selected, left), (tab.CurrentIdx, tab.ForceSelectIdx));
    }

    [Fact]
    public void A_reused_card_never_shows_the_old_dragon_under_the_new_name()
    {
        var face = Show(new FigureView("tori_01") { Box = Box.At(200, 200, 100, 100) });
        player.Seconds(0.5f);
        Assert.True(face.IsLoaded);
        face.Figure = "vulkarin_03";
        player.Picture(Content.Picture("reused-card.png"));
        // Until the new figure has come, either nothing is there or what is there is tinted, so it
        // can't pass for the dragon now named. Half a second later the figure is loaded and the
        // tint is gone.
        Assert.True(face.Living is null || face.Living.Tint != default);
        player.Seconds(0.5f);
        player.Picture(Content.Picture("reused-card.png"));
        Assert.Equal((true, default), (face.IsLoaded, face.Living!.Tint));
    }

    [Fact]
    public void Numbers_run_to_their_goal_and_a_new_goal_replaces_the_old_one()
    {
        var label = Show(new Label("label", "1,200"));
        label.CountTo(99, 0.5f);
        // Replaces the count to 99 in the same frame. Halfway from 1,200 to 1,500.6 is about
        // 1,350, which the range below allows for. A first count that still ran would pull the
        // number down.
        label.CountTo(1500.6f, 0.5f);
        player.Seconds(0.25f);
        Assert.InRange(int.Parse(label.Text, System.Globalization.NumberStyles.AllowThousands), 1300, 1400);
        player.Seconds(0.5f);
        // The fraction is cut off and not rounded: 1,500.6 ends as 1,500.
        Assert.Equal("1,500", label.Text);
        // Large enough for single-precision steps to lose the last digits, yet the label has to
        // end on the exact number.
        label.CountTo(26_491_796, 0.1f);
        player.Seconds(0.2f);
        Assert.Equal("26,491,796", label.Text);
        label.CountToPlain(0, 0.1f);
        player.Seconds(0.2f);
        Assert.Equal("0", label.Text);
    }

    /// <summary>
    /// Left means next (true) and right means back (false). A stroke of 30 is too short, and one
    /// that goes 300 down but 100 sideways is too steep. For both the handler isn't called, and the
    /// answer stays null.
    /// </summary>
    [Theory]
    [InlineData(-200, 40, true)]
    [InlineData(200, 0, false)]
    [InlineData(-30, 0, null)]
    [InlineData(-100, 300, null)]
    public void A_stroke_sideways_turns_the_page(float x, float y, bool? next)
    {
        bool? told = null;
        Show(new Widget { Touchable = true, Components = { new SwipeHandler { OnEndSwipe = left => told = left } } });
        player.Drag(new(600, 300), new(600 + x, 300 + y));
        Assert.Equal(next, told);
    }

    [Fact]
    public void The_first_press_completes_a_spoken_line_and_the_next_goes_on()
    {
        int steps = 0;
        var dialogue = UIDialogue.Template.Make(canvas).Get<UIDialogue>()!;
        dialogue.ReplaceListenerBtnNext(() => steps++);
        player.Seconds(0.5f);
        dialogue.Play(new TutorialStepInfo(CsvReader.Parse("id,idx,t_name,loc_dialogue,res_code,pos_x,pos_y,scale,animation_key\n1,1,Tori,<color=red>Twenty</color> acorns and one more,tori,0,0,1,idle")[0]));
        // The label holds the whole line from the start, and Shown limits how much of it can be
        // seen. That is why it can be found by a word that hasn't been spoken yet.
        var line = canvas.All<Label>().First(static l => l.Text.Contains("acorns"));
        player.Seconds(0.2f);
        Assert.InRange(line.Shown, 5, 9);
        player.Tap("NextButton");
        // int.MaxValue stands for the whole line. This press only completes it, and the listener
        // isn't called before the next one.
        Assert.Equal((int.MaxValue, 0), (line.Shown, steps));
        player.Tap("NextButton");
        Assert.Equal(1, steps);
        player.Await("NextButton");
    }
}
