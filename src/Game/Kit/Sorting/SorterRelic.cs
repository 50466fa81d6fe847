/*
 * Supplies the comparison with which the base class sorts relics at a click; the ways and the
 * current one must be set from outside, as Initialize sets none.
 */
namespace Emberwild.Game;

/// <summary>Sorts relics.</summary>
public sealed class SorterRelic : Sorter<Relic, ERelicSortType>
{
    public override void Initialize() { }

    protected override string NameOf(ERelicSortType type) => EnumUtils.ToLocalizedString(type);

    protected override int CompareByCurrentSorting(Relic a, Relic b)
    {
        if (CurrentSorting.type == ERelicSortType.Id) return b.Id.CompareTo(a.Id);
        int lowestFirst = Key(a).CompareTo(Key(b));
        return CurrentSorting.acending ? lowestFirst : -lowestFirst;
    }

    /// <summary>
    /// By Lv, level 5 outdoes level 3 whatever the ranks; otherwise rank decides before level.
    /// </summary>
    private (int, int, int) Key(Relic relic) =>
        CurrentSorting.type == ERelicSortType.Lv ? (relic.Lv, (int)relic.Rank, relic.Id) : ((int)relic.Rank, relic.Lv, relic.Id);
}
