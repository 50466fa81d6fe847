namespace Emberwild.Game;

/// <summary>
/// Leads from one stage to another: hides the field, has the next one prepared and shows it. One change at a time;
/// a new one takes the place of the one before, and should one break, the main stage begins anew.
/// </summary>
public sealed partial class GameDirector : Component
{
    private const float BeforeNextStage = 1.5f, BeforePrevStage = 1, Regressing = 5, LandPatience = 5;

    private Routine? change;

    /// <summary>How a stage that was won or lost moves the player, until it has.</summary>
    private Action? outcome;

    /// <summary>The stage is being fought; off while the field changes.</summary>
    public bool DirectingDone { get; private set; }

    /// <summary>A side stage is about to begin.</summary>
    public bool StartDungeonStage { get; private set; }

    /// <summary>The land behind the fight. A battle without pictures has none.</summary>
    public BackgroundScrollerManager? RefScollerManager { get; private set; }

    private static GameManager Game => GameManager.Instance;
    private static StagesData Stages => StagesData.Instance;

    public void NextStage() => Direct(DirectingNextStage(), Stages.ProceedStage);
    public void PrevStage() => Direct(DirectingPrevStage(), Stages.RetreatStage);
    public void BackMainStage() => Direct(DirectingBackMainStage());

    /// <summary>The player's data begin anew already.</summary>
    public void Regression()
    {
        outcome = null;
        Direct(DirectingRegression());
    }

    internal void Direct(Steps steps, Action? outcome = null)
    {
        change?.Stop();
        // It was paid, and would be paid again.
        this.outcome?.Invoke();
        this.outcome = outcome;
        DirectingDone = false;
        change = Run(Lead(steps));
    }

    private Steps Lead(Steps steps)
    {
        bool arrived = false;
        yield return Run(ToTheEnd(steps, () => arrived = true));
        StartDungeonStage = false;
        if (arrived) DirectingDone = true;
        else BackMainStage();
    }

    private static Steps ToTheEnd(Steps steps, Action arrived)
    {
        yield return Wait.For(steps);
        arrived();
    }

    /// <summary>The first wave comes.</summary>
    internal Steps StageStartDirecting()
    {
        try { Game.RefWaveManager.StartFirstWave(); }
        catch (Exception e) { World.Log.Error("Wave Start Error : " + e.Message, e); }
        yield return null;
        Game.SetDragonStateAll(ECharacterState.Attack);
        Game.ResetlordNormalAttackCount();
    }

    private Steps DirectingNextStage()
    {
        Game.SetDragonStateAll(ECharacterState.Wait);
        yield return GameUtils.GetCachedWait(BeforeNextStage);
        outcome = null;
        yield return Wait.For(Game.PrepareNextStage());
    }

    private Steps DirectingPrevStage()
    {
        yield return FadeOut();
        yield return GameUtils.GetCachedWait(BeforePrevStage);
        outcome = null;
        yield return Wait.For(Game.PreparePrevStage());
        yield return FadeIn();
    }

    private Steps DirectingBackMainStage()
    {
        yield return FadeOut();
        Game.SetDragonStateAll(ECharacterState.Wait);
        yield return null;
        ShowBackground(static bg => bg.MakeMainStageBg());
        int deck = DeckData.SelectedDeckType;
        DeckData.Instance.LoadDeck((EDeckType)deck);
        Stages.SetMainStageInfo();
        StartDungeonStage = false;
        BonusManager.Instance.RefreshDeckSynergyBonus(deck, true);
        yield return Wait.For(Game.ReLoadMainStage());
        yield return FadeIn();
        Game.StageEnd = false;
    }

    private Steps DirectingRegression()
    {
        Game.ForceClear();
        yield return null;
        yield return Run(ShowRegression());
        yield return Wait.For(Game.RestartRoutine());
    }

    private static Steps ShowRegression()
    {
        var show = UIRegressionShow.Open();
        AudioController.Instance.PlaySound(ESound.regression);
        yield return GameUtils.GetCachedWait(Regressing);
        show?.Close();
    }

    /// <summary>A fade goes on to its end even when another change takes over.</summary>
    internal Wait? FadeOut() => Fade(static () => ScreenFader.FadeSceneOut(ScreenFader.FadeType.Black));
    internal Wait? FadeIn() => Fade(Uncover);

    /// <summary>Nobody is to see figures fly through nothing.</summary>
    private static Steps Uncover()
    {
        for (double patience = Game.World.Clock.Now + LandPatience; !BackgroundProducer.Instance.IsInSight && Game.World.Clock.Now < patience;) yield return null;
        yield return Wait.For(ScreenFader.FadeSceneIn());
    }

    private static Wait? Fade(Func<Steps> steps)
    {
        if (ScreenFader.InstanceOrNone is not { } fader) return null;
        var fade = fader.Run(InTurn(steps));
        return Wait.While(() => fade.IsRunning);
    }

    /// <summary>The change before may still be fading, and the fader does one at a time.</summary>
    private static Steps InTurn(Func<Steps> steps)
    {
        while (ScreenFader.IsFading) yield return null;
        yield return Wait.For(steps());
    }

    internal void ShowBackground(Func<BackgroundProducer, BackgroundScrollerManager?> make)
    {
        ClearBackground();
        RefScollerManager = make(BackgroundProducer.Instance);
        RefScollerManager?.StartScroll();
    }

    internal void ClearBackground()
    {
        BackgroundProducer.Instance.Clear();
        RefScollerManager = null;
    }
}
