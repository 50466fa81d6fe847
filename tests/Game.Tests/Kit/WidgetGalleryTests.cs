/*
 * Tries the gallery's widgets through a simulated player who taps, holds, drags and waits, and
 * then compares what the widgets show with what the gallery has logged. The constructor builds a
 * new world, loads the texts in English, hangs the gallery's screen on a canvas and lets half a
 * second pass. xUnit makes a new instance for each test case, so no state carries over. Reading
 * gallery.Heard() also empties the log, so an assertion sees just the words since the last
 * reading, and moving one changes what the next one expects.
 */
using System.Numerics;

namespace Emberwild.Game.Tests;

/// <summary>Opens the gallery of small widgets and tries them as a player would.</summary>
public sealed class WidgetGalleryTests : IDisposable
{
    private readonly NewPlayer someone = new();
    private readonly Player player;
    private readonly WidgetGallery gallery;

    public WidgetGalleryTests()
    {
        player = new Player(someone.World);
        someone.World.Provide(someone.World.Finish(Localization.LoadAsync));
        LocalizeText.SetLanguage(Localization.English);
        gallery = new WidgetGallery();
        someone.World.Root.Children.Add(new Canvas("Board", DrawOrder.Popups) { Children = { gallery.Screen } });
        player.Seconds(0.5f);
        // Throws away whatever the widgets reported while opening, so that the first assertion of
        // a test sees only what the test itself did.
        gallery.Heard();
    }

    public void Dispose()
    {
        player.Dispose();
        someone.Dispose();
    }

    private T Find<T>(string name) where T : Node => (T)player.Await(name);

    [Fact]
    public void Buttons_tell_what_the_player_does()
    {
        player.Picture(Content.Picture("Widgets.png"));
        player.Tap("Hold");
        Assert.Equal("up tap", gallery.Heard());
        // Holding gives repeated steps and one release but no final tap. The count is a range
        // because it depends on how the repeats fall on the frames.
        player.Hold("Hold", 0.8f);
        Assert.Matches("^(step ){5,7}up$", gallery.Heard());

        var switched = Find<Button>("Switch");
        player.Tap("Switch");
        Assert.Equal(("BtnGreen", "On"), (switched.Sprite, switched.GetBelow<Label>()!.Text));
        player.Tap("Switch");
        Assert.Equal(("BtnBlue", "Off"), (switched.Sprite, switched.GetBelow<Label>()!.Text));

        // Setting the choice by code is logged as well: "south" comes from this call and "north"
        // from the tap. Get() is still expected to give "south" afterwards.
        gallery.Radio.InitialSelect("south");
        player.Tap("Choice0");
        Assert.Equal(("south north", "south", false), (gallery.Heard(), gallery.Radio.Get(), Find<SwitchButton>("Choice1").IsOn));

        player.Tap("Price");
        // A disabled price still answers a tap, with "too dear" instead of "bought".
        gallery.Price.Disabled = true;
        player.Tap("Price");
        player.Tap("Close");
        Assert.Equal("bought too dear close", gallery.Heard());

        player.Tap("BtnDragonManagement");
        Assert.Equal(("DragonManagement", "MenuTile", "MenuTileLocked"), (gallery.Heard(), Find<Locker>("BtnDragonManagement").Sprite, Find<Locker>("BtnRiftDungeon").Sprite));

        int second = 0;
        // Tab 1 is opened twice, by the tap and again by code after a detour over tab 2, so this
        // listener counts 2 while the gallery's log holds a single "Page1".
        gallery.Tabs.AddListener(1, () => second++);
        player.Tap("Page1");
        gallery.Tabs.ActiveTab(2);
        gallery.Tabs.ActiveTab(1);
        Assert.Equal((2, 1, "Page1"), (second, gallery.Tabs.CurrentIdx, gallery.Heard()));
        gallery.Tabs.DeselectAll();
        Assert.Equal((-1, false), (gallery.Tabs.CurrentIdx, Find<SwitchButton>("Page1").IsOn));
    }

    [Fact]
    public void Lists_sort_stand_and_come_to_rest()
    {
        string Order() => string.Join(',', gallery.Sorted.Children.Select(static node => node.Name));
        var (byName, byLength) = (gallery.Screen.All<ScrollUISorterBtn>().First(), gallery.Screen.All<ScrollUISorterBtn>().Last());
        player.Tap(byName.CentreOnScreen);
        Assert.Equal("Bandi,Jinju,Ondro,Pado,Tori", Order());
        // The same sorter tapped again turns its order round.
        player.Tap(byName.CentreOnScreen);
        Assert.Equal("Tori,Pado,Ondro,Jinju,Bandi", Order());
        player.Tap(byLength.CentreOnScreen);
        // Bandi, Jinju and Ondro have five letters, Pado and Tori four: the longer names come
        // first, and equally long ones stay in order of name. This reads the order from the
        // gallery's log and not from the children.
        Assert.Equal("Bandi,Jinju,Ondro,Pado,Tori", gallery.Heard());

        var middle = gallery.Wheel.CentreOnScreen;
        player.Drag(middle, middle - new Vector2(110, 0), 1);
        // The wheel needs time after the drag to come to rest on a cell. Then cell 1 has the focus
        // and its centre lies within 1 of the wheel's own.
        player.Seconds(1);
        Assert.Equal((1, "Tori"), (gallery.Wheel.Focused, gallery.Heard()));
        Assert.Equal(middle.X, ((Widget)gallery.Wheel.FindBelow("Tori")!).CentreOnScreen.X, 1f);

        // Three cells lie in the middle of their window; a chat shows its latest line.
        Widget first = (Widget)gallery.Screen.All<InfinityScrollView<string>>().ElementAt(1).FindBelow("Ondro")!;
        // Worked out: 330 - 174 + 8 leaves 164, and half of that, 82, is expected between y = 330
        // and the first cell.
        Assert.Equal(0.5f * (330 - 3 * 58 + 8), first.WorldPosition.Y - 330, 1f);
        Assert.NotNull(gallery.Screen.FindBelow("Line 30"));
    }

    [Fact]
    public void Things_are_touched_dragged_and_move_by_themselves()
    {
        player.Tap("Touch");
        player.Tap("Touch");
        Assert.Equal("touch touch double", gallery.Heard());
        // The pause is long enough that the third touch isn't paired with the second, which would
        // log "double" again.
        player.Seconds(1);
        player.Tap("Touch");
        Assert.Equal("touch", gallery.Heard());

        Vector2 page = Find<Widget>("Page").CentreOnScreen;
        player.Drag(page, page + new Vector2(70, 10));
        player.Drag(page, page - new Vector2(20, 5));
        Assert.Equal("back let go", gallery.Heard());

        // Beyond the right edge of its room the stone only follows up and down.
        var stone = Find<Widget>("Stone");
        Vector2 from = stone.CentreOnScreen;
        player.Drag(from, from + new Vector2(400, 30), 1);
        Assert.InRange(stone.CentreOnScreen.X, from.X + 100, from.X + 190);
        Assert.Equal((from.Y + 30, "dropped"), (stone.CentreOnScreen.Y, gallery.Heard()));

        var walker = Find<Widget>("Walker");
        // Without this wait the loop below could pass on a walker that hasn't set out yet.
        player.Until(() => walker.Position != default, "a walk");
        for (int i = 0; i < 600; i++)
        {
            player.Frames(1);
            Assert.True(MathF.Abs(walker.Position.X) <= 100 && MathF.Abs(walker.Position.Y) <= 20);
        }
    }

    [Fact]
    public void A_dragon_flies_somewhere_attacks_there_and_rests()
    {
        var tori = new SpineForUI { Box = Box.At(640, 600) };
        var life = tori.Add(new SpineForUIController { RefSpine = tori, Room = new(-100, 0, -80, 10) });
        // Subscribed before a figure is chosen below, so that its arrival can't go by unheard and
        // leave the dragon without a will of its own.
        tori.Arrived += life.StartAI;
        gallery.Screen.Children.Add(tori);
        life.AddNextAI(EAIState.idle, flyAtOnce: true);
        tori.ChangeDragonSpineAssetAni("tori", EEvolution.Hatch, "idle");
        player.Until(() => life.CURRENT_AI_STATE == EAIState.attack, "an attack");
        // Ten wider on either side than -100 to -80, the first and third numbers of Room.
        Assert.InRange(tori.Position.X, -110, -70);
        player.Until(() => life.CURRENT_AI_STATE == EAIState.idle, "a rest");
    }

    [Theory]
    [InlineData("jebi_03", "fly")]
    [InlineData("jebi_03", "sleep")]
    [InlineData("brine", "fly")]
    public void Whoever_is_tapped_goes_on_with_what_she_did(string figure, string does)
    {
        var somebody = new SpineForUI { Box = Box.At(640, 600) };
        gallery.Screen.Children.Add(somebody);
        somebody.ChangeCommonSpineAsset(figure, does);
        // Living may be null until the figure is loaded, so the pose and the reading below have to
        // wait for it.
        player.Until(() => somebody.All<FigureView>().Single().IsLoaded, "the figure");
        somebody.PoseAnimation();
        player.Seconds(3);
        // After three seconds the pose has ended by itself, and track 0 plays the earlier
        // animation again.
        Assert.Equal((does, false), (somebody.All<FigureView>().Single().Living!.Current(0), somebody.IsPosing));
    }

    [Fact]
    public void What_goes_back_and_forth_is_at_its_end_after_one_way()
    {
        var (moon, sun) = (Find<Picture>("Moon"), Find<Picture>("Sun"));
        moon.Active = sun.Active = false;
        player.Frames(1);
        moon.Active = sun.Active = true;
        var seen = new List<float>();
        for (int i = 0; i < 120; i++)
        {
            player.Frames(1);
            seen.Add(moon.Scale.X);
        }
        Assert.Equal(1, seen.Max(), 0.01f);
        Assert.Equal(0.5f, seen.Min());
        // IndexOf finds the first frame of each extreme. They lie about 60 frames apart, so one
        // way takes 60 and the 120 sampled frames hold one way there and one back. Were 60 frames
        // the time for both ways, the distance would be about 30.
        Assert.InRange(Math.Abs(seen.IndexOf(seen.Max()) - seen.IndexOf(seen.Min())), 59, 61);
    }
}
