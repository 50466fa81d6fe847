/*
 * Plays whole stages in a BattleArena and checks what is paid, where the player goes next and what
 * survives a change in between. Most tests speed up a fight with SlayAll, FightUntilBoss or
 * SlayBoss and then wait with Until. DirectingDone is false while one stage gives way to another,
 * so a test that has just asked for a change first lets it begin and then waits for its end. Game,
 * Stages and Lord read the current world and need a living arena.
 */
namespace Emberwild.Game.Tests;

/// <summary>How stages begin, end and follow each other, in the real battle.</summary>
public class StageTests
{
    /// <summary>
    /// The first round of the table, used for the rift as well as for the raid.
    /// </summary>
    private static readonly int Round = Content.Table("TableRiftRound")[0].Int("round_id");
    private const int GivesShareOfTheWay = 105004;

    /// <summary>
    /// Ids and levels. At 400 these dragons win the early stages by themselves.
    /// </summary>
    private static readonly (int, int)[] Strong = [(101002, 400), (101004, 400), (101007, 400)];

    private static GameManager Game => GameManager.Instance;
    private static StagesData Stages => StagesData.Instance;
    /// <summary>
    /// Looked up at each use, because loading the deck again may bring another lord.
    /// </summary>
    private static DragonLordBehaviour Lord => Game.RefDragonProducer.CurrentDragonLord!;

    private static void SlayAll()
    {
        // Works on a copy, since the list of monsters may change while they die. The damage has no
        // attacker.
        foreach (var monster in Game.RefMonsterProducer.MonsterBhList.ToArray()) monster.RefDamageable.TakeDamageFromBuff(1e9f, null);
    }

    /// <summary>
    /// Slays whatever has come each time the condition is asked, wave after wave. From the boss
    /// wave on it slays no more and waits for the boss to appear, so the caller finds it on the
    /// field.
    /// </summary>
    private static void FightUntilBoss(BattleArena arena) => arena.Until(static () =>
    {
        if (Game.RefWaveManager.State == EWaveState.Boss) return !Game.RefMonsterProducer.Empty;
        SlayAll();
        return false;
    }, "the boss");

    /// <summary>
    /// Returns as soon as the change of stage has begun, at a moment when the victory is certain
    /// but the next stage is not there yet.
    /// </summary>
    private static void SlayBoss(BattleArena arena)
    {
        FightUntilBoss(arena);
        SlayAll();
        arena.Until(static () => !Game.RefGameDirector.DirectingDone, "the end of the stage");
    }

    /// <summary>Back on the main way, with the stage of the player on the field.</summary>
    private static void ComeBack(BattleArena arena) =>
        arena.Until(static () => Game.RefGameDirector.DirectingDone && Stages.CurrStageInfo is { Kind: EStageKind.Main }, "the main stages");

    [Fact]
    public void Every_monster_every_wave_and_the_stage_are_paid_once()
    {
        using var arena = new BattleArena(seed: 3, stage: 4, Strong);
        double before = UserData.Instance.Gold;
        // Kept from the start, because the current row is that of stage 5 by the time the sum is
        // made.
        var row = Stages.CurrStageInfo!;
        arena.Until(() => Stages.CurrStage == 5, "the next stage", 200);
        // The boss is counted among the slain but has a reward of its own: 31 slain would be 30
        // monsters and a boss.
        int slain = QuestsData.Instance.BehaviourDic[QuestBehaviour.slain_monster] - 1;
        Assert.Equal(before + slain * row.ManaGemMonster + row.ManaGemBoss + row.Wave * row.ManaGemWave + row.ManaGemStage, UserData.Instance.Gold);
        Assert.Equal((4, 5), (UserData.Instance.HighestStage, Stages.CurrStageInfo!.Stage));
    }

    [Fact]
    public void When_the_lord_falls_the_stages_begin_anew_but_not_after_the_boss_has_fallen()
    {
        using var arena = new BattleArena(seed: 1, stage: 7, Strong);
        SlayBoss(arena);
        // The boss has fallen already, so this death may not take the victory away: stage 8 comes,
        // with the lord alive.
        Lord.Die();
        arena.Until(static () => Game.RefGameDirector.DirectingDone, "the next stage");
        Assert.Equal((8, false), (Stages.CurrStage, Lord.Dead));

        // Now there is no victory to protect him, and the same call leads from stage 8 back to
        // stage 1.
        Lord.Die();
        arena.Until(static () => Stages.CurrStage == 1 && Game.RefGameDirector.DirectingDone, "the first stage");
        Assert.False(Lord.Dead);
        Assert.Equal(1, Game.RefWaveManager.CurrWave);
    }

    [Fact]
    public void No_dragon_stands_in_the_place_of_another()
    {
        using var arena = new BattleArena(seed: 1, stage: 7, Strong);
        var decks = DeckData.Instance;
        decks.RemoveDragon(decks.CurrDeck[0]!.Did);
        decks.AddDragonToCurrDeck(DragonsData.Instance.AddDragon(101001, 1));
        Game.ReloadDragonAndRestartStage();
        // Right after the request the directing may still look done. A second lets the change
        // begin, or the wait below could end with the old deck.
        arena.Seconds(1);
        arena.Until(static () => Game.RefGameDirector.DirectingDone, "the new deck");
        // Three different places after one dragon has left and another has come.
        Assert.Equal([new(-3, 0), new(-8, 5), new(-8, -5)], Game.CharacterBhList.OfType<DragonBehaviour>().Select(static one => one.Position));
    }

    [Fact]
    public void An_error_halts_no_stage()
    {
        using var arena = new BattleArena(seed: 1, stage: 7, Strong);
        // Otherwise the errors thrown on purpose below would end the test.
        arena.Player.EndsOnErrors = false;
        // One handler breaks in the middle of the fight, the other whenever the screens are
        // refreshed. Both the way forward and the way back to stage 1 have to survive them.
        Game.CharacterBhList[0].RefDamageable.OnHealthSet += static _ => throw new InvalidOperationException("a broken dragon");
        Game.RefreshDelegate += static () => throw new InvalidOperationException("a broken screen");
        arena.Until(static () => Stages.CurrStage == 8 && Game.RefGameDirector.DirectingDone, "the next stage", 200);
        Lord.Die();
        arena.Until(static () => Stages.CurrStage == 1 && Game.RefGameDirector.DirectingDone, "the first stage");
    }

    [Fact]
    public void A_return_that_breaks_halts_nobody()
    {
        using var arena = new BattleArena(seed: 1, stage: 7, Strong);
        arena.Player.EndsOnErrors = false;
        static void Break(ECurrency currency, double amount) => throw new InvalidOperationException("a broken purse");
        UserData.Instance.WalletChanged += Break;
        // The return pays gold, so the broken handler is called in the middle of it. It is removed
        // afterwards to leave the rest of the fight undisturbed.
        Game.RefGameDirector.Regression();
        UserData.Instance.WalletChanged -= Break;
        arena.Until(static () => Stages.CurrStage == 8 && Game.RefGameDirector.DirectingDone, "the next stage", 200);
    }

    [Fact]
    public void A_wave_that_takes_too_long_is_lost()
    {
        using var arena = new BattleArena(seed: 1, stage: 454, (103009, 1));
        // Stages go in tens: 454 belongs to those from 451 to 460, so a defeat leads back to 451.
        // A dragon of level 1 is too weak to clear the wave in time.
        arena.Until(static () => Stages.CurrStage == 451, "the first stage of the ten", 35);
    }

    [Fact]
    public void The_battle_stands_still_until_the_last_screen_that_paused_it_is_closed()
    {
        using var arena = new BattleArena(seed: 1, stage: 1, Strong);
        Game.GameSpeed = 1.8f;
        // Pauses are counted. After two of them and one resume the speed is still 0, and the
        // second resume brings back the 1.8 that was set before.
        Game.PauseGame();
        Game.PauseGame();
        Game.ResumeGame();
        float lap = Game.LapTime;
        // Far longer than a wave may take, so a clock that went on would be noticed.
        arena.Seconds(40);
        Assert.Equal((0, lap, 1), (Game.GameSpeed, Game.LapTime, Stages.CurrStage));
        Game.ResumeGame();
        Assert.Equal(1.8f, Game.GameSpeed);
        arena.Until(static () => Stages.CurrStage == 2, "the next stage");
    }

    [Fact]
    public void A_wave_that_was_held_goes_on_with_those_who_have_not_come_yet()
    {
        using var arena = new BattleArena(seed: 1, stage: 4, Strong);
        var waves = Game.RefWaveManager;
        arena.Until(static () => !Game.RefMonsterProducer.Empty, "a monster");
        // Held while a part of the wave may still be on its way. With the field empty for three
        // seconds, neither another monster nor the next wave may come.
        waves.PauseWave();
        SlayAll();
        arena.Seconds(3);
        Assert.Equal((1, true), (waves.CurrWave, Game.RefMonsterProducer.Empty));
        waves.ResumeWave();
        FightUntilBoss(arena);
        // Holding and releasing the boss wave must not keep the stage from ending once the boss is
        // dead.
        waves.PauseWave();
        waves.ResumeWave();
        SlayAll();
        arena.Until(static () => Stages.CurrStage == 5, "the next stage");
    }

    [Fact]
    public void Giving_everything_costs_a_stone_for_each_wave_until_there_is_none()
    {
        using var arena = new BattleArena(seed: 1, stage: 7, Strong);
        static int[] Levels() => [.. Game.CharacterBhList.OfType<DragonBehaviour>().Select(static one => one.BulletLevel)];
        // The first stone is spent at the switch and the second at the next wave. At the wave
        // after that there is none left, so the power ends and the bullet levels fall from 1 to 0.
        UserData.Instance.SetEdit(ECurrency.YellowStone, 2);
        Game.SwitchPowerUp();
        Assert.Equal((true, 1), (Game.DragonPowerUp, UserData.Instance.YellowStone));
        Assert.Equal([1, 1, 1], Levels());
        arena.Until(static () => !Game.DragonPowerUp, "the wave for which there is no stone", 100);
        Assert.Equal((0, 2), (UserData.Instance.YellowStone, QuestsData.Instance.BehaviourDic[QuestBehaviour.use_yellow_stone]));
        Assert.Equal([0, 0, 0], Levels());
    }

    [Fact]
    public void A_changed_deck_takes_over_whoever_is_still_on_the_way()
    {
        using var arena = new BattleArena(seed: 1, stage: 5, Strong);
        DeckData.Instance.RemoveDeck();
        DeckData.Instance.AddDragonToCurrDeck(DragonsData.Instance.AddDragon(103009, 1));
        // Not awaited on purpose: the deck changes again, and two reloads follow, while this load
        // may still be under way.
        _ = Game.RefDragonProducer.LoadDragon();
        DeckData.Instance.AddDragonToCurrDeck(DragonsData.Instance.AddDragon(103013, 1));
        Game.ReloadDragonAndRestartStage();
        Game.ReloadDragonAndRestartStage();
        // First the beginning, then the end. Waiting for the end alone could succeed before
        // anything had changed.
        arena.Until(static () => !Game.RefGameDirector.DirectingDone, "the change");
        arena.Until(static () => Game.RefGameDirector.DirectingDone, "the new deck");
        Assert.Equal([103009, 103013, Stages.DragonLordId], Game.CharacterBhList.Select(static one => one.CharData!.Id));
        // Two dragons and the lord, and nobody left on the ground from the load that was
        // overtaken.
        Assert.Equal(3, Game.Ground.DragonGround.Children.Count);
        Assert.All(Game.CharacterBhList, static one => Assert.Equal(ECharacterState.Attack, one.CurrentState));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_many_stages_the_player_leaps_ahead_and_is_paid_once_for_what_she_skipped(bool calledAwayOnTheWay)
    {
        using var arena = new BattleArena(seed: 1, stage: 50, Strong);
        ItemsData.Instance.AcquireReward(new ItemAmount(325007, 1), EItemLogReason.UNKNOWN);
        int leap = (int)BonusManager.Instance.GetBonusValue(EBonusType.stage_warp);
        // The highest stage has to lie far enough ahead for the whole leap.
        UserData.UserStat.UpdateHighestStage(Stages.CurrStageAttr, 50 + leap);
        // One short of what a leap needs, so the stage that is about to be won completes it.
        Stages.WarpStageAddValue = Stages.NeedWarpStage - 1;
        // She has slept since.
        Stages.LoadPermanentDataFromServer(Stages.JsonStr);
        FightUntilBoss(arena);
        SlayAll();
        // The stage itself is still to be paid, so its reward is added beforehand. What remains as
        // the difference is the pay for the skipped stages.
        double before = UserData.Instance.Gold + Stages.CurrStageInfo!.ManaGemStage;
        arena.Until(static () => !Game.RefGameDirector.DirectingDone, "the end of the stage");
        if (calledAwayOnTheWay)
        {
            arena.Seconds(2);
            // Called in the middle of the leap. It may neither cancel the pay nor give it twice.
            Game.RefGameDirector.BackMainStage();
        }
        ComeBack(arena);
        // With no leap the sum below would be empty and the test would say nothing.
        Assert.True(leap > 0);
        Assert.Equal((51 + leap, 0), (Stages.CurrStage, Stages.WarpStageAddValue));
        // A leap of 10 would pay for stages 51 to 60 and arrive at 61, with the count back at 0.
        Assert.Equal(Enumerable.Range(51, leap).Sum(Stages.StageManaGem), UserData.Instance.Gold - before);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_comes_back_after_hours_fights_where_she_has_arrived_meanwhile(bool leftAtTheDoorOfARift)
    {
        using var arena = new BattleArena(seed: 1, stage: 20, Strong);
        if (leftAtTheDoorOfARift) Game.StartRiftStage(Round, reloadDragon: false);
        // A highest stage of 300 leaves room above stage 20 for what hours of absence may bring.
        UserData.UserStat.UpdateHighestStage(Stages.CurrStageAttr, 300);
        UserData.Instance.ThisUser.LastActiveTime = ServerTime.Now.AddHours(-5);
        Game.OnResume();
        ComeBack(arena);
        Assert.True(Stages.CurrStage > 20);
        // The absence takes precedence over the rift that was about to begin.
        Assert.False(Game.PlayRift);
        Assert.Equal(Stages.CurrStage, Stages.CurrStageInfo!.Stage);
    }

    [Theory]
    [InlineData(true, 8)]
    [InlineData(false, 1)]
    public void A_stage_counts_even_when_the_player_sets_out_elsewhere_at_once(bool won, int then)
    {
        using var arena = new BattleArena(seed: 1, stage: 7, Strong);
        if (won) SlayBoss(arena);
        else Lord.Die();
        Game.StartAttrStage(10101, reloadDragon: false);
        arena.Until(static () => Stages.CurrStageInfo is AttrStageInfo, "the attribute stage");
        Game.EndAttrStage();
        ComeBack(arena);
        Assert.Equal((then, then), (Stages.CurrStage, Stages.CurrStageInfo!.Stage));
    }

    [Fact]
    public void Dragons_that_won_in_a_rift_rest_until_the_next_day()
    {
        using var arena = new BattleArena(seed: 1, stage: 60, Strong);
        // Last entered two days ago, so the dragon noted as used belongs to a day that is over and
        // has to be forgotten.
        var rift = RiftDungeonData.Instance.mySelectedRiftDungeonInstanceData = new RiftDungeon { LAST_ENTER_TIME = ServerTime.Now.AddDays(-2).Ticks };
        rift.LIST_USED_DRAGON.Add(103001);
        rift.LIST_STAGE_INFO.Add(new RiftDungeonStage { STAGE_TEMPLATE_ID = Round, STAGE_LEVEL = 50 });
        DeckData.Instance.AddRiftDragon(DeckData.Instance.RiftDeck, DragonsData.Instance.FindDragonDataById(101002)!.Uid);

        Game.StartRiftStage(Round, reloadDragon: true);
        arena.Until(static () => Stages.CurrStageInfo is RiftRoundInfo && Game.RefGameDirector.DirectingDone, "the rift");
        // The rift deck holds a single dragon, and the lord comes last.
        Assert.Equal([101002, Stages.DragonLordId], Game.CharacterBhList.Select(static one => one.CharData!.Id));
        SlayBoss(arena);
        ComeBack(arena);
        // Replaced and not appended: the old entry is gone, and the one who won today is in.
        Assert.Equal([101002], rift.LIST_USED_DRAGON);
        Assert.Equal(ERiftStageStatus.RIFT_STAGE_STATUS_CLEAR, rift.LIST_STAGE_INFO[0].RIFT_STAGE_STATUS);
        // The three of the main deck and their lord are back, though one of them fought in the
        // rift.
        Assert.Equal((4, false), (Game.CharacterBhList.Count, Game.PlayRift));
    }

    [Fact]
    public void A_raid_leads_back_even_when_the_community_never_answers()
    {
        using var arena = new BattleArena(seed: 1, stage: 60, Strong);
        DeckData.Instance.AddRaidDragon(DeckData.Instance.RaidDeck, DragonsData.Instance.FindDragonDataById(101002)!.Uid);
        Assert.True(Game.EnterSideStage(new RaidSideStage(Stages.GetRaidStageInfo(Round)!, raid: 77, room: 1)));
        arena.Until(static () => Stages.CurrStageInfo is RaidRoundInfo && Game.RefGameDirector.DirectingDone, "the raid");
        // A lost raid must find its way back without waiting for an answer from outside.
        Lord.Die();
        ComeBack(arena);
        Assert.Equal((60, false), (Stages.CurrStageInfo!.Stage, Game.PlayRaid));
    }

    [Fact]
    public void A_beam_takes_those_who_stand_in_it_when_it_switches_on_but_never_the_lord()
    {
        using var arena = new BattleArena(seed: 1, stage: 1, Strong);
        Game.PauseGame();
        Game.ResumeGame();
        var hazards = Game.RefRaidDmgController;
        for (int i = 0; i < 12; i++) hazards.MakeDamager();
        // The beams do nothing for about three seconds after they are made. At 2.9 everybody still
        // lives; at 3.1 the dragons are dead and the lord is not.
        arena.Seconds(2.9f);
        Assert.DoesNotContain(Game.CharacterBhList, static one => one.Dead);
        arena.Seconds(0.2f);
        Assert.All(Game.CharacterBhList, static one => Assert.Equal(one is DragonBehaviour, one.Dead));
    }

    [Fact]
    public void Clearing_the_field_pays_nothing()
    {
        using var arena = new BattleArena(seed: 1, stage: 5, Strong);
        arena.Until(static () => !Game.RefMonsterProducer.Empty, "a monster");
        double gold = UserData.Instance.Gold;
        Game.RefMonsterProducer.ClearMonsterAll();
        // The entry for slain monsters may not exist yet, so a missing one counts as zero.
        Assert.Equal((gold, 0, true), (UserData.Instance.Gold, QuestsData.Instance.BehaviourDic.GetValueOrDefault(QuestBehaviour.slain_monster), Game.RefMonsterProducer.Empty));
    }

    [Fact]
    public void A_dragged_dragon_keeps_its_place_but_never_hides_behind_the_lord()
    {
        using var arena = new BattleArena(seed: 1, stage: 1, Strong);
        var (hand, dragon) = (Game.RefDragonMovementManager, Game.CharacterBhList[1]);
        hand.TouchBegan(dragon.Position);
        // Far behind the allowed area: the dragon ends at about (-14, 8.5) instead of (-20, 30).
        hand.TouchMoved(new(-20, 30));
        arena.Seconds(2);
        hand.TouchEnded();
        Assert.True(System.Numerics.Vector2.Distance(new(-14, 8.5f), dragon.Position) < 0.1f);
        string uid = dragon.CharData!.Uid;
        // The place is written into the main deck, from which the reload below has to restore it.
        Assert.Equal(dragon.Position.X, DeckData.Instance[(int)EDeckType.Main]![uid]!.Pos.X);
        Game.ReloadDragonAndRestartStage();
        arena.Seconds(2);
        Assert.Equal(-14, Game.RefDragonProducer.FindDragon(uid)!.Position.X, 0.1);
    }

    [Fact]
    public void A_return_leads_back_with_a_head_start()
    {
        using var arena = new BattleArena(seed: 1, stage: 120, Strong);
        ItemsData.Instance.AcquireReward(new ItemAmount(323010, 1), EItemLogReason.UNKNOWN);
        DragonsData.Instance.AddDragon(GivesShareOfTheWay, 1);
        var grown = DragonsData.Instance.FindDragonDataById(GivesShareOfTheWay)!;
        grown.Evol = EEvolution.Adult;
        grown.AddLevels(300);
        int start = Stages.PredictStartStage;
        Stages.WarpStageAddValue = 150;
        // The player's data return first and the battle after them. Gold is read between the two,
        // so the difference is what the way back pays and not what the reset changed.
        UserData.Instance.Regression(default);
        double before = UserData.Instance.Gold;
        Game.RefGameDirector.Regression();
        // Stages 1 up to and including the start are paid at once, while the battle itself is
        // still stopped.
        Assert.Equal((Enumerable.Range(1, start).Sum(Stages.StageManaGem), true), (UserData.Instance.Gold - before, Game.Stop));
        ComeBack(arena);
        // A tenth of the 120 stages would give 13. The start has to lie beyond that.
        Assert.True(start > 1 + 0.1f * 120);
        // The count towards the next leap is not lost by the return.
        Assert.Equal((start, true, false, 150), (Stages.CurrStageInfo!.Stage, Stages.Proceeding, Game.Stop, Stages.WarpStageAddValue));
        arena.Until(() => Stages.CurrStage > start, "the next stage");
    }

    [Fact]
    public void The_battle_holds_its_breath_while_somebody_speaks()
    {
        using var arena = new BattleArena(seed: 1, stage: 1, Strong);
        TutorialManager.Instance.IsPlayingDialogue = true;
        float lap = Game.LapTime;
        // Longer than a wave may last. Neither monsters nor time may move on while the dialogue is
        // open.
        arena.Seconds(70);
        Assert.Equal((lap, true, 1), (Game.LapTime, Game.RefMonsterProducer.Empty, Game.RefWaveManager.CurrWave));
        TutorialManager.Instance.IsPlayingDialogue = false;
        arena.Until(static () => Stages.CurrStage == 2, "the next stage");
    }

    [Fact]
    public void A_helper_wears_a_visitor_down_but_never_slays()
    {
        using var arena = new BattleArena(seed: 1, stage: 60, Strong);
        var (data, helper) = (AdventDungeonData.Instance, Game.RefAdventDungeonController);
        var tables = data.InitializeAsync();
        arena.Until(() => tables.IsCompleted, "the tables");
        int[] blows = [.. data.DIC_ADVENT_BUFF.Values.Where(static help => help.BuffType == EBuffType.none).Select(static help => help.Id)];
        // Just the helps without a buff type stay, so that nothing but their blows changes the
        // health. The ids are copied because entries are removed during the loop.
        foreach (int id in data.DIC_ADVENT_BUFF.Keys.Except(blows).ToArray()) data.DIC_ADVENT_BUFF.Remove(id);
        var season = data.CurrentSeasonInstanceData;
        (season.SEASON_INDEX, season.SELECT_ADVENT_ID, season.SELECT_HELPER_POWER) = (1, 1, 2_000_000);

        FightUntilBoss(arena);
        var visitor = Game.RefMonsterProducer.MonsterBhList[0];
        // The dragons may have hurt the visitor while it was awaited, so it is filled up again.
        visitor.RefDamageable.SetHealth(visitor.Hp);
        // Moves the controller alone, ten steps to a second. The arena stands still meanwhile, so
        // the dragons add no damage.
        void Help(int seconds) { for (int i = 0; i < 10 * seconds; i++) helper.UpdateController(0.1); }

        helper.InitSetting();
        Help(11);
        Assert.Equal(1, visitor.HpRate);
        Help(150);
        // Nothing happened in the first 11 seconds; after 150 more each blow has fallen three
        // times. Blows worth 0.05 in sum would leave 1 - 3 * 0.05 = 0.85.
        Assert.Equal(1 - 3 * blows.Sum(id => data.GetBuff(id)!.BuffValue), visitor.HpRate, 0.001);
        helper.CloseSetting();
        helper.InitSetting();
        Help(150);
        // Closing and starting anew brings further blows, but they stop at a health of 2.
        Assert.Equal((2f, false), (visitor.RefDamageable.CurrentHp, visitor.Dead));
    }

    [Fact]
    public void Developers_choose_who_fights_whom()
    {
        using var arena = new BattleArena(seed: 1, stage: 5, Strong);
        var grown = new TestDragon("tori", lv: 300, evolution: EEvolution.Adult, partsLvs: [10, 10]);
        new GameManagerTestDelegate { TestMode = true, TestDragonArray = [grown, grown], TestBossId = 208044, StartStage = 90 }.Forwarding();
        Game.ReloadDragonAndRestartStage();
        arena.Until(static () => Game.RefWaveManager.State == EWaveState.Boss && Game.RefGameDirector.DirectingDone, "the boss");
        Assert.Equal(["tori", "tori", Lord.CharData!.Code], Game.CharacterBhList.Select(static one => one.CharData!.Code));
        // The chosen boss takes the chosen start stage as its level.
        Assert.Equal((208044, 90), (Game.RefMonsterProducer.MonsterBhList[0].CharData!.Id, Game.RefMonsterProducer.MonsterBhList[0].CharData!.Lv));

        var lord = new AnalyserLord(dlid: 109001, lv: 50, elite: 1, equipment: 0, autoCastIdx: 1, skills: []);
        var dragon = new AnalyserDragon(did: 101002, lv: 40, EEvolution.Hatch, elite: 4, partsLvs: [], equipment: 0, skills: [], initPos: new(-5, 2));
        Game.RefDragonProducer.ClearDragon();
        // None of these loads is awaited, so the second below gives them time to finish.
        _ = Game.RefDragonProducer.LoadDragonLordForAnalyser(lord);
        _ = Game.RefDragonProducer.LoadDragonForAnalyser([dragon]);
        _ = Game.RefDragonProducer.AddSimulationDragon(DeckData.Instance.CurrDeck.Dragons.First().Uid);
        arena.Seconds(1);
        // The lord comes first here because he was loaded first. The simulated dragon is kept in a
        // list of its own and doesn't appear among the fighters.
        Assert.Equal([(109001, 50), (101002, 40)], Game.CharacterBhList.Select(static one => (one.CharData!.Id, one.CharData.Lv)));
        Assert.True(Lord.DoLordSkill(0));
        Assert.Single(Game.RefDragonProducer.SimulationCharacterBhList);
    }

    [Fact]
    public void A_gift_counts_as_received_once_it_lies_in_the_mailbox()
    {
        using var arena = new BattleArena();
        EventSystemManager.Instance.ReadData("gift", """{"START_TIME": "00:00", "END_TIME": "23:59", "EVENT_TYPE": 1, "ITEM_TKEY": "700001", "ITEM_COUNT": 10}""");
        arena.Seconds(2);
        // Either both are true or both are false: an event must not be complete while its gift is
        // missing, nor open once the gift has arrived.
        Assert.Equal(PostData.Instance.Count > 0, EventSystemManager.Instance.IsCompleteEvent("gift", hasDate: false));
    }
}
