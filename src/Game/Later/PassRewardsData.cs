namespace Emberwild.Game;

/// <summary>Stands in until there are passes: none exists. What is stored stays as it is.</summary>
public sealed class PassRewardsData : ZelmarData<PassRewardsData>
{
    public override Task InitializeAsync() => Task.CompletedTask;
    public IReadOnlyList<PassRewardInfo> GetPassRewardList(int passType) => [];
    public void AddPassRewardInstance(int passId, int value) { }
}
