using System.Numerics;
using SkiaSharp;

namespace Emberwild.Game.Tests;

public class OverlayTests
{
    private static readonly (int Dragon, int Level)[] Team = [(104001, 300), (104004, 300), (103009, 300)];

    private static Node Bar(CharacterBehaviour of) => ((CharacterStatusUI)of.CharStatUI!).Node;

    /// <summary>A dragon in full health and without any status, on a field where nobody fights.</summary>
    private static CharacterBehaviour AtRest(BattleArena arena)
    {
        arena.Game.RefWaveManager.PauseWave();
        arena.Game.DisconnectState();
        var dragon = arena.Game.CharacterBhList[0];
        dragon.RefBuffController.RemoveBuffAll();
        dragon.RefDamageable.SetHealthMax();
        return dragon;
    }

    [Fact]
    public void Only_those_who_are_hurt_or_carry_something_have_a_bar()
    {
        using var arena = BattleArena.Shown(stage: 60, deck: Team);
        var dragon = AtRest(arena);
        Assert.False(Bar(dragon).Live);

        dragon.RefDamageable.TakeDamageFromBuff(dragon.Hp / 2, null);
        Assert.True(Bar(dragon).Live);
        dragon.RefDamageable.SetHealthMax();
        Assert.False(Bar(dragon).Live);

        dragon.RefBuffController.AddAnonymousBuff(EBuffType.protect, 3);
        dragon.RefDamageable.SetHealthMax();
        Assert.True(Bar(dragon).Live);
        Assert.Single(Bar(dragon).All<BuffIcon>());
    }

    [Fact]
    public void The_bar_of_somebody_who_has_grown_measures_her_new_health()
    {
        using var arena = BattleArena.Shown(stage: 60, deck: Team);
        var dragon = AtRest(arena);
        float before = dragon.Hp;
        ((Dragon)dragon.CharData!).LevelUp(300);
        dragon.ApplyData();
        dragon.RefDamageable.SetHealth((before + dragon.Hp) / 2);
        Assert.True(Bar(dragon).Live);

        dragon.ApplyData();
        arena.Seconds(0.1f);
        Assert.False(Bar(dragon).Live);
    }

    [Fact]
    public void What_somebody_says_lies_over_the_bars_of_all_others()
    {
        using var arena = BattleArena.Shown(stage: 60, deck: Team);
        AtRest(arena);
        var team = arena.Game.CharacterBhList;
        foreach (var one in team) one.RefDamageable.TakeDamageFromBuff(one.Hp / 2, null);
        foreach (var speaker in team)
        {
            speaker.CharStatUI!.StartDialogueCoroutine();
            Assert.Same(Bar(speaker), Bar(speaker).Parent!.Children[^1]);
        }
    }

    [Fact]
    public void The_stages_until_the_next_leap_are_counted_down()
    {
        using var arena = BattleArena.Shown(stage: 60, deck: Team);
        string? Left() => Sign(arena, "StageJump");
        Assert.Null(Left());
        var leaping = RelicsData.Instance.RelicInfoDic.Values.First(static relic => relic.buffType == EBonusType.stage_warp);
        BonusManager.Instance.RebuildFromLists("", $"{leaping.id};1");
        Veteran.KnowFeatures();
        UserData.UserStat.UpdateHighestStage(arena.Stages.CurrStageAttr, 500);
        arena.Seconds(1.1f);
        Assert.Equal("200", Left());
        arena.Stages.WarpStageAddValue = 3;
        arena.Seconds(1.1f);
        Assert.Equal("197", Left());

        // Its explanation stays until the next press, also while another language is chosen.
        arena.Player.Tap("StageJump");
        LocalizeText.SetLanguage(Localization.English);
        Assert.StartsWith("Every 200 stages", arena.World.Root.All<Tooltip>().Single().All<Label>().Last().Text);
    }

    private static string? Sign(BattleArena arena, string name) =>
        arena.World.Root.All<PackageBuffUI>().FirstOrDefault(sign => sign.Name == name)?.All<Label>().First().Text;

    [Fact]
    public void A_relic_that_makes_the_battle_faster_is_seen_at_once()
    {
        using var arena = BattleArena.Shown(stage: 60, deck: Team);
        Assert.Equal("100%", Sign(arena, "GameSpeed"));
        var hurried = RelicsData.Instance.RelicInfoDic.Values.First(static relic => relic.buffType == EBonusType.ingame_speed_up);
        RelicsData.Instance.AddRelic(hurried.id, 1);
        arena.Seconds(1.1f);
        Assert.Equal("101%", Sign(arena, "GameSpeed"));
    }

    [Fact]
    public void Nothing_is_written_over_a_fight_that_nobody_sees()
    {
        using var arena = BattleArena.Shown(stage: 60, deck: Team);
        int Shown() => arena.World.Root.All<DamageText>().Count();
        arena.Until(() => Shown() > 0, "a number");
        arena.Game.IsSleepMode = true;
        DamageTextController.Instance.ReturnToPoolAll();
        arena.Seconds(5);
        Assert.Equal(0, Shown());
        arena.Game.IsSleepMode = false;
        arena.Until(() => Shown() > 0, "numbers again");
    }

    [Fact]
    public void Whoever_owns_the_metronome_has_a_skill_cast_and_the_enemy_struck_by_itself()
    {
        using var arena = BattleArena.Shown(stage: 60, deck: Team);
        var lord = arena.Game.RefDragonProducer.CurrentDragonLord!;
        arena.Seconds(3);
        Assert.Equal((0, lord.LordMana.ManaMax), (lord.NormalAttackCount, (int)lord.LordMana.Mana));

        ItemsData.Instance.AddItem(788888, 1);
        arena.Seconds(1.1f);
        arena.Player.Tap("AutoCast");
        arena.Until(() => lord.LordMana.Mana < lord.LordMana.ManaMax - 1, "a skill that is paid for", 10);
        arena.Until(() => lord.NormalAttackCount > 1, "strikes", 10);

        // Somebody speaks, and the battle screen makes room.
        arena.Game.DismissAllUI();
        arena.Seconds(2);
        float rested = lord.LordMana.Mana;
        arena.Game.ReadyToUseAllUI();
        arena.Until(() => lord.LordMana.Mana < rested - 1, "another skill", 20);
    }

    [Fact]
    public void The_skills_shine_when_a_boss_puts_the_team_to_sleep()
    {
        using var arena = BattleArena.Shown(stage: 60, deck: Team);
        bool Shines() => ((Button)arena.Player.Await("LordSkill0")).Sprite == "SkillSlotGold";
        void Hurt(float share)
        {
            foreach (var one in arena.Game.CharacterBhList) one.RefDamageable.SetHealth(one.Hp * share);
            arena.Player.Frames(2);
        }
        Hurt(0.3f);
        Assert.False(Shines());
        arena.Until(() => arena.Game.RefWaveManager.State == EWaveState.Boss, "the boss", 120);
        Hurt(1);
        Assert.False(Shines());
        Hurt(0.3f);
        Assert.True(Shines());
        arena.Seconds(0.5f);
        Hurt(1);
        Assert.Equal(Vector2.One, ((Widget)arena.Player.Await("Sword")).Scale);
    }

    [Fact]
    public void The_lord_strikes_again_after_a_rest_in_which_somebody_spoke()
    {
        using var arena = BattleArena.Shown(stage: 60, deck: Team);
        var lord = arena.Game.RefDragonProducer.CurrentDragonLord!;
        arena.Until(() => arena.Game.RefMonsterProducer.MonsterBhList.Count > 0, "an enemy");
        lord.NormalAttackCount = 29;
        arena.Game.RefUIGame!.RefLordSkillPlate.CallLoadAttack();
        Assert.Equal(30, lord.NormalAttackCount);
        arena.Game.DismissAllUI();
        arena.Seconds(0.5f);
        arena.Game.ReadyToUseAllUI();
        arena.Seconds(3.5f);
        Assert.Equal(0, lord.NormalAttackCount);
    }

    [Fact]
    public void A_faster_game_begins_even_in_a_pause_and_ends_when_its_time_is_over()
    {
        using var arena = BattleArena.Shown(stage: 60, deck: Team);
        UserData.UserStat.SpeedBuff_EndTime = ServerTime.Now.AddSeconds(3).Ticks;
        arena.Game.PauseGame();
        arena.Game.RefUIGame!.CheckGameSpeed();
        arena.Game.ResumeGame();
        Assert.Equal(1.8f, arena.Game.GameSpeed);
        arena.Seconds(5);
        Assert.Equal(1, arena.Game.GameSpeed);
        Assert.Equal(0, UserData.UserStat.SpeedBuff_EndTime);
    }

    [Fact]
    public void A_change_that_takes_over_from_another_uncovers_the_field_again()
    {
        using var arena = BattleArena.Shown(stage: 60, deck: Team);
        ScreenFader.Template.Make(arena.World.Root);
        arena.Game.FailStage();
        arena.Seconds(0.02f);
        arena.Game.RefGameDirector.BackMainStage();
        arena.Until(() => arena.Game.RefGameDirector.DirectingDone, "the stage");
        Assert.All(arena.World.Root.FindBelow("Fade")!.Children, static cover => Assert.False(cover.Active));
    }

    public static TheoryData<string, Action> BeforeTheBattle => new()
    {
        { "a screen", static () => UIManager.Open(UISummon.Template, underTopbar: true) },
        { "a question", static () => UIManager.Instance.ShowPopupMessage("Really?") },
        { "the chat", UIChatMain.Switch },
        { "the menu", static () => World.Current.Root.GetBelow<UIMenu>()!.HandleBtnOpen() },
    };

    [Theory]
    [MemberData(nameof(BeforeTheBattle))]
    public void A_lost_stage_darkens_nothing_that_lies_before_the_battle(string what, Action open)
    {
        using var arena = BattleArena.Shown(stage: 64, deck: Team);
        ScreenFader.Template.Make(arena.World.Root);
        open();
        arena.Seconds(1);
        arena.Game.FailStage();
        arena.Until(() => arena.Game.RefGameDirector.DirectingDone || ScreenFader.Covers, "the stage before");
        Assert.False(ScreenFader.Covers, what);
        Assert.Equal(61, arena.Stages.CurrStage);
    }

    [Fact]
    public void Whoever_is_chosen_on_the_field_rises_there()
    {
        using var arena = BattleArena.Shown(stage: 60, deck: Team);
        arena.Seconds(1);
        var dragon = arena.Game.CharacterBhList[0];
        int price = (int)DragonsData.Instance.GoldForLevelUp100((Dragon)dragon.CharData!, 30);
        UserData.Instance.Income(ECurrency.Gold, price);
        arena.Player.Tap(MainCameraHolder.MainCamera!.FieldToScreen(dragon.Position));
        arena.Player.Tap("BuyLevel");
        Assert.Equal(301, dragon.CharData!.Lv);
        float hp = dragon.Hp;
        arena.Player.Hold("BuyLevel", 1);
        Assert.InRange(dragon.CharData.Lv, 309, 312);
        Assert.True(dragon.Hp > hp, "It fights with its new strength");

        arena.Player.Tap("ChosenDragon");
        arena.Player.Await(nameof(UIDragonManagement));
    }

    [Fact]
    public void The_clock_of_a_boss_aside_begins_with_the_time_of_that_fight()
    {
        using var arena = BattleArena.Shown(stage: 60, deck: Team);
        arena.Game.RefUIGame!.UpdateLimitTime(2.07f);
        var row = arena.Stages.GetAttrStageInfo(10101)!;
        arena.Game.StartAttrStage(row.StageId, reloadDragon: false);
        var clock = arena.World.Root.All<StageLimitTimeUI>().Single();
        arena.Until(() => clock.All<Counter>().Any(), "a boss");
        Assert.Equal(row.LimitTime.ToString("F2", Numbers.Culture), clock.All<Counter>().First().Text);
    }

    [Theory]
    [InlineData(1280, 720, false)]
    [InlineData(1024, 640, true)]
    public void What_the_battle_tells_hides_nothing_that_stands_there(int width, int height, bool chats)
    {
        using var home = new Home();
        var (player, screen) = (home.Player, GameManager.Instance.RefUIGame!);
        player.World.Screen.Resize(width, height);
        if (chats) UIChatMain.Switch();
        screen.ShowWaveReward(1, 100);
        screen.SetBossWave(1000);
        player.Seconds(0.5f);
        var said = player.World.Root.All<Toast>().Select(static toast => OnScreen((Widget)toast.Children[0])).ToArray();
        Assert.Equal(chats ? 1 : 2, said.Length);
        Assert.DoesNotContain(said.Skip(1), said[0].IntersectsWith);
        var standing = player.World.Root.All<Widget>().Where(static one =>
            one is TotalStatusUI or CloseBtn || one is Label { Live: true, Text: var text } && text == LocalizeText.Translate("BRAEK_BEST_STAGE"));
        Assert.Equal(chats ? 3 : 2, standing.Count());
        Assert.All(standing, one => Assert.DoesNotContain(said, OnScreen(one).IntersectsWith));
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(1024, 640)]
    public void A_message_leaves_the_way_out_of_the_chat_free(int width, int height)
    {
        using var home = new Home();
        home.Player.World.Screen.Resize(width, height);
        UIChatMain.Switch();
        UIManager.Instance.ShowOverlapToast("New lord skill: High Heat");
        home.Player.Seconds(0.5f);
        var said = OnScreen((Widget)home.Player.World.Root.All<ToastMessage>().Single().Children[0]);
        Assert.False(said.IntersectsWith(OnScreen(home.Player.World.Root.All<CloseBtn>().Single())));
        Assert.True(said.Right <= home.Player.World.Screen.Width);
    }

    [Theory]
    [InlineData("CloseMenu")]
    [InlineData("BlackList")]
    public void The_last_seconds_of_a_boss_can_be_read_beside_the_menu_and_the_chat(string lies)
    {
        using var home = new Home();
        var (player, screen) = (home.Player, GameManager.Instance.RefUIGame!);
        if (lies == "CloseMenu") player.Tap("OpenMenu");
        else UIChatMain.Switch();
        screen.SetBossWave(1000);
        player.Seconds(1);
        screen.UpdateLimitTime(StagesData.Instance.CurrStageInfo!.LimitTime - 3);
        player.Frames(1);
        var warning = player.World.Root.All<Label>().Single(static label => label.Text == LocalizeText.Translate("UI/Game_TimeShort"));
        var page = player.World.Root.All<Button>().Single(button => button.Name == lies).Parent!;
        Assert.True(warning.Live);
        Assert.False(OnScreen((Widget)warning.Parent!).IntersectsWith(OnScreen((Widget)page)));
    }

    private static SKRect OnScreen(Widget one)
    {
        var (from, to) = (one.ToScreen(default), one.ToScreen(one.Size));
        return new(from.X, from.Y, to.X, to.Y);
    }

    [Fact]
    public void What_the_lord_says_can_be_read_beside_the_missions()
    {
        using var home = new Home();
        Veteran.Begin();
        Veteran.Collect();
        StoryBookManager.Instance.StartStoryBook();
        GameManager.Instance.RefUIGame!.RefreshIncubation();
        home.Player.Seconds(1);
        var lord = GameManager.Instance.RefDragonProducer.CurrentDragonLord!;
        lord.CharStatUI!.SetVisible();
        lord.CharStatUI.StartDialogueCoroutine();
        var words = Bar(lord).All<Speech>().Single();
        words.EnsureLayout();
        var field = MainCameraHolder.MainCamera!;
        Vector2 from = field.FieldToScreen(Field.PlaceOf(words)), to = field.FieldToScreen(Field.PlaceOf(words, words.Size));
        var missions = home.Player.World.Root.All<FloatingMission>().SelectMany(static mission => mission.All<Button>()).Select(OnScreen).ToArray();
        Assert.NotEmpty(missions);
        Assert.DoesNotContain(missions, new SKRect(from.X, from.Y, to.X, to.Y).IntersectsWith);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(10)]
    public void The_card_of_a_dragon_shows_all_its_statuses(int count)
    {
        using var arena = BattleArena.Shown(stage: 60, deck: Team);
        var dragon = AtRest(arena);
        var kinds = SkillsData.Instance.LIST_SHOW_BUFF_INFO.Where(static row => row.isBuff).Take(count).ToArray();
        for (int i = 0; i < count; i++) dragon.RefBuffController.AddAnonymousBuff(kinds[i].buffType, 101 + i);
        arena.Game.RefSelectDragonManager.SetSelectDragon(dragon);
        var card = arena.Game.RefUIGame!.RefSelectDragonInfo;
        card.EnsureLayout();
        var shown = card.All<Label>().Where(static label => label.Live && label.Block.Lines >= label.Text.Split('\n').Length).Select(static label => label.Text).ToArray();
        for (int i = 0; i < count; i++) Assert.Contains(shown, text => text.Contains($"{101 + i}"));
    }

    [Fact]
    public void The_last_word_of_the_chat_is_shown_as_it_was_written()
    {
        using var arena = BattleArena.Shown(stage: 60, deck: Team);
        ChatMessageManager.Instance.ACTION_ADD!(new ChatMessageData("<size=90>Mirelle", "Look <color=red>here</color>"));
        arena.Seconds(0.1f);
        var line = arena.World.Root.All<Label>().Where(static label => label.Live && label.Text.Contains('<')).ToArray();
        Assert.Equal(2, line.Length);
        Assert.All(line, static label => Assert.True(label.Plain));
    }
}
