namespace Emberwild.Game;

/// <summary>
/// Gives a world the files of the game: tables, waves, texts, figures and the
/// interface's, under the addresses that <see cref="AssetLoader"/> uses.
/// </summary>
public sealed class GameAssets : Component
{
    private readonly GameFiles files;
    private readonly FigureStore figures;

    private GameAssets(World world, GameFiles files)
    {
        this.files = files;
        figures = new FigureStore(files, world.Find<GraphicsResources>(), text => world.Log.Damage(text));
        world.Provide(figures);
        world.Assets.Serve<string>(LoadText);
        world.Assets.Serve<FigureData>(async name => figures.Exists(name) ? await figures.LoadAsync(name) : null);
    }

    public static void Serve(World world, GameFiles files)
    {
        InterfaceKit.Serve(world, files);
        world.Root.Add(new GameAssets(world, files));
    }

    protected override void WhenDestroyed() => figures.Dispose();

    private Task<string?> LoadText(string address)
    {
        string path = FileOf(address);
        return Task.FromResult(File.Exists(path) ? File.ReadAllText(path) : null);
    }

    private string FileOf(string address) => address.Split('/') switch
    {
        ["Wave", var file] => files.Asset($"waves/{file}"),
        ["Texts", var file] => files.Asset($"texts/{file}.csv"),
        ["Json", var file] => files.Asset($"json/{file}.txt"),
        ["Actors", var file] => files.Asset($"actors/{file}.json"),
        _ => files.Table(address),
    };
}
