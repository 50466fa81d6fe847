using static Emberwild.Game.Texts;

namespace Emberwild.Game.Tests;

/// <summary>Every piece of the interface by the name of its sprite, and one popup. Built like any screen.</summary>
internal static class Gallery
{
    private static Label Caption(string text, float x, float y, float width = 0) => new Label("caption", text) { Zoom = 0.8f, Wraps = false }.At(x, y, 0.5f, width);

    public static Node Controls() => new Widget
    {
        Children =
        {
            new Picture("ScreenSky") { Stretches = true, Box = Box.Centre(1720, 720) },
            new Header("Controls by sprite name", () => { }, new CurrencyChip("IconSmallGold01", "42,000", () => { })),
            Buttons(), Controls2(), Frames(),
        },
    };

    private static Node Buttons()
    {
        var panel = new Panel { Box = Box.At(24, 80, 400, 620) };
        (Look Look, string Text)[] looks = [(Look.Gold, "Level up"), (Look.Blue, "Cancel"), (Look.Green, "Claim"), (Look.Red, "Delete")];
        for (int i = 0; i < 5; i++)
        {
            float y = 20 + i * 76;
            var (look, text) = i < 4 ? looks[i] : (Look.Gold, "Locked");
            panel.Children.Add(new ActionButton(look, text, name: "Button" + i) { Disabled = i == 4, Box = Box.At(20, y, 172, 50) });
            panel.Children.Add(new ActionButton(look, "pressed", name: "Pressed" + i) { Disabled = i == 4, Box = Box.At(208, y, 172, 50) });
            string name = i < 4 ? "Btn" + look : "BtnDisabled";
            panel.Children.Add(Caption(name, 106, y + 63));
            panel.Children.Add(Caption(name + "Pressed", 294, y + 63));
        }
        string[] round = ["BtnBack", "BtnRound", "BtnRoundGold", "BtnClose", "BtnPlus"];
        for (int i = 0; i < 5; i++)
        {
            panel.Children.Add(new Button(round[i]).At(52 + i * 74, 428, i == 4 ? 40 : 56));
            panel.Children.Add(Caption(round[i], 52 + i * 74, 466, 80));
        }
        panel.Children.Add(new PriceButton("IconSmallDiamond01", "80") { Box = Box.At(20, 488, 172, 50) });
        panel.Children.Add(new PriceButton("IconSmallDiamond01", "300", name: "Short") { Short = true, Box = Box.At(208, 488, 172, 50) });
        panel.Children.Add(Caption("price: enough", 106, 551));
        panel.Children.Add(Caption("price: short (still answers a press)", 294, 551, 190));
        (string, float, float)[] marks = [("BadgeNew", 52, 30), ("BadgeHot", 120, 30), ("BadgeBest", 190, 30), ("BadgePick", 262, 30), ("DotRed", 316, 26), ("WaveBulbOn", 352, 26), ("WaveBulbBoss", 378, 26)];
        foreach (var (sprite, x, size) in marks) panel.Children.Add(new Picture(sprite).At(x, 586, size));
        return panel;
    }

    private static Node Controls2()
    {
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
                new Toggle("Toggle", "Toggle") { IsOn = true }.At(66, 98, 44), new Toggle("Toggle").At(162, 98, 44),
                new Toggle("Check") { IsOn = true }.At(240, 98, 40), new Toggle("Check").At(286, 98, 40),
                new Toggle("Radio") { Group = radios, IsOn = true }.At(332, 98, 40), new Toggle("Radio") { Group = radios }.At(374, 98, 40),
                Caption("ToggleOn, ToggleOff", 114, 130), Caption("Check…, Radio…", 304, 130),
                new TextField("Name") { Box = Box.At(20, 146, 176, 46) }, new TextField("Name", "Writing") { Text = "Mirelle", Box = Box.At(206, 146, 176, 46) },
                Caption("InputField", 108, 204), Caption("InputFieldFocus", 294, 204),
                new TabBtnText("Daily") { Group = days, IsOn = true, Box = Box.At(20, 216, 110, 46) }, new TabBtnText("Weekly") { Group = days, Box = Box.At(136, 216, 110, 46) },
                new SubTabs("All", "Mine") { Box = Box.At(260, 220, 122, 38) },
                Caption("TabSelected, Tab", 133, 274), Caption("SubTab(Selected)", 321, 274),
                new ListRow("IconMenuQuest", "Defeat 50 monsters", "ListRow") { Right = 114, Box = Box.At(18, 288, 364, 62), Children = { new ActionButton(Look.Blue, "Go") { Box = Box.Pinned(1, 0.5f, -12, 0, 94, 44) } } },
                new ListRow("IconMenuQuest", "Hatch an egg", "ListRowSelected") { State = RowState.Selected, Right = 114, Box = Box.At(18, 358, 364, 62), Children = { new ActionButton(Look.Green, "Claim") { Box = Box.Pinned(1, 0.5f, -12, 0, 94, 44) } } },
                new ListRow("IconCheck", "Reach stage 10", "ListRowDone") { State = RowState.Done, Box = Box.At(18, 428, 364, 62) },
                Caption("BarFillGold, Green, Blue, Red, Purple", 200, 540),
                new Panel("Divider") { Box = Box.At(40, 552, 320, 12) }, Caption("Divider", 200, 572),
            },
        };
        string[] fills = ["Gold", "Green", "Blue", "Red", "Purple"];
        for (int i = 0; i < 5; i++)
        {
            panel.Children.Add(new Bar("BarFill" + fills[i]) { Value = 0.7f, Box = Box.At(20 + i * 74, 510, 68, 18) });
            panel.Children.Add(new Picture(i == 1 ? "PageDotOn" : "PageDot").At(160 + i * 20, 598, 16));
        }
        return panel;
    }

    private static Node Frames()
    {
        var panel = new Panel { Box = Box.At(856, 80, 400, 620) };
        string[] ranks = ["C", "B", "A", "S", "SS", "SSS", "U"];
        for (int i = 0; i < 7; i++)
        {
            panel.Children.Add(new ItemCell("IconEgg", ranks[i]) { Box = Box.At(20 + i * 52, 18, 48, 48) });
            panel.Children.Add(Caption("…" + ranks[i], 44 + i * 52, 76));
        }
        panel.Children.Add(Caption("CardBack + FrameCharRank", 200, 94));
        string[] slots = ["Slot", "SlotAdd", "SlotLocked", "PanelDeep", "MenuTile"];
        for (int i = 0; i < 5; i++)
        {
            panel.Children.Add(new Panel(slots[i]) { Box = Box.At(22 + i * 74, 108, 64, 64) });
            panel.Children.Add(Caption(slots[i], 54 + i * 74, 184, 72));
        }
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
                Box = Box.Centre(540, 440, 0, 42),
                Children =
                {
                    new Glow("#FFE3A0", 0.55f).Around(270, 112, 120, 90),
                    new Picture("ShopGold2").At(270, 106, 116),
                    new Label("heading", T("Item/NAME_520003")) { Colour = "goldLight" }.At(270, 184, 0.5f, 460),
                    new Label("body", () => LocalizeText.Format("CONFIRM_PURCHASE", "").Trim() + "\n" + LocalizeText.Translate("MAX_GOLD_TOOLTIP")) { Align = 0.5f, Box = Box.At(40, 204, 460) },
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

    private static readonly (string Code, string Rank, string Attribute, string Role, int Age, int Level, int Limit, int Training, string Power, bool Owned)[] Dragons =
    [
        ("vulkarin", "S", "Fire", "Dealer", 3, 1015, 8, 412, "482,160", true), ("pelagon", "S", "Water", "Tanker", 3, 980, 6, 388, "431,900", true), ("terrabel", "A", "Earth", "Supporter", 3, 944, 7, 360, "402,770", true),
        ("candelle", "S", "Light", "Supporter", 3, 931, 5, 352, "398,240", true), ("noctello", "A", "Dark", "Dealer", 3, 902, 12, 341, "377,600", true), ("magnivar", "SS", "Fire", "Dealer", 2, 610, 3, 240, "322,480", true),
        ("ondro", "A", "Water", "Dealer", 3, 840, 14, 300, "318,050", true), ("radiel", "S", "Light", "Dealer", 3, 702, 4, 266, "300,150", true), ("sylvette", "A", "Wind", "Supporter", 2, 604, 9, 214, "236,800", true),
        ("maelune", "U", "Water", "Dealer", 1, 188, 1, 96, "214,300", true), ("pangpang", "B", "Fire", "Dealer", 3, 560, 16, 300, "188,440", true), ("sonagi", "B", "Water", "Supporter", 3, 541, 13, 288, "181,200", true),
        ("tori", "C", "Earth", "Dealer", 3, 402, 20, 300, "122,700", true), ("pado", "B", "Water", "Tanker", 3, 388, 19, 300, "118,020", true), ("bandi", "C", "Light", "Tanker", 2, 150, 8, 120, "46,500", true),
        ("chorong", "B", "Light", "Dealer", 1, 88, 4, 60, "21,040", true), ("kebi", "B", "Dark", "Dealer", 2, 64, 5, 44, "15,100", true), ("gurum", "C", "Wind", "Supporter", 1, 40, 2, 20, "9,200", true),
        ("cumulo", "A", "Wind", "Tanker", 1, 1, 0, 0, "0", false), ("emberon", "S", "Fire", "Dealer", 1, 1, 0, 0, "0", false),
    ];

    private static DragonCard Card(int i, float width = 139, float height = 150)
    {
        var d = Dragons[i % Dragons.Length];
        return new DragonCard(new CardFace($"{d.Code}_{d.Age:00}", char.ToUpperInvariant(d.Code[0]) + d.Code[1..], d.Rank, d.Attribute, d.Role, d.Age, T("UI/Common_Lv", d.Level), d.Limit, d.Training, d.Power, d.Owned), "Card" + i) { Box = Box.At(0, 0, width, height) };
    }

    private static T Placed<T>(T widget, float x, float y) where T : Widget
    {
        widget.Box = widget.Box with { Offset = new(x, y) };
        return widget;
    }

    /// <summary>The dragons of a player above which their deck stands.</summary>
    public static Node DragonList()
    {
        var deck = new ToggleGroup();
        var tabs = new Row { Gap = Space.Small, Box = Box.At(50, 76) };
        for (int i = 0; i < 5; i++) tabs.Children.Add(new TabBtnText(T("UI/DragonList_Deck", i + 1)) { Group = deck, IsOn = i == 0, Box = Box.At(0, 0, 104, 46) });
        var team = new Row { Gap = 9, Box = Box.At(22, 16) };
        for (int i = 0; i < 5; i++) team.Children.Add(Card(i, 124, 158));
        var cards = new Grid { Cell = new(139, 150), Gap = new(8, 8), Box = Box.Across(10, 0, 16, 20) };
        for (int i = 0; i < 72; i++)
        {
            var card = Card(i);
            card.Ticked = i < 5;
            card.Dot.Active = card.IsSelected = i == 5;
            cards.Children.Add(card);
        }
        return new Widget
        {
            Children =
            {
                new Picture("ScreenSky") { Covers = true },
                new Header(T("UI/DragonList_Title"), () => { }, new CurrencyChip("IconSmallGold01", "128.4M", () => { }), new CurrencyChip("IconSmallDiamond01", "3,250", () => { })),
                new Page { Children = { tabs, Deck(team), Met(cards) } },
            },
        };
    }

    private static Node Deck(Node team) => new Panel
                {
                    Box = Box.At(24, 118, 1232, 190),
                    Children =
                    {
                        team,
                        new Label("labelSmall", T("UI/DragonDeck_Power")) { Colour = "muted" }.At(734, 28, 0, 250),
                        new Picture("IconPower").At(714, 52, 38),
                        new Label("numberBig", "2,092,670").At(736, 55),
                        new Label("labelSmall", T("UI/DragonDeck_Synergies")) { Colour = "muted" }.At(698, 90, 0, 250),
                        new Panel("Paper") { Box = Box.At(696, 104, 286, 66), Children = { new Label("paperBody", () => LocalizeText.Translate("Synergy/NAME_910007") + " / " + Tinted(LocalizeText.Translate("Synergy/NAME_910020"), "#FF1300")) { Colour = "#006BFF", Box = Box.Fill(16, 0, 16) } } },
                        new ActionButton(Look.Blue, T("UI/DragonDeck_SynergyOpen"), "IconMenuSynergy") { Box = Box.At(1000, 16, 212, 48) },
                        new ActionButton(Look.Blue, T("UI/DragonDeck_Presets"), "IconMenuDeck") { Box = Box.At(1000, 68, 212, 48) },
                        new ActionButton(Look.Gold, T("UI/DragonDeck_Save"), "IconSave") { Box = Box.At(1000, 121, 212, 54) },
                    },
                };

    private static Node Met(Widget cards) => new Panel
                {
                    Box = Box.At(24, 312, 1232, 392),
                    Children =
                    {
                        new Row { Gap = 12, Box = Box.At(24, 20), Children = { new Label("label", T("UI/DragonList_Met")), new Label("label", "41 / 72") { Colour = "muted" } } },
                        new Row
                        {
                            Gap = Space.Small, Box = Box.Pinned(1, 0, -20, 10),
                            Children =
                            {
                                new Panel("Paper") { Box = Box.At(0, 0, 320, 38), Children = { new Label("paperBody", T("UI/DragonList_EditHint")) { Align = 0.5f, Box = Box.Fill(12, 0, 12) } } },
                                new ActionButton(Look.Blue, T("전투력"), "IconSort") { Box = Box.At(0, 0, 0, 44) },
                                new ActionButton(Look.Blue, T("UI/Common_Filter"), "IconFilter") { Box = Box.At(0, 0, 0, 44) },
                                new RoundIcon("IconPower", "BtnRound") { Box = Box.At(0, 0, 44, 52) },
                            },
                        },
                        new ScrollArea(name: "Cards") { HasThumb = true, Box = Box.Fill(6, 54, 16, 6), Content = cards },
                    },
                };

    /// <summary>Sorts and filters dragons.</summary>
    public static Node Filter()
    {
        var popup = new PopupFrame(T("UI/FilterDragon_Title"), 660, 490, () => { });
        string[] sorts = ["등급", "레벨", "전투력", "공격력", "방어력", "생명력", "번호"], attributes = ["Earth", "Water", "Fire", "Wind", "Light", "Dark"], ranks = ["C", "B", "A", "S", "SS", "U"];
        popup.Children.Add(new Panel("PanelDeep") { Box = Box.At(24, 46, 612, 50) });
        for (int i = 0; i < 7; i++) popup.Children.Add(new Label("labelSmall", T(sorts[i])) { Colour = i == 2 ? "info" : null }.At(68 + i * 87, 71, 0.5f, 82));
        string[] heads = ["UI/FilterDragon_Attribute", "UI/FilterDragon_Role", "UI/FilterDragon_Rank"];
        for (int i = 0; i < 3; i++) popup.Children.Add(new Label("label", T(heads[i])) { Colour = "goldLight" }.At(30, 122 + i * 92, 0, 200));
        for (int i = 0; i < 6; i++)
        {
            popup.Children.Add(new Chip("IconBigAttr" + attributes[i], T("UI/Attr_" + attributes[i])) { IsOn = i is 1 or 2, Box = Box.At(24 + i * 103, 140, 97, 46) });
            popup.Children.Add(new Chip("IconRank" + ranks[i]) { IsOn = i is 3 or 4, Box = Box.At(24 + i * 103, 324, 97, 46) });
        }
        (string, string)[] roles = [("Dealer", "공격형"), ("Tanker", "방어형"), ("Supporter", "지원형")];
        for (int i = 0; i < 3; i++) popup.Children.Add(new Chip("IconRole" + roles[i].Item1, T(roles[i].Item2)) { IsOn = i == 0, Box = Box.At(24 + i * 206, 232, 200, 46) });
        popup.Children.Add(new ActionButton(Look.Gold, T("UI/Common_Apply"), "IconCheck") { Box = Box.At(210, 398, 240, 60) });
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
                    new Door(T("UI/DragonManagement_LimitBreak")) { Box = Box.At(20, 90, 314, 136), Children = { new Label("numberBig", "08").At(20, 65), new StepsBar(8) { Box = Box.At(78, 56, 214, 18) } } },
                    new Panel("SlotLocked") { Box = Box.At(350, 90, 124, 158), Children = { new Lock(T("LOCK_OPEN_TOOLTIP", 30)) } },
                    Placed(Card(9, 116, 140), 490, 90),
                    Placed(Card(18), 535, -60),
                    new SideTab("ShopPackWeekly", T("Event/TAB_WEEKLY")) { IsOn = true, Box = Box.At(20, 260, 218, 66) },
                    new SideTab("ShopFreeDia", T("Event/TAB_FREE")) { Box = Box.At(20, 338, 218, 66) },
                    new SubTabs(T("UI/DragonManagement_OneLevel"), T("UI/DragonManagement_HundredLevels")) { Box = Box.At(260, 270, 312, 42) },
                    new PriceButton("IconSmallGold01", "1.28M", T("DRAGON_LEVELUP")) { Box = Box.At(260, 324, 312, 60) },
                    new RoundIcon("824004", "SkillSlotGold") { Box = Box.At(590, 270, 72, 72) },
                    new ItemCell("304001", "S", T("UI/Common_Lv", 30)) { Box = Box.At(590, 350, 78, 78) },
                    new Bar("progressHP0103", "progressHP0102", "Health") { Value = 1, Box = Box.At(20, 430, 226, 16) },
                    new Picture("Promo1") { Box = Box.At(260, 410, 300, 180) },
                    new Label("hudTitle", "+128.40") { Colour = "statAtk", Zoom = 0.8f }.At(130, 480, 0.5f),
                    new FigureView("clover") { Box = Box.At(560, 440, 110, 160) },
                },
            },
            new FigureView("vulkarin_03") { Zoom = 1.9f, Box = Box.At(740, 200, 500, 420) },
            new FigureView("ondro_03") { Silhouette = true, Flipped = true, Box = Box.At(1040, 500, 200, 190) },
        },
    };
}
