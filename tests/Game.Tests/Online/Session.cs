using Emberwild.Backend;

namespace Emberwild.Game.Tests;

/// <summary>Somebody at a computer of her own who starts the game and plays, without any screen.</summary>
internal sealed class Session : IMessages, IDisposable
{
    private readonly World.Entry entered;

    public Session(LocalBackend backend, Preferences? computer = null, string device = "desktop", ulong seed = 1)
    {
        computer ??= new Preferences();
        World = Content.NewWorld(seed);
        World.SystemTime = backend.Time.GetUtcNow;
        World.Provide(NewGame.Shelf);
        World.Provide<IMessages>(this);
        World.Provide(computer);
        World.Provide(new SystemInfo(computer));
        World.Provide(backend.Connect(World.Post, device));
        entered = World.Enter();
    }

    public World World { get; }
    public List<string> Popups { get; } = [];
    public static BackendClient Client => BackendClient.Instance;

    public Session Start(bool withGamesAccount = false)
    {
        SignIn(withGamesAccount);
        Load();
        BonusManager.Instance.RefreshAll();
        BonusManager.CalculateStatusAll();
        return this;
    }

    public void SignIn(bool withGamesAccount = false) => Do(async () =>
    {
        await Client.Initialize();
        await Client.LoadRegion();
        var games = PlatformGameService.Instance;
        if (Client.GetAuth().Current is { } remembered) Client.SetUser(remembered);
        else Assert.True(withGamesAccount ? await games.SignInAsync() && await Client.AuthWithGPGS(games.ServerAuthCode) : await Client.AuthAsGuest());
        await TimeServerManager.Instance.InitData();
        await NewGame.LoadPlayer();
    });

    public void Load() => Do(Client.RunLoadingPhases);

    public bool Save() => World.Finish(Client.SaveAllModified);

    public void Do(Func<Task> work) => World.Do(work);

    /// <summary>All that is known of the player, by the names under which it is stored.</summary>
    public static Dictionary<string, string> Everything() =>
        PlayerDomains.All.Select(static domain => domain()).OfType<IPermanentData>().ToDictionary(static store => store.SaveKey, static store =>
        {
            string text = store.TakeText();
            store.WriteFailed();
            return text;
        });

    public static void IsAsBefore(Dictionary<string, string> before)
    {
        foreach (var (store, text) in Everything()) Assert.Equal(before[store], text);
    }

    void IMessages.ShowToast(string text) { }
    void IMessages.ShowOverlapToast(string text) { }
    void IMessages.ShowToastNoAlphaBackGround(string text) { }
    void IMessages.ShowPopupMessage(string text, Action? ok, Action? cancel) => Popups.Add(text);
    void IMessages.OpenUIDisConnectNetwork(string text, Action? closeAction) => Popups.Add(text);
    void IMessages.ShowNotice(bool shown, string text) { }
    Routine IMessages.After(float seconds, Action action) => throw new NotSupportedException();

    /// <summary>The program ends without another word.</summary>
    public void Dispose()
    {
        entered.Dispose();
        World.Dispose();
    }
}
