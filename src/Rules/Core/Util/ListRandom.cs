/*
 * Small helpers for random picks and for running totals in dictionaries. Both totals write through
 * a reference to the stored value, so a key needs one lookup.
 */
using System.Runtime.InteropServices;

namespace Emberwild.Game;

public static class ListRandom
{
    /// <summary>Any element, or none of an empty list.</summary>
    public static T? GetRandom<T>(IReadOnlyList<T> list) => list.Count == 0 ? default : list[GameUtils.RandomIndex(list.Count)];

    public static void AddOrSet<TKey, TValue>(IDictionary<TKey, TValue> dictionary, TKey key, TValue value) => dictionary[key] = value;

    /// <summary>Stops at the greatest whole number.</summary>
    public static void AddOrIncrease<TKey>(Dictionary<TKey, int> dictionary, TKey key, int amount) where TKey : notnull
    {
        // A missing key is added with 0 first, and the reference holds only while no entry is
        // added or removed.
        ref int sum = ref CollectionsMarshal.GetValueRefOrAddDefault(dictionary, key, out _);
        // Adding as long keeps 2147483647 + 1 from wrapping to a negative sum.
        sum = (int)Math.Clamp((long)sum + amount, int.MinValue, int.MaxValue);
    }

    public static void AddOrIncrease<TKey>(Dictionary<TKey, float> dictionary, TKey key, float amount) where TKey : notnull =>
        CollectionsMarshal.GetValueRefOrAddDefault(dictionary, key, out _) += amount;
}
