namespace Emberwild.Game;

/// <summary>How an item shows itself, wherever that is.</summary>
/// <param name="Shown">The relic or the piece of equipment whose level shows; none for other items.</param>
internal readonly record struct ItemFace(ItemInfo Row, Item? Shown, int Count)
{
    /// <param name="owned">Shown itself when it is of the row; otherwise one is made for display.</param>
    public static ItemFace Of(ItemInfo row, Item? owned, int count) => new(row, owned?.Id == row.id ? owned : row switch
    {
        RelicInfo relic => new Relic(relic),
        { itemType: EItemType.Equipment } => EquipmentsData.Instance.MakeEquipment(row.id),
        _ => null,
    }, count);

    /// <summary>Its picture. Dragons have a face instead.</summary>
    public string Icon => Row is DragonInfo ? "" : UISpriteName.GetItemIcon(Row);
    public string Figure => Row is DragonInfo dragon ? dragon.code + "_01" : "";

    /// <summary>The level of what has one, else how many there are.</summary>
    public string Text => Shown switch
    {
        Relic relic => relic.LvStr,
        Equipment equipment => equipment.GetLevelText(),
        _ => Amount(Count),
    };

    /// <summary>Short enough for the smallest cells.</summary>
    public static string Amount(int count) => LocalizeText.Format("UI/Common_Count", Short(count));

    public static string Short(double count) => count < 100_000 ? Numbers.Whole(count) : NumberFormat.ToShortString((float)count, oneDecimal: count >= 1e6);

    /// <summary>Goods without a rank look like the lowest.</summary>
    public ERank Rank => (Shown, Row) switch
    {
        (Artifact artifact, _) => artifact.Rank,
        (_, DragonInfo dragon) => dragon.rank,
        (_, EggItemInfo egg) => egg.EggGrade,
        _ => ERank.C,
    };
}
