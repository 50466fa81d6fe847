namespace Emberwild.Game;

/// <summary>Eggs of a kind that wait for an incubator.</summary>
public sealed class DragonEgg : Item
{
    /// <summary>For one that is read from its stored form.</summary>
    public DragonEgg() => IType = EItemType.Egg;

    public DragonEgg(int id, int count = 1) : base(id, count, EItemType.Egg) => TableInfo = ItemsData.Instance.ItemEggInfoDic[id];

    public EggItemInfo TableInfo { get; set; } = null!;
    public string IconName => TableInfo.Icon;
}
