namespace Emberwild.Game;

/// <summary>Which synergies a list shows. Of ranks and bonuses, whatever has nothing chosen lets all pass.</summary>
public sealed class FilterSynergy : Filter<Synergy>
{
    public HashSet<ESynergyRank> RankFilters { get; } = [];

    /// <summary>Parts of the names of bonuses.</summary>
    public HashSet<string> BuffTypeFilters { get; } = [];

    protected override bool Passes(Synergy synergy) =>
        (RankFilters.Count == 0 || RankFilters.Contains(synergy.Rank)) && (BuffTypeFilters.Count == 0 || BuffTypeFilters.Any($"{synergy.BuffType}".Contains));
}
