using Emberwild.Backend;
using Emberwild.Engine;
using Emberwild.Game;
using Emberwild.Services;

namespace Emberwild.Rig;

/// <summary>A game of its own for a test: settings and services live in memory, sounds are only noted.</summary>
public static class NewGame
{
    /// <summary>Rows never change, so all worlds share them.</summary>
    public static TableShelf Shelf { get; } = new();

    private static readonly Lazy<Village> Village = new(static () => VillageTables.Read(GameFiles.Find()));

    /// <summary>Services of their own, at a time of their own: a Wednesday morning.</summary>
    public static LocalBackend Services() => LocalBackend.InMemory(new ManualTime(new DateTimeOffset(2026, 3, 18, 10, 0, 0, TimeSpan.Zero)));

    /// <summary>Somebody has an account there already, so the game doesn't ask who comes.</summary>
    public static void SignIn(LocalBackend backend) => backend.Connect(static answer => answer()).Accounts.SignInAnonymouslyAsync();

    /// <summary>The settings of a computer whose player has agreed to everything and chosen the first server.</summary>
    /// <param name="folder">where they are kept; without one they last as long as the test</param>
    public static Preferences KnownComputer(string? folder = null)
    {
        var settings = new Preferences(folder);
        foreach (string answered in (string[])["EWX_FIRST_TIME", "EWX_PolicyAgree", "SelectServerName"]) settings.Set(answered, 1);
        return settings;
    }

    /// <summary>Sets up the tables and somebody who has just begun to play.</summary>
    public static async Task LoadPlayer()
    {
        foreach (var domain in DataManager.All) await domain().InitializeAsync();
    }

    /// <summary>Today's news would lie over whatever is to be seen.</summary>
    public static void ReadNews(Preferences settings, DateTimeOffset today)
    {
        foreach (string news in (string[])["PROMOTION_SHOW", "SOLOPROMOTION_SHOW"]) settings.Set(news, today.ToLocalTime().Day);
    }

    /// <summary>
    /// A game at a friend's server. Its frames pass no faster than answers can come, and in real time while it waits for a save: of that
    /// it has only so much patience.
    /// </summary>
    public static Player StartAt(Invitation server, string secret, Preferences computer)
    {
        FriendServer.Invite(computer, server);
        var player = Start(preferences: computer, connect: post => new RemoteServices(server, secret, post));
        player.FrameEnded = () => Task.Delay(player.In(static () => BackendClient.Instance.HasPendingSaves) ? 16 : 2).Wait();
        player.Patience = TimeSpan.FromMinutes(3);
        player.Meanwhile = () => { if (player.In(IsLocked)) player.Tap("Ok"); };
        return player;
    }

    /// <summary>A busy computer may answer too late. Then she is asked whether she knocks again.</summary>
    private static bool IsLocked() => !ApplicationManager.Init && World.Current.FindTouchable("Ok") is not null
        && World.Current.Root.FindBelow("PopupBlockMessage") is { } question
        && question.All<Label>().Any(static label => label.Text == LocalizeText.Translate("UI/Login_FriendAsleep") || label.Text == LocalizeText.Translate("UI/Title_LoadFailed"));

    /// <param name="backend">in memory or with a file; to go on with what an earlier game has stored there, at its time</param>
    /// <param name="preferences">to come back to the same computer</param>
    /// <param name="fill">what the world holds; without it the whole game</param>
    /// <param name="connect">to services elsewhere</param>
    public static Player Start(LocalBackend? backend = null, Preferences? preferences = null, ulong seed = 1, Action<World>? fill = null, Func<Action<Action>, IServices>? connect = null)
    {
        backend ??= Services();
        backend.Village = Village.Value;
        var world = new World(seed) { SystemTime = backend.Time.GetUtcNow };
        using var entered = world.Enter();
        world.Provide(preferences ??= new Preferences());
        world.Provide(new SystemInfo(preferences));
        ReadNews(preferences, world.SystemTime());
        world.Provide(world.Root.Add(new Lifecycle()));
        world.Provide(new SilentDevice());
        world.Provide(world.Root.Add(new Sounds(world.Get<SilentDevice>(), new SoundFiles(GameFiles.Find().Asset("audio")))));
        world.Provide(connect?.Invoke(world.Post) ?? backend.Connect(world.Post));
        var player = new Player(world) { Backend = backend };
        (fill ?? GameStart.Fill)(world);
        return player;
    }
}
