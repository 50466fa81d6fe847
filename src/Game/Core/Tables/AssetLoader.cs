using Emberwild.Engine;

namespace Emberwild.Game;

/// <summary>Loads what is packaged with the game, by the names under which each kind stands. What doesn't exist loads as null.</summary>
public static class AssetLoader
{
    public static Task<string?> LoadTextAssetAsync(string? strFileName) => Load<string>(strFileName ?? "");
    public static Task<string?> LoadWaveDataAsync(int idx) => Load<string>($"Wave/Wave{idx:D4}.json");
    public static Task<string?> LoadInitialWaveDataAsync(int idx) => Load<string>($"Wave/InitialWave{idx:D2}.json");
    public static Task<string?> LoadRiftWaveDataAsync(int idx) => Load<string>($"Wave/RiftWave{idx:D2}.json");

    public static void Release(object? asset) => World.Current.Assets.Release(asset);

    private static Task<T?> Load<T>(string address) where T : class => World.Current.Assets.Load<T>(address);
}
