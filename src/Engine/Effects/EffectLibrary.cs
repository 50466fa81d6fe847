using Emberwild.Services;

namespace Emberwild.Engine;

/// <summary>All effects of a world. Without its files it is empty and says so in the log.</summary>
public sealed class EffectLibrary : Component
{
    private const float WholeFrom = 2;

    private readonly string path;
    private readonly Task<(EffectBook, SheetLayout)> reading;
    private readonly Dictionary<(Effect, string), EffectLook?> looks = [];
    private EffectSprites? alone;
    private Sheet[]? sheets;
    private Task? loading;

    /// <summary>Begins to read on a worker. Whoever asks for an effect before that is done waits for it.</summary>
    public EffectLibrary(GameFiles files, Log log)
    {
        path = files.Cooked("effects/effects");
        reading = Task.Run(() => Read(path, log));
    }

    private EffectBook Book => reading.Result.Item1;
    private SheetLayout Layout => reading.Result.Item2;

    private static (EffectBook, SheetLayout) Read(string path, Log log)
    {
        try { return (new EffectBook(Json.Parse(File.ReadAllText(path + ".json"))), SheetLayout.Load(path + ".layout")); }
        catch (Exception e) when (e is IOException or InvalidDataException or FormatException or UnauthorizedAccessException)
        {
            log.Damage("There will be no effects: their files can't be read", e);
            return (new EffectBook(Json.Null), new SheetLayout(new Dictionary<string, Cell>()));
        }
    }

    /// <summary>The world's effects; the first who asks loads them.</summary>
    public static EffectLibrary Of(World world)
    {
        if (world.Find<EffectLibrary>() is { } known) return known;
        var library = world.Root.Add(new EffectLibrary(GameFiles.Find(), world.Log));
        world.Provide(library);
        return library;
    }

    public IReadOnlyCollection<Effect> Effects => Book.Effects.Values;

    /// <summary>For players who turn flashes down: no bright bursts and no shaking.</summary>
    public bool Calm { get; set; }

    public Effect? Find(string name) => Book.Effects.GetValueOrDefault(name);

    /// <summary>Takes the pictures to where they are drawn. The first effect does it too, but then it shows a moment late.</summary>
    public Task LoadPictures() => World.Find<GraphicsResources>() is null ? Task.CompletedTask : loading ??= LoadAside();

    private async Task LoadAside()
    {
        var (world, graphics) = (World, World.Find<GraphicsResources>());
        using var open = world.Load();
        var loaded = await Task.Run(() => LoadSheets(world.Log, graphics));
        if (world.Closed || sheets is not null) foreach (var sheet in loaded) sheet.Dispose();
        else sheets = loaded;
    }

    /// <summary>Looks for the files rather than wait until the layout tells how many there are.</summary>
    private Sheet[] LoadSheets(Log log, GraphicsResources? graphics)
    {
        string At(int number) => path + (number == 0 ? "" : "." + number) + ".webp";
        var loaded = new List<Sheet>();
        try
        {
            do loaded.Add(Sheet.Load(At(loaded.Count), mipmaps: true, WholeFrom, graphics));
            while (File.Exists(At(loaded.Count)));
            foreach (var sheet in loaded) graphics?.Prepare(sheet);
        }
        catch (InvalidDataException e)
        {
            log.Damage("No effects will show", e);
            foreach (var sheet in loaded) sheet.Dispose();
            loaded.Clear();
        }
        return [.. loaded];
    }

    /// <summary>Nothing while the pictures are on their way.</summary>
    internal EffectSprites? MakeSprites()
    {
        if (sheets is null && World.WaitsForLoads) sheets = LoadSheets(World.Log, World.Find<GraphicsResources>());
        if (sheets is null) loading ??= LoadAside();
        return sheets is { Length: > 0 } ? new EffectSprites(sheets) : null;
    }

    internal EffectSprites? Alone => alone ??= MakeSprites();

    internal EffectLook? Look(Effect effect, string palette)
    {
        if (looks.TryGetValue((effect, palette), out var known)) return known;
        EffectLook? look = null;
        try { look = new EffectLook(effect, EffectBook.Attribute(palette), Book, Layout); }
        catch (FormatException e) { World.Log.Error($"The effect {effect.Name} can't be shown in \"{palette}\"", e); }
        return looks[(effect, palette)] = look;
    }

    protected override void WhenDestroyed()
    {
        foreach (var sheet in sheets ?? []) sheet.Dispose();
    }
}
