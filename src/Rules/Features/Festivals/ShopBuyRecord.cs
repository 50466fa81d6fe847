namespace Emberwild.Game;

/// <summary>How often the goods at one place of a shop were bought.</summary>
public sealed class ShopBuyRecord
{
    public int SHOP_INDEX { get; set; }
    public int BUY_COUNT { get; set; }
    public string SHOP_ITEM_NAME { get; set; } = "";
}
