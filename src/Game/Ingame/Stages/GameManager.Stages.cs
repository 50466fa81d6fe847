namespace Emberwild.Game;

/// <summary>How waves begin and stages end, and how the field is cleared for the next one.</summary>
public partial class GameManager
{
    private static StagesData Stages => StagesData.Instance;

    /// <summary>Fights the stage where the player is from its beginning.</summary>
    public void GotoCurrentStage() => RefGameDirector.GotoCurrentStage();

    /// <summary>The deck was changed: the stage begins anew with those who are in it now.</summary>
    public void ReloadDragonAndRestartStage() => RefGameDirector.ReloadDragonAndRestartStage();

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
        bool news = Stages.CurrStage % 10 == 0;
        RefGameDirector.NextStage();
        if (!news) return;
        foreach (var content in (ReadOnlySpan<EContents>)[EContents.DragonMix, EContents.Expedition, EContents.RiftDungeon, EContents.Regression])
            TutorialManager.Instance.ReserveNoti(content);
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

    /// <summary>False on the main way.</summary>
    private bool FinishSideStage(bool win)
    {
        if (SideStage is null) return false;
        RefGameDirector.FinishSideStage(win);
        return true;
    }

    /// <summary>What happens while the field already changes counts no more: a shot may still fly when the boss has fallen.</summary>
    private bool IsLate(string note)
    {
        if (RefGameDirector.DirectingDone) return false;
        World.Log.Info(RefGameDirector.DeckReloading ? note + " / now reload deck" : note);
        return true;
    }

    /// <summary>Ends the fight. The dragons stay.</summary>
    internal void ClearFight()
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

    internal void ClearObjectPool()
    {
        RefMonsterProducer.CommonBulletPool.ClearPool();
        VFXController.Instance.ClearFXQueue();
    }
}
