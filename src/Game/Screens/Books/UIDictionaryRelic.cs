/*
 * Lists all relics of the table, each at the highest level its own row allows; a click puts one on
 * the shelf.
 */
namespace Emberwild.Game;

public sealed class UIDictionaryRelic() : UIDictionaryThings<Relic>(nameof(UIDictionaryRelic),
    T("UI/Dictionary_Relics"), static relic => RelicsData.Instance.ExistRelic(relic.Id))
{
    private static readonly Sorting<ERelicSortType>[] Ways = [new(ERelicSortType.Rank, false), new(ERelicSortType.Rank, true)];

    /// <summary>
    /// The first of the two ways is also the one the list opens with.
    /// </summary>
    protected override void CreateScrollView() => Show(
        RelicsData.Instance.RelicInfoDic.Values.Select(static row => new Relic(row) { Lv = row.maxLv }),
        new SorterRelic { SortingArray = Ways, CurrentSorting = Ways[0] });

    protected override void HandleClick(Relic thing) => Shelf.SetInfo(thing);
}
