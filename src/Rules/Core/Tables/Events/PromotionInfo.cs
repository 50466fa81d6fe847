namespace Emberwild.Game;

/// <summary>A picture shown after the start that leads somewhere.</summary>
public sealed class PromotionInfo(CsvRow row) : ITimedRow
{
    public readonly int PromotionId = row.Int("id");
    public readonly string NameKey = row.TextOrEmpty("loc_name");
    public readonly int PromotionType = row.Int("promotion_type");
    public readonly string Image = row.AnyText("promotion_img");

    /// <summary>The event it advertises.</summary>
    public readonly string TotalEventId = row.AnyText("totalevent_id");

    /// <summary>Id of a <see cref="UserConditionInfo"/>, or 0.</summary>
    public readonly int Condition = row.IntOr0("promotion_condition");

    public readonly EContents Shortcut = row.Enum<EContents>("shortcut");
    public readonly string OpenUrl = row.AnyText("open_url");
    public readonly string OpenUrlEn = row.TextOrEmpty("open_url_en");
    public readonly int ShopProductId = row.IntOr0("shopproduct_id");
    public DateTime StartTime { get; } = row.Start("start_time");
    public DateTime EndTime { get; } = row.End("end_time");

    /// <summary>1 for a promotion shown on its own instead of in the list.</summary>
    public readonly int Solo = row.Optional("solo", row.IntOr0);

    public readonly string SubTab = row.AnyText("subtab");

    public string LocalizedName => LocalizeText.GetText(NameKey);
}
