using Emberwild.Backend;

namespace Emberwild.Game.Tests;

/// <summary>A whole game at the moment when a player who has been here before can begin to play.</summary>
internal sealed class Home : IDisposable
{
    private static readonly (string Name, int Width, int Height)[] Windows = [("1280", 1280, 720), ("1024", 1024, 640), ("1920", 1920, 1080), ("wide", 1680, 720)];

    private readonly LocalBackend backend;
    private readonly World.Entry entered;

    /// <param name="guided">somebody new, who is shown around</param>
    /// <param name="services">at the time of the game, for whatever takes long</param>
    public Home(bool guided = false, LocalBackend? services = null)
    {
        backend = services ?? LocalBackend.InMemory();
        NewGame.SignIn(backend);
        Player = NewGame.Start(backend, NewGame.KnownComputer());
        entered = Player.World.Enter();
        Player.AwaitBattle(guided);
        Player.Seconds(3);
    }

    public Player Player { get; }

    public Faults Faults => backend.Faults;

    /// <summary>Opens a screen in both languages and draws it, in windows of all shapes if it is asked to.</summary>
    public void Show(string name, Action open, bool allWindows = false)
    {
        foreach (string language in (string[])[Localization.English, Localization.Korean])
        {
            LocalizeText.SetLanguage(language);
            open();
            Player.Seconds(1.2f);
            foreach (var (window, width, height) in Windows)
            {
                if (!allWindows && window != "1280") continue;
                Player.World.Screen.Resize(width, height);
                Player.Frames(3);
                Player.Picture(Content.Picture($"{name}-{window}-{language[..2].ToLowerInvariant()}.png"), width, height);
            }
            Player.World.Screen.Resize(1280, 720);
            UIManager.CloseAll();
            Player.Seconds(1.5f);
        }
    }

    public void Dispose()
    {
        entered.Dispose();
        Player.Dispose();
        backend.Dispose();
    }
}
