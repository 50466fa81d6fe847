/*
 * Enters side stages through GameManager and follows them until the main stages are back. The
 * tests share the static data of the current world, so an arena or a player has to exist before
 * Game, Stages or the decks are touched. Entering notes the stage as unfinished, and an end clears
 * the note; a game that starts with such a note tells the player that the fight is lost. Trial
 * replaces a real side stage where it matters how often the end is called.
 */
using Emberwild.Backend;

namespace Emberwild.Game.Tests;

/// <summary>The stages aside of the way, entered as their screens enter them and fought to the end.</summary>
public class SideStageTests
{
    /// <summary>
    /// Used as the stage of both the rift and the raid.
    /// </summary>
    private const int Room = 101;

    private static GameManager Game => GameManager.Instance;
    private static StagesData Stages => StagesData.Instance;

    /// <summary>All goods that the player has.</summary>
    private static Dictionary<string, double> Owned() =>
        Enum.GetValues<ECurrency>().Select(static one => (Name: $"{one}", Count: UserData.Instance.Currency(one)))
            .Concat(ItemsData.Instance.OwnedItemDic.Select(static one => (Name: $"{one.Key}", Count: (double)one.Value.Cnt)))
            .ToDictionary(static one => one.Name, static one => one.Count);

    /// <summary>
    /// An item that was not there before counts from zero. The lines are sorted because two sets of
    /// gains are compared as sequences, and the order of a dictionary must not decide.
    /// </summary>
    private static IEnumerable<string> Gains(Dictionary<string, double> before, Dictionary<string, double> after) =>
        after.Where(one => one.Value != before.GetValueOrDefault(one.Key)).Select(one => $"{one.Key}: {one.Value - before.GetValueOrDefault(one.Key)}").Order();

    /// <summary>Fills the decks and opens a rift and a raid whose monsters have that level.</summary>
    private static RiftDungeon Prepare(int level)
    {
        var decks = DeckData.Instance;
        decks.SaveDeck(EDeckType.CONTENTS_1);
        foreach (var dragon in decks.CurrDeck.Dragons.ToArray())
        {
            // Both decks get the same dragons, so the outcome of a case depends on the level of
            // its monsters and not on who fights.
            decks.AddRiftDragon(decks.RiftDeck, dragon.Uid);
            decks.AddRaidDragon(decks.RaidDeck, dragon.Uid);
        }
        var rift = RiftDungeonData.Instance.mySelectedRiftDungeonInstanceData = new RiftDungeon { LAST_ENTER_TIME = ServerTime.Now.Ticks };
        rift.LIST_STAGE_INFO.Add(new RiftDungeonStage { STAGE_TEMPLATE_ID = Room, STAGE_LEVEL = level });
        var raid = RaidData.Instance.myRaidData = new Raid { RAID_UUID = 7 };
        raid.LIST_STAGE_INFO.Add(new RaidStage { STAGE_TEMPLATE_ID = Room, STAGE_LEVEL = level });
        // The caller looks into it afterwards for the dragons used and the state of the room.
        return rift;
    }

    /// <summary>
    /// Starts the side stage and returns what a victory in it should pay. The rift has nothing to
    /// pay, so its empty list also tells the test to expect no gains.
    /// </summary>
    private static ItemAmount[] Enter(EStageKind kind, int id, bool reloadDragon)
    {
        switch (kind)
        {
            case EStageKind.Atdg:
                Game.StartAttrStage(id, reloadDragon);
                // The id alone doesn't tell the attribute, so the lists of all of them are
                // searched.
                return [.. Enum.GetValues<EAttr>().SelectMany(Stages.GetAttrStageInfoList).First(row => row.StageId == id).Rewards];
            case EStageKind.AdventDungeon:
                Game.StartAdventStage(id, reloadDragon);
                return [Stages.GetAdventDungeonStageInfo(id)!.Reward];
            case EStageKind.Raid:
                Game.StartRaidStage(id, reloadDragon);
                return [RaidData.Instance.CouponBook[1]];
            default:
                Game.StartRiftStage(id, reloadDragon);
                return [];
        }
    }

    [Theory]
    [InlineData(EStageKind.Atdg, 10101, 0, true)]
    [InlineData(EStageKind.Atdg, 60136, 0, false)]
    [InlineData(EStageKind.AdventDungeon, 101, 0, true)]
    [InlineData(EStageKind.AdventDungeon, 305, 0, false)]
    [InlineData(EStageKind.RiftDungeon, Room, 20, true)]
    [InlineData(EStageKind.RiftDungeon, Room, 4000, false)]
    [InlineData(EStageKind.Raid, Room, 20, true)]
    [InlineData(EStageKind.Raid, Room, 4000, false)]
    public void Won_they_pay_once_and_lost_nothing_and_the_player_goes_on_where_she_was(EStageKind kind, int id, int level, bool win)
    {
        using var arena = new BattleArena(seed: 1, stage: 12, (101002, 250), (101004, 250), (101007, 250));
        var rift = Prepare(level);
        var rewards = Enter(kind, id, reloadDragon: kind != EStageKind.Atdg);
        arena.Until(() => Stages.CurrStageInfo!.Kind == kind && Game.RefGameDirector.DirectingDone, "the fight");
        // Taken after the entrance, so that the price of entering doesn't appear among the gains.
        var (before, progress) = (Owned(), Stages.AtdgProgressList.Sum());

        arena.Until(static () => Game.StageEnd, "an end", 200);
        // The stage has ended already. Neither a second victory nor a defeat after it may pay, or
        // count, once more.
        Game.SuccessBossWave();
        Game.FailStage();
        arena.Until(static () => Game.RefGameDirector.DirectingDone && Stages.CurrStageInfo!.Kind == EStageKind.Main, "the main stages");
        var after = Owned();
        // What was paid once is the same again when it is given by hand.
        if (win) ItemsData.Instance.UnpackageRewards(rewards, true, EItemLogReason.UNKNOWN);
        // The left side is what one payment by hand brought, the right side what the fight
        // brought. After a defeat nothing is given by hand and both are empty.
        Assert.Equal(Gains(after, Owned()), Gains(before, after));
        Assert.Equal(win && rewards.Length > 0, Gains(before, after).Any());
        // The progress of attribute stages moves by one step, and just for a won stage of that
        // kind.
        Assert.Equal(kind == EStageKind.Atdg && win ? 1 : 0, Stages.AtdgProgressList.Sum() - progress);
        bool riftWon = kind == EStageKind.RiftDungeon && win;
        // A won rift marks the three dragons of the deck as used, without the lord. A lost one
        // leaves them free and the room open.
        Assert.Equal((riftWon ? 3 : 0, riftWon), (rift.LIST_USED_DRAGON.Count, rift.LIST_STAGE_INFO[0].RIFT_STAGE_STATUS == ERiftStageStatus.RIFT_STAGE_STATUS_CLEAR));

        // Still at stage 12, with three dragons and their lord, and with no flag of the side stage
        // left behind.
        Assert.Equal((12, 4, false, false, false), (Stages.CurrStage, Game.CharacterBhList.Count, Game.StageEnd, Game.PlayRaid, Game.PlayRift));
        arena.Until(static () => Stages.CurrStage == 13, "the next main stage", 200);
    }

    /// <summary>Notes how it ends.</summary>
    private sealed class Trial(AttrStageInfo row) : SideStage(row, new(EStageKind.Atdg, row.StageId))
    {
        /// <summary>
        /// One entry for each call of End, so a second call shows up even when it says the same as
        /// the first.
        /// </summary>
        public List<bool> Ends { get; } = [];
        public override string Title => "";
        public override int Deck => 0;
        public override BackgroundScrollerManager? ShowLand(BackgroundProducer lands) => null;
        public override int? MonsterLevel(bool boss) => 0;

        /// <summary>
        /// There are no steps to show, so nothing delays the way back.
        /// </summary>
        public override Steps End(bool win)
        {
            Ends.Add(win);
            return Enumerable.Empty<Wait?>().GetEnumerator();
        }
    }

    /// <summary>
    /// Each leaves by another path through the game, and each of them has to end the running side
    /// stage on its own. The night is made by moving the last activity eight hours back before the
    /// game resumes.
    /// </summary>
    private static readonly Dictionary<string, Action> WaysOut = new()
    {
        ["back"] = static () => Game.EndAttrStage(),
        ["into a rift"] = static () => Game.StartRiftStage(Room, reloadDragon: false),
        ["after a night"] = static () => { UserData.Instance.ThisUser.LastActiveTime = ServerTime.Now.AddHours(-8); Game.OnResume(); },
        ["to the beginning"] = static () => { UserData.Instance.Regression(default); Game.RefGameDirector.Regression(); },
    };

    [Theory]
    [InlineData("back", 0.1f)]
    [InlineData("back", 6)]
    [InlineData("into a rift", 6)]
    [InlineData("after a night", 0.1f)]
    [InlineData("after a night", 6)]
    [InlineData("to the beginning", 6)]
    public void Whoever_leaves_before_the_end_has_lost_once(string way, float after)
    {
        using var arena = new BattleArena(seed: 1, stage: 12, (101002, 150));
        var trial = new Trial(Stages.GetAttrStageInfo(10101)!);
        Assert.True(Game.EnterSideStage(trial));
        Assert.Equal(trial.Id, Stages.Unfinished);
        arena.Seconds(after);
        Assert.Empty(trial.Ends);
        WaysOut[way]();
        // The defeat has to be noted within the call itself, before a single frame has run.
        Assert.Equal([false], trial.Ends);
        arena.Until(static () => Game.RefGameDirector.DirectingDone && Game.SideStage is null, "the main stages", 200);
        // The way back runs through further steps, and none of them may end the trial again.
        Assert.Equal([false], trial.Ends);
        Assert.Null(Stages.Unfinished);
    }

    [Fact]
    public void Nobody_gets_in_without_a_ticket_or_out_of_another_fight()
    {
        using var arena = new BattleArena(seed: 1, stage: 12, (101002, 150));
        var (tickets, row) = (UserData.Instance.TicketAttrStage, Stages.GetAttrStageInfo(10101)!);
        tickets.Count = 0;
        Assert.False(Game.EnterSideStage(new AttrSideStage(row)));
        tickets.Count = 2;
        Assert.True(Game.EnterSideStage(new AttrSideStage(row)));
        arena.Until(static () => Game.SideStage is AttrSideStage && Game.RefGameDirector.DirectingDone, "the fight");
        Assert.False(Game.EnterSideStage(new AttrSideStage(row)));
        // Two tickets less one: the entrance cost a ticket and the refused one did not. The
        // refusal has not started a change of scene either.
        Assert.Equal((1, true), (tickets.Count, Game.RefGameDirector.DirectingDone));
    }

    [Fact]
    public void A_game_closed_in_the_middle_of_a_side_stage_goes_on_with_the_main_ones()
    {
        using var backend = NewGame.Services();
        NewGame.SignIn(backend);
        var computer = NewGame.KnownComputer();
        using (var player = NewGame.Start(backend, computer))
        {
            // Declared inside the block, so the world is left before the player is disposed of.
            using var entered = player.World.Enter();
            player.AwaitBattle();
            player.Seconds(1);
            // The raid number needs more than 32 bits and has to come back whole from what was
            // saved.
            Game.EnterSideStage(new RaidSideStage(Stages.GetRaidStageInfo(Room)!, raid: 1L << 40, room: 2));
            player.Seconds(1);
        }
        // The same backend and computer carry over what the first player saved.
        using var again = NewGame.Start(backend, computer);
        using var back = again.World.Enter();
        // The note must first be seen as loaded. Otherwise the null below could simply mean that
        // nothing had been saved.
        again.Until(static () => Stages.Unfinished == new SideStageId(EStageKind.Raid, Room, 1L << 40, 2), "what was saved");
        again.AwaitBattle();
        again.Until(static () => Game.RefGameDirector.DirectingDone, "the main stage");
        Assert.Equal((EStageKind.Main, null), (Stages.CurrStageInfo!.Kind, Stages.Unfinished));
        again.Seconds(1);
        Assert.Contains(Unfinished, Read(again));
    }

    private static string Unfinished => LocalizeText.Translate("UI/SideStage_Unfinished");
    /// <summary>
    /// The text of each label in the open messages.
    /// </summary>
    private static IEnumerable<string> Read(Player player) => player.World.Root.All<PopupMessage>().SelectMany(static popup => popup.Root.All<Label>()).Select(static label => label.Text);

    [Fact]
    public void Whoever_is_back_after_the_computer_slept_reads_that_the_fight_is_lost()
    {
        var services = NewGame.Services();
        using var home = new Home(services: services);
        Assert.True(Game.EnterSideStage(new AttrSideStage(Stages.GetAttrStageInfo(10101)!)));
        home.Player.Seconds(4);
        // Nothing may have been announced yet, or the check at the end would prove nothing.
        Assert.Empty(Read(home.Player));
        ((ManualTime)services.Time).Advance(TimeSpan.FromMinutes(2));
        home.Player.Until(static () => Stages.Unfinished is null, "the end of the fight");
        // The message may come later than the end of the fight, so it gets time to appear.
        home.Player.Seconds(30);
        Assert.Contains(Unfinished, Read(home.Player));
    }
}
