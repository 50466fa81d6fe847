namespace Emberwild.Game;

/// <summary>Stands in until the battle has its screen: what the battle tells it is shown to nobody.</summary>
public sealed class UIGame : UIWithAction
{
    public SelectDragonInfoUI? RefSelectDragonInfoUI => null;

    public void Initialize() { }
    public void Clear() { }
    public void UpdateUI(float seconds) { }
    public void UpdateLimitTime(float lapTime) { }
    public void SetWaveProgress(int currWave, int totalWave) { }
    public void SetBossWave(float totalMaxHp) { }

    /// <summary>The bar of a boss wave follows its health.</summary>
    public void AddCharacter(MonsterBehaviour monster) { }
    public void TotalHpChange(float damage) { }

    public void RefreshStage() { }
    public void RefreshIncubation() { }
    public void RefreshMonthlyReward() { }
    public void RefreshNormalAttackProgress() { }
    public void ShowStageClearInfo(float lapTime, int gold, int evolStoneItemId) { }
    public void ShowRegressionInfo(bool on) { }
    public void ShowYellowStoneUse() { }
    public void ShowAdventHelper(bool on) { }
    public void ShowAdventHelp(EventBuffInfo help) { }
    public void OnClickLoginReward() { }
}

/// <summary>The panel of the dragon that the player has chosen on the field.</summary>
public sealed class SelectDragonInfoUI
{
    public void SetSelect(CharacterBehaviour dragon) { }
    public void SetClear() { }
    public void RefreshBuffStat(CharacterBehaviour dragon) { }
    public void RefreshBulletState(bool on) { }
}
