namespace Emberwild.Game;

/// <summary>
/// A button that buys or raises something. It shows the price, a condition that isn't met yet, or that nothing is left to buy.
/// It can always be pressed: whoever sells checks again, and says what is in the way.
/// </summary>
public class PayableButton(Words verb = default, string name = "", Look look = Look.Gold) : PriceButton("IconSmallGold01", "0", verb, name, look)
{
    private const double Haste = 0.5;

    private (ECurrency Currency, double Amount)? price;
    private double bought = double.NegativeInfinity;

    /// <summary>What a press does, whatever the button shows.</summary>
    public Action Buy { set => Step = Once(value); }

    /// <summary>As <see cref="Buy"/>, for what grows by a step with each press, however quick they are.</summary>
    public Action Step { set => (Do, Refuse) = (value, value); }

    /// <summary>A hasty second press, while what the first has brought is on its way, was meant for no second purchase.</summary>
    public Action Once(Action buy) => () => { if (!IsHasty()) buy(); };

    private bool IsHasty()
    {
        double now = World!.Clock.Now;
        if (now < bought + Haste || UIManager.InstanceOrNone is { AwaitsScreen: true }) return true;
        bought = now;
        return false;
    }

    public void SetCost(ECurrency currency, double amount)
    {
        RefCurrencyCost.SetCurrencyCost(currency, amount);
        ShowFree(amount == 0);
        ShowPrice(affordable: UserData.Instance.Currency(currency) >= amount);
        price = (currency, amount);
    }

    protected override void WhenLive()
    {
        base.WhenLive();
        if (UserData.InstanceOrNone is { } player) player.WalletChanged += FollowWallet;
        if (price is { } asked) FollowWallet(asked.Currency, 0);
    }

    protected override void WhenStill()
    {
        base.WhenStill();
        if (UserData.InstanceOrNone is { } player) player.WalletChanged -= FollowWallet;
    }

    /// <summary>The money for it may come while the button is looked at, or go for something else.</summary>
    private void FollowWallet(ECurrency currency, double change)
    {
        if (price is not { } asked || asked.Currency != currency) return;
        bool affordable = UserData.Instance.Currency(currency) >= asked.Amount;
        if (Short == affordable) Short = !affordable;
    }

    public void SetCost(int itemId, int count)
    {
        RefCurrencyCost.SetItemCount(itemId, count);
        ShowFree(count == 0);
        ShowPrice(affordable: ItemsData.Instance.GetItemCount(itemId) >= count);
    }

    private void ShowFree(bool isFree)
    {
        if (isFree) (Currency, Amount) = ("IconGift", T("UI/Common_Free"));
    }

    public void SetCost(ShopProductInfo product)
    {
        if (ItemsData.CurrencyDic.TryGetValue(product.PriceType, out var currency)) SetCost(currency, product.PriceValue);
        else SetCost(product.PriceType, product.PriceValue);
    }

    public void SetNormal() => ShowPrice(affordable: true);

    /// <summary>Something else than money is missing.</summary>
    public void SetShortage() => Lacks = true;

    /// <summary>A price in words.</summary>
    public void SetCostText(Words text) => RefCurrencyCost.SetCountText(text);
    public void SetAdItem() => SetCostText(T("광고 보기"));

    /// <summary>What it cost can be read, but there is nothing left to buy.</summary>
    public void SetSold()
    {
        ShowPrice(affordable: true);
        Lacks = true;
    }

    /// <summary>Says what has to come first.</summary>
    public void SetLock(Words text) => ShowInstead("IconLock", text);

    /// <summary>There is no further step.</summary>
    public void SetMax(Words text) => ShowInstead("", text);

    private void ShowPrice(bool affordable)
    {
        price = null;
        HasVerb = true;
        (Short, Lacks) = (!affordable, false);
    }

    private void ShowInstead(string icon, Words text)
    {
        price = null;
        HasVerb = Short = false;
        (Currency, Amount) = (icon, text);
        Lacks = true;
    }
}
