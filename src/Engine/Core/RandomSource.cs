using System.Numerics;

namespace Emberwild.Engine;

/// <summary>A seeded source of chance, the same on every computer.</summary>
public sealed class RandomSource
{
    private ulong a, b;

    public RandomSource(ulong seed) => Reseed(seed);

    public void Reseed(ulong seed)
    {
        a = Mix(ref seed);
        b = Mix(ref seed);
    }

    private static ulong Mix(ref ulong seed)
    {
        ulong z = seed += 0x9E3779B97F4A7C15;
        z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9;
        z = (z ^ (z >> 27)) * 0x94D049BB133111EB;
        return z ^ (z >> 31);
    }

    public ulong Next()
    {
        ulong x = a, y = b, result = x + y;
        y ^= x;
        a = BitOperations.RotateLeft(x, 24) ^ y ^ (y << 16);
        b = BitOperations.RotateLeft(y, 37);
        return result;
    }

    /// <summary>From <paramref name="low"/> up to, but not including, <paramref name="high"/>.</summary>
    public int Range(int low, int high) =>
        high <= low ? low : (int)(low + (long)(((Next() >> 32) * (ulong)((long)high - low)) >> 32));

    public float Range(float low, float high) => low + (high - low) * Share;

    /// <summary>From 0 to 1, both included.</summary>
    public float Share => (Next() >> 40) / (float)((1 << 24) - 1);

    /// <summary>A share of 1 always happens, and draws all the same.</summary>
    public bool Chance(float share) => Share < share || share >= 1;

    public T Pick<T>(IReadOnlyList<T> from) => from[Range(0, from.Count)];

    /// <summary>An index drawn by weight, or -1 when nothing weighs anything.</summary>
    public int Weighted(ReadOnlySpan<float> weights)
    {
        double sum = 0;
        foreach (float w in weights) sum += Math.Max(0, w);
        if (sum <= 0) return -1;
        double at = (Next() >> 11) * (1.0 / (1UL << 53)) * sum;
        int last = -1;
        for (int i = 0; i < weights.Length; i++)
        {
            if (weights[i] <= 0) continue;
            last = i;
            at -= weights[i];
            if (at < 0) return i;
        }
        return last;
    }

    public void Shuffle<T>(IList<T> items)
    {
        for (int i = items.Count - 1; i > 0; i--)
        {
            int j = Range(0, i + 1);
            (items[i], items[j]) = (items[j], items[i]);
        }
    }
}
