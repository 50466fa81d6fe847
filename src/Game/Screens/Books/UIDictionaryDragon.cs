/*
 * Lists every dragon of the table as a grown record at one fixed level, with a filter above the
 * list. On first opening, CreateScrollView makes the records, gives them to the filter and shows
 * the filter's list.
 */
namespace Emberwild.Game;

/// <summary>All dragons, full-grown. Those whom the player hasn't met are shadows.</summary>
public sealed class UIDictionaryDragon : UIDictionaryCharacters
{
    private const int HighestElite = 20;

    private readonly FilterDragon filter = new();

    public UIDictionaryDragon() : base(nameof(UIDictionaryDragon), static () => new UIDictionaryDragonItem(), UIDictionaryDragonDetail.Template) => AddHead(
        new Label("caption", T("UI/Dictionary_Hint")) { Colour = "creamSoft" }.At(24, 32, 0, 560),
        new ActionButton(Look.Blue, T("UI/Common_Filter"), "IconFilter", "Filter") { Do = () => UIFilterDragon.Open(filter), Box = Box.At(838, 10, 146, 44) });

    /// <summary>Whoever has hatched steps out of the shadow.</summary>
    public void Refresh() => ScrollView.Refresh();

    protected override void CreateScrollView()
    {
        filter.OnFilter = ScrollView.RefreshFromStart;
        filter.Initialize([.. DragonsData.Instance.DragonInfoDic.Values.Select(Grown)]);
        // The list is handed over once; later filtering calls RefreshFromStart without passing a
        // list again.
        ScrollView.SetItems(filter.FilteredList);
    }

    private static Dragon Grown(DragonInfo row)
    {
        // Age and elite are set first, so that skills and stats are made for the grown dragon.
        var dragon = new Dragon(row) { Evol = EEvolution.Adult, Elite = HighestElite };
        dragon.InitSkills();
        // Permanent bonuses and deck synergy are left out of these values.
        StatCalculator.CalcStats(dragon, ShownLv, skipPermanentBonus: true, includeDeckSynergy: false);
        return dragon;
    }
}
