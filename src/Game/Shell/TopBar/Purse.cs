namespace Emberwild.Game;

/// <summary>A place of the top bar for one currency or item, with what the player has of it.</summary>
public sealed class Purse : Widget
{
    private CurrencyChip? chip;
    private ECurrency currency;
    private int itemId;

    public Purse() => Box = Box.At(0, 0, 164, 40);

    /// <summary>Leads to where it can be bought, if there is such a place.</summary>
    public Action? Buy { get; init; }

    public void Show(ECurrency shown)
    {
        (currency, itemId) = (shown, 0);
        Put(UISpriteName.GetCurrencyIcon(shown, small: true));
    }

    public void Show(int shownItem)
    {
        itemId = shownItem;
        Put(ItemsData.Instance.FindItemInfo(shownItem) is { } row ? UISpriteName.GetItemIcon(row) : "");
    }

    public void Refresh()
    {
        if (chip is null) return;
        double amount = itemId == 0 ? UserData.Instance.Currency(currency) : ItemsData.Instance.GetItemCount(itemId);
        chip.Amount = Short(amount);
    }

    /// <summary>Great amounts as on the top bar: 128.4M.</summary>
    public static string Short(double amount) => amount < 1e6 ? Numbers.Whole(amount) : NumberFormat.ToShortString((float)amount, oneDecimal: true);

    /// <summary>What the player gains flies there.</summary>
    public Widget? Sign => chip?.Sign;

    private void Put(string icon)
    {
        if (chip is null) Children.Add(chip = new CurrencyChip(icon, buy: ShortcutManager.Instance.Leads(EContents.Shop) ? Buy : null));
        else chip.Icon = icon;
        Refresh();
    }
}
