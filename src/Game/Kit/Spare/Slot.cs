namespace Emberwild.Game;

/// <summary>Good for boards on which things change places: a place for one thing, and whose it is.</summary>
public sealed class Slot(string name = "") : Widget(name)
{
    public Node? ItemOnSlot { get; private set; }
    public string UidOnSlot { get; set; } = "";

    /// <summary>Takes the place of what lay there.</summary>
    public void PutItem(Node item)
    {
        ItemOnSlot?.Destroy();
        ItemOnSlot = item;
        item.Position = default;
        if (item.Parent is null) Children.Add(item);
        else item.PutInto(this);
    }

    public void PullItem()
    {
        ItemOnSlot?.Destroy();
        (ItemOnSlot, UidOnSlot) = (null, "");
    }
}
