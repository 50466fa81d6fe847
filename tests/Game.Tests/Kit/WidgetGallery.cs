/*
 * Builds one screen of three panels: buttons and tabs, lists and sorters, and things that move or
 * are dragged. Callbacks of the widgets pass a word to Tell, which adds it to one list, and Heard
 * hands out that list and empties it, so a test can act on a widget and then read what it
 * reported. The constructor builds everything, and the public properties give direct access to
 * widgets that a test needs to drive or inspect.
 */
using System.Numerics;
using SkiaSharp;

namespace Emberwild.Game.Tests;

/// <summary>The small widgets on one screen, wired up so that they can be tried. What they tell is written down.</summary>
internal sealed class WidgetGallery
{
    private readonly List<string> heard = [];

    /// <summary>
    /// Buttons and Lists also fill the public properties while they run, so both must be called
    /// here. The panels start at 24, 440 and 856 and are 400 wide, which leaves 16 between them.
    /// </summary>
    public WidgetGallery() => Screen = new Widget { Children = { new Place("Calm"), new Header("Widgets", () => { }), Buttons(), Lists(), Moving() } };

    public Widget Screen { get; }

    /// <summary>
    /// These start as null and are set while the constructor builds the screen, so they are filled
    /// once it has returned.
    /// </summary>
    public RadioButton Radio { get; private set; } = null!;
    public UITab Tabs { get; private set; } = null!;
    public ButtonColor Price { get; private set; } = null!;
    public CenterFocusScrollView<string> Wheel { get; private set; } = null!;
    public Row Sorted { get; private set; } = null!;

    /// <summary>What was told since the last call.</summary>
    public string Heard()
    {
        // Words are joined by spaces in the order they came, so two taps read "tap tap", and
        // silence gives an empty text. Some entries, such as "too dear", hold a space themselves,
        // so compare the whole text and don't split it.
        string said = string.Join(' ', heard);
        heard.Clear();
        return said;
    }

    private void Tell(string what) => heard.Add(what);

    private static T Named<T>(string key, T widget) where T : Widget
    {
        // The caption hangs 2 below the middle of the widget's bottom edge. It is a child, so it
        // moves with the widget, and the widget is returned so that calls can stand inside a list
        // of children.
        widget.Children.Add(new Label("caption", key) { Zoom = 0.8f, Wraps = false, Align = 0.5f, Box = new(new(0.5f, 1), new(0.5f, 1), new(0.5f, 0), new(0, 2), new(200, 20)) });
        return widget;
    }

    /// <summary>The way to a feature that somebody new doesn't have yet, and to one that is open.</summary>
    private Row Doors()
    {
        Locker[] doors = [new(Features.RiftDungeon, door => Tell($"{door.Contents}")), new(Features.DragonManagement, door => Tell($"{door.Contents}"))];
        // The lock state is asked for by hand here, once for both doors.
        foreach (var door in doors) door.CheckLock();
        return new Row { Gap = 8, Box = Box.At(20, 440, 170, 98), Children = { doors } };
    }

    private Panel Buttons()
    {
        Radio = new RadioButton(("north", "North"), ("south", "South")) { OnToggle = Tell, Box = Box.At(20, 180, 200, 40) };
        // Tabs stand 122 apart and are 116 wide, so they start at 20, 142 and 264 with gaps of 6.
        // Captions count from 1, names from 0: "Page 1" is Page0.
        TabBtnText[] tabs = [.. Enumerable.Range(0, 3).Select(i => new TabBtnText($"Page {i + 1}", $"Page{i}") { OnAction = tab => Tell(tab.Name), Box = Box.At(20 + i * 122, 250, 116, 46) })];
        Label[] pages = [.. tabs.Select(static (_, i) => new Label("body", $"This is page {i + 1}.") { Box = Box.At(30, 306, 340, 30) })];
        // Tabs only links buttons to pages and isn't a child itself, so the panel below must list
        // both. The pages share one box, so only one should show at a time. The type arguments are
        // spelled out to get pairs of the base types.
        Tabs = new UITab([.. tabs.Zip<TabBtnText, Label, (SwitchButton, Node?)>(pages, static (tab, page) => (tab, page))]);
        tabs[2].SetRedPoint(true);
        ProgressBar half = new() { Box = Box.At(20, 360, 360, 28) }, full = new("BarFillBlue") { Box = Box.At(20, 400, 360, 28) };
        // One bar stands at 3 of 10, the other is full and has its colour and maximum state
        // switched on, so both looks are on screen.
        half.SetValue(3, 10);
        full.SetValue(10, 10);
        full.SetColor(true);
        full.SetMax(true);
        Label look = new("buttonSmall") { Align = 0.5f };
        // The same label is given twice: as RefTMP for the switch to work on, and as a child so
        // that it is drawn.
        SwitchButton switched = new(new SwitchState("Off", "BtnBlue"), new("On", "BtnGreen", "goldLight"), "Switch") { RefTMP = look, Box = Box.At(200, 30, 160, 50), Children = { look } };
        // Each outcome has its own word, so Heard tells whether a press was carried out or
        // refused.
        Price = new ActionButton(Look.Gold, "Price", name: "Price") { Do = () => Tell("bought"), Refuse = () => Tell("too dear"), Box = Box.At(20, 106, 160, 50) };
        // The first button has both a plain action and a ZelmarButton, which tell "tap", "step"
        // and "up", so the order of events during a hold can be read from Heard.
        return new Panel
        {
            Box = Box.At(24, 80, 400, 620),
            Children =
            {
                Named("ZelmarButton", new Button("BtnGold", "Hold") { Do = () => Tell("tap"), Components = { new ZelmarButton { OnPress = () => Tell("step"), OnFinishPress = () => Tell("up") } }, Box = Box.At(20, 30, 160, 50) }),
                Named("SwitchButton", switched), Named("ButtonColor", Price), Named("CloseBtn", new CloseBtn(() => Tell("close")) { Box = Box.At(256, 106, 50, 50) }),
                Radio, tabs, pages, half, full,
                new Label("hudSmall") { Components = { new DeviceClock() }, Box = Box.At(20, 450, 100, 30) },
                Items(),
            },
        };
    }

    private static Row Items()
    {
        // The same kind of icon is filled with three kinds of item, to show that it copes with
        // each from the number alone.
        UI_Icon_Name relic = new(), dragon = new(), gold = new();
        UICommonItem cell = new();
        Slot slot = new() { Box = Box.At(0, 0, 76, 76) };
        relic.SetItemInfo(321002, 1);
        dragon.SetItemInfo(101002, 2);
        gold.SetItemInfo(700001, 1500);
        cell.SetItemInfo(700003, 250);
        cell.SetBottomActive(true);
        slot.PutItem(new Panel("Slot"));
        return new Row { Gap = 4, Box = Box.At(16, 500, 370, 90), Children = { relic, dragon, gold, cell, slot } };
    }

    private sealed class Cell : Panel, IScrollViewItem<string>
    {
        private readonly Label label = new("heading") { Align = 0.5f };
        public Cell() : base("PanelDeep") => Children.Add(label);
        /// <summary>
        /// The name is the record's text, so a cell can be found by what it shows. The selected
        /// flag is ignored: a selected cell looks like any other.
        /// </summary>
        public void UpdateScrollViewItem(string data, bool selected) => (label.Text, Name) = (data, data);
    }

    private Panel Lists()
    {
        string[] names = ["Ondro", "Tori", "Bandi", "Jinju", "Pado"];
        // The widgets are made in the order of names, and the sorter below relies on that: entry i
        // of one list belongs to entry i of the other. Five of 66 with gaps of 6 take 354 of the
        // 360.
        Sorted = new Row { Gap = 6, Box = Box.At(20, 76, 360, 50), Children = { names.Select(static name => new Panel("Slot") { Name = name, Box = Box.At(0, 0, 66, 46), Children = { new Label("labelSmall", name) { Align = 0.5f } } }) } };
        var sorter = new ScrollUISorter();
        Row sorts = new() { Gap = 8, Box = Box.At(20, 20, 360, 44), Components = { sorter } };
        // Sorts the widgets themselves, from a copy of the children in the order of names, while
        // the next button leaves the row alone and only tells the sorted names.
        sorter.AddSortObjectBtn("Name", names, [.. Sorted.Children], static name => name, ascending: true);
        // Three names have five letters and two have four, so length alone leaves ties; the second
        // key, the name, settles them.
        sorter.AddSortCallbackBtn("Length", names, sorted => Tell(string.Join(',', sorted)), static name => name.Length, static name => name, ascending: false);
        Wheel = new(static () => new Cell(), new(120, 70), 10, 360) { OnFocus = Tell, Box = Box.At(20, 150, 360, 70) };
        // OnFocus is already set, so a focus reported while the wheel is being filled is heard
        // too.
        Wheel.Initialize([.. names]);
        InfinityScrollView<string> middle = new(static () => new Cell()) { IsCenterAlignment = true, CellSize = new(160, 50), Box = Box.At(20, 250, 170, 330) };
        InfinityScrollView<string> latest = new(static () => new Cell()) { DirReverse = true, CellSize = new(160, 50), Box = Box.At(210, 250, 170, 330) };
        // Three cells of 50 take 150 of the 330, which leaves room to see the centring. The thirty
        // lines of the other list take 1500, so it has to scroll.
        middle.SetItems([.. names.Take(3)]);
        latest.SetItems([.. Enumerable.Range(1, 30).Select(static i => $"Line {i}")]);
        return new Panel { Box = Box.At(440, 80, 400, 620), Children = { sorts, Sorted, Wheel, middle, latest } };
    }

    private Panel Moving()
    {
        Widget room = new Panel("PanelDeep") { Name = "Room", Box = Box.At(20, 250, 360, 150) };
        Draggable drag = new() { OnDragEnd = () => Tell("dropped") };
        // The room is registered with the drag, while the component itself sits on the Stone icon
        // below. The icon's box, 60 wide at (170, 295), starts in the middle of the room.
        drag.RegisterDrag(room);
        FigureView walker = new("tori_01", "Walker") { Zoom = 0.6f, Box = Box.At(280, 590) };
        Walkable walk = new() { RefSpine = walker, SecondsToWait = 0.5f };
        walker.Add(walk);
        // Walking is prepared and started only once the figure has loaded, because the walk works
        // on the figure through RefSpine.
        walker.Loaded += _ =>
        {
            walk.PrepareWalking(200, 40);
            walk.StartWalking();
        };
        Picture sun = new("IconBigAttrLight", "Sun") { Box = Box.At(20, 30, 60, 60) };
        // The tween needs the picture as its target, and an object can't name itself in its own
        // initializer, so it is added afterwards. HeartBeat and Floating are given no target and
        // can stand in the initializer below.
        sun.Add(new SpriteColorTween { TargetImg = sun, EndColor = SKColors.Red });
        Picture moon = new("IconMoonSleep", "Moon") { Box = Box.At(100, 30, 60, 60) };
        moon.Add(new ScaleTween { Target = moon, EndScale = new(0.5f) });
        // The swipe's flag becomes "next" for true and "back" for false, and letting go has its
        // own words, so the ways a drag can end are told apart.
        return new Panel
        {
            Box = Box.At(856, 80, 400, 620),
            Children =
            {
                sun, moon,
                new Picture("IconEgg") { Box = Box.At(180, 30, 60, 60), Components = { new HeartBeat() } },
                new Picture("IconMana") { Box = Box.At(260, 30, 60, 60), Components = { new Floating { Duration = 1 } } },
                Named("MeshDetector", new Button("BtnBlue", "Touch")
                {
                    Box = Box.At(20, 130, 170, 60),
                    Components = { new MeshDetector { OnTouch = _ => Tell("touch"), OnDoubleClick = _ => Tell("double") } },
                }),
                Named("SwipeHandler", new Panel("Slot") { Name = "Page", Touchable = true, Box = Box.At(210, 130, 170, 60), Components = { new SwipeHandler { OnEndSwipe = left => Tell(left ? "next" : "back"), OnRelease = () => Tell("let go") } } }),
                room, new RoundIcon("IconEgg", "SkillSlotGold", "Stone") { Box = Box.At(170, 295, 60, 60), Components = { drag } },
                walker, Doors(),
            },
        };
    }
}
