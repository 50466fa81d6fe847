namespace Emberwild.Game;

/// <summary>So many of one thing. A stack that is used up stays, with a count of 0.</summary>
public class Item
{
    public Item() { }

    public Item(int id, int count = 1, EItemType itype = EItemType.Common) => (Id, Cnt, IType) = (id, count, itype);

    public int Id { get; set; }
    public int Cnt { get; set; }
    public EItemType IType { get; set; }

    public bool Use(int count)
    {
        if (Cnt < count) return false;
        Cnt -= count;
        return true;
    }

    /// <summary>Stops at the greatest number there is.</summary>
    public void Add(int count) => Cnt = (int)Math.Min((long)Cnt + count, int.MaxValue);
    public void Add(Item other) => Add(other.Cnt);

    public virtual Json ToJson()
    {
        var json = Json.Object();
        json["Id"] = Stored.Text(Id);
        json["Cnt"] = Stored.Text(Cnt);
        json["IType"] = Stored.Text((int)IType);
        return json;
    }

    public virtual void FromJson(Json json)
    {
        Id = json["Id"].AsInt;
        Cnt = json["Cnt"].AsInt;
        IType = (EItemType)json["IType"].AsInt;
    }
}
