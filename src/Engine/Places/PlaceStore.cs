using Emberwild.Services;

namespace Emberwild.Engine;

/// <summary>Loads places on workers and shares them. Those that nobody shows stay for a while, since screens open again soon.</summary>
public sealed class PlaceStore(GameFiles files) : Component
{
    private const long MostIdlePixels = 12_000_000;     // 48 MB

    private const float WholeFrom = 1.5f, IdleSeconds = 60;

    private readonly Dictionary<string, PlaceData> places = [];
    private readonly List<PlaceData> idle = [];

    public static PlaceStore Of(World world)
    {
        if (world.Find<PlaceStore>() is { } known) return known;
        var store = world.Root.Add(new PlaceStore(GameFiles.Find()));
        world.Provide(store);
        return store;
    }

    /// <summary>
    /// For a place that comes again and again: it stays on the graphics card from now on. Without one it would fill the
    /// memory, and is read again in the moment before a page opens.
    /// </summary>
    public void Keep(string name) { if (World.Find<GraphicsResources>() is { HasCard: true }) Open(name); }

    /// <summary>Reads it before somebody shows it.</summary>
    public void Expect(string name) => Close(Open(name));

    internal PlaceData Open(string name)
    {
        if (!places.TryGetValue(name, out var place))
        {
            places[name] = place = Read(name);
            _ = LoadPictures(place);
        }
        idle.Remove(place);
        place.Users++;
        return place;
    }

    internal void Close(PlaceData place)
    {
        if (--place.Users > 0) return;
        idle.Add(place);
        place.IdleSince = World.Clock.Now;
        while (idle.Count > 1 && idle.Sum(p => p.Pixels) > MostIdlePixels) ForgetOldest();
        if (Running) After(IdleSeconds + 1, ForgetIdle);
    }

    private void ForgetIdle()
    {
        while (idle.Count > 0 && World.Clock.Now - idle[0].IdleSince >= IdleSeconds) ForgetOldest();
    }

    private void ForgetOldest()
    {
        var oldest = idle[0];
        idle.RemoveAt(0);
        places.Remove(oldest.Name);
        Free(oldest);
    }

    private PlaceData Read(string name)
    {
        string path = files.Cooked("places/" + name);
        try { return new PlaceData(name, Json.Parse(File.ReadAllText(path + ".json")), SheetLayout.Load(path + ".layout")); }
        catch (Exception e) when (e is IOException or FormatException or InvalidDataException or UnauthorizedAccessException)
        {
            World.Log.Damage($"The place \"{name}\" can't be read", e);
            return new PlaceData(name, Json.Null, new SheetLayout(new Dictionary<string, Cell>()));
        }
    }

    private async Task LoadPictures(PlaceData place)
    {
        if (place.SheetCount == 0) return;
        var (world, graphics, path) = (World, World.Find<GraphicsResources>(), files.Cooked("places/" + place.Name));
        using var open = world.Load();
        try
        {
            place.Sheets = await Task.Run(() => Enumerable.Range(0, place.SheetCount)
                .Select(i => Sheet.Load(path + (i == 0 ? "" : "." + i) + ".webp", false, WholeFrom, graphics)).ToArray());
            if (world.Closed || places.GetValueOrDefault(place.Name) != place) Free(place);
            else foreach (var sheet in place.Sheets) graphics?.Prepare(sheet);
        }
        catch (InvalidDataException e) { world.Log.Damage($"The place \"{place.Name}\" can't be shown", e); }
    }

    private static void Free(PlaceData place)
    {
        foreach (var sheet in place.Sheets ?? []) sheet.Dispose();
        place.Sheets = null;
    }

    protected override void WhenDestroyed()
    {
        foreach (var place in places.Values) Free(place);
    }
}
