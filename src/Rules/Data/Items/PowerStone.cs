namespace Emberwild.Game;

/// <summary>Trains the parts of dragons of its attribute.</summary>
public sealed class PowerStone(int id, int count = 1) : Item(id, count, EItemType.PowerStone)
{
    public EAttr Attr => ItemsData.GetAttrByParsePowerStoneId(Id);
}
