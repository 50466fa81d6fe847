namespace Emberwild.Game;

/// <summary>One tab of the shop.</summary>
public sealed class ShopListInfo(CsvRow row) : ITimedRow
{
    public readonly int ListId = row.Int("id");
    public readonly string NameKey = row.TextOrEmpty("loc_name");
    public readonly int TabPriority = row.IntOr0("tab_priority");

    /// <summary>Name of the <see cref="EProductType"/> that it sells.</summary>
    public readonly string ProductTypeText = row.AnyText("product_type");

    public DateTime StartTime { get; } = row.Optional("start_time", row.Start);
    public DateTime EndTime { get; } = row.Optional("end_time", row.End);

    public string LocalizedName => LocalizeText.GetText(NameKey);
}
