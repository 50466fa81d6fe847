namespace Emberwild.Game;

/// <summary>What is said to everybody on the field at once.</summary>
public partial class GameManager
{
    /// <summary>The dragons give everything. Each wave costs a yellow stone.</summary>
    public bool DragonPowerUp { get; private set; }

    /// <summary>The dragons and the lord in turn. An error with one of them costs the others nothing.</summary>
    private void ForAll(Action<CharacterBehaviour> command)
    {
        for (int i = 0; i < CharacterBhList.Count; i++) World.Log.Guard(CharacterBhList[i], command);
    }

    private void ForAllAlive(Action<CharacterBehaviour> command) => ForAll(one => { if (!one.Dead) command(one); });

    /// <summary>The living. Does nothing during a dialogue, which holds everybody.</summary>
    public void SetDragonStateAll(ECharacterState state)
    {
        if (!InDialogue) ForAllAlive(one => one.ChangeState(state));
    }

    public void SetDragonFiringAll(bool on) => ForAllAlive(one => one.SetFiring(on));

    /// <summary>Those who still come in begin to fire when they have arrived.</summary>
    public void SetMonsterFiringAll(bool on)
    {
        var monsters = RefMonsterProducer.MonsterBhList;
        for (int i = 0; i < monsters.Count; i++) monsters[i].SetFiring(on && !monsters[i].IsMoving);
    }

    public void ClearDragonBuffAll() => ForAll(static one => one.RefBuffController.RemoveBuffAll());

    /// <summary>The fallen get up, the others are healed.</summary>
    public void RestoreDragonAll() => ForAll(static one =>
    {
        if (one.Dead) one.Revive();
        else one.RefDamageable.SetHealthMax();
    });

    /// <summary>What passive skills and bonuses give at the start of stages and waves.</summary>
    private void CastWaveStartBuff()
    {
        if (RefWaveManager.CurrWave == 1) ForAll(static one => one.OnStartStage());
        ForAll(static one => one.OnStartWave());
        int protect = (int)BonusManager.Instance.GetBonusValue(EBonusType.protect_wave_start);
        int accel = (int)BonusManager.Instance.GetBonusValue(EBonusType.accel_wave_start);
        ForAll(one =>
        {
            one.RefBuffController.AddAnonymousBuff(EBuffType.protect, protect);
            one.RefBuffController.AddAnonymousBuff(EBuffType.accel, accel);
        });
    }

    public void CheckDragonDead(bool lordDied)
    {
        if (!lordDied || Stop) return;
        if (RefGameDirector.StartDungeonStage) World.Log.Info("Loading ING Dead Invalid");
        else FailStage();
    }

    /// <summary>How far the lord is to the end of the strikes the player may ask for.</summary>
    public void ResetLordNormalAttackCount()
    {
        if (RefDragonProducer.CurrentDragonLord is not { NormalAttackCount: > 0 } lord) return;
        lord.NormalAttackCount = 0;
        RefUIGame?.RefreshNormalAttackProgress();
    }

    public void ClearBulletAll() => BulletPools.Instance.ReturnToPoolAll();

    public bool CheckYellowStoneCount() => UserData.Instance.Spendable(ECurrency.YellowStone, 1);

    /// <summary>The player turns the power-up on or off. Without a stone it stays off.</summary>
    public void SwitchPowerUp()
    {
        DragonPowerUp = !DragonPowerUp;
        if (DragonPowerUp) UseYellowStone(applyToDragons: true);
        else AllDragonPowerUpOff();
    }

    /// <summary>Pays for the power-up of a wave. It ends when there is no stone left.</summary>
    public void UseYellowStone(bool applyToDragons)
    {
        if (!DragonPowerUp) return;
        DragonPowerUp = CheckYellowStoneCount() && UserData.Instance.Spend(ECurrency.YellowStone, 1);
        if (DragonPowerUp)
        {
            QuestTracker.Instance.AddQuestCount(QuestBehaviour.use_yellow_stone, 1);
            if (applyToDragons) AllDragonPowerUpOn();
            RefUIGame?.ShowYellowStoneUse();
        }
        else if (applyToDragons) AllDragonPowerUpOff();
        RefSelectDragonManager.RefreshBulletState();
    }

    private void AllDragonPowerUpOn()
    {
        foreach (var dragon in CharacterBhList.OfType<DragonBehaviour>())
        {
            if (dragon.Dead) continue;
            World.Find<IBattleView>()?.ShowPowerUp(dragon);
            dragon.SetBulletLevel(1);
        }
    }

    public void AllDragonPowerUpOff()
    {
        foreach (var dragon in CharacterBhList.OfType<DragonBehaviour>()) dragon.DragonPowerOff();
    }
}
