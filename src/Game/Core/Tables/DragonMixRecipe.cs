using System.Collections.Immutable;

namespace Emberwild.Game;

/// <summary>Which dragons, and how many copies of each, mix into another.</summary>
public sealed class DragonMixRecipe(CsvRow row)
{
    public readonly int MixDragon = row.Int("mix_dragon");
    public readonly int Gold = row.Int("gold");
    public readonly ImmutableArray<int> MatIds = [row.IntOr0("mat_id_0"), row.IntOr0("mat_id_1"), row.IntOr0("mat_id_2")];
    public readonly ImmutableArray<int> MatCounts = [row.IntOr0("mat_count_0"), row.IntOr0("mat_count_1"), row.IntOr0("mat_count_2")];
}
