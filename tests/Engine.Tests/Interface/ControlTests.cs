using System.Numerics;
using Emberwild.Engine;
using Emberwild.Rig;

namespace Emberwild.Engine.Tests;

public sealed class ControlTests : IDisposable
{
    private readonly Player player = new(new World());
    private readonly Canvas canvas = new("Canvas", DrawOrder.Overlay);

    public ControlTests() { using (World.Enter()) World.Root.Children.Add(canvas); }

    private World World => player.World;

    public void Dispose() => player.Dispose();

    private T Put<T>(T widget) where T : Node
    {
        using (World.Enter()) canvas.Children.Add(widget);
        player.Frames(1);
        return widget;
    }

    [Fact]
    public void A_button_acts_on_release_inside_and_answers_when_disabled()
    {
        var heard = new List<string>();
        var button = Put(new Button("BtnGold") { Do = () => heard.Add("one"), Refuse = () => heard.Add("no"), Box = Box.At(100, 100, 200, 60) });
        button.Pressed += () => heard.Add("two");

        player.Tap(new Vector2(101, 101));         // at the very edge, which moves away while it shrinks
        Assert.Equal(["one", "two"], heard);

        World.Input.PointerGoesDown(new(150, 130));
        player.Seconds(0.2f);
        Assert.True(button.IsDown);
        Assert.Equal(0.96f, button.Scale.X, 0.001f);
        World.Input.PointerMoves(new(600, 130));
        player.Frames(1);
        Assert.False(button.IsDown);
        World.Input.PointerGoesUp(new(600, 130));
        player.Seconds(0.3f);
        Assert.Equal((2, 1f), (heard.Count, button.Scale.X));

        button.Disabled = true;
        player.Tap(new Vector2(150, 130));
        using (World.Enter()) button.Press();
        Assert.Equal(["one", "two", "no", "no"], heard);
    }

    private sealed class Wheel(Action turned) : Component, IWheelable
    {
        bool IWheelable.Wheel(Pointer pointer, float notches)
        {
            turned();
            return true;
        }
    }

    [Fact]
    public void One_switch_silences_mouse_wheel_and_writing()
    {
        var heard = new List<string>();
        Put(new Button("BtnGold") { Do = () => heard.Add("press"), Box = Box.At(0, 0, 200, 60) });
        var field = Put(new TextField { Box = Box.At(0, 100, 400, 50) });
        field.Written += heard.Add;
        Put(new Widget { Touchable = true, Components = { new Wheel(() => heard.Add("wheel")) }, Box = Box.At(800, 500, 200, 200) });
        void Try()
        {
            player.Tap(new Vector2(50, 30));
            World.Input.Focus = field;
            player.Write("a");
            player.Wheel(new(900, 600), 1);
        }
        World.Input.Enabled = false;
        Try();
        Assert.Empty(heard);
        World.Input.Enabled = true;
        Try();
        Assert.Equal(["press", "a", "wheel"], heard);
    }

    private sealed class Worldly : Widget
    {
        protected override void Arrange() => Box = Box.At(0, 0, World.Current.Screen.Width, 10);
    }

    [Fact]
    public void The_writing_aid_learns_where_the_line_is_though_no_world_runs()
    {
        IWritable field = Put(new TextField { Box = Box.At(0, 100, 400, 50) });
        using (World.Enter()) canvas.Children.Add(new Worldly());
        Assert.Equal(100, field.Place.Line.Top);
    }

    [Fact]
    public void One_toggle_of_a_group_is_on()
    {
        var group = new ToggleGroup();
        var heard = new List<string>();
        SwitchButton Make(string name, float x) => new("Radio", name) { Group = group, OnSwitch = on => heard.Add(name + on), Box = Box.At(x, 0, 50, 50) };
        SwitchButton one = Make("a", 0), two = Make("b", 100);
        one.IsOn = true;
        Put(one);
        Put(two);
        player.Tap("b");
        player.Tap("b");
        Assert.Equal(["aTrue", "aFalse", "bTrue"], heard);
        Assert.Equal((1, "RadioOff", "RadioOn"), (group.Index, one.Sprite, two.Sprite));
        group.MayBeEmpty = true;
        player.Tap("b");
        Assert.Null(group.Chosen);
    }

    [Fact]
    public void A_slider_follows_the_finger_in_steps_and_says_when_it_is_let_go()
    {
        float settled = -1;
        var slider = new Slider { Most = 10, Whole = true, Box = Box.At(100, 100, 200, 20) };
        slider.Settled += value => settled = value;
        Put(slider);
        player.Drag(new(110, 110), new(187, 160));
        Assert.Equal((4, 4), (slider.Value, settled));
        player.Drag(new(187, 110), new(900, 110));
        Assert.Equal(10, slider.Value);
    }

    [Fact]
    public void The_second_half_of_a_double_click_doesnt_press_what_the_first_one_uncovered()
    {
        List<string> heard = [];
        Put(new Button("BtnGold") { Do = () => heard.Add("below"), Box = Box.At(100, 100, 200, 60) });
        var above = Put(new Button("BtnGold") { Box = Box.At(100, 100, 200, 60) });
        above.Pressed += () => { heard.Add("above"); above.Active = false; };
        player.Tap(new Vector2(150, 130));
        player.Seconds(0.35f);
        player.Tap(new Vector2(150, 130));
        Assert.Equal(["above"], heard);
        player.Seconds(0.3f);
        for (int i = 0; i < 2; i++) player.Tap(new Vector2(150, 130));
        Assert.Equal(["above", "below", "below"], heard);
    }

    [Fact]
    public void Whoever_clicks_like_mad_doesnt_press_what_comes_to_lie_there_meanwhile()
    {
        int paid = 0;
        Put(new Button("BtnGold", "Door") { Do = () => paid++, Box = Box.At(100, 100, 200, 60) });
        var draw = Put(new Button("BtnGold") { Box = Box.At(100, 100, 200, 60) });
        draw.Pressed += () => draw.Active = false;
        for (int i = 0; i < 12; i++)
        {
            player.Tap(new Vector2(150, 130));
            player.Seconds(0.1f);
        }
        Assert.Equal(0, paid);
        player.Seconds(0.3f);
        player.Tap(new Vector2(150, 130));
        Assert.Equal(1, paid);
    }

    private static Column Rows(int count)
    {
        var rows = new Column { Box = Box.Across(0, 0) };
        for (int i = 0; i < count; i++) rows.Children.Add(new Button(name: "Row" + i) { Box = Box.At(0, 0, 300, 50) });
        return rows;
    }

    [Fact]
    public void A_list_follows_finger_and_wheel_glides_on_and_stays_within_its_ends()
    {
        int pressed = 0;
        var area = Put(new ScrollArea { HasThumb = true, Content = Rows(20), Box = Box.At(0, 0, 300, 200) });
        foreach (var row in area.All<Button>()) row.Pressed += () => pressed++;

        player.Drag(new(100, 180), new(100, 100), 0.2f);
        Assert.InRange(area.Offset, 75, 200);
        float atRelease = area.Offset;
        player.Seconds(1.5f);
        Assert.InRange(area.Offset, atRelease + 40, 400);
        Assert.Equal(0, pressed);

        area.Offset = 0;
        player.Wheel(new(100, 100), -1);
        player.Seconds(0.3f);
        Assert.Equal(90, area.Offset, 0.5f);
        player.Wheel(new(100, 100), 5);
        player.Seconds(0.3f);
        Assert.Equal(0, area.Offset);

        area.Share = 1;
        Assert.Equal(800, area.Offset);
        float told = -1;
        area.Scrolled += offset => told = offset;
        using (World.Enter()) foreach (var row in area.Content!.Children.Skip(6).ToArray()) row.Destroy();
        player.Frames(2);
        Assert.Equal((100, 100), (area.Offset, told));
        using (World.Enter()) area.Show((Widget)area.Content!.Children[0]);
        player.Seconds(0.5f);
        Assert.Equal(0, area.Offset);
    }

    [Fact]
    public void A_text_field_takes_written_and_composed_text_and_knows_the_usual_keys()
    {
        World.Provide(new SystemInfo(new Preferences(Path.GetTempPath(), World.Log)));
        var ended = new List<string>();
        var field = Put(new TextField("Name", "Field") { Limit = 8, OnEnd = ended.Add, Box = Box.At(0, 0, 200, 46) });
        player.Tap("Field");
        Assert.True(field.HasFocus);

        player.Write("Mirelle");
        World.Input.CompositionChanges("ㅎ", 1);
        player.Frames(1);
        Assert.Equal("Mirelle", field.Text);
        player.Write("한글");
        Assert.Equal(("Mirelle한", true), (field.Text, field.IsCut));

        void Press(Key key, bool shift = false, bool control = false)
        {
            World.Input.KeyGoesDown(key, shift, control);
            player.Frames(1);
        }
        Press(Key.Backspace);
        Assert.False(field.IsCut);
        Press(Key.Left, shift: true);
        Press(Key.Left, shift: true);
        Assert.Equal("le", field.Selected);
        Press(Key.X, control: true);
        Press(Key.Home);
        Press(Key.V, control: true);
        Assert.Equal("leMirel", field.Text);
        Press(Key.Delete);
        Press(Key.End);
        player.Write("🐲x");
        Assert.Equal("leirel🐲", field.Text);
        Press(Key.Backspace);
        Press(Key.Enter);
        Assert.Equal(["leirel"], ended);
        Assert.False(field.HasFocus);

        player.Tap("Field");
        using (World.Enter()) field.Destroy();         // as when its popup closes
        player.Frames(1);
        Assert.Null(World.Input.Focus);
    }

    [Fact]
    public void State_animations_follow_triggers_flags_and_their_end()
    {
        float height = -1;
        var animation = new StateAnimation
        {
            States = { ["Open"] = new(0.5f, u => height = u), ["Idle"] = new(1) { Loops = true }, ["Closed"] = new(0.1f) },
            Changes = { new("Open", "Idle"), new("Idle", "Closed", Trigger: "close"), new(null, "Open", Flag: "again") },
        };
        var node = new Widget();
        node.Add(animation);
        Put(node);
        player.Seconds(0.23f);
        Assert.Equal("Open", animation.Current);
        Assert.InRange(animation.Progress, 0.45f, 0.55f);
        Assert.Equal(height, animation.Progress);
        animation.Trigger("close");
        player.Seconds(0.25f);
        Assert.Equal("Open", animation.Current);         // a trigger waits for its state
        player.Seconds(0.1f);
        Assert.Equal("Closed", animation.Current);
        animation["again"] = true;
        player.Frames(1);
        Assert.Equal("Open", animation.Current);
    }

    [Fact]
    public void A_popup_grows_takes_no_touch_while_it_closes_and_goes()
    {
        var ground = Put(new Fill("dim"));
        var motion = new ScreenMotion("popup", ground);
        var popup = new Widget("Popup") { Box = Box.Centre(300, 200) };
        popup.Add(motion);
        Put(popup);
        player.Frames(1);        // it waits a frame to see whether pictures are missing
        Assert.InRange(popup.Scale.X, 0.8f, 0.95f);
        player.Seconds(0.5f);
        Assert.Equal((1f, 1f, 1f), (popup.Scale.X, popup.Opacity, ground.Opacity));
        using (World.Enter()) motion.Close();
        player.Frames(1);
        Assert.Same(popup, World.Screen.Hit(popup.CentreOnScreen));
        player.Seconds(0.3f);
        Assert.False(popup.Exists());
        Assert.Equal(0, ground.Opacity);
    }
}
