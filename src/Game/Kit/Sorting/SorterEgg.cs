namespace Emberwild.Game;

/// <summary>Sorts eggs by rank. Of one rank, those that hatch sooner always lead.</summary>
public sealed class SorterEgg : Sorter<DragonEgg, EEggSortType>
{
    private static readonly Sorting<EEggSortType>[] Ways = [new(EEggSortType.Rank, true), new(EEggSortType.Rank, false)];

    public override void Initialize()
    {
        SortingArray = Ways;
        CurrentSorting = Ways[0];
        Refresh();
    }

    protected override string NameOf(EEggSortType type) => EnumUtils.ToLocalizedString(type);

    protected override bool HighestFirst => CurrentSorting.acending;

    protected override int CompareByCurrentSorting(DragonEgg a, DragonEgg b)
    {
        int byRank = a.TableInfo.EggGrade.CompareTo(b.TableInfo.EggGrade);
        if (byRank != 0) return HighestFirst ? -byRank : byRank;
        return (a.TableInfo.HatchingStage, a.Id).CompareTo((b.TableInfo.HatchingStage, b.Id));
    }
}
