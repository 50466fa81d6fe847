/*
 * Builds sample screens from the pieces of the interface, so that their looks can be seen side by
 * side. Each public method returns a finished tree or, with Card, a single piece; Controls puts
 * together the three panels made by Buttons, Inputs and Frames. Texts and amounts are samples and
 * the callbacks given to headers and popups do nothing. Places are counted within the parent's
 * box, so moving a panel takes its contents along, while a caption has to be moved together with
 * the piece it names.
 */
using static Emberwild.Game.Texts;

namespace Emberwild.Game.Tests;

/// <summary>The pieces of the interface, built like any screen.</summary>
internal static class Gallery
{
    /// <summary>
    /// The 0.5 centres the text on x, so callers pass the middle of the piece above: a button at 20
    /// with a width of 172 gets its caption at 106. Since captions don't wrap, a width is given
    /// where neighbours are close.
    /// </summary>
    private static Label Caption(string text, float x, float y, float width = 0) => new Label("caption", text) { Zoom = 0.8f, Wraps = false }.At(x, y, 0.5f, width);

    public static Node Controls() => new Widget
    {
        Children =
        {
            new Picture("ScreenSky") { Stretches = true, Box = Box.Centre(1720, 720) },
            new Header("Controls by sprite name", () => { }, new CurrencyChip("IconSmallGold01", "42,000", () => { })),
            Buttons(), Inputs(), Frames(),
        },
    };

    /// <summary>
    /// The left of three columns. Each panel is 400 wide with 16 between them, which is why they
    /// start at 24, 440 and 856.
    /// </summary>
    private static Node Buttons()
    {
        var panel = new Panel { Box = Box.At(24, 80, 400, 620) };
        (Look Look, string Text)[] looks = [(Look.Gold, "Level up"), (Look.Blue, "Cancel"), (Look.Green, "Claim"), (Look.Red, "Delete")];
        // Rows are 76 apart, enough for a button of 50 and its caption. The fifth row is the
        // disabled one: looks has just four entries, so it borrows gold and takes its caption from
        // BtnDisabled.
        for (int i = 0; i < 5; i++)
        {
            float y = 20 + i * 76;
            var (look, text) = i < 4 ? looks[i] : (Look.Gold, "Locked");
            panel.Children.Add(new ActionButton(look, text, name: "Button" + i) { Disabled = i == 4, Box = Box.At(20, y, 172, 50) });
            // Differs from its neighbour on the left in text, name and place alone; the pressed
            // state isn't set here. The names Pressed0 to Pressed4 tell these buttons apart from
            // Button0 to Button4.
            panel.Children.Add(new ActionButton(look, "pressed", name: "Pressed" + i) { Disabled = i == 4, Box = Box.At(208, y, 172, 50) });
            string name = i < 4 ? "Btn" + look : "BtnDisabled";
            panel.Children.Add(Caption(name, 106, y + 63));
            panel.Children.Add(Caption(name + "Pressed", 294, y + 63));
        }
        string[] round = ["BtnBack", "BtnRound", "BtnRoundGold", "BtnClose", "BtnPlus"];
        // Centres are 74 apart, from 52 to 348, and the sprite's name serves as the caption. The
        // last one, BtnPlus, is drawn at 40 instead of 56.
        for (int i = 0; i < 5; i++)
        {
            panel.Children.Add(new Button(round[i]).At(52 + i * 74, 428, i == 4 ? 40 : 56));
            panel.Children.Add(Caption(round[i], 52 + i * 74, 466, 80));
        }
        panel.Children.Add(new PriceButton("IconSmallDiamond01", "80") { Box = Box.At(20, 488, 172, 50) });
        // Short marks a price that can't be paid. Unlike the locked button above, it isn't
        // disabled, as its caption points out.
        panel.Children.Add(new PriceButton("IconSmallDiamond01", "300", name: "Short") { Short = true, Box = Box.At(208, 488, 172, 50) });
        panel.Children.Add(Caption("price: enough", 106, 551));
        panel.Children.Add(Caption("price: short (still answers a press)", 294, 551, 190));
        (string, float, float)[] marks = [("BadgeNew", 52, 30), ("BadgeHot", 120, 30), ("BadgeBest", 190, 30), ("BadgePick", 262, 30), ("DotRed", 316, 26), ("WaveBulbOn", 352, 26), ("WaveBulbBoss", 378, 26)];
        // Each entry holds the sprite, the middle on x and the size. The sizes differ, so all of
        // them are lined up by their middle at 586.
        foreach (var (sprite, x, size) in marks) panel.Children.Add(new Picture(sprite).At(x, 586, size));
        return panel;
    }

    /// <summary>
    /// The middle column: pieces that hold a value or a choice, each shown in more than one state
    /// where it has them. States are set through properties such as IsOn, State and Text, so the
    /// column looks the same each time it is built.
    /// </summary>
    private static Node Inputs()
    {
        // Tabs and radio buttons that belong together must be given the same group object. Each
        // group starts with exactly one member on.
        ToggleGroup days = new(), radios = new();
        var panel = new Panel
        {
            Box = Box.At(440, 80, 400, 620),
            Children =
            {
                new Label("label", "Music").At(22, 34),
                new Slider(name: "Music") { Most = 100, Value = 70, Box = Box.At(90, 24, 220, 20) },
                new Label("number", "70").At(378, 34, 1),
                Caption("BarTrack + BarFillGold + SliderKnob", 200, 64),
                new SwitchButton("Toggle", "Toggle") { IsOn = true }.At(66, 98, 44), new SwitchButton("Toggle").At(162, 98, 44),
                new SwitchButton("Check") { IsOn = true }.At(240, 98, 40), new SwitchButton("Check").At(286, 98, 40),
                new SwitchButton("Radio") { Group = radios, IsOn = true }.At(332, 98, 40), new SwitchButton("Radio") { Group = radios }.At(374, 98, 40),
                Caption("ToggleOn, ToggleOff", 114, 130), Caption("Check…, Radio…", 304, 130),
                new TextField("Name") { Box = Box.At(20, 146, 176, 46) }, new TextField("Name", "Writing") { Text = "Mirelle", Box = Box.At(206, 146, 176, 46) },
                Caption("InputField", 108, 204), Caption("InputFieldFocus", 294, 204),
                new TabBtnText("Daily") { Group = days, IsOn = true, Box = Box.At(20, 216, 110, 46) }, new TabBtnText("Weekly") { Group = days, Box = Box.At(136, 216, 110, 46) },
                new RadioButton("All", "Mine") { Box = Box.At(260, 220, 122, 38) },
                Caption("TabSelected, Tab", 133, 274), Caption("SubTab(Selected)", 321, 274),
                new ListRow("IconMenuQuest", "Defeat 50 monsters", "ListRow") { Right = 114, Box = Box.At(18, 288, 364, 62), Children = { new ActionButton(Look.Blue, "Go") { Box = Box.Pinned(1, 0.5f, -12, 0, 94, 44) } } },
                new ListRow("IconMenuQuest", "Hatch an egg", "ListRowSelected") { State = RowState.Selected, Right = 114, Box = Box.At(18, 358, 364, 62), Children = { new ActionButton(Look.Green, "Claim") { Box = Box.Pinned(1, 0.5f, -12, 0, 94, 44) } } },
                new ListRow("IconCheck", "Reach stage 10", "ListRowDone") { State = RowState.Done, Box = Box.At(18, 428, 364, 62) },
                Caption("BarFillGold, Green, Blue, Red", 200, 540),
                new Panel("Divider") { Box = Box.At(40, 552, 320, 12) }, Caption("Divider", 200, 572),
            },
        };
        string[] fills = ["Gold", "Green", "Blue", "Red"];
        // Four bars of 84 with steps of 92 leave gaps of 8 and end at 380, as far from the right
        // edge as the first is from the left. All are filled to 0.7, so that both the fill and the
        // track can be seen.
        panel.Children.Add(fills.Select(static (fill, i) => new ProgressBar("BarFill" + fill) { Value = 0.7f, Box = Box.At(20 + i * 92, 510, 84, 18) }));
        // The second of five dots is the current page. They run from 160 to 240 and so sit around
        // 200, the middle of the panel.
        for (int i = 0; i < 5; i++) panel.Children.Add(new Picture(i == 1 ? "PageDotOn" : "PageDot").At(160 + i * 20, 598, 16));
        return panel;
    }

    /// <summary>
    /// The right column: frames for items by rank, slots, and the backgrounds that speech, tooltips
    /// and popups are drawn on.
    /// </summary>
    private static Node Frames()
    {
        var panel = new Panel { Box = Box.At(856, 80, 400, 620) };
        string[] ranks = ["C", "B", "A", "S", "SS", "SSS", "U"];
        // Seven cells of 48 in steps of 52 fill the width from 20 to 380. A further rank would
        // need smaller steps, and the 7 here has to follow the length of ranks.
        for (int i = 0; i < 7; i++)
        {
            panel.Children.Add(new ItemCell("IconEgg", ranks[i]) { Box = Box.At(20 + i * 52, 18, 48, 48) });
            panel.Children.Add(Caption("…" + ranks[i], 44 + i * 52, 76));
        }
        panel.Children.Add(Caption("CardBack + FrameCharRank", 200, 94));
        string[] slots = ["Slot", "SlotAdd", "SlotLocked", "PanelDeep", "MenuTile"];
        // Slots are 64 wide and 74 apart; the captions get 72, so that long names stay clear of
        // each other.
        for (int i = 0; i < 5; i++)
        {
            panel.Children.Add(new Panel(slots[i]) { Box = Box.At(22 + i * 74, 108, 64, 64) });
            panel.Children.Add(Caption(slots[i], 54 + i * 74, 184, 72));
        }
        // The first three belong on the slots above and must move with them. The plus at 128 and
        // the lock at 202 are the middles of the second and third slot, and SelectFrame surrounds
        // the first with 2 to spare on each side, 68 against 64.
        Node[] rest =
        [
            new Picture("IconPlus").At(128, 140, 26), new Picture("IconLock").At(202, 140, 32), new Panel("SelectFrame") { Box = Box.At(20, 106, 68, 68) },
            new Speech("The wind smells of new eggs today!") { Box = Box.At(20, 204, 360, 64) }, Caption("Speech + SpeechTail", 204, 282),
            new Tooltip("Time stone", "Shortens hatching") { Box = Box.At(20, 298, 200, 74) }, Caption("Tooltip", 120, 386),
            new Panel("Paper") { Box = Box.At(234, 298, 146, 74), Children = { new Label("paperBody", "Letters") { Align = 0.5f } } }, Caption("Paper", 307, 386),
            new Panel("TitleRibbon") { Box = Box.At(50, 402, 300, 60) }, new Label("ribbon", "Title").At(200, 428, 0.5f), Caption("TitleRibbon (popups)", 200, 472),
            new Panel("Popup") { Box = Box.At(24, 490, 164, 106) }, Caption("Popup", 106, 542),
            new Panel("PanelGlass") { Box = Box.At(206, 490, 170, 46) }, Caption("PanelGlass (battle)", 291, 513),
            new Panel("ToastPill") { Box = Box.At(206, 548, 170, 48) }, Caption("ToastPill", 291, 572),
        ];
        panel.Children.Add(rest);
        return panel;
    }

    /// <summary>Asks whether to buy a sack of gold.</summary>
    public static Node Question() => new Widget
    {
        Children =
        {
            new Fill("dim") { Touchable = true },
            new PopupFrame(T("UI/PopupMessageBuy_Title"), 540, 440, () => { })
            {
                // Repeats the size that the frame is made with, and the places below rely on it:
                // 270 is the middle of 540. The last number moves the popup 42 away from the
                // centre. The body is given as a function because it joins two translated texts,
                // which are then put together when the label asks for them.
                Box = Box.Centre(540, 440, 0, 42),
                Children =
                {
                    new Glow("#FFE3A0", 0.55f).Around(270, 112, 120, 90),
                    new Picture("ShopGold2").At(270, 106, 116),
                    new Label("heading", T("Item/NAME_520003")) { Colour = "goldLight" }.At(270, 184, 0.5f, 460),
                    new Label("body", () => LocalizeText.Format("CONFIRM_PURCHASE", LocalizeText.GetText("Item/NAME_520003")) + "\n" + LocalizeText.Translate("MAX_GOLD_TOOLTIP")) { Align = 0.5f, Box = Box.At(40, 204, 460) },
                    new Panel("PanelDeep")
                    {
                        Box = Box.At(130, 270, 280, 48),
                        Children =
                        {
                            new Label("labelSmall", T("UI/PopupMessageBuy_Balance")) { Colour = "muted" }.At(18, 24, 0, 120),
                            new Picture("IconSmallDiamond01").At(182, 24, 30),
                            new Label("number", "3,250").At(262, 24, 1),
                        },
                    },
                    new ActionButton(Look.Blue, T("UI/Common_Cancel")) { Box = Box.At(44, 342, 196, 60) },
                    new PriceButton("IconSmallDiamond01", "200") { Box = Box.At(260, 342, 236, 60) },
                },
            },
            new ToastPill(T("MAX_GOLD_POPUP"), "IconSmallGold01"),
        },
    };

    /// <summary>
    /// Adds _01 to the code to get the picture, so maelune becomes maelune_01. Level, limit break,
    /// training and power are the same on every card; what a caller can vary is the name, the
    /// traits, the place and whether the dragon is owned. Details shows one of each, owned and not
    /// owned.
    /// </summary>
    public static DragonCard Card(string code, string name, string rank, string attribute, string role, bool owned, Box box) =>
        new(new CardFace($"{code}_01", name, rank, attribute, role, 1, T("UI/Common_Lv", 188), LimitBreak: 1, Training: 96, "214,300", owned)) { Box = box };

    /// <summary>Sorts and filters dragons.</summary>
    public static Node Filter()
    {
        // All rows below keep 24 free on both sides of these 660, so they run from 24 to 636.
        // Changing the width means changing the steps of each row.
        var popup = new PopupFrame(T("UI/FilterDragon_Title"), 660, 490, () => { });
        // The Korean words are keys that T looks up, not texts to show as they are. Attributes and
        // ranks need six entries each, because one loop fills both rows; SSS, which Frames does
        // show, isn't among these ranks.
        string[] sorts = ["등급", "레벨", "전투력", "공격력", "방어력", "생명력", "번호"], attributes = ["Earth", "Water", "Fire", "Wind", "Light", "Dark"], ranks = ["C", "B", "A", "S", "SS", "U"];
        popup.Children.Add(new Panel("PanelDeep") { Box = Box.At(24, 46, 612, 50) });
        // The third entry is coloured as the chosen order; null leaves the others in the label's
        // own colour. With steps of 87 and a width of 82, neighbours can't touch.
        for (int i = 0; i < 7; i++) popup.Children.Add(new Label("labelSmall", T(sorts[i])) { Colour = i == 2 ? "info" : null }.At(68 + i * 87, 71, 0.5f, 82));
        string[] heads = ["UI/FilterDragon_Attribute", "UI/FilterDragon_Role", "UI/FilterDragon_Rank"];
        // Headings stand at 122, 214 and 306, each 18 above its row of chips at 140, 232 and 324.
        // Their order therefore has to match the rows: attribute, role, rank.
        for (int i = 0; i < 3; i++) popup.Children.Add(new Label("label", T(heads[i])) { Colour = "goldLight" }.At(30, 122 + i * 92, 0, 200));
        for (int i = 0; i < 6; i++)
        {
            // Six chips of 97 in steps of 103 end at 636. Two are switched on in this row and two
            // in the row of ranks, to show that several may be chosen at once.
            popup.Children.Add(new Chip("IconBigAttr" + attributes[i], T("UI/Attr_" + attributes[i])) { IsOn = i is 1 or 2, Box = Box.At(24 + i * 103, 140, 97, 46) });
            popup.Children.Add(new Chip("IconRank" + ranks[i]) { IsOn = i is 3 or 4, Box = Box.At(24 + i * 103, 324, 97, 46) });
        }
        (string, string)[] roles = [("Dealer", "공격형"), ("Tanker", "방어형"), ("Supporter", "지원형")];
        // Three wider chips cover the same width: 24 + 2 × 206 + 200 = 636. The first part of each
        // pair completes the icon's name, the second is the key of its text.
        for (int i = 0; i < 3; i++) popup.Children.Add(new Chip("IconRole" + roles[i].Item1, T(roles[i].Item2)) { IsOn = i == 0, Box = Box.At(24 + i * 206, 232, 200, 46) });
        popup.Children.Add(new ActionButton(Look.Gold, T("UI/Common_Apply"), "IconCheck") { Box = Box.At(210, 398, 240, 60) });
        // The dim fill covers the screen and is touchable, as in Question, and the popup follows
        // it in the list. The popup is given no box of its own here.
        return new Widget { Children = { new Fill("dim") { Touchable = true }, popup } };
    }

    /// <summary>The smaller pieces that stand on the page of a dragon.</summary>
    public static Node Details() => new Widget
    {
        Children =
        {
            new Picture("ScreenSky") { Covers = true },
            new Panel
            {
                Box = Box.At(24, 80, 680, 620),
                Children =
                {
                    new StatCell("IconStatAtk", T("공격력"), "statAtk", "128,400") { Box = Box.At(20, 20, 164, 56) },
                    new StatCell("IconStatDef", T("방어력"), "statDef", "46,210") { Box = Box.At(192, 20, 164, 56) },
                    new Door(T("UI/DragonManagement_LimitBreak")) { Box = Box.At(20, 90, 314, 136), Children = { new Label("numberBig", "08").At(20, 65), new StepsBar { Step = 8, Box = Box.At(78, 56, 214, 18) } } },
                    new Panel("SlotLocked") { Box = Box.At(350, 90, 124, 158), Children = { new Lock(T("LOCK_OPEN_TOOLTIP", 30)) } },
                    Card("maelune", "Maelune", "U", "Water", "Dealer", owned: true, Box.At(490, 90, 116, 140)),
                    Card("cumulo", "Cumulo", "A", "Wind", "Tanker", owned: false, Box.At(535, -60, 139, 150)),
                    new SideTab("ShopPackWeekly", T("Event/TAB_WEEKLY")) { IsOn = true, Box = Box.At(20, 260, 218, 66) },
                    new SideTab("ShopFreeDia", T("Event/TAB_FREE")) { Box = Box.At(20, 338, 218, 66) },
                    new RadioButton(T("UI/DragonManagement_OneLevel"), T("UI/DragonManagement_HundredLevels")) { Box = Box.At(260, 270, 312, 42) },
                    new PriceButton("IconSmallGold01", "1.28M", T("DRAGON_LEVELUP")) { Box = Box.At(260, 324, 312, 60) },
                    new RoundIcon("824004", "SkillSlotGold") { Box = Box.At(590, 270, 72, 72) },
                    new ItemCell("304001", "S", T("UI/Common_Lv", 30)) { Box = Box.At(590, 350, 78, 78) },
                    new ProgressBar("progressHP0103", "progressHP0102", "Health") { Value = 1, Box = Box.At(20, 430, 226, 16) },
                    new Picture("Promo1") { Box = Box.At(260, 410, 300, 180) },
                    new Label("hudTitle", "+128.40") { Colour = "statAtk", Zoom = 0.8f }.At(130, 480, 0.5f),
                    new FigureView("clover") { Box = Box.At(560, 440, 110, 160) },
                },
            },
            new FigureView("vulkarin_03") { Zoom = 1.9f, Box = Box.At(740, 200, 500, 420) },
            new FigureView("ondro_03") { Silhouette = true, Flipped = true, Box = Box.At(1040, 500, 200, 190) },
        },
    };

    /// <summary>What gifts, festivals and long screens are made of.</summary>
    public static Node Gifts()
    {
        // Four cells of 120 with gaps of 8 take 504 of the 520, and eight goods make two rows, 220
        // high.
        var days = new Grid { Columns = 4, Cell = new(120, 106), Gap = new(8), Box = Box.At(270, 140, 520, 330) };
        RewardState[] states = [RewardState.Taken, RewardState.Taken, RewardState.Ready, RewardState.Coming];
        int[] goods = [700003, 761011, 700007, 740001, 700009, 705001, 321001, 301001];
        // Math.Min keeps the index within the four states: the first two days are taken, the third
        // is ready, and the fourth and all later ones are coming. Amounts grow by three, from 1 to
        // 22, so that numbers of one and two digits can be seen.
        for (int i = 0; i < goods.Length; i++) days.Children.Add(new RewardCell(T("UI/Common_Lv", i + 1), new ItemAmount(goods[i], 3 * i + 1)) { State = states[Math.Min(i, 3)] });
        // Nine side tabs and three tabs in a row are there to be looked at, so none of them has a
        // page behind it. The casts in the tab list are needed because a bare null has no type
        // from which the tuple's could be inferred.
        return new Widget
        {
            Children =
            {
                new Picture("ScreenSky") { Covers = true },
                new SideTabs([.. Enumerable.Range(0, 9).Select(static i => ("IconMenuShop", (Words)$"Page {i + 1}", (Node?)null))]),
                new TabRow(("Daily", null), ("Weekly", null), ("Achievements", null)) { Box = Box.At(270, 70, 540, 46) },
                days, new Rays("#FFE38A").Around(1040, 250, 190), new Picture("EggGradeA").At(1040, 250, 130),
                new FramedPicture("Banner1") { Box = Box.At(270, 490, 480, 110) }, new FramedPicture("Room_teddy") { Focus = new(0.5f, 0), Box = Box.At(270, 616, 160, 90) },
                new Widget { Box = Box.At(790, 390, 440, 330), Children = { new EmptyNote("No eggs yet. Shall we look for some?", 0.4f, new(Look.Gold, "To the shop")) } },
                new PriceButton("IconSmallDiamond01", "80", look: Look.Blue) { Box = Box.At(850, 90, 160, 50) },
            },
        };
    }
}
