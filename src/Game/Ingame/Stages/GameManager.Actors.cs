namespace Emberwild.Game;

/// <summary>What is said to everybody on the field at once.</summary>
public partial class GameManager
{
    /// <summary>The dragons give everything. Each wave costs a yellow stone.</summary>
    public bool DragonPowerUp { get; private set; }

    /// <summary>The living dragons and the lord. Does nothing during a dialogue, which holds everybody.</summary>
    public void SetDragonStateAll(ECharacterState state)
    {
        if (InDialogue) return;
        for (int i = 0; i < CharacterBhList.Count; i++) if (!CharacterBhList[i].Dead) CharacterBhList[i].ChangeState(state);
    }

    public void SetDragonFiringAll(bool on)
    {
        for (int i = 0; i < CharacterBhList.Count; i++) if (!CharacterBhList[i].Dead) CharacterBhList[i].SetFiring(on);
    }

    /// <summary>Those who still come in begin to fire when they have arrived.</summary>
    public void SetMonsterFiringAll(bool on)
    {
        var monsters = RefMonsterProducer.MonsterBhList;
        for (int i = 0; i < monsters.Count; i++) monsters[i].SetFiring(on && !monsters[i].IsMoving);
    }

    public void ClearDragonBuffAll()
    {
        foreach (var one in CharacterBhList) one.RefBuffController.RemoveBuffAll();
    }

    /// <summary>The fallen get up, the others are healed.</summary>
    public void RestoreDragonAll()
    {
        for (int i = 0; i < CharacterBhList.Count; i++)
        {
            if (!CharacterBhList[i].Dead) CharacterBhList[i].RefDamageable.SetHealthMax();
            else if (CharacterBhList[i] is DragonBehaviour dragon) dragon.Revive();
            else if (CharacterBhList[i] is DragonLordBehaviour lord) lord.Revive();
        }
    }

    /// <summary>What passive skills and bonuses give at the start of stages and waves.</summary>
    private void CastWaveStartBuff()
    {
        var all = CharacterBhList;
        if (RefWaveManager.CurrWave == 1) for (int i = 0; i < all.Count; i++) all[i].OnStartStage();
        for (int i = 0; i < all.Count; i++) all[i].OnStartWave();
        int protect = (int)BonusManager.Instance.GetBonusValue(EBonusType.protect_wave_start);
        int accel = (int)BonusManager.Instance.GetBonusValue(EBonusType.accel_wave_start);
        for (int i = 0; i < all.Count; i++)
        {
            if (protect > 0) all[i].RefBuffController.AddAnonymouseBuff(EBuffType.protect, protect);
            if (accel > 0) all[i].RefBuffController.AddAnonymouseBuff(EBuffType.accel, accel);
        }
    }

    public void CheckDragonDead(bool lordDied)
    {
        if (lordDied && !Stop) FailStage();
    }

    /// <summary>How far the lord is to the end of the strikes the player may ask for.</summary>
    public void ResetlordNormalAttackCount()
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
        DragonPowerUp = !DragonPowerUp && CheckYellowStoneCount();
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
            QuestsData.Instance.SaveData();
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
