namespace Emberwild.Game;

/// <summary>Sorts eggs by rank. Of one rank, those that hatch sooner stand on the same side as the best.</summary>
public sealed class SorterEgg : Sorter<DragonEgg, EEggSortType>
{
    public override void Initialize()
    {
        SortingArray = [new(EEggSortType.Rank, false), new(EEggSortType.Rank, true)];
        CurrentSorting = SortingArray[0];
        Refresh();
    }

    protected override string NameOf(EEggSortType type) => EnumUtils.ToLocalizedString(type);

    protected override int CompareByCurrentSorting(DragonEgg a, DragonEgg b)
    {
        if (CurrentSorting.type != EEggSortType.Rank) return 0;
        int bestFirst = (b.TableInfo.EggGrade, a.TableInfo.HatchingStage).CompareTo((a.TableInfo.EggGrade, b.TableInfo.HatchingStage));
        return CurrentSorting.acending ? bestFirst : -bestFirst;
    }
}
