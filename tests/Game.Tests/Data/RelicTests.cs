/*
 * Checks how relics are gained, levelled, marked as new, wished for and drawn. Each test creates a
 * NewPlayer before it uses Relics or Items, which read the world entered there. Levels and marks
 * are compared exactly, while draws are repeated many times and their counts only have to fall
 * within a range.
 */
using static Emberwild.Game.Tests.NewPlayer;

namespace Emberwild.Game.Tests;

public class RelicTests
{
    [Fact]
    public void The_first_copy_is_the_relic_and_the_others_raise_it()
    {
        using var player = new NewPlayer();
        Me.SetEdit(ECurrency.Gold, 5e9);
        var relic = Relics.AddRelic(Relics.RelicInfoDic.GetAt(0).Key, 3)!;
        // Of three copies one becomes the relic at level 1 and two lie on its stack.
        Assert.Equal((1, 2), (relic.Lv, relic.Stack));
        Assert.Equal(relic.RelicInfo.buffValue, relic.CurrBuffValue);
        // Enough copies and gold that only the highest level can end the loop.
        Relics.AddRelic(relic.Id, 100_000);
        while (!relic.IsMaxLv) Assert.True(relic.CanLevelUp(true) && relic.LevelUp(Relics.StackForLevelUp(relic), Relics.GoldForLevelUp(relic)));
        Assert.Equal(relic.RelicInfo.maxLv, relic.Lv);
        // maxValue is what the levels add on top of buffValue, not the final value.
        Assert.Equal(relic.RelicInfo.buffValue + relic.RelicInfo.maxValue, relic.CurrBuffValue, 0.0001f);
        Assert.False(relic.CanLevelUp(false));
        // The many successful checks in the loop left no toast; only the refusal at the top did.
        Assert.Equal(["MAX_PARTS_LV"], player.Toasts);
        Assert.Null(Relics.AddRelic(1, 1));
    }

    /// <summary>The conch once had a second level.</summary>
    [Fact]
    public void No_relic_is_above_its_highest_level()
    {
        using var player = new NewPlayer();
        const int Conch = 324011;
        Relics.AddRelic(Conch, 1)!.Lv = 2;
        // The level was set directly, past any check, so it is reading the stored text that brings
        // 2 down to 1.
        Relics.LoadPermanentDataFromServer(Relics.JsonStr);
        Assert.Equal((1, true), (Relics.RelicObjectDic[Conch].Lv, Relics.RelicObjectDic[Conch].IsMaxLv));
    }

    [Fact]
    public void A_kind_of_relic_or_egg_that_comes_for_the_first_time_is_marked_until_it_was_looked_at()
    {
        using var player = new NewPlayer();
        int relic = Relics.RelicInfoDic.GetAt(0).Key, egg = ItemsData.TUTORIAL_EGG_ID;
        void Come() { foreach (int id in (int[])[relic, egg]) Items.AcquireReward(new ItemAmount(id, 1), EItemLogReason.UNKNOWN); }
        Come();
        Come();
        // Coming twice marks each id once.
        Assert.Equal([$"{relic}", $"{egg}"], Relics.NewIdList.Concat(Items.NewEggIdList));
        Relics.BecomeOldRelic($"{relic}");
        Items.BecomeOldEgg(egg);
        Come();
        // Once looked at, another copy doesn't bring the mark back.
        Assert.Empty(Relics.NewIdList.Concat(Items.NewEggIdList));
    }

    [Fact]
    public void Wishing_for_relics_costs_more_and_makes_them_likelier()
    {
        using var player = new NewPlayer();
        Assert.Equal((10, false), (Relics.GetGachaCost(), Relics.CheckSelectedGachaGet()));
        int[] wishes = [.. new[] { ERank.C, ERank.SS }.Select(static rank => Relics.RelicInfoDic.Values.First(row => row.rank == rank).id)];
        Relics.listSelectRelic.AddRange([.. wishes, 1]);
        Assert.Equal(92, Relics.GetGachaCost());
        // AddRelic gives null for id 1, so it must be gone before a wish is drawn.
        Relics.listSelectRelic.Remove(1);
        // Two wishes succeed in about 200 of 1000 tries, some ten percent each; with eight more
        // entries every try succeeds.
        Assert.InRange(Enumerable.Range(0, 1000).Count(static _ => Relics.CheckSelectedGachaGet()), 150, 250);
        Assert.Contains(Relics.GachaSelectedlist(1)!.Id, wishes);
        Relics.listSelectRelic.AddRange(Relics.RelicInfoDic.Keys.Take(8));
        Assert.All(Enumerable.Range(0, 100), static _ => Assert.True(Relics.CheckSelectedGachaGet()));
    }

    [Fact]
    public void Summons_bring_rare_relics_rarely()
    {
        using var player = new NewPlayer();
        var ranks = Enumerable.Range(0, 3000).Select(static _ => Relics.GachaRelic(1)!.Rank).CountBy(static rank => rank).ToDictionary();
        // Of 3000 draws, 55 to 65 percent must be C, 26 to 33 percent B, and at least one but no
        // more than 40 SS.
        Assert.InRange(ranks[ERank.C], 1650, 1950);
        Assert.InRange(ranks[ERank.B], 780, 1000);
        Assert.InRange(ranks.GetValueOrDefault(ERank.SS), 1, 40);
        Assert.Equal(3000, player.Count(QuestBehaviour.relic_summon));
    }
}
