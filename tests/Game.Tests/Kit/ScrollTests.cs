/*
 * Tests InfinityScrollView with whole numbers as records, so that a cell's data tells which record
 * it shows. Show puts a filled list on a canvas and lets it run for a second; the tests then
 * scroll, click, sort or replace records and read the cells back through Seen. The selection is
 * expected to follow the record's value and not its index. Show leaves the world again before it
 * returns, so a test enters it anew, and the test owns the player.
 */
using System.Numerics;

namespace Emberwild.Game.Tests;

public class ScrollTests
{
    private sealed class Cell : Button, IScrollViewItem<int>
    {
        private readonly Label text = new("label");
        public Cell() : base("ListRow") => Children.Add(text);
        public int Data { get; private set; }
        public bool Selected { get; private set; }

        public void UpdateScrollViewItem(int data, bool selected)
        {
            (Data, Selected) = (data, selected);
            // The name follows the data when a cell is reused, so Tap("Cell3") finds the cell that
            // shows record 3 now.
            Name = $"Cell{data}";
            text.Text = $"{data}";
        }
    }

    /// <summary>What would be drawn now.</summary>
    private static Cell[] Seen(InfinityScrollView<int> list)
    {
        // Lays out first, so that a changed offset or list shows in the cells without a frame.
        // Cells are ordered by data because reused ones needn't stand in record order among the
        // children.
        list.GetAbove<Canvas>()!.EnsureLayout();
        return [.. list.All<Cell>().OrderBy(static c => c.Data)];
    }

    private static (Player, InfinityScrollView<int>) Show(int records, int lineCount = 1)
    {
        var world = Content.NewWorld();
        var player = new Player(world);
        var list = new InfinityScrollView<int>(() => new Cell()) { CellSize = new(200, 72), Spacing = new(8), LineCount = lineCount, Box = Box.At(100, 100, 640, 400) };
        using var entered = world.Enter();
        world.Root.Children.Add(new Canvas("Screen", DrawOrder.Popups) { Children = { list } });
        list.SetItems([.. Enumerable.Range(0, records)]);
        player.Seconds(1);
        return (player, list);
    }

    [Fact]
    public void A_thousand_records_need_a_handful_of_cells_and_scrolling_shows_each_in_its_place()
    {
        var (player, list) = Show(1000, lineCount: 3);
        using (player)
        {
            using var entered = player.World.Enter();
            // A line takes 72 + 8 = 80, so the 400 high box holds five lines. 21 cells are seven
            // lines of three, two more than fit.
            Assert.Equal(Enumerable.Range(0, 21), Seen(list).Select(c => c.Data));
            var (made, random) = (Seen(list), new RandomSource(7));
            for (int i = 0; i < 40; i++)
            {
                // 1000 records in threes make 334 lines, about 26720 high, so some offsets may lie
                // beyond the end of the list.
                list.GetBelow<ScrollArea>()!.Offset = random.Range(0, 27000);
                foreach (var cell in Seen(list)) Assert.Equal(new Vector2(cell.Data % 3 * 208, cell.Data / 3 * 80), new Vector2(cell.Left, cell.Top));
                // First plus count minus one equals last only if no record between them is missing
                // or doubled.
                Assert.Equal(Seen(list)[0].Data + Seen(list).Length - 1, Seen(list)[^1].Data);
            }
            // Hidden cells are counted too: scrolling must reuse the first 21 and make no more.
            Assert.Equal(made.Length, list.All<Cell>(evenInactive: true).Count());
            list.ClickItemAt(999);
            player.Frames(1);
            Assert.True(Assert.IsType<Cell>(list.FindItemView(999)).Selected);
            Assert.Null(list.FindItemView(0));
        }
    }

    [Theory]
    [InlineData(80, 900, 1)]
    [InlineData(4, 0, -1)]
    public void New_records_come_in_where_the_player_has_scrolled_to(int records, float offset, int selected)
    {
        var (player, list) = Show(100);
        using (player)
        {
            using var entered = player.World.Enter();
            list.ClickItemAt(50);
            list.Area!.Offset = 900;
            list.SetItems([.. Enumerable.Range(0, records).Select(static i => i + 49)]);
            player.Frames(1);
            // Records now start at 49, so the selected 50 has index 1. 80 records are 6392 high
            // and keep the offset of 900; 4 records are 312 high, less than the box, so it falls
            // to 0.
            Assert.Equal((offset, 1), (list.Area.Offset, list.SelectedIndex));
            list.SetItems([.. Enumerable.Range(0, records).Select(static i => i)]);
            // Records 0 to 79 still hold 50, at index 50. Records 0 to 3 don't, so the selection
            // is dropped.
            Assert.Equal(selected < 0 ? -1 : 50, list.SelectedIndex);
        }
    }

    [Fact]
    public void The_player_selects_a_record_and_it_stays_selected_when_the_list_is_sorted()
    {
        var (player, list) = Show(8);
        using (player)
        {
            int clicked = -1;
            list.OnClickItem += data => clicked = data;
            player.Tap("Cell3");
            Assert.Equal(3, clicked);
            using var entered = player.World.Enter();
            list.SortItems((a, b) => b.CompareTo(a));
            player.Frames(1);
            Assert.Equal(3, list.SelectedItemData);
            Assert.Equal([3], Seen(list).Where(c => c.Selected).Select(c => c.Data));

            // The caller's list changes below it: four records before the selected one are gone.
            list.DataList.RemoveAll(static data => data > 3);
            // DataList is changed directly, so the list has to be told by Refresh.
            list.Refresh();
            Assert.Equal((0, 3), (list.SelectedIndex, list.SelectedItemData));
            list.DataList.Remove(3);
            list.Refresh();
            Assert.DoesNotContain(Seen(list), static c => c.Selected);
            list.SetItems([]);
            list.ClickItemAt(0);
            player.Frames(1);
            Assert.Empty(Seen(list));
            // Clicking an index in an empty list must not call OnClickItem, so the last clicked
            // record is still 3.
            Assert.Equal(3, clicked);
        }
    }
}
