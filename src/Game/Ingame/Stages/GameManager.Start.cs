namespace Emberwild.Game;

/// <summary>How the battle begins when the game is started.</summary>
public partial class GameManager
{
    private const float EffectsPatience = 10;

    private bool uiReady;

    /// <summary>She has seen what is new today. Whoever wants to speak with her waits for that.</summary>
    public bool HasGreeted { get; private set; }

    private UITopBar? TopBar => UIManager.InstanceOrNone?.TopBar;
    private UIMenu? Menu => World.Root.GetBelow<UIMenu>();
    internal static bool ExistStackUI => UIManager.InstanceOrNone is { ExistStackUI: true };

    public virtual void InitGame() => Run(InitGameRoutine());

    private Steps InitGameRoutine()
    {
        RefTestDelegate?.Forwarding();
        Stages.SetMainStageInfo();
        RefMonsterProducer.PoolingMonster();
        // In the middle of a journey nothing is left to choose, and all arrive while the title leaves.
        var arrival = Stages.Proceeding ? EnterLand() : null;
        yield return Wait.For(LeaveTitle());
        yield return Wait.For(RefGameDirector.SelectLordAndStage());
        yield return arrival ?? EnterLand();

        TopBar?.Initialize();
        RefUIGame?.Initialize();
        Menu?.Initialize();
        GameInitialized = true;
        RefGameDirector.LoseInterrupted();
        if (ApplicationManager.InstanceOrNone is not null) ApplicationManager.Init = true;
        RefSelectDragonManager.RefreshBulletState();
        if (!IsTestMode) UserData.Instance.CheckTimeForOfflineReward();
        Stages.SetMainStageInfo();
        GotoCurrentStage();
        yield return null;

        if (!IsTestMode)
        {
            TutorialManager.Instance.StartTutorial(ETutorialType.Basic);
            StoryBookManager.Instance.StartStoryBook();
        }
        RefreshStageClear();
        yield return RefGameDirector.FadeIn();
        World.Log.Info("The battle begins");
        // Only now, or the battle would wait for them.
        _ = UIManager.InstanceOrNone?.LoadSpriteAtlas();
        SystemFonts.Prepare();
        QuestsData.Instance.SetSyncMission();
        StartBackgroundRoutines();
        yield return Wait.For(GreetPlayer());
        HasGreeted = true;
    }

    private Task EnterLand()
    {
        RefGameDirector.ShowBackground(static bg => bg.MakeMainStageBg());
        return RefDragonProducer.LoadDragon();
    }

    /// <summary>As soon as the effects are there.</summary>
    protected Steps LeaveTitle()
    {
        VFXController.Instance.LoadCommonVFXList();
        for (double patience = World.Clock.Now + EffectsPatience; !VFXController.Instance.LoadDone && World.Clock.Now < patience;) yield return null;
        if (ScreenFader.InstanceOrNone is null) yield break;
        ScreenFader.EndTransitionTitle();
        while (!ScreenFader.IsTitleEnd) yield return null;
    }

    /// <summary>Offers that wait for her and the reward of the day, unless she has only just begun.</summary>
    private Steps GreetPlayer()
    {
        if (RefUIGame is not null && UserData.Instance.TutorialProgress.CurrTutoStep != 1) yield return Wait.For(Promotions.Greet(AwaitGift));
    }

    /// <summary>After a while away the player is paid, and may find herself further on.</summary>
    public void OnResume()
    {
        if (!GameInitialized || !UserData.Instance.CheckTimeForOfflineReward() || Stop) return;
        if (RefGameDirector.DirectingDone && SideStage is null)
        {
            Stages.SetMainStageInfo();
            GotoCurrentStage();
        }
        else
        {
            RefGameDirector.LoseInterrupted();
            RefGameDirector.BackMainStage();
        }
    }

    /// <summary>Shows the battle screen and the top bar.</summary>
    public void ReadyToUseAllUI()
    {
        if (uiReady) return;
        uiReady = true;
        RefUIGame?.ReadyToUse();
        ShowTopBar(true);
    }

    public void DismissAllUI()
    {
        uiReady = false;
        RefUIGame?.Dismiss();
        ShowTopBar(false);
    }

    private void ShowTopBar(bool on)
    {
        if (TopBar is { } bar) bar.Node.Active = on;
    }
}
