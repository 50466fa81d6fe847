namespace Emberwild.Game;

/// <summary>The way back to the first stages: what it pays now, and setting out.</summary>
public static class Return
{
    private const float Boost = 1.3f;

    private static StagesData Stages => StagesData.Instance;

    public static RegressionReward Reward => new(Stages.PredictGold, Stages.PredictPowerStoneMain, Stages.PredictPowerStoneSub, 0);

    /// <summary>What it pays for diamonds.</summary>
    public static RegressionReward Boosted(RegressionReward reward) => reward with
    {
        Gold = Raised(reward.Gold), CurrentAttrStones = Raised(reward.CurrentAttrStones), OtherAttrStones = Raised(reward.OtherAttrStones),
    };

    private static int Raised(int amount) => (int)(amount * Boost);

    /// <summary>Takes the price, pays the reward and leads back, all in one step. False when it isn't time yet, or the diamonds don't suffice.</summary>
    public static bool SetOut(RegressionReward reward, int diamonds = 0)
    {
        if (!UserData.Instance.PossibleRegression() || diamonds > 0 && !Pay(diamonds)) return false;
        GameManager.Instance.RefUIGame?.RefLordSkillPlate.Regression();
        UserData.Instance.Regression(reward);
        GameManager.Instance.RefGameDirector.Regression();
        return true;
    }

    private static bool Pay(int diamonds)
    {
        if (!UserData.Instance.Spend(ECurrency.Diamond, diamonds)) return false;
        LogManager.Instance.UseItemLog(ECurrency.Diamond, diamonds, EItemLogReason.D_REGRESSION_DOUBLE_REWARD);
        return true;
    }
}
