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
}

public sealed class LoginReward(LoginRewardInfo template)
{
    public long END_TIME_TICK => template.EndTicks;
}
