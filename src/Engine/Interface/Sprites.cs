namespace Emberwild.Engine;

/// <summary>
/// The pictures of the interface by name. What every screen needs stays in memory; large pictures come and go with
/// their users. Several worlds may share one of these.
/// </summary>
public sealed class Sprites : IDisposable
{
    /// <summary>What every screen needs.</summary>
    private static readonly string[] Lasting = ["kit", "goods"];

    private readonly GameFiles files;
    private readonly Dictionary<string, SpriteArt> all = [];
    private readonly Dictionary<string, Lazy<Sheet>> lasting;
    private readonly Dictionary<string, Guest> guests = [];

    /// <exception cref="InvalidDataException">The build made no sprites, or they are damaged.</exception>
    public Sprites(GameFiles files)
    {
        this.files = files;
        lasting = Lasting.ToDictionary(set => set, set => new Lazy<Sheet>(() => Engine.Sheet.Load(files.Cooked($"interface/{set}.webp"))));
        string folder = files.Cooked("interface");
        if (Directory.Exists(folder)) foreach (string list in Directory.GetFiles(folder, "*.sprites")) SpriteArt.Load(list, all);
        if (all.Count == 0) throw new InvalidDataException($"There are no pictures in {folder}. Build or install the game again.");
    }

    /// <summary>The world's sprites; the first who asks loads them.</summary>
    public static Sprites Of(World world)
    {
        if (world.Find<Sprites>() is { } sprites) return sprites;
        world.Provide(sprites = new Sprites(GameFiles.Find()));
        return sprites;
    }

    public IEnumerable<string> Names => all.Keys;

    public SpriteArt? Find(string name) => all.GetValueOrDefault(name);

    /// <summary>Reads the lasting sheets ahead, aside from the game. Otherwise the first drawing waits for them.</summary>
    public Task<Sheet[]> Load() => Task.WhenAll(Lasting.Select(set => Task.Run(() => LastingSheet(set))));

    /// <summary>The sheet a picture lies on, or nothing while it is on its way.</summary>
    internal Sheet? Sheet(SpriteArt art)
    {
        if (IsLasting(art)) return LastingSheet(art.Set);
        lock (guests) return guests.GetValueOrDefault(art.Set)?.Sheet;
    }

    /// <summary>Brings a large picture into memory until everybody who called this has let go of it.</summary>
    internal void Hold(SpriteArt art, World world)
    {
        if (IsLasting(art)) return;
        lock (guests)
        {
            if (!guests.TryGetValue(art.Set, out var guest)) guests[art.Set] = guest = new Guest();
            if (guest.Users++ == 0) _ = Fetch(art, guest, world);
        }
    }

    internal void LetGo(SpriteArt art)
    {
        if (IsLasting(art)) return;
        lock (guests)
        {
            if (!guests.TryGetValue(art.Set, out var guest) || --guest.Users > 0) return;
            guests.Remove(art.Set);
            guest.Sheet?.Dispose();
        }
    }

    private bool IsLasting(SpriteArt art) => lasting.ContainsKey(art.Set);

    private Sheet LastingSheet(string set) => lasting[set].Value;

    private async Task Fetch(SpriteArt art, Guest guest, World world)
    {
        using var open = world.Load();
        try
        {
            string path = art.Cells.Length > 0 ? files.Cooked($"interface/{art.Set}.webp") : files.Asset(art.Set);
            var sheet = await Task.Run(() => Engine.Sheet.Load(path));
            lock (guests)
            {
                if (guest.Users > 0) guest.Sheet = sheet;
                else sheet.Dispose();
            }
        }
        catch (InvalidDataException e) { world.Log.Error($"The picture {art.Set} can't be shown", e); }
    }

    public void Dispose()
    {
        foreach (var sheet in lasting.Values) if (sheet.IsValueCreated) sheet.Value.Dispose();
        lock (guests) foreach (var guest in guests.Values) guest.Sheet?.Dispose();
    }

    private sealed class Guest
    {
        public int Users;
        public Sheet? Sheet;
    }
}
