using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace Emberwild.Cook;

/// <summary>The source tree as the cook sees it.</summary>
public sealed class Pantry(string root)
{
    private readonly ConcurrentDictionary<string, string> hashes = new();

    public string Root { get; } = root;

    /// <summary>A file below <c>assets</c>.</summary>
    public string Asset(string path) => Path.Combine(Root, "assets", path);

    public bool Has(string asset) => File.Exists(Asset(asset));

    /// <summary>The files of a folder below <c>assets</c>, named from there, in an order that never changes.</summary>
    public IEnumerable<string> Files(string folder, string pattern) => Directory.GetFiles(Asset(folder), pattern, SearchOption.AllDirectories)
        .Select(f => Path.GetRelativePath(Path.Combine(Root, "assets"), f).Replace('\\', '/')).Order(StringComparer.Ordinal);

    /// <summary>Stands for the content of all these files, named from the top of the tree.</summary>
    public string Hash(IEnumerable<string> files) => Sum(string.Join('\n', files.Order(StringComparer.Ordinal).Select(f => f + "=" + HashOf(f))));

    private string HashOf(string file) => hashes.GetOrAdd(file, f =>
    {
        string path = Path.Combine(Root, f);
        return File.Exists(path) ? Convert.ToHexString(SHA256.HashData(File.ReadAllBytes(path))) : "";
    });

    public static string Sum(string text) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..32];
}
