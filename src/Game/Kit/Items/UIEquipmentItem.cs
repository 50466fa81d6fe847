namespace Emberwild.Game;

/// <summary>A piece of equipment in a list or on somebody. Without one, a place for it.</summary>
public sealed class UIEquipmentItem : UICommonItem, IScrollViewItem<Equipment>
{
    private readonly Picture iconEquipped = new("CheckOn") { Active = false, Box = Box.AroundPin(1, 0, -13, 14, 0, 26) };

    public UIEquipmentItem(string name = "") : base(name) => Children.Add(iconEquipped);

    public bool IsWorn => iconEquipped.Active;

    public void SetItemInfo(Equipment? piece)
    {
        if (piece is null) SetEmpty("IconMenuEquip");
        else base.SetItemInfo(piece);
    }

    /// <summary>In lists what somebody wears has a tick.</summary>
    public void UpdateScrollViewItem(Equipment piece, bool selected)
    {
        SetItemInfo(piece);
        SetSelectItem(selected);
        iconEquipped.Active = piece.IsEquipped;
    }

    /// <summary>A press chooses the piece, and a panel beside tells everything about it.</summary>
    public override void ShowToolTip() { }
}
