/*
 * Tests the fixed comparisons in SortComparers and the click cycle that the sorters share. The
 * comparisons are handed straight to List.Sort, with lists in mixed order and a null among most of
 * them, which must come first. The click tests use a small sorter for strings and then NextIn by
 * itself, which picks the way to sort that follows the current one.
 */
namespace Emberwild.Game.Tests;

public class SortingTests
{
    [Fact]
    public void Characters_stand_by_deck_power_rank_level_and_number()
    {
        using var player = new NewPlayer();
        var fighting = NewPlayer.First;
        Assert.True(NewPlayer.Decks.ContainDragon(fighting.Uid));
        Dragon strong = Make(101001, ERank.C, 1, 900), legend = Make(106001, ERank.U, 1, 0), best = Make(105001, ERank.A, 1, 0), risen = Make(101002, ERank.A, 2, 0);
        var list = new List<Character?> { best, legend, strong, risen, fighting, null };
        list.Sort(SortComparers.CompareCharacterByPower);
        // The deck's dragon leads even strong with its attack of 900. The other three have attack
        // 0: risen comes next with level 2, then at level 1 legend, number 106001, before best,
        // 105001.
        Assert.Equal([null, fighting, strong, risen, legend, best], list);

        static Dragon Make(int id, ERank rank, int lv, float attack) =>
            new(NewPlayer.Dragons.DragonInfoDic[id]) { Rank = rank, Lv = lv, Stat = new StatBlock(attack, 0, 0) };
    }

    [Fact]
    public void Gear_and_rewards_have_their_order()
    {
        using var player = new NewPlayer();
        Equipment Piece(int id, string wearer = "") => new(NewPlayer.Equipments.EquipmentInfoDic[id]) { DUid = wearer };
        var pieces = new List<Equipment?> { Piece(301001), Piece(305001), Piece(301002, "x"), null, Piece(305002) };
        pieces.Sort(SortComparers.CompareEquipment);
        // The worn 301002 comes before the unworn pieces, which follow by falling number.
        Assert.Equal([null, 301002, 305002, 305001, 301001], pieces.Select(p => p?.Id));

        // The largest int stands for finished, whatever amount a quest asks for. Finished with
        // Reward unset comes first, finished with Reward set comes last, and the open ones keep
        // their table order between them.
        DailyQuest[] quests = [.. QuestsData.Instance.DailyQuestDic.Values.Take(4)];
        (quests[0].Curr, quests[0].Reward) = (int.MaxValue, true);
        quests[2].Curr = int.MaxValue;
        var sorted = new List<Quest?> { quests[0], quests[3], quests[2], null, quests[1] };
        sorted.Sort(SortComparers.CompareQuest);
        Assert.Equal([null, quests[2], quests[1], quests[3], quests[0]], sorted);

        var rewards = new List<ItemAmount> { new(5, 10), new(6, 1), new(5, 3) };
        rewards.Sort(SortComparers.CompareItemAmount);
        // The first number decides, then the second, both rising: (5, 3), (5, 10), (6, 1).
        Assert.Equal([new(5, 3), new(5, 10), new(6, 1)], rewards);
    }

    [Fact]
    public void A_click_sorts_the_list_the_next_way()
    {
        using var world = new World();
        using var entered = world.Enter();
        Sorting<EEquipmentSortType> down = new(EEquipmentSortType.Rank, false), up = new(EEquipmentSortType.Rank, true);
        var sorter = new LengthSorter { SortingArray = [down, up], CurrentSorting = down, DataList = ["bb", null, "a", "ccc"], IconArrow = new Widget("Arrow") };
        var seen = new List<string>();
        sorter.OnClick = () => seen.Add($"{string.Join(" ", sorter.DataList)} {sorter.IconArrow.Scale.Y}");
        sorter.HandleClick();
        sorter.HandleClick();
        // Null joins as an empty text, hence the leading space: it stays first in both directions.
        // The list is already sorted and the arrow turned when OnClick runs, with -1 for rising
        // and 1 for falling.
        Assert.Equal([" a bb ccc -1", " ccc bb a 1"], seen);
    }

    private sealed class LengthSorter : Sorter<string, EEquipmentSortType>
    {
        public override void Initialize() { }
        /// <summary>
        /// For "a" and "ccc" the difference is -2: rising keeps "a" first, falling turns it into 2
        /// and puts "ccc" first.
        /// </summary>
        protected override int CompareByCurrentSorting(string a, string b) => (a.Length - b.Length) * (CurrentSorting.acending ? 1 : -1);
    }

    [Fact]
    public void A_click_goes_on_to_the_next_way_to_sort()
    {
        Sorting<ERelicSortType> rank = new(ERelicSortType.Rank, false), up = new(ERelicSortType.Lv, true), down = new(ERelicSortType.Lv, false);
        Sorting<ERelicSortType>[] cycle = [rank, up, down];
        Assert.Equal([up, down, rank], cycle.Select(s => s.NextIn(cycle)));
        // A way that isn't in the cycle is followed by the second entry, as if it were the first.
        // An empty cycle gives back the way it was asked about.
        Assert.Equal(up, new Sorting<ERelicSortType>(ERelicSortType.Id, true).NextIn(cycle));
        Assert.Equal(up, up.NextIn([]));
    }
}
