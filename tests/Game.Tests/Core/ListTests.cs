/*
 * Sorts small lists with the shared comparers and with a clicked sorter, reads ranking entries
 * from JSON and writes the device record to it. Characters and gear take their definitions from a
 * NewPlayer, so one has to be made before they are built. Most lists hold a null, because the
 * comparers have to bear one and put it first.
 */
namespace Emberwild.Game.Tests;

/// <summary>The orders of lists, and records that travel to the services.</summary>
public class ListTests
{
    [Fact]
    public void Characters_stand_by_deck_power_rank_level_and_number()
    {
        using var player = new NewPlayer();
        var fighting = NewPlayer.First;
        // The expected order rests on this: being in the deck puts fighting ahead of dragons
        // whatever their strength.
        Assert.True(NewPlayer.Decks.ContainDragon(fighting.Uid));
        // Only strong has any attack, so it comes right after the deck member although its rank is
        // C.
        Dragon strong = Make(101001, ERank.C, 1, 900), legend = Make(106001, ERank.U, 1, 0), best = Make(105001, ERank.A, 1, 0), risen = Make(101002, ERank.A, 2, 0);
        var list = new List<Character?> { best, legend, strong, risen, fighting, null };
        list.Sort(SortComparers.CompareCharacterByPower);
        Assert.Equal([null, fighting, strong, risen, legend, best], list);

        static Dragon Make(int id, ERank rank, int lv, float attack) =>
            new(NewPlayer.Dragons.DragonInfoDic[id]) { Rank = rank, Lv = lv, Stat = new StatBlock(attack, 0, 0) };
    }

    [Fact]
    public void Gear_and_rewards_have_their_order()
    {
        using var player = new NewPlayer();
        Equipment Piece(int id, string wearer = "") => new(NewPlayer.Equipments.EquipmentInfoDic[id]) { DUid = wearer };
        // 301002 is the only piece with a wearer and so stands before the others, which follow by
        // falling number: 305002, 305001, 301001.
        var pieces = new List<Equipment?> { Piece(301001), Piece(305001), Piece(301002, "x"), null, Piece(305002) };
        pieces.Sort(SortComparers.CompareEquipment);
        Assert.Equal([null, 301002, 305002, 305001, 301001], pieces.Select(p => p?.Id));

        DailyQuest[] quests = [.. QuestsData.Instance.DailyQuestDic.Values.Take(4)];
        (quests[0].Curr, quests[0].Reward) = (int.MaxValue, true);
        quests[2].Curr = int.MaxValue;
        // The count of int.MaxValue reaches whatever goal the table sets. So quests[2] is finished
        // with its reward still open and comes first, quests[0] has its reward already and comes
        // last, and the two unfinished ones return to table order between them.
        var sorted = new List<Quest?> { quests[0], quests[3], quests[2], null, quests[1] };
        sorted.Sort(SortComparers.CompareQuest);
        Assert.Equal([null, quests[2], quests[1], quests[3], quests[0]], sorted);

        var rewards = new List<ItemAmount> { new(5, 10), new(6, 1), new(5, 3) };
        rewards.Sort(SortComparers.CompareItemAmount);
        Assert.Equal([new(5, 3), new(5, 10), new(6, 1)], rewards);
    }

    [Fact]
    public void A_click_sorts_the_list_the_next_way()
    {
        using var world = new World();
        using var entered = world.Enter();
        Sorting<EEquipmentSortType> down = new(EEquipmentSortType.Rank, false), up = new(EEquipmentSortType.Rank, true);
        // The sorter starts on down, so the first click moves on to up and the second comes round
        // to down again. The null joins as empty text, which is why both expected texts begin with
        // a space.
        var sorter = new LengthSorter { SortingArray = [down, up], CurrentSorting = down, DataList = ["bb", null, "a", "ccc"], IconArrow = new Widget("Arrow") };
        var seen = new List<string>();
        sorter.OnClick = () => seen.Add($"{string.Join(" ", sorter.DataList)} {sorter.IconArrow.Scale.Y}");
        sorter.HanldeClick();
        sorter.HanldeClick();
        Assert.Equal([" a bb ccc -1", " ccc bb a 1"], seen);
    }

    private sealed class LengthSorter : Sorter<string, EEquipmentSortType>
    {
        public override void Initialize() { }
        /// <summary>
        /// Reads both lengths without a check, so Sorter has to settle nulls before it calls this.
        /// </summary>
        protected override int CompareByCurrentSorting(string a, string b) => (a.Length - b.Length) * (CurrentSorting.acending ? 1 : -1);
    }

    [Fact]
    public void A_board_takes_records_and_passes_over_the_rest()
    {
        var board = new RankingBoard(ERankingKind.MAX_STAGE_FIRE);
        var list = Json.Parse("""[7, {"USERNICKNAME":"Juno"}, "x"]""");
        // Elements that are no objects, here 7 and "x", are passed over. Adding appends, so the
        // same list taken twice gives Juno twice, and null adds nothing.
        board.AddEntriesFromJson(list);
        board.AddEntriesFromJson(list);
        board.AddEntriesFromJson(null);
        board.ParseMyEntry(list[1]);
        // A 7 is no record and must leave the entry read just before in place.
        board.ParseMyEntry(list[0]);
        Assert.Equal(["Juno", "Juno"], board.GetEntries(ERankingKind.MAX_STAGE_FIRE)!.Select(e => e.userNickName));
        Assert.Equal("Juno", board.GetMyEntry(ERankingKind.MAX_STAGE_FIRE)!.userNickName);
        Assert.Null(board.GetEntries(ERankingKind.MAX_STAGE_WIND));

        // Places in the hall of fame count what was passed over.
        board.Clear();
        board.AddFameEntriesFromJson(list);
        // Juno is the second element, behind the 7, and so has place 2.
        Assert.Equal(("Juno", 2), (board.Entries.Single().userNickName, board.Entries.Single().CurrentRankingInfo.RANKING));
    }

    [Fact]
    public void A_computer_says_who_plays_on_it_once_that_is_known()
    {
        using var world = new World();
        using var entered = world.Enter();
        world.Provide(new SystemInfo(new Preferences()));
        var device = new DeviceInfo("me", "127.0.0.1");
        // UserNickName is left out while no name is known. ToJson reads the user each time it is
        // called, so the same device object shows the name later.
        Assert.Equal(["DeviceID", "DeviceModel", "DeviceOS", "UID", "IP"], device.ToJson().Keys);
        Assert.DoesNotContain('/', device.ToJson()["DeviceOS"].AsText);
        UserData.Instance.ThisUser.Name = "Juno";
        Assert.Equal("Juno", device.ToJson()["UserNickName"].AsText);
    }
}
