/*
 * Checks the book of dragons, monsters, bosses and items by tapping through it in a running game
 * world. xUnit builds a new instance for each test, so a fresh Visit is made before the test and
 * disposed after it. Tests that need a page go through Open and then TapCard, and read the result
 * from the last CharacterStage in the tree. Expected values are computed from the data singletons,
 * so they follow the game's tables.
 */
namespace Emberwild.Game.Tests;

public sealed class BookTests : IDisposable
{
    private readonly Visit visit = new();

    public void Dispose() => visit.Dispose();

    private bool IsAwake => !visit.Player.World.Root.All<CharacterStage>().Last().Spine.IsStill;
    private string Shown => visit.Player.World.Root.All<CharacterStage>().Last().Spine.Shown;

    private void Open(int tab)
    {
        UIManager.Open(UIDictionary.Template, underTopbar: true)!.Get<IOpensOnTab>()!.ForceSelect(tab);
        visit.Player.Seconds(0.6f);
    }

    private void TapCard(int id)
    {
        // The scrolling lists are laid out first, so that the card exists under its name when the
        // tap looks for it.
        foreach (var list in visit.Player.World.Root.All<InfinityScrollView<Character>>()) list.EnsureLayout();
        visit.Tap($"Card{id}");
    }

    [Fact]
    public void A_dragons_page_turns_over_those_that_the_filter_left_and_keeps_the_chosen_age()
    {
        Open(0);
        visit.Tap("Filter", "Water", "Apply");
        // Keeps the order of the dictionary, which is the order in which the pages are expected to
        // turn.
        int[] water = [.. DragonsData.Instance.DragonInfoDic.Values.Where(static row => row.attr == EAttr.Water).Select(static row => row.id)];
        string CodeOf(int place) => DragonsData.Instance.DragonInfoDic[water[place]].code;
        TapCard(water[0]);
        Assert.Equal($"{CodeOf(0)}_03", Shown);
        visit.Tap("Hatch", "Next");
        Assert.Equal($"{CodeOf(1)}_01", Shown);
        // From place 1 the first tap goes back to place 0 and the second wraps round to the last
        // water dragon. The suffix stays _01, the age chosen with Hatch.
        visit.Tap("Previous", "Previous");
        Assert.Equal($"{CodeOf(water.Length - 1)}_01", Shown);
    }

    [Fact]
    public void Whoever_hatches_while_the_book_is_open_steps_out_of_the_shadow()
    {
        const int id = 101001;
        // Counted before the dragon is added, because the tab must then show one more.
        int met = DragonsData.Instance.DragonObjectDic.Count;
        Open(0);
        TapCard(id);
        Assert.False(IsAwake);
        DragonsData.Instance.AddDragon(id, 1);
        visit.Player.Seconds(0.6f);
        Assert.True(IsAwake);
        Assert.Contains(((Widget)visit.Player.Await("Tab0")).All<Label>(), label => label.Text.StartsWith($"{met + 1}"));
    }

    [Fact]
    public void A_monster_can_be_looked_at_in_another_land()
    {
        Open(2);
        var last = MonstersData.Instance.MonsterInfoDic.Values.Last(UIDictionaryMonster.IsIn);
        TapCard(last.id);
        visit.Tap("Fire", "Next");
        // Integer division drops the last digit of the id, so the bound admits ids of the same ten
        // up to the value of Fire, and lower ones. The last row below it that the book shows is
        // the expected neighbour.
        var next = MonstersData.Instance.MonsterInfoDic.Values.Last(row => UIDictionaryMonster.IsIn(row) && row.id < last.id / 10 * 10 + (int)EAttr.Fire + 1);
        Assert.Equal((next.code, $"AttrStage{next.attr}"), (Shown, visit.Player.World.Root.All<Place>().Last().Shows));
    }

    [Fact]
    public void Each_boss_stands_in_the_book_once()
    {
        var bosses = MonstersData.Instance.MonsterInfoDic.Values.Where(static row => row.isBoss).ToArray();
        // Distinct stands only on the expected side, so a boss name that passed the filter twice
        // would make the lists differ.
        Assert.Equal(bosses.Select(static row => row.name).Distinct().Order(), bosses.Where(UIDictionaryBoss.IsIn).Select(static row => row.name).Order());
    }

    [Fact]
    public void What_the_player_had_once_stays_in_the_light()
    {
        int[] pieces = [.. EquipmentsData.Instance.EquipmentInfoDic.Keys.Take(2)];
        EquipmentsData.Instance.BookDic.Add(pieces[0]);
        Open(4);
        bool IsLit(int id)
        {
            var cell = new UIDictionaryItem<Equipment>(static piece => EquipmentsData.Instance.BookDic.Contains(piece.Id));
            cell.UpdateScrollViewItem(new Equipment(EquipmentsData.Instance.EquipmentInfoDic[id]), selected: false);
            // A cell counts as lit when no active picture in it is drawn as a silhouette.
            return !cell.All<Picture>().Any(static one => one is { Active: true, Silhouette: true });
        }
        Assert.Equal((true, false), (IsLit(pieces[0]), IsLit(pieces[1])));
    }
}
