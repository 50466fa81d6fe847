namespace Emberwild.Game;

public static class ListSorting
{
    /// <summary>A sorted copy. Ties go by the second key, always upwards, then by their order before.</summary>
    public static List<T> ListCopySorting<T, K, S>(IEnumerable<T> list, Func<T, K> main, Func<T, S>? sub, bool ascending)
    {
        var sorted = ascending ? list.OrderBy(main) : list.OrderByDescending(main);
        return [.. sub is null ? sorted : sorted.ThenBy(sub)];
    }
}
