namespace Emberwild.Backend;

/// <summary>Draws that come out the same whenever they are asked for again, so that they needn't be stored.</summary>
internal static class Dice
{
    /// <returns>from 0 to below the limit</returns>
    public static int Roll(int limit, params ReadOnlySpan<long> occasion)
    {
        ulong mixed = 0x9E3779B97F4A7C15;
        foreach (long part in occasion)
        {
            mixed = (mixed ^ (ulong)part) * 0xBF58476D1CE4E5B9;
            mixed ^= mixed >> 29;
        }
        return (int)((mixed * 0x94D049BB133111EB >> 33) % (ulong)limit);
    }
}
