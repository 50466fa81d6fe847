namespace Emberwild.Game;

/// <summary>Shows what the player just got.</summary>
public sealed partial class UIAcquisition : ZelmarUI
{
    /// <summary>An id of 0 is no reward.</summary>
    public void SetRewardInfo(IEnumerable<ItemAmount> rewards)
    {
        foreach (var reward in rewards)
            if (reward.Id != 0) rewardGrid.Children.Add(new UICommonItem(reward));
    }
}
