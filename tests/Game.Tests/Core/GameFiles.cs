using Emberwild.Engine;

namespace Emberwild.Game.Tests;

/// <summary>The real content of the game, and worlds that can load it.</summary>
internal static class GameFiles
{
    public static readonly string Assets = FindAssets();

    public static CsvTable Table(string name) => CsvReader.ParseFile(Path.Combine(Assets, "tables", name + ".csv"));

    public static World NewWorld(ulong seed = 1)
    {
        var world = new World(seed) { WaitsForLoads = true };
        new TextFiles(Assets).Serve(world);
        return world;
    }

    /// <summary>Runs frames until the work is done, then returns what it gave.</summary>
    public static T Finish<T>(this World world, Func<Task<T>> work)
    {
        using var entered = world.Enter();
        var task = work();
        for (int frame = 0; frame < 1000 && !task.IsCompleted; frame++) world.Frame();
        return task.GetAwaiter().GetResult();
    }

    private static string FindAssets()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder!.FullName, "Emberwild.slnx"))) folder = folder.Parent;
        return Path.Combine(folder.FullName, "assets");
    }
}
