using System.Collections.Immutable;

namespace Emberwild.Game;

/// <summary>Which dragons, and how many copies of each, mix into another.</summary>
public sealed class DragonMixRecipe(CsvRow row)
{
    public readonly int MixDragon = row.Int("mix_dragon");
    public readonly int Gold = row.Int("gold");
    public readonly ImmutableArray<(int Id, int Count)> Materials =
        [.. row.Many("mat_id_{0}", 0, 3, row.IntOr0).Zip(row.Many("mat_count_{0}", 0, 3, row.IntOr0))];
}
