using System.Diagnostics.CodeAnalysis;
using Emberwild.Backend;

namespace Emberwild.Game.Tests;

/// <summary>Somebody with many dragons who may close the game at any moment and come back later to what was stored.</summary>
public abstract class Returning : IDisposable
{
    private readonly LocalBackend backend = NewGame.Services();
    private readonly Preferences computer = NewGame.KnownComputer();
    private World.Entry entered;

    protected Returning()
    {
        NewGame.SignIn(backend);
        Start();
        Veteran.Begin();
    }

    protected Faults Faults => backend.Faults;
    private protected Player Player { get; private set; }

    protected static GameManager Game => GameManager.Instance;

    [MemberNotNull(nameof(Player), nameof(entered))]
    private void Start()
    {
        Player = NewGame.Start(backend, computer);
        entered = Player.World.Enter();
        Player.AwaitBattle();
        AwaitMainStage();
        UIManager.CloseAll();
        Player.Seconds(1);
    }

    private void Stop()
    {
        entered.Dispose();
        Player.Dispose();
    }

    /// <summary>The game notices at once.</summary>
    protected void Pass(TimeSpan time)
    {
        ((ManualTime)backend.Time).Advance(time);
        _ = TimeServerManager.Instance.InitData();
        Player.Frames(3);
    }

    /// <summary>The window is closed as it is.</summary>
    protected void ComeBackAfter(TimeSpan time)
    {
        Stop();
        ((ManualTime)backend.Time).Advance(time);
        Start();
    }

    protected void AwaitMainStage() => Player.Until(static () => Game is { SideStage: null, RefGameDirector.DirectingDone: true }, "the main stage", 100);

    protected void Open(EContents feature)
    {
        ShortcutManager.Instance.GotoContents(feature);
        Player.Seconds(1);
    }

    /// <summary>Taps one after the other, each once the screen before it has settled.</summary>
    protected void Tap(params string[] names)
    {
        foreach (string name in names)
        {
            Player.Tap(name);
            Player.Seconds(0.8f);
        }
    }

    public void Dispose()
    {
        Stop();
        backend.Dispose();
        GC.SuppressFinalize(this);
    }
}
