using Emberwild.Engine;

namespace Emberwild.Game;

/// <summary>Tables, waves and texts from the folder of assets, by the addresses that <see cref="AssetLoader"/> uses.</summary>
public sealed class TextFiles(string assets)
{
    public void Serve(World world) => world.Assets.Serve<string>(Load);

    public async Task<string?> Load(string address)
    {
        string path = Path.Combine(assets, FileOf(address));
        return File.Exists(path) ? await File.ReadAllTextAsync(path) : null;
    }

    private static string FileOf(string address) => address.Split('/') switch
    {
        ["Wave", var file] => $"waves/{file}",
        ["Texts", var file] => $"texts/{file}.csv",
        ["Json", var file] => $"json/{file}.txt",
        _ => $"tables/{address}.csv",
    };
}
