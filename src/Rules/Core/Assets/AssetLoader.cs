namespace Emberwild.Game;

/// <summary>
/// Loads what is packaged with the game, by the names under which each kind stands. What doesn't exist loads as null.
/// Figures and pictures are handed back when they are no longer needed.
/// </summary>
public static class AssetLoader
{
    public static Task<string?> LoadTextAssetAsync(string? strFileName) => Load<string>(strFileName ?? "");
    public static Task<string?> LoadWaveDataAsync(int idx) => Load<string>($"Wave/Wave{idx:D4}.json");
    public static Task<string?> LoadInitialWaveDataAsync(int idx) => Load<string>($"Wave/InitialWave{idx:D2}.json");
    public static Task<string?> LoadRiftWaveDataAsync(int idx) => Load<string>($"Wave/RiftWave{idx:D2}.json");

    /// <summary>The figure of a dragon at one age.</summary>
    public static Task<FigureData?> LoadSkeletonDataAsync(string dragonCode, int evolution) => Load<FigureData>(FigureOf(dragonCode, evolution));

    /// <summary>The figure of a monster, a lord or somebody who only speaks.</summary>
    public static Task<FigureData?> LoadSkeletonDataByNameAsync(string code) => Load<FigureData>(code);

    /// <summary>Makes somebody for a screen; of dragons the hatch.</summary>
    public static Task<Template?> LoadCharacterTemplateAsync(string dragonCode)
    {
        var figures = World.Current.Get<FigureStore>();
        string? figure = Array.Find([dragonCode, FigureOf(dragonCode, 0)], figures.Exists);
        return Task.FromResult(figure is null ? null : new Template(dragonCode, () => new FigureView(figure)));
    }

    public static Task<Template?> LoadLordTemplateAsync(string dragonCode) => LoadCharacterTemplateAsync(dragonCode);

    public static Task<Template?> LoadEffectTemplateAsync(string vfxName) =>
        Task.FromResult(EffectLibrary.Of(World.Current).Find(vfxName) is null ? null : new Template(vfxName, () => new EffectView(vfxName)));

    /// <summary>A large picture ahead of the screen that shows it, so that it is there at once.</summary>
    public static Task<KeptPicture?> LoadTextureAsync(string textureImg) => Sprites.Of(World.Current).Keep(textureImg, World.Current);

    /// <summary>The sheet of many small pictures.</summary>
    public static Task<Sheet?> LoadSpriteAtlasAsync(string atlasName) => Sprites.Of(World.Current).LoadSet(atlasName, World.Current);

    public static void Release(object? asset) => AddressableLoader.Release(asset);

    private static string FigureOf(string dragonCode, int evolution) => $"{dragonCode}_{evolution + 1:D2}";
    private static Task<T?> Load<T>(string address) where T : class => AddressableLoader.LoadAssetAsync<T>(address);
}
