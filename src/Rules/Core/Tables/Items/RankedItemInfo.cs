using System.Collections.Immutable;

namespace Emberwild.Game;

/// <summary>An egg or a box: gives something of a rank drawn from <see cref="Ranks"/> by <see cref="Weights"/>.</summary>
public abstract class RankedItemInfo : ItemInfo
{
    public readonly EAttr Attr;
    public readonly ERank RankMin;
    public readonly ERank RankMax;
    public readonly ImmutableArray<ERank> Ranks;
    public readonly ImmutableArray<float> Weights;
    public readonly float TotalWeight;

    /// <param name="rates">By rank from C to SS; empty when nothing is drawn.</param>
    protected RankedItemInfo(CsvRow row, EItemType type, ReadOnlySpan<float> rates) : base(row, type)
    {
        Attr = row.Attr("attr");
        RankMin = row.Enum<ERank>("rank_min");
        RankMax = row.Enum<ERank>("rank_max");
        if (RankMin > ERank.SS || RankMax > ERank.SS) throw row.Wrong("rank_max", "ranks are drawn from C to SS only");

        Ranks = [.. Enumerable.Range((int)RankMin, Math.Max(0, RankMax - RankMin + 1)).Select(r => (ERank)r)];
        float[] weights = new float[Ranks.Length];
        if (!rates.IsEmpty && Ranks.Length > 0) rates.Slice((int)RankMin, Ranks.Length).CopyTo(weights);
        Weights = [.. weights];
        TotalWeight = weights.Sum();
    }
}
