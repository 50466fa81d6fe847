namespace Emberwild.Game;

/// <summary>Sorts eggs by rank, the best first, and of one rank those that hatch sooner. The other way round all of it turns.</summary>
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
        int order = (b.TableInfo.EggGrade, a.TableInfo.HatchingStage, a.Id).CompareTo((a.TableInfo.EggGrade, b.TableInfo.HatchingStage, b.Id));
        return HighestFirst ? order : -order;
    }
}
