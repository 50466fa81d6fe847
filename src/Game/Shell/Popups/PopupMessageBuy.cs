namespace Emberwild.Game;

/// <summary>Asks before something is bought, and shows what the player has to pay with.</summary>
public sealed partial class PopupMessageBuy : PopupMessage
{
    /// <summary>A picture of what is bought.</summary>
    public string Goods { set => goods.Sprite = value; }

    /// <param name="itemId">the currency</param>
    public void SetBuyItemInfo(string title, int itemId, int cost)
    {
        subTitle.Text = title;
        price.Amount = Numbers.Whole(cost);
        Lay();
        if (!ItemsData.CurrencyDic.TryGetValue(itemId, out var currency)) return;
        price.Currency = balance.Icon = UISpriteName.GetCurrencyIcon(currency, small: true);
        balance.Amount = Purse.Short(UserData.Instance.Currency(currency));
    }
}
