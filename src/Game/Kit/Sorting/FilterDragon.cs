namespace Emberwild.Game;

/// <summary>Which dragons a list shows. Of attributes, roles and ranks, whatever has nothing chosen lets everybody pass.</summary>
public sealed class FilterDragon : Filter<Character>
{
    public HashSet<EAttr> AttrFilter { get; } = [];
    public HashSet<ERole> RoleFilter { get; } = [];
    public HashSet<ERank> RankFilter { get; } = [];

    public bool IsEmpty => AttrFilter.Count + RoleFilter.Count + RankFilter.Count == 0;

    protected override bool Passes(Character dragon) =>
        Passes(AttrFilter, dragon.Attr) && Passes(RoleFilter, dragon.Role) && Passes(RankFilter, dragon.Rank);

    private static bool Passes<T>(HashSet<T> chosen, T value) => chosen.Count == 0 || chosen.Contains(value);
}
