namespace Emberwild.Game;

/// <summary>The packaged assets of the running world. An address that doesn't exist or can't be read loads as null.</summary>
public static class AddressableLoader
{
    public static Task<T?> LoadAssetAsync<T>(string address) where T : class => World.Current.Assets.Load<T>(address);

    public static void Release(object? asset) => World.Current.Assets.Release(asset);
}
