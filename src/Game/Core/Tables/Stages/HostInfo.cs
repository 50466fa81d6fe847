namespace Emberwild.Game;

/// <summary>A boss who is only met in one land: at a certain stage and every ten from there on.</summary>
public sealed class HostInfo(CsvRow row)
{
    private const int Between = 10;

    private readonly EAttr land = row.Attr("land");
    private readonly int from = row.Int("from");

    public int Boss { get; } = row.Int("boss");

    public bool Receives(EAttr visited, int stage) => visited == land && stage >= from && (stage - from) % Between == 0;
}
