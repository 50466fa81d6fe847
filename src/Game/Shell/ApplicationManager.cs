namespace Emberwild.Game;

/// <summary>The life of the program: standing still, closing, starting anew, and the back key.</summary>
public sealed class ApplicationManager : MonoSingleton<ApplicationManager>
{
    private bool ready;

    /// <summary>The game has begun. Before that nothing is saved and the back key does nothing.</summary>
    public static new bool Init
    {
        get => InstanceOrNone?.ready ?? false;
        set => Instance.ready = value;
    }

    private static Lifecycle? Lifecycle => World.Current.Find<Lifecycle>();

    /// <summary>Ends the program. Everything is saved on the way out.</summary>
    public static void QuitApp() => Lifecycle?.Quit();

    /// <summary>Whoever leaves in the middle of a side stage has lost it, and ought to know.</summary>
    public static void AskToQuit() =>
        GameUtils.Ask(LocalizeText.Translate(GameManager.InstanceOrNone?.SideStage is null ? "앱을 종료하시겠습니까?" : "UI/Quit_Fight"), QuitApp);

    /// <summary>Saves, ends this world and begins with a new one.</summary>
    public static void RestartApp() => Lifecycle?.Restart();

    protected override void Start()
    {
        if (World.Find<SystemInfo>() is { } system) system.KeepsScreenLit = true;
        if (DebugBuildCheck.IsDebugBuild()) Node.Add(new DeveloperTools());
        World.Input.KeyPressed += key => { if (key == Key.Escape) OnKeyDownEscape(); };
        if (Lifecycle is not { } life) return;
        // Told when the computer wakes up. The server's clock hasn't moved yet, so the save notes when the player was last there.
        life.Paused += _ => { if (ready) GameManager.Instance.ForceSave(); };
        TimeServerManager.Instance.CaughtUp += () => { if (ready) GameManager.Instance.OnResume(); };
        life.Closing += OnQuit;
        life.Closing += LeaveCommunity;
    }

    private async Task OnQuit()
    {
        World.Log.Info("The game is closing");
        if (!ready) return;
        RollingCurrencyController.Instance.CreditAll();
        await GameManager.Instance.ForceSave();
        if (BackendClient.Instance.Hold == Hold.WorldIsOlder) await BackendClient.Instance.BackUpLast();
        else if (BackendClient.Instance.SavingFails) throw new ServiceException(ServiceError.StorageFailed, "The last moments aren't stored");
    }

    // By itself: whatever goes wrong with it, the game is saved.
    private static Task LeaveCommunity()
    {
        VirtualServerManager.InstanceOrNone?.CloseCommunitySocket();
        return Task.CompletedTask;
    }

    /// <summary>Wakes the game up. Otherwise it goes back one screen, and out of the game from the last one.</summary>
    public void OnKeyDownEscape()
    {
        if (SleepMode.InstanceOrNone is { IsAsleep: true } sleep)
        {
            sleep.Unlock();
            return;
        }
        if (!ready || UIManager.Instance.BlockESC || GameManager.Instance.NetWorkDisConnect) return;
        if (UIManager.Instance is { ExistStackUI: false, ChatHandler: { Active: true } chat })
        {
            chat.Active = false;
            return;
        }
        var menu = UIManager.Instance.ExistStackUI ? null : World.Root.GetBelow<UIMenu>();
        if (!UIManager.Instance.ExistStackUI && menu is not { IsReady: true })
        {
            AskToQuit();
            return;
        }
        AudioController.Instance.PlaySound(ESound.back);
        if (menu is null) UIManager.Back();
        else menu.Dismiss();
    }
}
