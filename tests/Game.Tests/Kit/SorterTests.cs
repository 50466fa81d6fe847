/*
 * Tests the sorters behind the game's lists of dragons, eggs, gear and relics against the tables
 * of a new player. Each test fills DataList, sets CurrentSorting and then sorts, either with the
 * sorter's own Sort or by handing its Compare to List.Sort; the click test goes through Initialize
 * and HandleClick instead. Dragons of the sorter's deck and worn gear come first whatever the
 * direction. What the direction flag means depends on the sorter: true puts the highest rank first
 * for dragons and eggs, but the lowest for relics.
 */
using static Emberwild.Game.Tests.NewPlayer;

namespace Emberwild.Game.Tests;

public class SorterTests
{
    /// <summary>
    /// Attack and the second value add up to 10, so sorting by Def gives the reverse of sorting by
    /// Atk: attack 8 goes with 2, attack 1 with 9.
    /// </summary>
    private static Dragon Make(int id, ERank rank, int lv, float attack) =>
        new(Dragons.DragonInfoDic[id]) { Rank = rank, Lv = lv, Stat = new StatBlock(attack, 10 - attack, lv) };

    /// <summary>
    /// F is the player's own dragon from the deck and leads in every row. By Id the direction
    /// changes nothing: the highest number, U with 106001, comes first both times. Ranks run S, A,
    /// U, C from the top.
    /// </summary>
    [Theory]
    [InlineData(ECharacterSortType.Id, true, "F U A C S")]
    [InlineData(ECharacterSortType.Id, false, "F U A C S")]
    [InlineData(ECharacterSortType.Rank, true, "F S A U C")]
    [InlineData(ECharacterSortType.Rank, false, "F C U A S")]
    [InlineData(ECharacterSortType.Lv, true, "F C A S U")]
    [InlineData(ECharacterSortType.Atk, true, "F U C S A")]
    [InlineData(ECharacterSortType.Def, false, "F U C S A")]
    public void Dragons_of_the_deck_lead_and_the_others_follow_in_their_order(ECharacterSortType type, bool highestFirst, string order)
    {
        using var player = new NewPlayer();
        var named = new Dictionary<string, Character?>
        {
            ["S"] = Make(101001, ERank.S, 3, 2), ["C"] = Make(101002, ERank.C, 9, 3), ["A"] = Make(105001, ERank.A, 4, 1), ["U"] = Make(106001, ERank.U, 2, 8), ["F"] = First,
        };
        var sorter = new SorterDragon { DataList = [.. named.Values], CurrentSorting = new(type, highestFirst) };
        sorter.Sort();
        // Turns the sorted dragons back into their letters, so that a failure shows the two orders
        // as text.
        Assert.Equal(order, string.Join(" ", sorter.DataList.Select(dragon => named.First(one => one.Value == dragon).Key)));
    }

    [Fact]
    public void Another_decks_list_is_led_by_its_own_dragons()
    {
        using var player = new NewPlayer();
        var visitor = Dragons.DragonObjectDic.GetAt(1).Value;
        // Taken out of the main deck first, so that the visitor belongs only to CONTENTS_1 and
        // can't also lead the plain dragon list.
        Decks.RemoveDragon(visitor.Uid);
        Decks.AddDragon((int)EDeckType.CONTENTS_1, visitor.Uid);
        List<Character?> Sorted(SorterDragon sorter)
        {
            (sorter.DataList, sorter.CurrentSorting) = ([First, visitor], new(ECharacterSortType.Id, true));
            sorter.Sort();
            return sorter.DataList;
        }
        Assert.Equal([visitor, First], Sorted(new SorterCustomDeck(EDeckType.CONTENTS_1)));
        Assert.Equal([First, visitor], Sorted(new SorterDragon()));
    }

    [Fact]
    public void Lists_open_by_power_and_each_click_sorts_by_the_next_value()
    {
        using var player = new NewPlayer();
        var sorter = new SorterDragon();
        sorter.Initialize();
        var seen = new List<ECharacterSortType>();
        for (int i = 0; i < 8; i++)
        {
            sorter.HandleClick();
            seen.Add(sorter.CurrentSorting.type);
        }
        // The first click lands on Power. Seven different values in eight clicks, with the eighth
        // at Power again, mean a cycle of seven.
        Assert.Equal((ECharacterSortType.Power, ECharacterSortType.Power, 7), (seen[0], seen[7], seen.Distinct().Count()));
    }

    [Fact]
    public void Eggs_gear_and_relics_are_sorted_by_their_worth()
    {
        using var player = new NewPlayer();
        var eggs = new SorterEgg { DataList = [.. Items.ItemEggInfoDic.Keys.Select(static id => new DragonEgg(id))], CurrentSorting = new(EEggSortType.Rank, true) };
        eggs.DataList.Sort(eggs.Compare);
        Assert.Equal(eggs.DataList.OrderByDescending(static egg => egg!.TableInfo.EggGrade).ThenBy(static egg => egg!.TableInfo.HatchingStage), eggs.DataList);
        // A copy, because the next sort reorders the same list in place.
        var best = eggs.DataList.ToArray();
        eggs.CurrentSorting = new(EEggSortType.Rank, false);
        eggs.DataList.Sort(eggs.Compare);
        // The other direction must mirror the whole order, so the hatching stage within a grade
        // turns round as well as the grade.
        Assert.Equal(best.Reverse(), eggs.DataList);

        var worn = new Equipment(Equipments.EquipmentInfoDic[301001]) { DUid = "somebody" };
        var gear = new SorterEquipment { DataList = [.. Equipments.EquipmentInfoDic.Values.Select(static row => new Equipment(row)), worn], CurrentSorting = new(EEquipmentSortType.Rank, false) };
        gear.DataList.Sort(gear.Compare);
        // The same table row is also in the list unworn, so the check is for this very object. It
        // was added last and must come first.
        Assert.Same(worn, gear.DataList[0]);
        Assert.True(gear.DataList[1]!.Rank > gear.DataList[^1]!.Rank);

        var relics = new SorterRelic { DataList = [.. Relics.RelicInfoDic.Values.Select(static row => new Relic(row))], CurrentSorting = new(ERelicSortType.Rank, true) };
        // One relic gets level 9, so sorting by level with false, highest first, must bring it to
        // the front.
        relics.DataList[5]!.Lv = 9;
        relics.DataList.Sort(relics.Compare);
        Assert.True(relics.DataList[0]!.Rank < relics.DataList[^1]!.Rank);
        relics.CurrentSorting = new(ERelicSortType.Lv, false);
        relics.DataList.Sort(relics.Compare);
        Assert.Equal(9, relics.DataList[0]!.Lv);
    }
}
