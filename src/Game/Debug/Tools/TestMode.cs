/*
 * Builds the test panel, a canvas full of buttons that change the running game directly. The
 * template makes a TestMode whose Build lays out the groups from top to bottom and adds the
 * TestMode itself to the canvas as a component, so that Node is the whole panel. Start then picks
 * the character that the last group changes through DragonDebug. Most buttons call a small static
 * handler that changes the data of one manager and, in many cases, saves it or shows a toast.
 */
namespace Emberwild.Game;

/// <summary>For developers: gives the player what she could otherwise only earn, and takes her wherever a feature shall be tried.</summary>
public sealed class TestMode : Component
{
    public static readonly Template Template = new(nameof(TestMode), static () => new TestMode().Build());

    /// <summary>
    /// Four columns of 135 start at 12, so the last button ends at 12 + 3 * 135 + 129 = 546, within
    /// the 560 of the panel. Whoever adds a column has to widen the panel too.
    /// </summary>
    private const float Wide = 560, ButtonWide = 129, Step = 135, Line = 40;
    private const int Columns = 4, AttrTickets = 3;
    private static readonly int[] EggBoosts = [701401, 701410, 701411];

    private readonly DragonDebug character = new();

    private static GameManager Game => GameManager.Instance;
    private static UserData Player => UserData.Instance;
    private static BonusManager Bonuses => BonusManager.Instance;

    private Canvas Build()
    {
        var panel = Plain.Panel(Box.Pinned(1, 0, -20, 8, Wide, 704));
        var title = new Label("label", T("UI/TestPanel_Title")).At(14, 20);
        // Node is read when the button is pressed, not here: while Build runs, this component
        // doesn't belong to the canvas yet.
        var close = Plain.Button("x", () => Node.Destroy());
        close.Box = Box.At(Wide - 44, 3, 36, 34);
        panel.Children.Add([title, close]);
        float top = 42;
        // Each group returns where the next one begins. From 42 the four groups lead to 154, 226,
        // 338 and 490, the fights to 562 and the character to 674, which leaves 30 of the panel's
        // height of 704. One more row takes 40, so the panel would have to grow.
        foreach (var (head, buttons) in Groups) top = Add(panel, top, head, buttons);
        top = AddFights(panel, top);
        AddCharacter(panel, top);
        return new Canvas(nameof(TestMode), DrawOrder.Tooltip) { Components = { this }, Children = { panel } };
    }

    /// <summary>
    /// A property and not a field: the list is made anew whenever it is read, which Build does once
    /// for each panel. The order here is the order on the screen.
    /// </summary>
    private static (string Head, (string Text, Action Press)[] Buttons)[] Groups =>
    [
        ("Give",
        [
            ("Dragons x100", static () => HandleGetDragonAll(100)), ("Relics x100", static () => HandleGetRelicAll(100)),
            ("Stones", HandleGetPowerStoneAll), ("Egg helpers x5", AddEggBoost),
            ("Tutorial egg", HandleGetTutorialEgg), ("Time stones +100", static () => HandleGetTimeStone(100)),
            ("Sunstones +50", HandleAddYellowStone), ("Attr. tickets = 3", HandleAddAttrTicketMax),
        ]),
        ("Wallet",
        [
            ("Diamonds 1M", static () => SetWealth(ECurrency.Diamond, 1_000_000, "다이아 100만")),
            ("Gold 5B", static () => SetWealth(ECurrency.Gold, 5_000_000_000, "골드 50억")),
            ("Both 0", static () => { SetWealth(ECurrency.Gold, 0, "골드 다이아 0"); SetWealth(ECurrency.Diamond, 0, "골드 다이아 0"); }),
        ]),
        ("Speed",
        [
            ("Game 2.0", static () => SetSpeed(2, "게임 최고 속도 - 2.0")), ("Game 1.0", static () => SetSpeed(1, "게임 최고 속도 -1.0")),
            ("Game +0.5", static () => HandleGameScale(0.5f)), ("Game -0.5", static () => HandleGameScale(-0.5f)),
            ("Time +1", static () => HandleTimeScale(1)), ("Time -1", static () => HandleTimeScale(-1)),
            ("Time +0.25", static () => HandleTimeScale(0.25f)), ("Time -0.25", static () => HandleTimeScale(-0.25f)),
        ]),
        ("Progress",
        [
            ("Stage +1", static () => HandleProceedStage(1)), ("Stage +10", static () => HandleProceedStage(10)),
            ("Stage +100", static () => HandleProceedStage(100)), ("Stage -10", static () => HandleProceedStage(-10)),
            ("Attr. floors +1", static () => StagesData.Instance.ShiftAtdgProgress(1)),
            ("Attr. floors -1", static () => StagesData.Instance.ShiftAtdgProgress(-1)),
            ("Dragons +100 Lv", HandleLevelUpDragon), ("End tutorial", HandleCompleteTutorial),
            ("Clear tutorial step", static () => TutorialManager.Instance.SetClearTuto()),
            ("Clear story step", static () => StoryBookManager.Instance.SetClearTuto()),
        ]),
    ];

    /// <summary>
    /// Puts a heading and its buttons below top, row by row, and returns the top of the next group.
    /// </summary>
    private static float Add(Widget panel, float top, string head, (string Text, Action Press)[] buttons)
    {
        panel.Children.Add(Plain.Text(head, Plain.Heading).At(14, top + 12));
        for (int i = 0; i < buttons.Length; i++)
        {
            var button = Plain.Button(buttons[i].Text, buttons[i].Press);
            // Whole division gives the row and the remainder the column: button 5 stands in column
            // 1 of row 1, at 147 from the left and 66 below top.
            button.Box = Box.At(12 + i % Columns * Step, top + 26 + i / Columns * Line, ButtonWide, 34);
            panel.Children.Add(button);
        }
        // Rounds up to full rows: 10 buttons need (10 + 3) / 4 = 3 rows, so the group takes 32 + 3
        // * 40 = 152.
        return top + 32 + (buttons.Length + Columns - 1) / Columns * Line;
    }

    /// <summary>
    /// The first three leave a key in the preferences and restart, and DeveloperTools takes it up
    /// in the new game. The last restarts without a key, which leads back to the ordinary game.
    /// </summary>
    private float AddFights(Widget panel, float top) => Add(panel, top, "Fights that save nothing",
    [
        ("Analyse team", Leaving(DeveloperTools.Analyse)), ("Analyse file", Leaving(DeveloperTools.AnalyseFile)),
        ("Fight of file", Leaving(DeveloperTools.Fight)), ("Back to own game", Leaving(ApplicationManager.RestartApp)),
    ]);

    /// <summary>For what has a window of its own, which the panel would hide.</summary>
    private Action Leaving(Action press) => () =>
    {
        // The panel goes first, so that a message about a file that can't be read isn't covered by
        // it either.
        Node.Destroy();
        press();
    };

    /// <summary>
    /// The labels share the line of the heading and stay empty until Start has found somebody. The
    /// buttons for level and age do nothing without a character, and those for age nothing for
    /// anybody but a Dragon.
    /// </summary>
    private void AddCharacter(Widget panel, float top)
    {
        panel.Children.Add(new Row { Gap = 26, Box = Box.At(110, top, 0, 24), Children = { character.Labels } });
        Add(panel, top, "Character",
        [
            ("Lv +1", () => character.DebugDragonLevel(1)), ("Lv +10", () => character.DebugDragonLevel(10)),
            ("Lv +100", () => character.DebugDragonLevel(100)), ("Lv -10", () => character.DebugDragonLevel(-10)),
            ("Hatch", () => character.DebugDragonEvolution(EEvolution.Hatch)),
            ("Hatchling", () => character.DebugDragonEvolution(EEvolution.Hatchling)), ("Adult", () => character.DebugDragonEvolution(EEvolution.Adult)),
            ("Delete skills", Leaving(CharacterSkillDetail.ShowDeleteButtons)),
        ]);
    }

    protected override void Start()
    {
        // The last page found wins, then whoever is selected on the field, then the current lord.
        // The page's callback goes along, so that the page hears of each change.
        var page = World.Root.All<LevelUpButton>().LastOrDefault();
        var shown = page?.Character ?? Game.RefSelectDragonManager.SelectDragonScript?.CharData as PlayableCharacter
            ?? DragonLordsData.Instance.CurrentDragonLord;
        if (shown is not null) character.SetDragon(shown, page?.OnChangeCharacter);
    }

    private static void HandleGetDragonAll(int count)
    {
        DragonsData.Instance.AddAllDragon(count);
        DragonsData.Instance.SaveData();
        GameUtils.Say("모든 드래곤 x100 지급 완료!");
    }

    private static void HandleGetRelicAll(int count)
    {
        RelicsData.Instance.AddAllRelic(count);
        RelicsData.Instance.SaveData();
        GameUtils.Say("모든 유물 x100 지급 완료!");
    }

    private static void HandleGetPowerStoneAll()
    {
        ItemsData.Instance.GetPowerStoneAll();
        ItemsData.Instance.SaveData();
        GameUtils.Say("차원석, 진화석,10000개 모든 종류의 강화석 1000000개씩 지급 완료!");
    }

    /// <summary>
    /// Five of each kind, saved once after the loop.
    /// </summary>
    private static void AddEggBoost()
    {
        foreach (int boost in EggBoosts) ItemsData.Instance.AddItem(boost, 5);
        ItemsData.Instance.SaveData();
    }

    private static void HandleGetTutorialEgg()
    {
        ItemsData.Instance.GetTutorialEgg();
        ItemsData.Instance.SaveData();
        GameUtils.Say("옛다!");
    }

    private static void HandleGetTimeStone(int count)
    {
        Player.Income(ECurrency.TimeStone, count);
        GameUtils.ShowToast(LocalizeText.Format("회귀석 {0}개 추가", count));
    }

    private static void HandleAddYellowStone()
    {
        Player.Income(ECurrency.YellowStone, 50);
        Game.RefSelectDragonManager.RefreshBulletState();
    }

    private static void HandleAddAttrTicketMax()
    {
        // Sets the count and doesn't add to it, so a larger stock shrinks to three.
        Player.TicketAttrStage.Count = AttrTickets;
        Player.SaveData();
    }

    private static void SetWealth(ECurrency currency, double amount, string toast)
    {
        // Replaces the balance, whatever it was. The amount is a double because 5 billion doesn't
        // fit into an int.
        Player.SetEdit(currency, amount);
        GameUtils.Say(toast);
    }

    private static void SetSpeed(float speed, string toast)
    {
        Game.GameSpeed = speed;
        GameUtils.Say(toast);
    }

    /// <summary>Bonuses come on top of what is set. Time never runs backwards.</summary>
    private static void HandleGameScale(float step)
    {
        // FullSpeed contains the bonus and GameSpeed doesn't, so the bonus is taken off before the
        // step is added. With a FullSpeed of 2.5, a bonus of 0.5 and a step of 0.5, GameSpeed
        // becomes 2.5. Without that, each press would add the bonus once more.
        Game.GameSpeed = Math.Max(0, Game.FullSpeed - Bonuses.GetBonusValue(EBonusType.ingame_speed_up) + step);
        GameUtils.ShowToast(LocalizeText.Translate("게임 속도 : ") + Game.FullSpeed.ToString("0.##", Numbers.Culture));
    }

    /// <summary>Below 1 it is slow motion. A step that would stop time does nothing: nobody could press any more.</summary>
    private static void HandleTimeScale(float step)
    {
        var world = World.Current;
        // At 1, a step of -1 is refused, while -0.25 leads to 0.75. The toast appears either way
        // and shows the value that holds.
        if (world.Haste + step > 0) world.Haste += step;
        GameUtils.ShowToast(LocalizeText.Translate("타임 스케일 : ") + world.Haste.ToString("0.##", Numbers.Culture));
    }

    private static void HandleProceedStage(int step)
    {
        // The number has to change first, since the two calls after it work from the current
        // stage.
        StagesData.Instance.CurrStage += step;
        StagesData.Instance.SetMainStageInfo();
        Game.GotoCurrentStage();
    }

    private static void HandleLevelUpDragon()
    {
        DragonsData.Instance.LevelUpAllDragon(100);
        GameUtils.Say("모든 드래곤 100 levelup");
    }

    private static void HandleCompleteTutorial()
    {
        // The listener is taken away before the tutorial is completed, so that it doesn't follow
        // what completing sets off. Without a menu in the scene there is nothing to unlock.
        QuestTracker.Instance.TutorialListener = null;
        TutorialManager.Instance.CompleteTutorial(ETutorialType.Basic);
        World.Current.Root.GetBelow<UIMenu>()?.UnLockBtnAll();
        GameUtils.Say("튜토리얼 종료!");
    }
}
