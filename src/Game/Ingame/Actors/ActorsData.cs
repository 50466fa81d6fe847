using System.Numerics;

namespace Emberwild.Game;

/// <summary>What everybody is like in a fight, by code, and the values that all fights share.</summary>
public sealed class ActorsData : ZelmarData<ActorsData>
{
    private static readonly string[] Files = ["dragons", "lords", "monsters", "bosses"];
    private static readonly ActorInfo Nobody = new(Json.Null);

    private Dictionary<string, ActorInfo> actors = [];
    private Json settings = Json.Null;

    /// <summary>Where shots fly that find nobody.</summary>
    public Vector2 DefaultHomingTarget { get; private set; }

    /// <summary>How far above its figure the status bar of somebody hangs.</summary>
    public Vector2 StatusUIPosition { get; private set; }

    public override async Task InitializeAsync()
    {
        actors = await TableShelf.ShareAsync("Actors", LoadActors);
        settings = await TableShelf.ShareAsync("Actors/settings", static () => LoadAsync("settings"));
        DefaultHomingTarget = Point(settings["GameManager"]["DefaultHomingTarget"]);
        StatusUIPosition = Point(settings["Figures"]["StatusUIPosition"]);
        AttributeAffinity.Instance.SetRates(settings["DamageConstManager"]);
    }

    /// <summary>Somebody unknown is as good as somebody who does nothing.</summary>
    public ActorInfo Find(string code)
    {
        if (actors.TryGetValue(code, out var info)) return info;
        World.Log.Error($"Nobody knows how {code} fights");
        return Nobody;
    }

    /// <summary>The upright capsule of a dragon, and how large it is drawn.</summary>
    public (float Radius, float Height, float Size) DragonSize(EEvolution age)
    {
        var size = settings["Figures"]["Dragon"][age.ToString()];
        return (size["Radius"].AsFloat, size["Height"].AsFloat, size["Size"].AsFloat);
    }

    /// <summary>The values of a part of the battle, as the file of settings names it.</summary>
    public Json Settings(string part) => settings[part];

    private static Vector2 Point(Json pair) => new(pair[0].AsFloat, pair[1].AsFloat);

    private static async Task<Dictionary<string, ActorInfo>> LoadActors()
    {
        var all = new Dictionary<string, ActorInfo>();
        foreach (string file in Files)
            foreach (var (code, actor) in (await LoadAsync(file)).Members) all.Add(code, new ActorInfo(actor));
        return all;
    }

    private static async Task<Json> LoadAsync(string file) =>
        Json.Parse(await AssetLoader.LoadTextAssetAsync($"Actors/{file}") ?? throw new FileNotFoundException($"The actors' {file} are missing."));
}
