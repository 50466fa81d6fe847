namespace Emberwild.Game;

/// <summary>Loads what is packaged with the game, by the names under which each kind stands. What doesn't exist loads as null.</summary>
public static class AssetLoader
{
    public static Task<string?> LoadTextAssetAsync(string? strFileName) => Load<string>(strFileName ?? "");
    public static Task<string?> LoadWaveDataAsync(int idx) => Load<string>($"Wave/Wave{idx:D4}.json");
    public static Task<string?> LoadInitialWaveDataAsync(int idx) => Load<string>($"Wave/InitialWave{idx:D2}.json");
    public static Task<string?> LoadRiftWaveDataAsync(int idx) => Load<string>($"Wave/RiftWave{idx:D2}.json");

    /// <summary>The figure of a dragon at one age. Release it when it is no longer needed.</summary>
    public static Task<FigureData?> LoadSkeletonDataAsync(string dragonCode, int evolution) => Load<FigureData>($"{dragonCode}_{evolution + 1:D2}");

    /// <summary>The figure of a monster, a lord or somebody who only speaks.</summary>
    public static Task<FigureData?> LoadSkeletonDataByNameAsync(string code) => Load<FigureData>(code);

    private static Task<T?> Load<T>(string address) where T : class => World.Current.Assets.Load<T>(address);
}
