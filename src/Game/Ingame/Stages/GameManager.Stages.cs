namespace Emberwild.Game;

/// <summary>The main stages: waves begin, the player goes on, falls back or sets out anew.</summary>
public partial class GameManager
{
    private bool reloadWanted, deckReloading;

    private static StagesData Stages => StagesData.Instance;

    /// <summary>Fights the stage where the player is from its beginning.</summary>
    public void GotoCurrentStage() => RefGameDirector.Direct(PrepareCurrentStage());

    /// <summary>With the dragons that are there.</summary>
    internal Steps PrepareCurrentStage()
    {
        ClearFight();
        yield return null;
        RestoreDragonAll();
        ClearDragonBuffAll();
        yield return null;
        yield return Wait.For(BeginMainStage());
    }

    /// <summary>With the deck as it is now.</summary>
    internal Steps ReLoadMainStage()
    {
        ClearFight();
        RefDragonProducer.ClearDragon();
        yield return null;
        ClearObjectPool();
        yield return RefDragonProducer.LoadDragon();
        yield return Wait.For(BeginMainStage());
    }

    private Steps BeginMainStage()
    {
        RefUIGame?.RefreshStage();
        ReadyToUseAllUI();
        yield return RefWaveManager.LoadStageInfo();
        yield return Wait.For(RefGameDirector.StageStartDirecting());
        AudioController.Instance.PlayBgm(EBgm.MainStage);
    }

    /// <summary>A normal wave begins.</summary>
    public void PrepareWave()
    {
        BeginWave();
        RefUIGame?.SetWaveProgress(RefWaveManager.CurrWave, RefWaveManager.TotalWave);
    }

    public void PrepareBossWave(float bossHp)
    {
        BeginWave();
        RefUIGame?.SetBossWave(bossHp);
    }

    private void BeginWave()
    {
        UseYellowStone(applyToDragons: true);
        RestoreDragonAll();
        SetDragonStateAll(ECharacterState.Attack);
        LapTime = 0;
        CastWaveStartBuff();
    }

    /// <summary>The last wave of a stage is cleared.</summary>
    public void SuccessBossWave()
    {
        if (FinishSideStage(win: true) || IsLate("Success Ignore")) return;
        RefGameDirector.NextStage();
        if (Stages.CurrStage % 10 != 0) return;
        foreach (var news in (ReadOnlySpan<EContents>)[EContents.DragonMix, EContents.Expedition, EContents.RiftDungeon]) TutorialManager.Instance.ReservNoti(news);
        Menu?.CheckButtonLock();
    }

    /// <summary>The lord fell, or the time is over.</summary>
    public virtual void FailStage()
    {
        if (FinishSideStage(win: false) || IsLate(RefGameDirector.StartDungeonStage ? "stage fail Ignore dungeon start" : "stage fail Ignore")) return;
        RefGameDirector.PrevStage();
        if (!ExistStackUI) GameUtils.ShowToastNoBackground(LocalizeText.Translate("FAIL_STAGE_TIME_OVER"));
        RefreshStageClear();
    }

    /// <summary>What happens while the field already changes counts no more: a shot may still fly when the boss has fallen.</summary>
    private bool IsLate(string note)
    {
        if (RefGameDirector.DirectingDone) return false;
        World.Log.Info(deckReloading ? note + " / now reload deck" : note);
        return true;
    }

    /// <summary>After a stage was cleared: on to the next one, or far ahead when it is time for a leap.</summary>
    internal Steps PrepareNextStage()
    {
        if (Stages.CurrStage % 10 == 1) VFXController.Instance.ClearForMemory();
        Stages.WarpStageAddValue++;
        if (Stages.GetRemainNeedWarpStage() <= 0) yield return Wait.For(LeapAhead());
        Stages.ProceedStage();
        yield return Wait.For(PrepareCurrentStage());
    }

    internal Steps PreparePrevStage()
    {
        Stages.RetreatStage();
        yield return Wait.For(PrepareCurrentStage());
    }

    /// <summary>After a return: the player chooses a lord and a land, and sets out anew.</summary>
    internal Steps RestartRoutine()
    {
        yield return Run(SelectLordAndStage());
        Stop = false;
        yield return RefGameDirector.FadeOut();
        RefGameDirector.ShowBackground(static bg => bg.MakeMainStageBg());
        yield return RefDragonProducer.LoadDragon();
        Stages.SetMainStageInfo();
        int start = Stages.PredictStartStage;
        if (start < 2) yield return RefGameDirector.FadeIn();
        else
        {
            PaySkippedStages(1, start);
            yield return Wait.For(Travel(1, start, 0));
        }
        yield return Wait.For(PrepareCurrentStage());
    }

    /// <summary>The deck was changed: the stage begins anew with those who are in it now.</summary>
    public void ReloadDragonAndRestartStage()
    {
        if (reloadWanted) return;
        reloadWanted = true;
        Run(ReloadDragonAndRestartRoutine());
    }

    private Steps ReloadDragonAndRestartRoutine()
    {
        while (!RefGameDirector.DirectingDone) yield return null;
        reloadWanted = false;
        // On the way back from a side stage the deck is loaded anyway.
        if (Stages.CurrStageInfo is { Kind: EStageKind.Main }) RefGameDirector.Direct(ReloadDeck());
    }

    private Steps ReloadDeck()
    {
        deckReloading = true;
        try
        {
            yield return RefGameDirector.FadeOut();
            yield return Wait.For(ReLoadMainStage());
            yield return RefGameDirector.FadeIn();
        }
        finally { deckReloading = false; }
    }

    /// <summary>Ends the fight. The dragons stay.</summary>
    private void ClearFight()
    {
        RefTargetManager.SetRandomSeed(0);
        RefWaveManager.StopWave();
        RefMonsterProducer.ClearMonsterAll();
        ClearBulletAll();
    }

    private void ClearBattleField()
    {
        ClearFight();
        RefUIGame?.Clear();
        RefGameDirector.ClearBackground();
        RefDragonProducer.ClearDragon();
        DamageTextController.Instance.ReturnToPoolAll();
        RollingCurrencyController.Instance.CreditAll();
    }

    private void ClearObjectPool()
    {
        RefMonsterProducer.CommonBulletPool.ClearPool();
        VFXController.Instance.ClearFXQueue();
    }
}
