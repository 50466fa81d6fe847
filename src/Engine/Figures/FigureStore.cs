using System.Collections.Concurrent;

namespace Emberwild.Engine;

/// <summary>Loads figures on workers and shares them. Unneeded ones stay for a while, since monsters come again in every wave. Any thread may ask.</summary>
/// <param name="graphics">Gets the sheets as soon as they are decoded, so that nobody waits for them in a frame.</param>
/// <param name="report">Hears of missing and damaged files.</param>
public sealed class FigureStore(GameFiles files, GraphicsResources? graphics = null, Action<string>? report = null) : IDisposable
{
    private const float WholeFrom = 1.5f;
    private const long MostIdlePixels = 4_000_000;     // 21 MB on the card

    private sealed class Item
    {
        public required Task<FigureData> Loading;
        public int Users;
    }

    private readonly Lock gate = new();
    private readonly Dictionary<(string, string), Item> items = [];
    private readonly LinkedList<FigureData> idle = [];
    private readonly ConcurrentDictionary<string, Lazy<Skeleton>> skeletons = new();

    /// <summary>Never fails: what can't be loaded is a figure that shows nothing and says why in <see cref="FigureData.Problem"/>.</summary>
    /// <param name="name">The code of a look; dragons with their age, "_01" to "_03", behind it.</param>
    /// <param name="skin">One of the look's colourings. Without it, or when it has none of that name, the colours of its home.</param>
    /// <returns>Held for the caller, who releases it.</returns>
    public Task<FigureData> LoadAsync(string name, string skin = "")
    {
        lock (gate)
        {
            if (!items.TryGetValue((name, skin), out var item)) items[(name, skin)] = item = new Item { Loading = Task.Run(() => Load(name, skin)) };
            if (item.Users++ == 0 && item.Loading.IsCompletedSuccessfully) idle.Remove(item.Loading.Result);
            return item.Loading;
        }
    }

    public async Task<Figure> CreateAsync(string name, string skin = "")
    {
        var data = await LoadAsync(name, skin);
        try { return new Figure(data); }
        finally { data.Release(); }
    }

    public bool Exists(string name) => File.Exists(Layout(name));

    internal void Hold(FigureData data)
    {
        lock (gate)
            if (items.TryGetValue((data.Name, data.Skin), out var item) && item.Users++ == 0) idle.Remove(data);
    }

    internal void Release(FigureData data)
    {
        lock (gate)
        {
            if (!items.TryGetValue((data.Name, data.Skin), out var item) || --item.Users > 0) return;
            idle.AddLast(data);
            for (long pixels = idle.Sum(Pixels); pixels > MostIdlePixels;)
            {
                var oldest = idle.First!.Value;
                pixels -= Pixels(oldest);
                Forget(oldest);
            }
        }
    }

    private static long Pixels(FigureData data) => data.Sheet is { } sheet ? (long)sheet.Width * sheet.Height : 0;

    private void Forget(FigureData data)
    {
        idle.Remove(data);
        items.Remove((data.Name, data.Skin));
        data.Sheet?.Dispose();
    }

    private string Layout(string name) => files.Cooked($"figures/{name}.figure");

    private FigureData Load(string name, string skin)
    {
        Sheet? sheet = null;
        try
        {
            var layout = FigureLayout.Load(Layout(name));
            var skeleton = skeletons.GetOrAdd(layout.Skeleton, s => new(() => Skeleton.Load(files.Cooked($"figures/skeletons/{s}.json")))).Value;
            (sheet, string? problem) = LoadSheet($"figures/{name}.{layout.Skins.GetValueOrDefault(skin, layout.Palette)}.webp");
            return new FigureData(this, name, skin, skeleton, layout, sheet, problem);
        }
        catch (InvalidDataException e)
        {
            sheet?.Dispose();
            report?.Invoke(e.Message);
            return new FigureData(this, name, skin, Skeleton.Nothing, null, null, e.Message);
        }
    }

    /// <summary>Without its picture a figure still moves: shots hang on that.</summary>
    private (Sheet?, string?) LoadSheet(string file)
    {
        try
        {
            var sheet = Sheet.Load(files.Cooked(file), mipmaps: true, WholeFrom, graphics);
            graphics?.Prepare(sheet);
            return (sheet, null);
        }
        catch (InvalidDataException e)
        {
            report?.Invoke(e.Message);
            return (null, e.Message);
        }
    }

    public void Dispose()
    {
        lock (gate)
            foreach (var item in items.Values)
                if (item.Loading.IsCompletedSuccessfully) item.Loading.Result.Sheet?.Dispose();
    }
}
