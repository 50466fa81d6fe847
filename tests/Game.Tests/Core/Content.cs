namespace Emberwild.Game.Tests;

/// <summary>The real content of the game, and worlds that can load it.</summary>
internal static class Content
{
    public static readonly string Assets = GameFiles.Find().Asset("");

    /// <summary>Where tests draw what they saw, for whoever wants to look.</summary>
    public static string Picture(string name) => Path.Combine(Assets, "../artifacts/pictures", name);

    public static CsvTable Table(string name) => CsvReader.ParseFile(GameFiles.Find().Table(name));

    public static IEnumerable<CsvRow> TextRows() => Directory.GetFiles(Path.Combine(Assets, "texts"), "*.csv").SelectMany(CsvReader.ParseFile);

    /// <summary>All terms with their Korean and English texts.</summary>
    public static Dictionary<string, (string Ko, string En)> Texts() =>
        TextRows().DistinctBy(static r => r.Raw("key")).ToDictionary(static r => r.Raw("key"), static r => (r.Raw("ko"), r.Raw("en")));

    /// <summary>The files of a folder without their endings.</summary>
    public static HashSet<string> Names(string folder) =>
        [.. Directory.GetFiles(Path.Combine(Assets, folder)).Select(f => Path.GetFileNameWithoutExtension(f))];

    /// <summary>Everything that the interface can show by name.</summary>
    public static HashSet<string> Sprites()
    {
        var names = new HashSet<string>();
        foreach (string folder in Directory.GetDirectories(Path.Combine(Assets, "ui")))
        {
            names.UnionWith(Names(folder));
            string aliases = Path.Combine(folder, "aliases.csv");
            if (File.Exists(aliases)) names.UnionWith(CsvReader.ParseFile(aliases).Where(r => File.Exists(Path.Combine(folder, r.Raw("file")))).Select(r => r.Raw("name")));
        }
        return names;
    }

    public static World NewWorld(ulong seed = 1)
    {
        var world = new World(seed) { WaitsForLoads = true };
        GameAssets.Serve(world, GameFiles.Find());
        return world;
    }

    /// <summary>Runs frames until the work is done.</summary>
    public static void Do(this World world, Func<Task> work) => world.Finish(async () =>
    {
        await work();
        return true;
    });

    /// <summary>The same, and returns what it gave.</summary>
    public static T Finish<T>(this World world, Func<Task<T>> work)
    {
        using var entered = world.Enter();
        var task = work();
        while (!task.IsCompleted) world.Frame();
        return task.GetAwaiter().GetResult();
    }
}
