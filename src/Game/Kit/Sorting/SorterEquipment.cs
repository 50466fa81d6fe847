/*
 * Supplies the comparison with which the base class sorts its list in place at a click: worn
 * pieces first, whatever the direction, then the value in CurrentSorting.
 */
namespace Emberwild.Game;

/// <summary>Sorts equipment. What is worn leads.</summary>
public sealed class SorterEquipment : Sorter<Equipment, EEquipmentSortType>
{
    /// <summary>
    /// Sets no ways: while SortingArray is empty, a click sorts again in the current way.
    /// </summary>
    public override void Initialize() { }

    protected override string NameOf(EEquipmentSortType type) => EnumUtils.ToLocalizedString(type);

    protected override int CompareByCurrentSorting(Equipment a, Equipment b)
    {
        if (a.IsEquipped != b.IsEquipped) return a.IsEquipped ? -1 : 1;
        // By number the highest leads in either direction.
        if (CurrentSorting.type == EEquipmentSortType.Id) return b.Id.CompareTo(a.Id);
        int lowestFirst = Key(a).CompareTo(Key(b));
        return CurrentSorting.acending ? lowestFirst : -lowestFirst;
    }

    /// <summary>
    /// Except for Lv the level counts as 0, which leaves rank and then number to decide.
    /// </summary>
    private (int, ERank, int) Key(Equipment piece) => (CurrentSorting.type == EEquipmentSortType.Lv ? piece.Lv : 0, piece.Rank, piece.Id);
}
