/*
 * Tests how eggs get into the three incubators and come out as dragons: by hand, by automatic
 * hatching, for a story speaker, for diamonds or with helpers. The game state is static, so a
 * fresh NewPlayer is built before a test case and disposed after it, and the helpers read that
 * shared state. A test lays eggs, runs one step, then compares dragon copies, remaining eggs,
 * quest counters and toasts. Refused steps must also leave the save untouched.
 */
using static Emberwild.Game.Tests.NewPlayer;

namespace Emberwild.Game.Tests;

public sealed class HatchingTests : IDisposable
{
    private const int WaterEgg = 761211, FireEgg = 761311, AnyHelp = 701401, FireHelp = 701410;

    /// <summary>
    /// xUnit builds a new instance of this class for each test case, so no case sees the eggs or
    /// counters of another.
    /// </summary>
    private readonly NewPlayer player = new();

    public void Dispose() => player.Dispose();

    /// <summary>
    /// Numbers start at 1, so Nest(1) is Incubators[0].
    /// </summary>
    private static Incubation Nest(int number) => Hatchery.Incubators[number - 1];
    /// <summary>
    /// A dragon owned several times is one entry with a Stack of extras: Stack 2 means three
    /// copies.
    /// </summary>
    private static int Copies => Dragons.DragonObjectDic.Values.Sum(static dragon => 1 + dragon.Stack);
    /// <summary>
    /// A laid egg has left the basket, so occupied incubators are added. That keeps the sum
    /// unchanged when an egg only moves from basket to nest.
    /// </summary>
    private static int Eggs => Items.OwnedEggItemDic.Values.Sum(static egg => egg.Cnt) + Hatchery.Incubators.Count(static nest => !nest.IsEmpty);

    /// <summary>
    /// With 0 stages the egg can hatch at once; with more it has to wait. The egg is put in the
    /// basket first because StartIncubate takes it from there.
    /// </summary>
    private static void Lay(int egg, int stages)
    {
        Items.AddEggItem(egg, 1);
        Assert.True(Me.StartIncubate(egg, stages));
    }

    /// <summary>
    /// A refusal has two halves: the step returns false, and SavedChanges finds nothing written
    /// while it ran.
    /// </summary>
    private static void Refuses(Func<bool> step) => Assert.Equal(0, SavedChanges(() => Assert.False(step())));

    [Fact]
    public void A_ready_egg_becomes_one_dragon_and_counts_once()
    {
        Lay(WaterEgg, 0);
        Lay(WaterEgg, 1);
        int before = Copies;
        ItemAmount? dragon = null;
        SavedChanges(() => dragon = Hatchery.Hatch(Nest(1), EItemLogReason.D_INCUBATE_EGG_END));
        Assert.Equal(EAttr.Water, Dragons.FindDragonInfoById(dragon!.Value.Id)!.attr);
        // Nest 1 is empty by now, and nest 2 still has one stage to go, so both must refuse.
        Refuses(() => Hatchery.Hatch(Nest(1), EItemLogReason.D_INCUBATE_EGG_END) is not null);
        Refuses(() => Hatchery.Hatch(Nest(2), EItemLogReason.D_INCUBATE_EGG_END) is not null);
        // Two eggs were laid but one hatched, hence 2 for position_egg and 1 for incubate_egg.
        Assert.Equal((before + 1, 1, 2), (Copies, player.Count(QuestBehaviour.incubate_egg), player.Count(QuestBehaviour.position_egg)));
    }

    [Fact]
    public void An_egg_that_nobody_can_come_out_of_stays_also_when_it_would_open_by_itself()
    {
        Lay(ItemsData.TUTORIAL_EGG_ID, 0);
        // Without its dragon row the ready egg has nothing to turn into. Hatching must then keep
        // the egg instead of emptying the nest.
        Dragons.DragonInfoDic.Remove(Items.ItemEggInfoDic[ItemsData.TUTORIAL_EGG_ID].SpecificId);
        Refuses(() => Hatchery.Hatch(Nest(1), EItemLogReason.D_INCUBATE_EGG_END) is not null);
        Items.AddEggItem(WaterEgg, 5);
        AutoHatcher.Instance.Choose(WaterEgg);
        AutoHatcher.Instance.ProcessAutoHatching();
        // Automatic hatching passes over the stuck egg and still fills the two free nests.
        Assert.Equal([ItemsData.TUTORIAL_EGG_ID, WaterEgg, WaterEgg], Hatchery.Incubators.Select(static nest => nest.EggsID));
    }

    [Fact]
    public void The_last_free_incubator_waits_for_the_egg_that_the_guide_asks_for()
    {
        // At this point of the guide, automatic laying stops at two nests although three of the
        // five eggs are left. KeepsIncubatorFrom holds the last nest back from other eggs, but not
        // from the tutorial egg.
        Guest.PutAt("the_first_egg");
        Items.AddEggItem(WaterEgg, 5);
        AutoHatcher.Instance.Choose(WaterEgg);
        AutoHatcher.Instance.ProcessAutoHatching();
        Assert.Equal([WaterEgg, WaterEgg, 0], Hatchery.Incubators.Select(static nest => nest.EggsID));
        Assert.Equal((true, false), (GuideMission.KeepsIncubatorFrom(FireEgg), GuideMission.KeepsIncubatorFrom(ItemsData.TUTORIAL_EGG_ID)));
        // Once the awaited egg lies in nest 2, nothing needs to be held back, so the third nest is
        // filled as well.
        Nest(2).Clear();
        Lay(ItemsData.TUTORIAL_EGG_ID, 3);
        AutoHatcher.Instance.ProcessAutoHatching();
        Assert.Equal([WaterEgg, ItemsData.TUTORIAL_EGG_ID, WaterEgg], Hatchery.Incubators.Select(static nest => nest.EggsID));
    }

    /// <summary>In an incubator, in the basket, or not found yet.</summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 1)]
    [InlineData(false, 0)]
    public void Who_speaks_in_a_story_comes_out_of_his_egg_wherever_it_is(bool isLaid, int eggs)
    {
        Items.AddEggItem(ItemsData.TUTORIAL_EGG_ID, eggs);
        if (isLaid) Me.StartIncubate(ItemsData.TUTORIAL_EGG_ID, 3);
        // None of these names belongs to the tutorial egg, and the empty name must be harmless
        // too.
        Assert.Null(GuideGifts.WakeSpeaker(["pado", "maribel", ""]));
        string[] speakers = ["pado", "ondro"];
        // The laid egg still had three stages to go and in the last case there was no egg at all,
        // yet the nest returned by WakeSpeaker can be hatched at once.
        Assert.NotNull(Hatchery.Hatch(GuideGifts.WakeSpeaker(speakers)!, EItemLogReason.D_INCUBATE_EGG_END));
        Assert.Equal((true, 0), (GuideMission.HasHatched(ItemsData.TUTORIAL_EGG_ID), Eggs));
        Assert.Null(GuideGifts.WakeSpeaker(speakers));
    }

    /// <summary>Whoever is killed goes on with what one of the saves took.</summary>
    [Fact]
    public void Eggs_that_open_by_themselves_are_never_lost_or_paid_twice_in_any_save()
    {
        for (int i = 0; i < 3; i++) Lay(FireEgg, 0);
        Items.AddEggItem(WaterEgg, 2);
        int all = Copies + Eggs, dragons = Copies;
        // Checked at the saves and once more at the end: copies plus eggs stay constant, hatched
        // eggs equal new dragons, and eggs laid after the first three equal the water eggs in
        // nests. A save between taking an egg and giving its dragon would break the first sum.
        player.Saving = () => Assert.Equal((all, Copies - dragons, player.Count(QuestBehaviour.position_egg) - 3),
            (Copies + Eggs, player.Count(QuestBehaviour.incubate_egg), Hatchery.Incubators.Count(static nest => nest.EggsID == WaterEgg)));
        AutoHatcher.Instance.Choose(WaterEgg);
        SavedChanges(AutoHatcher.Instance.ProcessAutoHatching);
        player.Saving();

        Assert.Equal([WaterEgg, WaterEgg, 0], Hatchery.Incubators.Select(static nest => nest.EggsID));
        // Three nests came free but only two water eggs were left, so automatic hatching switches
        // itself off and reports that it has run out.
        Assert.Equal((false, 0, true, 3), (Me.AutoHatching, Me.AutoHatchingEggID, AutoHatcher.Instance.HasRunOut, AutoHatcher.Instance.AutoGetDragonDic.Values.Sum()));
        Assert.Equal(AutoHatcher.Instance.AutoGetDragonDic.Keys, AutoHatcher.Instance.NewDragonList);
        Assert.Equal(["자동 부화시킬 알이 부족합니다."], player.Toasts);
    }

    [Fact]
    public void Diamonds_end_the_wait_if_there_are_enough()
    {
        Lay(WaterEgg, 7);
        Lay(ItemsData.TUTORIAL_EGG_ID, 3);
        // Seven stages cost 14 diamonds: 13 is one too few, and 50 leaves 36.
        Me.SetEdit(ECurrency.Diamond, 13);
        Refuses(() => Hatchery.Hurry(Nest(1)));
        Me.SetEdit(ECurrency.Diamond, 50);
        Assert.True(Hatchery.Hurry(Nest(1)));
        Assert.Equal((36d, true), (Me.Currency(ECurrency.Diamond), Nest(1).ReadyToIncubate));
        // Nest 1 is already ready, nest 2 holds the tutorial egg, which can't be hurried although
        // 36 diamonds are left, and nest 3 is empty.
        foreach (int nest in (int[])[1, 2, 3]) Refuses(() => Hatchery.Hurry(Nest(nest)));
    }

    [Theory]
    [InlineData(AnyHelp, 30, 10, "")]
    [InlineData(AnyHelp, 15, 0, "")]
    [InlineData(AnyHelp, 1, 1, "부화 임박")]
    [InlineData(FireHelp, 30, 30, "사용 불가 속성입니다.")]
    [InlineData(701411, 30, 30, "재화부족")]
    public void Helpers_shorten_the_wait_and_are_never_wasted(int help, int before, int after, string refusal)
    {
        Items.AddItem(AnyHelp, 1);
        Items.AddItem(FireHelp, 1);
        Lay(WaterEgg, before);
        bool helps = Hatchery.Help(Nest(1), Items.ItemEggBoostInfoDic[help]);
        // One helper of both kinds was added, so 2 remain after a refusal and 1 after a success.
        // The general helper takes 20 stages and stops at 0: 30 becomes 10, and 15 becomes 0.
        // Helper 701411 isn't owned, so it is refused.
        Assert.Equal((refusal.Length == 0, after, helps ? 1 : 2), (helps, Nest(1).RemainStage, Items.GetItemCount(AnyHelp) + Items.GetItemCount(FireHelp)));
        Assert.Equal(refusal, player.Toasts.LastOrDefault() ?? "");
    }
}
