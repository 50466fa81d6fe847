/*
 * Checks how a player's decks fill, refuse, save and place dragons. Each test first creates a
 * NewPlayer, which enters a fresh world; Decks, Dragons and First then read that world's
 * instances, so nothing may touch them earlier. MoreDragons supplies dragons that are owned but in
 * no deck, and disposing the player leaves the world again.
 */
using System.Numerics;
using static Emberwild.Game.Tests.NewPlayer;

namespace Emberwild.Game.Tests;

public class DeckTests
{
    /// <summary>Dragons that the player owns but hasn't taken along.</summary>
    private static Dragon[] MoreDragons(int count) =>
        [.. Dragons.DragonInfoDic.Keys.Where(static id => !Dragons.ExistDragon(id)).Take(count).Select(static id => Dragons.AddDragon(id, 1)).ToArray()];

    [Fact]
    public void Better_stages_make_room_for_more_dragons()
    {
        using var player = new NewPlayer();
        foreach (int stage in (int[])[0, 10, 30, 80])
        {
            UserData.UserStat.UpdateHighestStage(EAttr.Earth, stage);
            // Each call picks an id that isn't owned yet, so the dragon tested here and the one
            // refused below are different.
            var dragon = MoreDragons(1)[0];
            if (stage > 0)
            {
                Assert.True(Decks.IsDeckAvailable(dragon));
                Decks.AddDragonToCurrDeck(dragon);
            }
            Assert.False(Decks.IsDeckAvailable(MoreDragons(1)[0]));
        }
        // Only refusals leave a toast: three for a stage not reached, the last because all five
        // places are taken. The deck starts with two dragons and gains one at 10, 30 and 80.
        Assert.Equal(["SHORTCUT_NEED_STAGE", "SHORTCUT_NEED_STAGE", "SHORTCUT_NEED_STAGE", "MAX_DRAOGN_INUSE"], player.Toasts);
        Assert.Equal((5, 0, 80), (Decks.CurrDeck.Count, Decks.GetLockConditionInt(0), Decks.GetLockConditionInt(4)));
    }

    [Fact]
    public void A_kind_of_dragon_flies_once_in_a_deck()
    {
        using var player = new NewPlayer();
        // Opens all the places, so that a refusal below can't come from a lack of room.
        UserData.UserStat.UpdateHighestStage(EAttr.Earth, 80);
        Assert.False(Decks.IsDeckAvailable(new Dragon(First)) || Decks.IsDeckAvailable((int)EDeckType.Main, First) || Decks.IsDeckAvailable(99, First));
        Assert.True(Decks.IsDeckAvailable((int)EDeckType.CONTENTS_1, First));
        RaidData.Instance.myRaidData = new Raid { LIST_USED_DRAGON = { First.Id } };
        Assert.False(Decks.IsRaidDeckAvailable(First));
        Assert.True(Decks.IsRiftDeckAvailable(First));
    }

    [Fact]
    public void A_newcomer_takes_the_free_slot_and_the_next_place_in_the_sky()
    {
        using var player = new NewPlayer();
        var (third, fourth) = (MoreDragons(1)[0], MoreDragons(1)[0]);
        Decks.AddDragonToCurrDeck(third);
        Decks.RemoveDragon(First.Uid);
        Decks.AddDragonToCurrDeck(fourth);
        // The free slot decides the index, but the number of dragons already there decides the
        // position. Both newcomers found two, so both get DeckPositions[2].
        Assert.Equal((fourth.Uid, DeckData.DeckPositions[2]), (Decks.CurrDeck[0]!.Did, Decks.CurrDeck[0]!.Pos));
        Assert.Equal(DeckData.DeckPositions[2], Decks.CurrDeck[third.Uid]!.Pos);
    }

    [Fact]
    public void Decks_are_kept_and_a_dragon_keeps_the_place_it_was_dragged_to()
    {
        using var player = new NewPlayer();
        Decks.RemoveDragon(First.Uid);
        Decks.SaveDeck(EDeckType.CUSTOM_2);
        Decks.SaveDeck(EDeckType.RAID_DECK);
        Decks.LoadDeck(EDeckType.Main);
        // Removing her changed only the current deck, as Main itself was not saved.
        Assert.True(Decks.ContainDragon(First.Uid));
        Decks.UpdateDragon(First.Uid, new Vector3(1, 2, 0));
        Decks.LoadDeck(EDeckType.CUSTOM_2);
        Assert.False(Decks.ContainDragon(First.Uid));
        Decks.LoadDeck(EDeckType.RIFT_DECK);
        Decks.LoadDeck(EDeckType.Main);
        // UpdateDragon reached the stored Main deck without SaveDeck, or loading other decks in
        // between would have lost the place.
        Assert.Equal(new Vector3(1, 2, 0), Decks.CurrDeck[First.Uid]!.Pos);

        Decks.LoadPermanentDataFromServer(Decks.JsonStr);
        // After reading the stored text back, the current deck must still be tied to the stored
        // one, or this move would be gone after LoadDeck.
        Decks.UpdateDragon(First.Uid, new Vector3(3, 4, 0));
        Decks.LoadDeck(EDeckType.Main);
        Assert.Equal(new Vector3(3, 4, 0), Decks.CurrDeck[First.Uid]!.Pos);
    }

    [Fact]
    public void A_new_synergy_takes_the_place_of_the_old_one()
    {
        using var player = new NewPlayer();
        var deck = Decks.CurrDeck;
        deck.AddSynergy(910001);
        deck.AddSynergy(910002);
        Assert.Equal([910002], deck.GetSynergyIds());
        deck.RemoveSynergy(910002);
        Assert.False(Decks.ContainSynergy(910002));
    }
}
