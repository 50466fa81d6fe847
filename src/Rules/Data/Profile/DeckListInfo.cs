namespace Emberwild.Game;

/// <summary>A team as other players see it.</summary>
public sealed record DeckListInfo(int DeckKey, IReadOnlyList<RepresentDragoninfo> listdragon)
{
    public DeckListInfo(Json json) : this(json["DeckKey"].AsInt, [.. json["list"].Select(static dragon => new RepresentDragoninfo(dragon))]) { }

    public Json ToJson()
    {
        var json = Json.Object();
        json["DeckKey"] = DeckKey;
        json["list"] = Json.Array(listdragon.Select(static dragon => dragon.ToJson()));
        return json;
    }
}

public readonly record struct RepresentDragoninfo(int DragonId, int Lv, EEvolution Evol, int Elite)
{
    public RepresentDragoninfo(Dragon dragon) : this(dragon.Id, dragon.Lv, dragon.Evol, dragon.Elite) { }

    public RepresentDragoninfo(Json json)
        : this(json["DragonId"].AsInt, json["Lv"].AsInt, (EEvolution)json["Evol"].AsInt, json["Elite"].AsInt) { }

    public Json ToJson()
    {
        var json = Json.Object();
        (json["DragonId"], json["Lv"], json["Evol"], json["Elite"]) = (DragonId, Lv, (int)Evol, Elite);
        return json;
    }
}
