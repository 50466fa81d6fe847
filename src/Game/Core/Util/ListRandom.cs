using System.Runtime.InteropServices;

namespace Emberwild.Game;

public static class ListRandom
{
    /// <summary>Any element, or none of an empty list.</summary>
    public static T? GetRandom<T>(IReadOnlyList<T> list) => list.Count == 0 ? default : list[GameUtils.RandomIndex(list.Count)];

    /// <summary>Stops at the greatest whole number.</summary>
    public static void AddOrIncrease<TKey>(Dictionary<TKey, int> dictionary, TKey key, int amount) where TKey : notnull
    {
        ref int sum = ref CollectionsMarshal.GetValueRefOrAddDefault(dictionary, key, out _);
        sum = (int)Math.Clamp((long)sum + amount, int.MinValue, int.MaxValue);
    }
}
