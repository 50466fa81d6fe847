namespace Emberwild.Game;

/// <summary>Good where a whole cell would be too much: an item as a picture with one line below it. 72 x 88.</summary>
public sealed class UI_Icon_Name : Button
{
    private readonly Picture icon = new() { Box = Box.Fill(0, 0, 0, 24) };
    private readonly FigureView face = new() { FaceWidth = 0.5f };
    private readonly Label words = new("labelSmall") { Align = 0.5f, Box = Box.AcrossFoot(0, 24) };

    public UI_Icon_Name(string name = "") : base(name: name)
    {
        Box = Box.At(0, 0, 72, 88);
        Children.Add([icon, new Widget { Clips = true, ClipRadius = 10, Box = Box.Fill(4, 0, 4, 24), Children = { face } }, words]);
        Do = ShowToolTip;
    }

    public ItemInfo? CommonItemInfo { get; private set; }

    /// <summary>The very one that the player owns, or one made for display.</summary>
    public Item? CommonItem { get; private set; }

    public void SetItemInfo(int itemId, int count) => SetItemInfo(ItemsData.Instance.FindItemInfo(itemId), count);

    public void SetItemInfo(Item item)
    {
        CommonItem = item;
        SetItemInfo(item.Id, item.Cnt);
    }

    /// <summary>What has a rank bears its colour.</summary>
    public void SetItemInfo(ItemInfo? row, int count)
    {
        SetItemName("");
        if (row is null) return;
        var shown = ItemFace.Of(row, CommonItem, count);
        (CommonItemInfo, CommonItem, icon.Sprite, face.Figure) = (row, shown.Shown, shown.Icon, shown.Figure);
        SetItemName(shown.Text);
        SetNameColor(shown.Shown is Artifact || row is DragonInfo ? UISpriteName.GetRankColor(shown.Rank) : null);
    }

    public void SetItemName(string text) => words.Text = text;
    public void SetNameColor(Colour colour) => words.Colour = colour;

    public void ShowToolTip()
    {
        if (CommonItemInfo is { id: not 0 } row) ToolTipItem.Instance.ShowTooltip(row, this);
    }
}
