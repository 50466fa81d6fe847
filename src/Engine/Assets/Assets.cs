namespace Emberwild.Engine;

/// <summary>Answers addresses of one kind of asset. Runs on any thread; null for what doesn't exist.</summary>
public delegate Task<T?> AssetSource<T>(string address) where T : class;

/// <summary>Everything packaged with the game, by address. An unknown or broken one loads as nothing and is logged.</summary>
public sealed class Assets : IDisposable
{
    private readonly World world;
    private readonly Dictionary<Type, Delegate> sources = [];
    private readonly Dictionary<(Type, string), Task> expected = [];

    internal Assets(World world) => this.world = world;

    /// <summary>The latest source of a kind is asked first; what it doesn't know goes to the one before.</summary>
    public void Serve<T>(AssetSource<T> source) where T : class
    {
        sources[typeof(T)] = sources.TryGetValue(typeof(T), out var before)
            ? (AssetSource<T>)(async address => await source(address) ?? await ((AssetSource<T>)before)(address))
            : source;
    }

    /// <summary>Loads these at the same time. Whoever asks for one after the other would wait for each, often until a picture is drawn.</summary>
    public void Expect<T>(IEnumerable<string> addresses) where T : class
    {
        foreach (string address in addresses) expected[(typeof(T), address)] = Bring<T>(address);
    }

    /// <summary>Loads aside and comes back to the world's thread.</summary>
    public Task<T?> Load<T>(string address) where T : class =>
        expected.Remove((typeof(T), address), out var coming) ? (Task<T?>)coming : Bring<T>(address);

    private async Task<T?> Bring<T>(string address) where T : class
    {
        if (!sources.TryGetValue(typeof(T), out var source)) return null;
        var open = world.Load();
        try
        {
            return await Task.Run(() => ((AssetSource<T>)source)(address));
        }
        catch (Exception e)
        {
            world.Log.Damage($"The {typeof(T).Name} \"{address}\" can't be loaded", e);
            return null;
        }
        finally { open.Dispose(); }
    }

    /// <summary>Hands back what was loaded. Shared assets count their users themselves.</summary>
    public void Release(object? asset) => (asset as IReleasable)?.Release();

    public void Dispose() => sources.Clear();
}
