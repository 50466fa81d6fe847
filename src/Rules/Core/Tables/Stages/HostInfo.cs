namespace Emberwild.Game;

/// <summary>
/// Who waits at the end of a stage of one land, and of every tenth from there on: a
/// boss who is met nowhere else, or the usual one with more health.
/// </summary>
public sealed class HostInfo(CsvRow row)
{
    private const int Between = 10;

    private readonly EAttr land = row.Attr("land");
    private readonly int from = row.Int("from");

    /// <summary>0 for whoever comes there in all lands.</summary>
    public int Boss { get; } = row.Int("boss");

    /// <summary>How many times that of its row in the table of monsters.</summary>
    public float Health { get; } = row.FloatOr0("health");

    /// <summary>The level of its skills.</summary>
    public int Skill { get; } = row.Int("skill");

    public bool Receives(EAttr visited, int stage) => visited == land && stage >= from && (stage - from) % Between == 0;
}
