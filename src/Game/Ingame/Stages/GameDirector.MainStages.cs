namespace Emberwild.Game;

/// <summary>On the main way: on to the next stage, back, or anew from the beginning.</summary>
public sealed partial class GameDirector
{
    private const float BeforeNextStage = 1.5f, BeforePrevStage = 1, Regressing = 5;

    private bool reloadWanted;

    /// <summary>The stage begins anew with another deck.</summary>
    public bool DeckReloading { get; private set; }

    public void NextStage() => Direct(DirectingNextStage());
    public void PrevStage() => Direct(DirectingPrevStage());
    public void BackMainStage() => Direct(DirectingBackMainStage());

    /// <summary>Fights the stage where the player is from its beginning.</summary>
    internal void GotoCurrentStage() => Direct(PrepareCurrentStage());

    /// <summary>The player's data begin anew already.</summary>
    public void Regression() => Direct(DirectingRegression());

    private Steps DirectingNextStage()
    {
        Game.RefWaveManager.StopWave();
        int cleared = Stages.CurrStage;
        var leap = LeapAhead();
        Stages.ProceedStage();
        Game.SetDragonStateAll(ECharacterState.Wait);
        yield return GameUtils.GetCachedWait(BeforeNextStage);
        if (cleared % 10 == 1) VFXController.Instance.ClearForMemory();
        // It fills the window.
        if (leap is not null && UIManager.InstanceOrNone is not { ShowsOnlyBattle: false }) yield return Wait.For(Travel(leap));
        yield return Wait.For(PrepareCurrentStage());
    }

    private Steps DirectingPrevStage()
    {
        Game.RefWaveManager.StopWave();
        Stages.RetreatStage();
        AudioController.Instance.PlayOfFight(ESound.fallen_back);
        yield return Wait.For(InTheDark(FallBack()));
    }

    private Steps FallBack()
    {
        yield return GameUtils.GetCachedWait(BeforePrevStage);
        yield return Wait.For(PrepareCurrentStage());
    }

    /// <summary>Whoever has something before her that she reads or writes isn't interrupted.</summary>
    private Steps InTheDark(Steps change)
    {
        while (UIManager.InstanceOrNone is { AwaitsCover: true }) yield return null;
        bool dark = UIManager.InstanceOrNone is { ShowsOnlyBattle: true };
        if (dark) yield return FadeOut();
        yield return Wait.For(change);
        // The change before this one may have been cut short in the dark.
        if (dark || ScreenFader.Covers) yield return FadeIn();
    }

    private Steps DirectingBackMainStage() => InTheDark(ReturnToMainWay());

    private Steps ReturnToMainWay()
    {
        Game.SetDragonStateAll(ECharacterState.Wait);
        yield return null;
        ShowBackground(static bg => bg.MakeMainStageBg());
        int deck = DeckData.SelectedDeckType;
        DeckData.Instance.LoadDeck((EDeckType)deck);
        TakeMainWay();
        BonusManager.Instance.RefreshDeckSynergyBonus(deck, true);
        yield return Wait.For(ReLoadMainStage());
    }

    private void TakeMainWay()
    {
        SideStage = null;
        Stages.SetMainStageInfo();
    }

    /// <summary>With the dragons that are there.</summary>
    private Steps PrepareCurrentStage()
    {
        Game.ClearFight();
        yield return null;
        Game.RestoreDragonAll();
        Game.ClearDragonBuffAll();
        yield return null;
        yield return Wait.For(BeginMainStage());
    }

    /// <summary>With the deck as it is now.</summary>
    private Steps ReLoadMainStage()
    {
        Game.ClearFight();
        Game.RefDragonProducer.ClearDragon();
        yield return null;
        Game.ClearObjectPool();
        yield return Game.RefDragonProducer.LoadDragon();
        yield return Wait.For(BeginMainStage());
    }

    private Steps BeginMainStage()
    {
        Game.RefUIGame?.RefreshStage();
        Game.ReadyToUseAllUI();
        yield return Game.RefWaveManager.LoadStageInfo();
        try { Game.RefWaveManager.StartFirstWave(); }
        catch (Exception e) { World.Log.Error("Wave Start Error : " + e.Message, e); }
        yield return null;
        Game.SetDragonStateAll(ECharacterState.Attack);
        Game.ResetLordNormalAttackCount();
        AudioController.Instance.PlayBgm(EBgm.MainStage);
    }

    /// <summary>The deck was changed: the stage begins anew with those who are in it now.</summary>
    internal void ReloadDragonAndRestartStage()
    {
        if (reloadWanted) return;
        reloadWanted = true;
        Run(ReloadDragonAndRestartRoutine());
    }

    private Steps ReloadDragonAndRestartRoutine()
    {
        while (!DirectingDone) yield return null;
        reloadWanted = false;
        // On the way back from a side stage the deck is loaded anyway.
        if (SideStage is null) Direct(ReloadDeck());
    }

    private Steps ReloadDeck()
    {
        DeckReloading = true;
        try
        {
            yield return Wait.For(InTheDark(ReLoadMainStage()));
        }
        finally { DeckReloading = false; }
    }
}
