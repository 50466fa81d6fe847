namespace Emberwild.Game;

/// <summary>A thing with its amount or level, wherever the game shows one. A tap tells what it is.</summary>
public class UICommonItem : ItemCell
{
    private readonly Picture selection = new("SelectFrame") { Active = false, Box = Box.Fill(-2, -2, -2, -2) };
    private readonly FigureView face = new() { Active = false, FaceWidth = 0.6f, Box = Box.Fill(3, 3, 3, 16) };
    private readonly Fill band = new("#07152AB0") { Active = false, Box = Box.AcrossFoot(5, 22, 4, 4) };

    public UICommonItem(string name = "") : base(name: name)
    {
        Children.Insert(1, face);
        Children.Insert(3, band);
        Children.Add(selection);
        Do = ShowToolTip;
    }

    public UICommonItem(ItemAmount amount) : this() => SetItemInfo(amount);

    public ItemInfo? CommonItemInfo { get; private set; }

    /// <summary>The very one that the player owns, or one made for display.</summary>
    public Item? CommonItem { get; private set; }
    public int ItemCount { get; private set; }

    /// <summary>With a range, if the amount is still to be drawn.</summary>
    public void SetItemInfo(ItemAmount amount)
    {
        SetItemInfo(amount.Id, amount.Count);
        if (amount.CountMode == EAmountMode.USE_MIN_MAX) SetMinMaxCount(amount.Min, amount.Max);
    }

    public void SetItemInfo(int itemId, int count) => SetItemInfo(ItemsData.Instance.FindItemInfo(itemId), count);

    public void SetItemInfo(Item item)
    {
        CommonItem = item;
        SetItemInfo(item.Id, item.Cnt);
    }

    public void SetItemInfo(ItemInfo? row, int count)
    {
        Amount = "";
        if (row is null) return;
        (CommonItemInfo, ItemCount) = (row, count);
        var shown = ItemFace.Of(row, CommonItem, count);
        (CommonItem, Rank, Amount, Icon, face.Figure) = (shown.Shown, $"{shown.Rank}", shown.Text, shown.Icon, shown.Figure);
        face.Active = shown.Figure.Length > 0;
        OnSetItemInfo();
    }

    /// <summary>For what is drawn from a range.</summary>
    public void SetMinMaxCount(int min, int max) => Amount = $"{Numbers.Whole(min)}~{Numbers.Whole(max)}";

    public void SetItemName(string text) => Amount = text;
    public void SetItemNameColor(Colour colour) => AmountColour = colour;

    /// <summary>A dark band behind the amount, for pictures on which it can't be read.</summary>
    public void SetBottomActive(bool on) => band.Active = on;
    public void SetSelectItem(bool on) => selection.Active = on;

    /// <summary>Stands for a whole package of the shop.</summary>
    public void ShopPackageToolSet()
    {
        (Icon, Amount, face.Active) = ("IconGift", "", false);
        SetBottomActive(false);
    }

    public virtual void ShowToolTip()
    {
        if (CommonItemInfo is { id: not 0 } row) ToolTipItem.Instance.ShowTooltip(row, this);
    }

    /// <summary>For cells that show more: everything else stands already.</summary>
    protected virtual void OnSetItemInfo() { }
}
