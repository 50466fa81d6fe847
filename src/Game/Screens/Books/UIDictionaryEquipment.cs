/*
 * Lists all equipment of the table at one fixed level; a piece counts as known when its id is in
 * BookDic, and a click puts it on the shelf.
 */
namespace Emberwild.Game;

public sealed class UIDictionaryEquipment() : UIDictionaryThings<Equipment>(nameof(UIDictionaryEquipment),
    T("UI/Dictionary_Equipment"), static piece => EquipmentsData.Instance.BookDic.Contains(piece.Id))
{
    private const int ShownLv = 100;

    /// <summary>
    /// Both ways go by rank and differ in the flag alone.
    /// </summary>
    private static readonly Sorting<EEquipmentSortType>[] Ways = [new(EEquipmentSortType.Rank, false), new(EEquipmentSortType.Rank, true)];

    protected override void CreateScrollView() => Show(
        EquipmentsData.Instance.EquipmentInfoDic.Values.Select(static row => new Equipment(row) { Lv = ShownLv }),
        new SorterEquipment { SortingArray = Ways, CurrentSorting = Ways[0] });

    protected override void HandleClick(Equipment thing) => Shelf.SetInfo(thing);
}
