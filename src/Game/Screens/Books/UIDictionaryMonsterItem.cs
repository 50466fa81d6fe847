namespace Emberwild.Game;

/// <summary>A monster or a boss. They have no ranks, and nobody hides.</summary>
public sealed class UIDictionaryMonsterItem : UIDragonItem, IScrollViewItem<Character>
{
    public void UpdateScrollViewItem(Character data, bool selected)
    {
        Name = $"Card{data.Id}";
        SetDragonInfo(data);
    }

    protected override CardFace FaceOf(Character character) => base.FaceOf(character) with
    {
        Figure = character.Code, Skin = character is Monster { TableInfo.useSkin: true } ? character.AttrStr : "", HasRank = false, Owned = true,
    };
}
