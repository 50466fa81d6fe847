/*
 * Reads one shop product: its price, purchase limit, labels and contents. Price cells must be
 * whole numbers or loading the row fails, while the limit, order and badges read as 0 when empty.
 */
using System.Collections.Immutable;

namespace Emberwild.Game;

public sealed class ShopProductInfo(CsvRow row) : ItemInfo(row, EItemType.ShopProduct)
{
    public readonly EProductType ProductType = row.Enum<EProductType>("product_type");

    /// <summary>Id of the currency paid.</summary>
    public readonly int PriceType = row.Int("price_type");
    public readonly int PriceValue = row.Int("price_value");

    /// <summary>The store's own name of a product sold for money.</summary>
    public readonly string Sku = row.Text("sku");

    public readonly int Prior = row.IntOr0("prior");
    /// <summary>
    /// An unknown or empty term reads as None, and the row still loads.
    /// </summary>
    public readonly EShopTerm Term = row.Enum<EShopTerm>("term");

    /// <summary>Purchases allowed in each term.</summary>
    public readonly int TermLimit = row.IntOr0("term_limit");

    /// <summary>
    /// AnyText takes a number or words here, where Text would throw on a number.
    /// </summary>
    public readonly string BonusRate = row.AnyText("bonus_rate");
    public readonly string ProductIcon = row.AnyText("icon");
    /// <summary>
    /// Only 1 sets a badge; an empty cell or any other number leaves it off.
    /// </summary>
    public readonly bool IsHot = row.IntOr0("hot") == 1;
    public readonly bool IsBest = row.IntOr0("best") == 1;
    public readonly bool IsRecommend = row.IntOr0("recommend") == 1;
    public readonly string CustomKey = row.Text("customkey");
    public readonly string CustomTooltipKey = row.TextOrEmpty("loc_customtooltip");

    /// <summary>Id of a <see cref="UserConditionInfo"/>, or 0.</summary>
    public readonly int UserConditionId = row.IntOr0("user_condition");

    /// <summary>
    /// Reads content_0 to content_9. A missing column throws, even for a product with fewer
    /// rewards; entries with id 0 are dropped afterwards.
    /// </summary>
    public readonly ImmutableArray<ItemAmount> Rewards = row.Many("content_{0}", 0, 10, row.Reward).RemoveAll(r => r.Id == 0);
}
