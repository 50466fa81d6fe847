/*
 * Covers synergies from opening and raising them to their effect on decks, power and stats.
 * Synergy.TryUpgrade only rolls the dice, while SynergyGrowth.Upgrade also takes the gold and
 * counts the quest, so the helpers use the first and the tests of payment the second. Bonuses
 * reach the fight through BonusManager, which has to be refreshed for a deck before its synergies
 * count. The tests share the static game data that the player field sets up anew for each of them.
 */
using static Emberwild.Game.Tests.NewPlayer;

namespace Emberwild.Game.Tests;

public sealed class SynergyTests : IDisposable
{
    private const int TwoOfFire = 910007, OneOfEach = 910040, FourLands = 910052;
    private const int FireTank = 101003, FireDealer = 101004, WaterHelper = 101001, EarthTank = 101005, WindDealer = 101007;

    /// <summary>
    /// xUnit makes a new instance of the class for each test, so no test sees the synergies or
    /// decks of another.
    /// </summary>
    private readonly NewPlayer player = new();

    public void Dispose() => player.Dispose();

    private static SynergyData Synergies => SynergyData.Instance;

    /// <summary>
    /// Also serves to look up a synergy that is open already; its level is kept.
    /// </summary>
    private static Synergy Open(int id)
    {
        Synergies.AddSynergy(id);
        return Synergies.FindSynergyByID(id)!;
    }

    /// <summary>
    /// Needs no gold, because it calls TryUpgrade itself. Failed tries just go round again until
    /// the highest level.
    /// </summary>
    private static Synergy Raised(int id)
    {
        var synergy = Open(id);
        while (!synergy.IsMaxLv) synergy.TryUpgrade();
        return synergy;
    }

    private static void Team(params int[] dragons)
    {
        Decks.RemoveDeck();
        // A dragon already owned is used again, so a second call for the same team does not add
        // another copy.
        foreach (int id in dragons) Decks.AddDragonToCurrDeck(Dragons.FindDragonDataById(id) ?? Dragons.AddDragon(id, 1));
    }

    [Theory]
    [InlineData(TwoOfFire, 1, FireTank)]
    [InlineData(TwoOfFire, 2, FireTank, FireDealer)]
    [InlineData(TwoOfFire, 0, WaterHelper)]
    [InlineData(OneOfEach, 3, FireTank, FireDealer, WaterHelper)]
    [InlineData(FourLands, 5, FireTank, WaterHelper, EarthTank, WindDealer)]
    [InlineData(FourLands, 0)]
    public void Each_condition_needs_a_dragon_of_its_own(int id, int met, params int[] team)
    {
        // One dragon fills one condition only: FireTank alone meets 1 of TwoOfFire, and FireDealer
        // beside it makes 2. The active and the simulated list are filled by separate calls and
        // must agree.
        Team(team);
        var synergy = Open(id);
        synergy.CheckActiveConditions();
        synergy.SimulateConditions(Decks.CurrDeck);
        Assert.Equal((met, met), (synergy.ActiveConditionList.Count, synergy.SimulationActiveConditionList.Count));
    }

    [Fact]
    public void Trying_costs_gold_each_time_and_failing_makes_the_next_try_likelier()
    {
        var synergy = Open(FourLands);
        Me.SetEdit(ECurrency.Gold, 1e9);
        double paid = 0;
        for (int tries = 0; !synergy.IsMaxLv; tries++)
        {
            // Ends the loop with a failure if the synergy never reaches its highest level.
            Assert.InRange(tries, 0, 300);
            // Level, fails and price are all read before the try, since the try changes what they
            // are compared with.
            int lv = synergy.Lv, fails = synergy.failCount;
            paid += synergy.NeedGold;
            var result = SynergyGrowth.Upgrade(synergy);
            // Success clears the fails; any other result adds one, and LostLevel takes a level as
            // well.
            Assert.Equal(result switch { ESynergyTry.Raised => (lv + 1, 0), ESynergyTry.LostLevel => (lv - 1, fails + 1), _ => (lv, fails + 1) }, (synergy.Lv, synergy.failCount));
            // Multiples of five are floors: a synergy at 10 may fail but not drop to 9.
            Assert.False(result == ESynergyTry.LostLevel && lv % 5 == 0);
            // Each fail adds 0.005 up to 0.05, so the bonus stops growing at the tenth.
            Assert.Equal(Math.Min(0.05f, 0.005f * synergy.failCount), synergy.BonusRate, 0.0001f);
        }
        Assert.Equal((1e9 - paid, 1), (Me.Gold, player.Count(QuestBehaviour.synergy_lv_20)));
        // At the highest level a try returns null, takes no gold and shows a toast.
        Assert.Null(SynergyGrowth.Upgrade(synergy));
        Assert.Equal((1e9 - paid, "MAX_PARTS_LV"), (Me.Gold, player.Toasts[^1]));
    }

    [Fact]
    public void Tries_succeed_as_often_as_the_card_says()
    {
        const int cards = 4000;
        var row = Synergies.SynergyInfoDic[FourLands];
        int raised = 0;
        float chance = 0;
        for (int i = 0; i < cards; i++)
        {
            // Each try gets a fresh synergy, because a result would change level or fails and with
            // them the chance of the next.
            var synergy = new Synergy(row);
            synergy.Parse(Json.Parse("""{"Lv":"12","FailCount":"4"}"""));
            chance = synergy.TotalRate;
            if (synergy.TryUpgrade() == ESynergyTry.Raised) raised++;
        }
        // With 4000 tries the standard error is at most 0.5 / √4000 ≈ 0.008, so 0.04 leaves about
        // five of them on either side.
        Assert.InRange(raised / (float)cards, chance - 0.04f, chance + 0.04f);
    }

    [Fact]
    public void Without_the_price_nothing_is_opened_or_raised()
    {
        Me.SetEdit(ECurrency.Gold, 10);
        Me.SetEdit(ECurrency.Diamond, 2999);
        Assert.Null(SynergyGrowth.Upgrade(Open(TwoOfFire)));
        Assert.False(SynergyGrowth.Buy(new Synergy(Synergies.SynergyInfoDic[FourLands])));
        // The single synergy counted is the one opened for the first refusal; the refused Buy has
        // added none.
        Assert.Equal((10, 2999, 1, 1), (Me.Gold, Me.Diamond, Synergies.SynergyObjectDic.Count, Open(TwoOfFire).Lv));
    }

    [Fact]
    public void Fully_raised_ones_together_help_everybody_and_make_room_for_more_in_each_deck()
    {
        Assert.Single(Decks.CurrDeck.GetSynergyIds());
        foreach (int id in Synergies.SynergyInfoDic.Keys.Take(50)) Raised(id);
        Synergies.CheckInclusionEffect();
        // The length is the number of places, not of synergies worn: it goes from one to three
        // although nothing has been put into the deck.
        Assert.Equal((50, 3, 0.02f), (Synergies.GetMaxSynergyCount(), Decks.CurrDeck.GetSynergyIds().Length, Synergies.BONUS_RATE));
        BonusManager.Instance.RefreshAll();
        var forAll = BonusManager.Instance.AllBonus;
        // Rounded because the sum of many floats need not be exactly 0.58.
        Assert.Equal((0.58f, forAll), (MathF.Round(forAll.Hp, 3), BonusManager.Instance.GetStatBonus(EAttr.None, ERole.None)));

        // With three places the oldest gives way: adding 4 drops 1. Taking out 3 leaves [2, 4], 5
        // fills the gap, and 6 then drops 2.
        foreach (int id in (int[])[1, 2, 3, 4]) Decks.CurrDeck.AddSynergy(id);
        Assert.Equal([2, 3, 4], Decks.CurrDeck.GetSynergyIds());
        Decks.CurrDeck.RemoveSynergy(3);
        Decks.CurrDeck.AddSynergy(5);
        Decks.CurrDeck.AddSynergy(6);
        Assert.Equal([4, 5, 6], Decks.CurrDeck.GetSynergyIds());
    }

    [Fact]
    public void A_deck_is_weighed_with_its_synergies_before_it_fights()
    {
        Team(FireTank, FireDealer);
        Open(TwoOfFire);
        // Measured before the synergy is worn, to compare with the same deck afterwards.
        long alone = BonusManager.Instance.PowerOf(Decks.CurrDeck);
        Decks.CurrDeck.AddSynergy(TwoOfFire);
        Assert.True(BonusManager.Instance.PowerOf(Decks.CurrDeck) > alone);
        // The bonus in force is still 0, so PowerOf has weighed the synergy without switching it
        // on for the fight.
        Assert.Equal((0, alone), (BonusManager.Instance.GetBonusValue(Open(TwoOfFire).BuffType), Decks.CurrDeck.Dragons.Sum(static dragon => (long)dragon.Power)));
    }

    [Fact]
    public void The_fighting_deck_feels_a_new_level_even_while_another_is_looked_at()
    {
        Team(FireTank, FireDealer);
        var synergy = Open(TwoOfFire);
        Decks.CurrDeck.AddSynergy(TwoOfFire);
        Decks.SaveDeck(EDeckType.Main);
        // Makes Main the deck whose synergies are in force; loading CUSTOM_3 afterwards changes
        // only the deck in use.
        BonusManager.Instance.RefreshDeckSynergyBonus((int)EDeckType.Main, true);
        Assert.Equal(0.01f, BonusManager.Instance.GetBonusValue(synergy.BuffType), 0.0001f);
        Decks.LoadDeck(EDeckType.CUSTOM_3);
        // Each level is worth 0.01 here, so going from 1 to 4 must show as 0.04 without another
        // refresh by the test.
        Me.SetEdit(ECurrency.Gold, 1e9);
        while (synergy.Lv < 4) SynergyGrowth.Upgrade(synergy);
        Assert.Equal(0.04f, BonusManager.Instance.GetBonusValue(synergy.BuffType), 0.0001f);
    }

    /// <summary>A rift is fought by another deck than the one in use.</summary>
    [Fact]
    public void Who_fights_aside_of_the_way_keeps_the_synergies_when_somebody_grows_meanwhile()
    {
        Team(FireTank, FireDealer);
        // A copy is needed because the next Team call empties the current deck.
        Decks.RiftDeck = Decks.CurrDeck.Clone();
        Team(WaterHelper);
        Raised(TwoOfFire);
        Decks.RiftDeck.AddSynergy(TwoOfFire);
        BonusManager.Instance.RefreshDeckSynergyBonus((int)EDeckType.RIFT_DECK, true);
        var dealer = Dragons.FindDragonDataById(FireDealer)!;
        foreach (var grow in (Action[])[() => dealer.LevelUp(), static () => Relics.AddAllRelic(1)])
        {
            grow();
            // Taken right after the growth. Recalculating must give the same stats, or the growth
            // has dropped the bonus of the rift deck.
            var stat = dealer.Stat;
            dealer.RecalcStats();
            Assert.Equal(dealer.Stat, stat);
        }
    }

    [Fact]
    public void Stored_synergies_come_back_and_unknown_ones_are_left_out()
    {
        // Id 1 is unknown and is left out, and the second entry for 910007 does not replace the
        // first, so Lv stays 4.
        Synergies.LoadPermanentDataFromServer("""{"synergyArray":[{"id":"910007","Lv":"4","FailCount":"2"},{"id":"1","Lv":"9"},{"id":910007,"Lv":7}]}""");
        Assert.Equal("""{"synergyArray":[{"id":"910007","Lv":"4","FailCount":"2"}]}""", Synergies.JsonStr);
        // A value that is no array leaves the loaded synergy in place and marks nothing as
        // modified.
        Synergies.LoadPermanentDataFromServer("""{"synergyArray":3}""");
        Assert.Equal((1, false), (Synergies.SynergyObjectDic.Count, Synergies.Modified));
    }
}
