namespace Emberwild.Game;

public sealed class FirestoreDragonsDoc : FirestoreDataBase
{
    public Dictionary<string, DragonDocRecord> Dragons { get; set; } = Map(DragonsData.Instance.DragonObjectDic,
        static one => new DragonDocRecord().CopyFrom(one));
    public string[] NewKeys { get; set; } = [.. DragonsData.Instance.NewDuidList];
}

public sealed class FirestoreLordsDoc : FirestoreDataBase
{
    public Dictionary<string, LordDocRecord> Lords { get; set; } = Map(DragonLordsData.Instance.LordDic, static one => new LordDocRecord().CopyFrom(one));
}
