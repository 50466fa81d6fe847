/*
 * Loads the chips and the sorting selector from a FilterDragon and an optional SorterDragon, both
 * passed in by the caller, and writes the choices back into those same objects only when
 * HandleDoFilter runs. Until then the caller's filter and sorting stay as they were.
 */
namespace Emberwild.Game;

/// <summary>Chooses how a list of dragons is sorted, and whom it shows.</summary>
public sealed partial class UIFilterDragon : ZelmarUI
{
    private FilterDragon filter = null!;
    private SorterDragon? sorter;

    /// <param name="sorter">none where the order is fixed</param>
    public static void Open(FilterDragon filter, SorterDragon? sorter = null) => UIManager.Open<UIFilterDragon>(Template)?.Initialize(filter, sorter);

    private void Initialize(FilterDragon shown, SorterDragon? sorting)
    {
        (filter, sorter) = (shown, sorting);
        foreach (var (attr, chip) in attributes) chip.Show(filter.AttrFilter.Contains(attr));
        foreach (var (role, chip) in roles) chip.Show(filter.RoleFilter.Contains(role));
        foreach (var (rank, chip) in ranks) chip.Show(filter.RankFilter.Contains(rank));
        if (sorter is not null) selector.Selected = sorter.CurrentSorting;
        else LeaveOutSorting();
    }

    private void HandleDoFilter()
    {
        Chip.Take(filter.AttrFilter, attributes);
        Chip.Take(filter.RoleFilter, roles);
        Chip.Take(filter.RankFilter, ranks);
        sorter?.CurrentSorting = selector.Selected;
        // Runs after the three sets and the sorting hold the new choices; called earlier, it would
        // work with the old ones.
        filter.HandleDoFilter();
        Close();
    }
}
