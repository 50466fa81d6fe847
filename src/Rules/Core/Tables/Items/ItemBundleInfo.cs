/*
 * Reads a bundle's numbered columns into entries once, in the constructor, and prepares the
 * weights for a draw. Weights runs parallel to Entries, so an index drawn from one is valid in the
 * other.
 */
using System.Collections.Immutable;

namespace Emberwild.Game;

public readonly record struct BundleEntry(int ItemId, int MinCount, int MaxCount, int Weight);

/// <summary>Opening one gives an amount of one of its entries, drawn by weight.</summary>
public sealed class ItemBundleInfo : ItemInfo
{
    private const int MostEntries = 11;

    public readonly ImmutableArray<BundleEntry> Entries;
    public readonly ImmutableArray<int> Weights;
    public readonly int TotalWeight;

    public ItemBundleInfo(CsvRow row) : base(row, EItemType.Bundle)
    {
        var entries = ImmutableArray.CreateBuilder<BundleEntry>();
        // Reads item_00 to item_10 and stops at the first column this row lacks.
        for (int i = 0; i < MostEntries && row.Has($"item_{i:D2}"); i++)
        {
            int item = row.IntOr0($"item_{i:D2}");
            // An item of 0 is an unused slot; skipping it doesn't end the loop.
            if (item != 0)
                entries.Add(new BundleEntry(item, row.IntOr0($"min_{i:D2}"), row.IntOr0($"max_{i:D2}"), row.IntOr0($"weight_{i:D2}")));
        }
        Entries = entries.ToImmutable();
        Weights = [.. Entries.Select(e => e.Weight)];
        TotalWeight = Weights.Sum();
    }
}
