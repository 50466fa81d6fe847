/*
 * Fills a cell from an item's row and a count. All overloads of SetItemInfo end in the one that
 * takes a row: it settles which item object belongs to the cell, derives rank and amount from it,
 * shows an icon or a dragon's face, and calls OnSetItemInfo last. The stored row also feeds the
 * tooltip.
 */
namespace Emberwild.Game;

/// <summary>A thing with its amount or level, wherever the game shows one. A tap tells what it is.</summary>
public class UICommonItem : ItemCell
{
    private readonly Picture selection = new("SelectFrame") { Active = false, Box = Box.Fill(-2, -2, -2, -2) };
    private readonly FigureView face = new() { Active = false, FaceWidth = 0.6f, Box = Box.Fill(3, 3, 3, 16) };

    public UICommonItem(string name = "") : base(name: name)
    {
        Children.Insert(1, face);
        Children.Add(selection);
        Do = ShowToolTip;
    }

    public UICommonItem(ItemAmount amount) : this() => SetItemInfo(amount.Id, amount.Count);

    public ItemInfo? CommonItemInfo { get; private set; }

    /// <summary>The very one that the player owns, or one made for display.</summary>
    public Item? CommonItem { get; private set; }
    public int ItemCount { get; private set; }

    public void SetItemInfo(int itemId, int count) => SetItemInfo(ItemsData.Instance.FindItemInfo(itemId), count);

    public void SetItemInfo(Item item)
    {
        // Set before the row, so that the comparison of ids keeps this very object instead of
        // making one for display.
        CommonItem = item;
        SetItemInfo(item.Id, item.Cnt);
    }

    public void SetItemInfo(ItemInfo? row, int count)
    {
        Amount = "";
        // Without a row only the amount is cleared; icon, rank and stored row stay as they were.
        if (row is null) return;
        (CommonItemInfo, ItemCount) = (row, count);
        // Has to come before rank and amount, which both read CommonItem. An item with the row's
        // id is kept; otherwise relics and equipment get one made, and anything else gets null and
        // so shows a plain count.
        if (CommonItem?.Id != row.id) CommonItem = row switch
        {
            RelicInfo relic => new Relic(relic),
            { itemType: EItemType.Equipment } => EquipmentsData.Instance.MakeEquipment(row.id),
            _ => null,
        };
        Rank = $"{RankOf(row)}";
        Amount = CommonItem switch
        {
            Relic relic => relic.LvStr,
            Equipment equipment => equipment.GetLevelText(),
            _ => LocalizeText.Format("UI/Common_Count", Number(count)),
        };
        bool isDragon = row is DragonInfo;
        Icon = isDragon ? "" : UISpriteName.GetItemIcon(row);
        face.Active = isDragon;
        // The code "tori" gives the figure "tori_01".
        if (row is DragonInfo dragon) face.Figure = dragon.code + "_01";
        OnSetItemInfo();
    }

    /// <summary>For what is drawn from a range.</summary>
    public void SetMinMaxCount(int min, int max) => Amount = $"{Number(min)}~{Number(max)}";

    public void SetItemName(string text) => Amount = text;
    public void SetSelectItem(bool on) => selection.Active = on;

    public void ShowToolTip()
    {
        if (CommonItemInfo is { id: not 0 } row) ToolTipItem.Instance.ShowTooltip(row, this);
    }

    /// <summary>For cells that show more: everything else stands already.</summary>
    protected virtual void OnSetItemInfo() { }

    private static string Number(int count) => count.ToString("#,##0", Numbers.Culture);

    /// <summary>
    /// An artifact's own rank goes before what the row says. Rows that match none of the cases
    /// count as C.
    /// </summary>
    private ERank RankOf(ItemInfo row) => row switch
    {
        _ when CommonItem is Artifact artifact => artifact.Rank,
        DragonInfo dragon => dragon.rank,
        EggItemInfo egg => egg.EggGrade,
        _ => ERank.C,
    };
}
