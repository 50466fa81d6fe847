namespace Emberwild.Game;

/// <summary>Stands in until there are passes: none exists. What is stored stays as it is.</summary>
public sealed class PassRewardsData : ZelmarData<PassRewardsData>
{
    public override Task InitializeAsync() => Task.CompletedTask;
    public IReadOnlyList<PassRewardInfo> GetPassRewardList(int passType) => [];
    public bool CheckCanGetReward() => false;
    public void AddPassRewardInstance(int passId, int value) { }

    /// <summary>What the player has of a pass, or none.</summary>
    public PassReward? GetPassRewardInstanceData(int passType) => null;
}

public sealed class PassReward
{
    public int buyPass_1 { get; set; }
    public int buyPass_2 { get; set; }
    public bool IsDefaultRewardReceived(int step) => false;
    public bool IsReward1Received(int step) => false;
    public bool IsReward2Received(int step) => false;
}
