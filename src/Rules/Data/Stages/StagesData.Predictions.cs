namespace Emberwild.Game;

/// <summary>What a return to the beginning and time away are worth.</summary>
public sealed partial class StagesData
{
    /// <summary>Diamonds for twice the reward of a return.</summary>
    public int RegressionDoubleCost => 200;

    private float GrowthFactor => MathF.Floor(MathF.Pow((CurrStage - 1) * 0.1f, 1.8f));

    public int PredictGold => Raised(GrowthFactor * 1999 + 10000, EBonusType.gold_up_all);

    /// <summary>Power stones of the land's own attribute, and of each other one.</summary>
    public int PredictPowerStoneMain => Raised(GrowthFactor * 423 + 10000, EBonusType.powerstone_up);
    public int PredictPowerStoneSub => Raised(GrowthFactor * 183 + 2000, EBonusType.powerstone_up);

    public int PredictTimeStone
    {
        get
        {
            int tens = (int)(CurrStage * 0.1f), steps = (int)MathF.Pow(1.5f, tens / 50);
            return Raised(steps * 10 + tens * 2, EBonusType.return_point_up);
        }
    }

    public int PredictRiftStone => CurrStage > 3000 ? 500 : (int)MathF.Round((float)CurrStage * CurrStage * 0.00008f);

    /// <summary>Where a return leads to.</summary>
    public int PredictStartStage =>
        (int)Bonus(EBonusType.start_stage_up) + (int)MathF.Round(Bonus(EBonusType.start_stage_rate_up) * CurrStage) + 1;

    public float ProceedStageRate => Math.Clamp(CurrStage / (float)Math.Max(1, UserData.Instance.HighestStage), 0, 1.2f);

    /// <summary>Gold for the stages from one to another, and a wave's worth for each stage gained beyond that.</summary>
    public int CalculateOfflineRewardGold(int from, int to, int gained)
    {
        long sum = 0;
        for (int i = from; i < to && i <= stages.Count; i++)
            if (Find(i) is { } passed) sum += (long)passed.Wave * passed.ManaGemWave + passed.ManaGemStage;
        if (to >= 1) sum += (long)(from + gained - to) * StageManaGem(Math.Min(to, stages.Count));
        return (int)Math.Min(sum, int.MaxValue);
    }

    private static float Bonus(EBonusType type) => BonusManager.Instance.GetBonusValue(type);

    private static int Raised(float amount, EBonusType type)
    {
        int value = (int)amount;
        BonusManager.Instance.ApplyBonus(ref value, type);
        return value;
    }
}
