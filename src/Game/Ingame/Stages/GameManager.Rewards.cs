namespace Emberwild.Game;

/// <summary>What waves and stages pay, and who hears of it.</summary>
public partial class GameManager
{
    private const int GoldBossFactor = 100, MostGold = 30_000_000;

    /// <summary>Screens that show eggs or rewards hear that there is something new.</summary>
    public Action? RefreshDelegate { get; set; }

    /// <summary>Screens that show the goods of a festival hear that there are more.</summary>
    public Action? RefreshEventWealthDelegate { get; set; }
    public void RefreshEventWealth() => RefreshEventWealthDelegate?.Invoke();

    /// <summary>Pays for a wave, and for the whole stage with its last one.</summary>
    public void AddWaveReward(bool stageClear, bool goldBoss)
    {
        if (Stages.CurrStageInfo is not { } row) return;
        int gold = stageClear ? row.ManaGemStage : row.ManaGemWave;
        if (goldBoss) gold = (int)Math.Min((long)gold * GoldBossFactor, MostGold);
        BonusManager.Instance.ApplyGoldBonus(ref gold,
            goldBoss ? EBonusType.gold_up_gold_boss : stageClear ? EBonusType.gold_up_boss : EBonusType.gold_up_wave);
        if (goldBoss) gold = Math.Min(gold, MostGold);
        if (SideStage is null) ProgressEggs(1);
        UserData.Instance.Income(ECurrency.Gold, gold);
        if (stageClear) RefUIGame?.ShowStageClearInfo(LapTime, gold, 0);
        else RefUIGame?.ShowWaveReward(LapTime, gold);
    }

    private void ProgressEggs(int waves)
    {
        UserData.Instance.ProgressIncubationAll(waves);
        RefreshStageClear();
    }

    /// <summary>The waves are paid and hatch eggs as if they had been fought.</summary>
    internal int PaySkippedStages(int from, int to)
    {
        int waves = 0, gold = 0;
        for (int stage = from; stage <= to; stage++)
        {
            waves += Stages.GetWaveCount(stage);
            gold += Stages.StageManaGem(stage);
        }
        UserData.Instance.Income(ECurrency.Gold, gold);
        ProgressEggs(waves);
        return gold;
    }

    /// <summary>Tells the screens. Their errors take nobody's gold.</summary>
    public void RefreshStageClear() => World.Log.Guard(this, static game =>
    {
        game.RefUIGame?.RefreshIncubation();
        game.RefreshDelegate?.Invoke();
    });
}
