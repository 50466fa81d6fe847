namespace Emberwild.Game;

/// <summary>A status of the fight: how it is shown and how it wears off.</summary>
public sealed class BuffInfo(CsvRow row)
{
    public readonly int id = row.Int("id");
    public readonly string name = row.Text("loc_name");
    public readonly string desc = row.Text("loc_desc");
    public readonly bool display = row.Flag("display");
    public readonly bool isBuff = row.Flag("buff");
    public readonly EBuffCategory category = row.Enum<EBuffCategory>("category");
    public readonly EBuffType buffType = row.Enum<EBuffType>("code");
    public readonly float buffValue = row.FloatOr0("buff_value");
    public readonly EBuffReduceType reduceType = row.Enum<EBuffReduceType>("reduce_type");

    /// <summary>What is lost each time: a fixed amount, or a share of the value. A cell above 1 is a percentage.</summary>
    public readonly int reduceValue = row.Int("reduce_value") > 1 ? 0 : row.Int("reduce_value");
    public readonly float reduceRate = row.Int("reduce_value") > 1 ? row.Int("reduce_value") * 0.01f : 0;

    public readonly bool useRateValue = row.Flag("use_rate_value");

    public string Name => LocalizeText.GetText(name);
    public string FullDesc => $"{LocalizeText.GetText(desc)} {ReduceDesc}";

    public string ReduceDesc
    {
        get
        {
            string? amount = reduceValue == 1 ? "1" : reduceRate == 0.5f ? "50" : reduceRate == 1 ? "100" : null;
            if (amount is null || reduceType == EBuffReduceType.none) return "";
            return LocalizeText.Translate($"BUFF_REDUCE_{(reduceType == EBuffReduceType.act ? "ACT" : "INVOKE")}_{amount}");
        }
    }
}
