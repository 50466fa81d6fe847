namespace Emberwild.Game;

/// <summary>A dragon or a lord of the book.</summary>
public sealed class UIDictionaryDragonItem : UIDragonItem, IScrollViewItem<Character>
{
    public void UpdateScrollViewItem(Character data, bool selected)
    {
        Name = $"Card{data.Id}";
        SetDragonInfo(data);
    }

    protected override CardFace FaceOf(Character character) => base.FaceOf(character) with { ShowsLevel = true };
}
