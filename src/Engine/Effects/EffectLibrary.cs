using Emberwild.Services;

namespace Emberwild.Engine;

/// <summary>All effects of the game. One for each world, which it is provided to.</summary>
public sealed class EffectLibrary : IDisposable
{
    private readonly EffectBook book;
    private readonly SheetLayout layout;
    private readonly Lazy<Sheet[]> sheets;
    private readonly Dictionary<(Effect, string), EffectLook?> looks = [];
    private EffectSprites? alone;

    private EffectLibrary(EffectBook book, SheetLayout layout, Func<Sheet[]> load) => (this.book, this.layout, sheets) = (book, layout, new Lazy<Sheet[]>(load));

    /// <summary>Reads the descriptions within the call: for worker threads. Follow up with <see cref="LoadPictures"/>.</summary>
    /// <exception cref="InvalidDataException">The files are missing or damaged.</exception>
    public static EffectLibrary Load(GameFiles files)
    {
        string path = files.Cooked("effects/effects");
        try
        {
            var layout = SheetLayout.Load(path + ".layout");
            int count = layout.Cells.Values.Max(c => c.Sheet) + 1;
            return new EffectLibrary(new EffectBook(Json.Parse(File.ReadAllText(path + ".json"))), layout, () => LoadSheets(path, count));
        }
        catch (Exception e) when (e is IOException or FormatException) { throw new InvalidDataException($"The effects can't be read: {e.Message}", e); }
    }

    private static Sheet[] LoadSheets(string path, int count)
    {
        var sheets = new Sheet[count];
        Parallel.For(0, count, i => sheets[i] = Sheet.Load(path + (i == 0 ? "" : "." + i) + ".webp", mipmaps: true));
        return sheets;
    }

    public IReadOnlyCollection<Effect> Effects => (IReadOnlyCollection<Effect>)book.Effects.Values;

    /// <summary>For players who turn flashes down: no bright bursts and no shaking.</summary>
    public bool Calm { get; set; }

    /// <summary>Decodes the sheets and sends them to the card. Where nothing is drawn it isn't needed.</summary>
    public void LoadPictures(GraphicsResources? graphics)
    {
        foreach (var sheet in sheets.Value) graphics?.Prepare(sheet);
    }

    public Effect? Find(string name) => book.Effects.GetValueOrDefault(name);

    internal EffectLook? Look(Effect effect, string palette, Log log)
    {
        if (looks.TryGetValue((effect, palette), out var known)) return known;
        EffectLook? look = null;
        try { look = new EffectLook(effect, palette, book, layout); }
        catch (FormatException e) { log.Error($"The effect {effect.Name} can't be shown in \"{palette}\"", e); }
        return looks[(effect, palette)] = look;
    }

    internal EffectSprites MakeSprites() => new(sheets.Value);

    /// <summary>For effects that draw themselves.</summary>
    internal EffectSprites Alone => alone ??= MakeSprites();

    public void Dispose()
    {
        if (!sheets.IsValueCreated) return;
        foreach (var sheet in sheets.Value) sheet.Dispose();
    }
}
