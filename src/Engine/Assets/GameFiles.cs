namespace Emberwild.Engine;

/// <summary>Where the game's files lie: beside the program once it is published, else up the tree of its source.</summary>
public sealed class GameFiles
{
    private readonly string assets, cooked;

    private GameFiles(string assets, string cooked) => (this.assets, this.cooked) = (assets, cooked);

    /// <exception cref="DirectoryNotFoundException">The program was moved away from its files.</exception>
    public static GameFiles Find()
    {
        string home = AppContext.BaseDirectory;
        if (Directory.Exists(Path.Combine(home, "assets"))) return new(Path.Combine(home, "assets"), Path.Combine(home, "cooked"));
        for (var folder = new DirectoryInfo(home); folder is not null; folder = folder.Parent)
            if (File.Exists(Path.Combine(folder.FullName, "Emberwild.slnx"))) return In(folder.FullName);
        throw new DirectoryNotFoundException($"The folder \"assets\" is missing in {home}. Install the game again.");
    }

    public static GameFiles In(string root) => new(Path.Combine(root, "assets"), Path.Combine(root, "artifacts", "cooked"));

    /// <summary>A file that comes as it is: texts, sounds.</summary>
    public string Asset(string path) => Path.Combine(assets, path);

    /// <summary>A file that the build made.</summary>
    public string Cooked(string path) => Path.Combine(cooked, path);

    /// <summary>The names of all tables.</summary>
    public IEnumerable<string> Tables => new[] { Asset("tables"), Cooked("tables") }
        .SelectMany(static folder => Directory.EnumerateFiles(folder, "*.csv")).Select(static file => Path.GetFileNameWithoutExtension(file)).Distinct();

    /// <summary>A table: one that people write comes as it is, one that follows a formula is made by the build.</summary>
    public string Table(string name) => File.Exists(Asset($"tables/{name}.csv")) ? Asset($"tables/{name}.csv") : Cooked($"tables/{name}.csv");
}
