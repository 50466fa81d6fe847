namespace Emberwild.Game;

/// <summary>A thing of the book with its rank. What the player never had is a shadow.</summary>
/// <param name="isKnown">whether the player has it, or had it once</param>
public sealed class UIDictionaryItem<T> : UICommonItem, IScrollViewItem<T> where T : Artifact
{
    private readonly Func<T, bool> isKnown;
    private readonly Picture iconRank = new() { Box = Box.AroundPin(1, 0, -19, 17, 0, 25) };
    private readonly Picture imageInDisable = new("CardShade") { Opacity = 0.45f, Box = Box.Fill(2, 2, 2, 2) };

    public UIDictionaryItem(Func<T, bool> isKnown)
    {
        this.isKnown = isKnown;
        Children.Insert(Children.Count - 1, imageInDisable);
        Children.Add(iconRank);
    }

    public void UpdateScrollViewItem(T data, bool selected)
    {
        Name = $"Thing{data.Id}";
        SetItemInfo(data);
        SetItemName("");
        SetSelectItem(selected);
        iconRank.Sprite = UISpriteName.GetRankIcon(data.Rank);
        IsUnknown = imageInDisable.Active = !isKnown(data);
    }

    /// <summary>A press chooses it, and the shelf beside tells everything about it.</summary>
    public override void ShowToolTip() { }
}
