/*
 * Follows the ways out of the main battle, into attribute stages, a raid and the return that
 * begins the journey anew, and checks what they cost, pay and lead to. The test framework makes a
 * new instance for each case, so home is fresh each time and Dispose ends it. Game, Stages, Me and
 * Stones look up the singletons anew at each use. Win plays one floor to its result: it waits for
 * the stage, finishes it and awaits the result page.
 */
namespace Emberwild.Game.Tests;

/// <summary>The doors that lead away from the way and back to its beginning.</summary>
public sealed class JourneyScreenTests : IDisposable
{
    private readonly Home home = new();

    public void Dispose() => home.Dispose();

    private static GameManager Game => GameManager.Instance;
    private static StagesData Stages => StagesData.Instance;
    private static UserData Me => UserData.Instance;
    private static int Stones => ItemsData.Instance.GetItemCount(ItemsData.MakePowerStoneID(EAttr.Water));

    /// <summary>
    /// Presses the button object itself and not a point on the screen, so it doesn't matter where
    /// in the list the floor lies.
    /// </summary>
    private void Choose(int floor) => ((Button)home.Player.Await($"Stage{floor}")).Press();

    private void Win(int stage)
    {
        // Asking for the stage by number keeps two fights in a row apart: after Next, the floor
        // just won can't be taken for the new one. While there is no side stage the comparison is
        // false and the wait goes on.
        home.Player.Until(() => Game.SideStage?.Id.Stage == stage && Game.RefGameDirector.DirectingDone, $"stage {stage}", seconds: 30);
        Game.RefGameDirector.FinishAttrStage(true);
        home.Player.Await(nameof(UIAttrResult));
    }

    /// <summary>After that she knows where it leads.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(1, false)]
    public void The_hourglass_is_news_until_it_was_turned_once(int returns, bool news)
    {
        // IsExistUI only tells that some news is open, not which feature it is about. These four
        // are marked as known so that their news can't be mistaken for that of the hourglass.
        foreach (var known in (EContents[])[EContents.Relic, EContents.DragonMix, EContents.Expedition, EContents.RiftDungeon])
            Me.ThisUser.SavedContentsOpen.AddOpenedContent(known);
        QuestsData.Instance.BehaviourDic[QuestBehaviour.regression] = returns;
        home.Player.Until(static () => Game.RefGameDirector.DirectingDone, "the battle");
        Stages.CurrStage = 30;
        Game.SuccessBossWave();
        home.Player.Seconds(3);
        Assert.Equal(news, UIManager.IsExistUI(UIContentsOpenNotiPopup.Template));
    }

    [Fact]
    public void Behind_the_last_floor_the_result_leads_home_or_there_once_more()
    {
        UIAttrStageDetail.Open(EAttr.Fire);
        home.Player.Seconds(0.6f);
        var last = Stages.GetAttrStageInfoList(EAttr.Fire)[^1];
        Assert.True(Game.EnterSideStage(new AttrSideStage(last), reloadDragon: false));
        UIManager.CloseAll();
        Win(last.StageId);
        var result = home.Player.Await(nameof(UIAttrResult));
        // A button that is missing and one that is there but inactive both count as false here.
        Assert.Equal((false, true), (result.FindBelow("Next") is { Active: true }, result.FindBelow("Again") is { Active: true }));
    }

    [Fact]
    public void Each_attribute_stage_takes_a_ticket_and_the_result_leads_on_or_home()
    {
        int tickets = Me.TicketAttrStage.Count;
        UIAttrStageDetail.Open(EAttr.Fire);
        home.Player.Seconds(0.6f);
        Choose(2);
        home.Player.Tap("Start");
        // Floor 2 can't be entered before floor 1 is won: no ticket is taken and no side stage
        // begins.
        Assert.Equal((tickets, null), (Me.TicketAttrStage.Count, Game.SideStage));
        home.Player.Seconds(0.5f);
        Choose(1);
        home.Player.Tap("Start");
        Win(30101);
        home.Player.Tap("Next");
        // One ticket went for Start and one for Next, so five would have become three.
        Assert.Equal(tickets - 2, Me.TicketAttrStage.Count);
        Win(30102);
        Me.TicketAttrStage.Count = 0;
        home.Player.Tap("Again");
        // Without a ticket Again starts nothing and the result stays open; the way home then comes
        // by itself. Two floors won leave the progress at 3, and the tickets don't fall below
        // zero.
        Assert.True(home.Player.Await(nameof(UIAttrResult)).Active);
        home.Player.Until(static () => Game.SideStage is null && Game.RefGameDirector.DirectingDone, "the way home", seconds: 30);
        Assert.Equal((0, 3), (Me.TicketAttrStage.Count, Stages.AtdgProgressList[(int)EAttr.Fire]));
    }

    [Fact]
    public void Who_fights_for_a_floor_keeps_the_synergies_while_other_decks_are_looked_at()
    {
        const int deck = (int)EDeckType.CUSTOM_3, twoOfFire = 910007;
        foreach (int id in (int[])[101003, 101004]) DeckData.Instance.AddDragon(deck, DragonsData.Instance.AddDragon(id, 1).Uid);
        SynergyData.Instance.AddSynergy(twoOfFire);
        // The synergy belongs to the deck that fights on the floor, so its bonus has to outlast
        // the opening and closing of the dragon list.
        DeckData.Instance[deck]!.AddSynergy(twoOfFire);
        var kind = SynergyData.Instance.FindSynergyByID(twoOfFire)!.BuffType;
        Assert.True(Game.EnterSideStage(new AttrSideStage(Stages.GetAttrStageInfo(30101)!, deck)));
        home.Player.Until(static () => Game.SideStage is not null && Game.RefGameDirector.DirectingDone, "the floor", seconds: 30);
        float bonus = BonusManager.Instance.GetBonusValue(kind);
        // Were the bonus zero, the comparison at the end would hold even if the synergy had never
        // worked.
        Assert.True(bonus > 0);
        UIManager.Open(UIDragonList.Template);
        home.Player.Seconds(0.6f);
        UIManager.CloseAll();
        home.Player.Seconds(0.6f);
        Assert.NotNull(Game.SideStage);
        Assert.Equal(bonus, BonusManager.Instance.GetBonusValue(kind));
    }

    [Fact]
    public void During_a_raid_only_what_would_disturb_it_is_closed_and_the_visitor_can_be_looked_at()
    {
        UserData.UserStat.UpdateHighestStage(EAttr.Water, 100);
        DeckData.Instance.AddRaidDragon(DeckData.Instance.RaidDeck, Visit.First.Uid);
        Assert.True(Game.EnterSideStage(new RaidSideStage(Stages.GetRaidStageInfo(101)!, raid: 77, room: 1)));
        home.Player.Until(static () => Game.PlayRaid && Game.RefGameDirector.DirectingDone, "the fight");
        EContents[] doors = [EContents.DragonManagement, EContents.Regression, EContents.AttrStage, EContents.Raid, EContents.RiftDungeon, EContents.AdventDungeon, EContents.Summon];
        // Where calls GotoContents for each door in turn while Equal reads the sequence, so this
        // one line tries all seven. Five have to refuse and only the last two may open.
        Assert.Equal([EContents.AdventDungeon, EContents.Summon], doors.Where(static door => ShortcutManager.Instance.GotoContents(door)));
        home.Player.Seconds(0.6f);
        // The wait gives a door that leaves the raid a little later time to show it.
        Assert.True(Game.PlayRaid);
    }

    [Fact]
    public void A_return_pays_more_for_diamonds_and_leads_into_a_chosen_land()
    {
        Guest.PutAt("the_hourglass");
        TutorialManager.Instance.StartTutorial(ETutorialType.Basic);
        home.Player.Tap("Skip");
        UserData.UserStat.UpdateHighestStage(EAttr.Water, 40);
        Stages.CurrStage = 40;
        Me.SetEdit(ECurrency.Diamond, 0);
        UIManager.Open(UIRegression.Template);
        home.Player.Seconds(0.6f);
        var reward = Return.Reward;
        foreach (int diamonds in (int[])[0, 200])
        {
            Me.SetEdit(ECurrency.Diamond, diamonds);
            (int stones, int stage) = (Stones, Stages.CurrStage);
            home.Player.Tap("Boosted");
            home.Player.Tap("Ok");
            // With no diamonds nothing is paid and the stage stays. With 200 the stones grow by
            // the factor 1.3, cut to a whole number (101 become 131), the stage becomes the
            // predicted one and all diamonds are spent. Both rounds therefore end at zero
            // diamonds.
            Assert.Equal((diamonds == 0 ? 0 : (int)(reward.CurrentAttrStones * 1.3f), diamonds == 0 ? stage : Stages.PredictStartStage, 0), (Stones - stones, Stages.CurrStage, Me.Diamond));
            home.Player.Seconds(0.6f);
        }
        home.Player.Tap("Select");
        home.Player.Tap("Ok");
        var fire = (Widget)home.Player.Await("LandFire");
        home.Player.Until(() => home.Player.World.Root.All<PointingArrow>().Any(), "an arrow to the land");
        home.Player.Seconds(1);
        var arrow = home.Player.World.Root.All<PointingArrow>().Single();
        // The arrow has to stand exactly above or below the middle of the land; the second before
        // lets it come to rest.
        Assert.Equal((true, fire.CentreOnScreen.X), (arrow.Active, arrow.CentreOnScreen.X));
        home.Player.Press(Key.Escape);
        home.Player.Tap("LandDark");
        // Two lands are tapped one after the other, and the later one has to count.
        home.Player.Tap("LandFire");
        home.Player.Until(static () => Game.RefGameDirector.DirectingDone, "the new journey", seconds: 30);
        Assert.Equal((EAttr.Fire, true), (Stages.CurrStageAttr, Stages.Proceeding));

        UIManager.Open(UIRegression.Template);
        home.Player.Seconds(0.6f);
        Assert.Null(home.Player.World.Root.FindBelow("Regression"));
        // Right after a return the page offers no other, and SetOut refuses the same reward too,
        // so the rule doesn't hang on the missing button alone.
        Assert.False(Return.SetOut(reward));
    }
}
