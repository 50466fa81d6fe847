namespace Emberwild.Game;

/// <summary>Stands in until coming back each day is rewarded: there are no such rewards. What is stored stays as it is.</summary>
public sealed class RewardSystemsData : ZelmarData<RewardSystemsData>
{
    public override Task InitializeAsync() => Task.CompletedTask;
    public LoginRewardInfo? GetLoginRewardTemplate(string key) => null;
    public LoginRewardSet? GetLoginRewardInfo(string boardId) => null;
    public LoginReward? GetLoginReward(string key) => null;
    public bool CheckCanGetLoginReward() => false;
    public bool CheckCanGetTotalEventLoginReward() => false;

    /// <summary>The deliveries that the player has paid for and that still come.</summary>
    public IReadOnlyList<LoginRewardInfo> GetValidMonthlyReward() => [];

    // True when something new came.
    public bool CheckNewRewardInstance() => false;
    public bool CheckResetLoginReward() => false;
    public bool CheckAutoGetReawrd() => false;

    public void AddLoginRewardInstance(LoginReward reward) { }

    /// <summary>Keeps a number that a letter brought; false when there is no such letter.</summary>
    public bool AddEventCoupon(int kind, string number) => false;
}

public sealed class LoginReward(LoginRewardInfo template)
{
    public long END_TIME_TICK => template.EndTicks;
    public LoginRewardInfo? LOGIN_REWARD_TEMPLATE => template;

    /// <summary>The next day to be taken, from 1 on, and the date on which the last one was.</summary>
    public int CURRENT_REWARD_DAY => 1;
    public long GET_TICK => 0;

    public bool CanReceiveToday() => false;

    /// <summary>Gives today's gift. False when there is none.</summary>
    public bool TryClaimReward() => false;
}
