namespace Emberwild.Game;

/// <summary>A place for one thing.</summary>
public sealed class Slot(string name = "") : Widget(name)
{
    public Node? ItemOnSlot { get; private set; }

    /// <summary>Takes the place of what lay there.</summary>
    public void PutItem(Node item)
    {
        ItemOnSlot?.Destroy();
        ItemOnSlot = item;
        item.Position = default;
        if (item.Parent is null) Children.Add(item);
        else item.PutInto(this);
    }
}
