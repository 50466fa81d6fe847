namespace Emberwild.Game;

public sealed class FirestoreRelicsDoc : FirestoreDataBase
{
    public Dictionary<string, RelicDocRecord> Relics { get; set; } = Map(RelicsData.Instance.RelicObjectDic, static one => new RelicDocRecord().CopyFrom(one));
    public string[] NewKeys { get; set; } = [.. RelicsData.Instance.NewIdList];
}

public sealed class RelicDocRecord
{
    public int Lv { get; set; }
    public int Stack { get; set; }

    public RelicDocRecord CopyFrom(Relic relic)
    {
        (Lv, Stack) = (relic.Lv, relic.Stack);
        return this;
    }
}
