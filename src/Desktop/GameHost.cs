/*
 * Builds the world and provides it with services, preferences, graphics, desktop and sounds, then
 * lets the caller's fill complete it. The constructor does this in one pass while the world is
 * entered. Services come from a friend's server if one is chosen and the secret for it can be had,
 * otherwise from a local backend. Trouble that still allows playing ends up in Problem, while
 * missing files throw a StartException. Dispose takes down the world before the services and the
 * sound device.
 */
using System.Security.Cryptography;
using Emberwild.Backend;
using Emberwild.Engine;
using Emberwild.Game;
using Emberwild.Services;

namespace Emberwild.Desktop;

/// <summary>The game's world and what this desktop gives to it. Opens no window, so it is made on a worker beside it.</summary>
internal sealed class GameHost : IDisposable
{
    private const string MissingFiles = "엠버와일드의 파일이 없거나 상했어요. 게임을 다시 설치해 주세요.";

    private readonly DataFolder data;
    private readonly Preferences preferences;
    private readonly LocalBackend? backend;

    /// <exception cref="StartException">Files of the game are missing.</exception>
    public GameHost(Options options, DataFolder data, Log log, GraphicsResources graphics, Action<World> fill)
    {
        (this.data, preferences) = (data, data.Preferences);
        World = new World(options.Seed ?? BitConverter.ToUInt64(RandomNumberGenerator.GetBytes(sizeof(ulong))), log);
        using var entered = World.Enter();
        var sounds = new SoundFiles(FindFiles().Asset("audio"));
        if (!options.Silent) Loudspeakers = new SoundDevice(sounds, log);
        if (options.Server is { } invitation) FriendServer.Invite(preferences, invitation);
        // Has to come before FindSecret, which makes a new secret where both files are gone: after
        // that the loss couldn't be noticed any more.
        if (data.Path is not null) Problem = ComputerSecret.LookAfter(data.Path, preferences, log);
        if (FriendServer.FindChosen(preferences) is { } friend && FindSecret(friend) is { } secret)
        {
            World.Provide<IServices>(new RemoteServices(friend, secret, World.Post, FriendServer.FindStandIns(preferences))
            {
                Learned = others => FriendServer.Remember(preferences, friend, others),
            });
        }
        else
        {
            // The path is there whenever Memory is null, since DataFolder sets one of the two or
            // throws.
            backend = data.Memory ?? LocalBackend.Open(Path.Combine(data.Path!, "saves.db"));
            World.Provide(backend.Connect(World.Post));
        }
        if (Problem is not null) log.Warn(Problem.English);
        World.Provide(preferences);
        World.Provide(graphics);
        World.Provide<SystemInfo>(System = new DesktopSystem(preferences));
        World.Provide(Lifecycle = World.Root.Add(new Lifecycle()));
        World.Provide(Sounds = World.Root.Add(new Sounds(Loudspeakers ?? (ISoundDevice)new SilentDevice(), sounds)));
        Fill(fill, log);
    }

    /// <summary>What the player must know before she goes on.</summary>
    public BoxText? Problem { get; private set; }

    public World World { get; }
    public DesktopSystem System { get; }
    public Lifecycle Lifecycle { get; }
    public SoundDevice? Loudspeakers { get; }
    public Sounds Sounds { get; }

    /// <summary>Without it she plays at home meanwhile.</summary>
    private string? FindSecret(Invitation friend)
    {
        try { return ComputerSecret.For(friend, data.Path); }
        catch (StartException e)
        {
            // Replaces whatever LookAfter reported. The null returned below sends the constructor
            // to the local backend.
            Problem = e.Text;
            FriendServer.PutOff(preferences);
            return null;
        }
    }

    private void Fill(Action<World> fill, Log log)
    {
        try
        {
            // With a friend's server there is no backend, and then the tables aren't read either.
            backend?.Village = VillageTables.Read(FindFiles());
            fill(World);
        }
        catch (Exception e)
        {
            log.Error("The game can't be made", e);
            // The constructor is about to throw, so its caller gets no object to dispose. What was
            // made so far has to be released here.
            Dispose();
            throw new StartException(new("Files of Emberwild are missing or damaged. Install the game again.", MissingFiles));
        }
    }

    private static GameFiles FindFiles()
    {
        try { return GameFiles.Find(); }
        catch (DirectoryNotFoundException e) { throw new StartException(new(e.Message, MissingFiles)); }
    }

    public void Dispose()
    {
        World.Dispose();
        // A line to a friend's server would live on, and two of one computer push each other out.
        World.Find<IServices>()?.Dispose();
        // Memory belongs to DataFolder, which disposes it, and it must still work for the next
        // host.
        if (backend != data.Memory) backend?.Dispose();
        Loudspeakers?.Dispose();
        // Waits two seconds at most, so that a slow write can't hold up the end for longer.
        preferences.Flush().Wait(TimeSpan.FromSeconds(2));
    }
}
