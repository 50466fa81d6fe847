namespace Emberwild.Engine;

/// <summary>The pictures of the interface by name. What every screen needs stays in memory; large ones come and go with their users.</summary>
public sealed class Sprites : IDisposable
{
    private const float WholeFrom = 4 / 3f;

    /// <summary>The first is there from the start, the others come with the first page that shows any of theirs.</summary>
    private static readonly string[] Lasting = ["kit", "goods"];

    private readonly GameFiles files;
    private readonly Log log;
    private readonly GraphicsResources? graphics;
    private readonly Dictionary<string, SpriteArt> all = [];
    private readonly Dictionary<string, Lazy<Sheet?>> lasting;
    private readonly Dictionary<string, Task<Sheet?>> asked = [];
    private readonly Dictionary<string, Guest> guests = [];
    private bool readsAside;

    public Sprites(GameFiles files, Log log, GraphicsResources? graphics = null)
    {
        (this.files, this.log, this.graphics) = (files, log, graphics);
        lasting = Lasting.ToDictionary(set => set, set => new Lazy<Sheet?>(() => Read(files.Cooked($"interface/{set}.webp"))));
        string folder = files.Cooked("interface");
        string[] lists = Directory.Exists(folder) ? Directory.GetFiles(folder, "*.sprites") : [];
        foreach (string list in Lasting.Select(set => Path.Combine(folder, set + ".sprites")).Union(lists)) ReadList(list);
    }

    private void ReadList(string path)
    {
        try { foreach (var (name, art) in SpriteArt.Load(path)) all[name] = art; }
        catch (InvalidDataException e) { log.Damage("Some pictures are missing", e); }
    }

    private Sheet? Read(string path)
    {
        try { return Engine.Sheet.Load(path, mipmaps: false, WholeFrom, graphics); }
        catch (InvalidDataException e)
        {
            log.Damage("Some pictures can't be shown", e);
            return null;
        }
    }

    /// <summary>The world's sprites. Whoever asks before there are any gets the game's.</summary>
    public static Sprites Of(World world)
    {
        if (world.Find<Sprites>() is null) InterfaceKit.Serve(world, GameFiles.Find());
        return world.Get<Sprites>();
    }

    public SpriteArt? Find(string name) => all.GetValueOrDefault(name);

    /// <summary>
    /// From now on lasting sheets are read aside from the game and taken to the card,
    /// the first at once. Otherwise the first drawing waits for them.
    /// </summary>
    internal void ReadAside(World world)
    {
        readsAside = true;
        Ask(Lasting[0], world);
    }

    private void Ask(string set, World world)
    {
        if (readsAside) _ = LoadSet(set, world);
    }

    /// <summary>One of the lasting sheets, read aside and taken to the card. It stays in memory whoever asks for it.</summary>
    public Task<Sheet?> LoadSet(string set, World world)
    {
        if (!lasting.TryGetValue(set, out var sheet)) return Task.FromResult<Sheet?>(null);
        if (!asked.TryGetValue(set, out var bringing)) asked[set] = bringing = Bring(sheet, world);
        return bringing;
    }

    private static async Task<Sheet?> Bring(Lazy<Sheet?> wanted, World world)
    {
        using var open = world.Load();
        var sheet = await Task.Run(() => wanted.Value);
        if (sheet is not null) world.Find<GraphicsResources>()?.Prepare(sheet);
        return sheet;
    }

    /// <summary>Brings a picture into memory before somebody shows it. It stays there until it is released.</summary>
    public async Task<KeptPicture?> Keep(string name, World world)
    {
        if (Find(name) is not { } art) return null;
        Hold(art, world);
        if (guests.TryGetValue(art.Set, out var guest)) await guest.Arrival;
        return new KeptPicture(this, art);
    }

    /// <summary>The sheet a picture lies on, or nothing while it is on its way.</summary>
    internal Sheet? Sheet(SpriteArt art)
    {
        if (lasting.TryGetValue(art.Set, out var sheet)) return readsAside && !sheet.IsValueCreated ? null : sheet.Value;
        return guests.GetValueOrDefault(art.Set)?.Sheet;
    }

    /// <summary>Drawing it now would show it, or nothing ever will.</summary>
    internal bool IsReady(SpriteArt art, World world)
    {
        if (lasting.TryGetValue(art.Set, out var read) && (!readsAside || read is { IsValueCreated: true, Value: null })) return true;
        return Sheet(art) is { } sheet && world.Find<GraphicsResources>()?.IsReady(sheet) != false;
    }

    /// <summary>Brings a large picture into memory until everybody who called this has let go of it.</summary>
    internal void Hold(SpriteArt art, World world)
    {
        if (IsLasting(art))
        {
            Ask(art.Set, world);
            return;
        }
        if (!guests.TryGetValue(art.Set, out var guest)) guests[art.Set] = guest = new Guest();
        if (guest.Users++ == 0) guest.Arrival = Fetch(art, guest, world);
    }

    internal void LetGo(SpriteArt art)
    {
        if (IsLasting(art)) return;
        if (!guests.TryGetValue(art.Set, out var guest) || --guest.Users > 0) return;
        guests.Remove(art.Set);
        guest.Sheet?.Dispose();
    }

    private bool IsLasting(SpriteArt art) => lasting.ContainsKey(art.Set);

    private async Task Fetch(SpriteArt art, Guest guest, World world)
    {
        using var open = world.Load();
        var sheet = await Task.Run(() => Read(art.Cells.Length > 0 ? files.Cooked($"interface/{art.Set}.webp") : files.Asset(art.Set)));
        if (guest.Users == 0)
        {
            sheet?.Dispose();
            return;
        }
        guest.Sheet = sheet;
        if (sheet is not null) world.Find<GraphicsResources>()?.Prepare(sheet);
    }

    public void Dispose()
    {
        foreach (var sheet in lasting.Values) if (sheet.IsValueCreated) sheet.Value?.Dispose();
        foreach (var guest in guests.Values) guest.Sheet?.Dispose();
    }

    private sealed class Guest
    {
        public int Users;
        public Sheet? Sheet;
        public Task Arrival = Task.CompletedTask;
    }
}
