namespace Emberwild.Game;

/// <summary>Shows what the player just got.</summary>
public sealed partial class UIAcquisition : ZelmarUI
{
    private const int Few = 4;

    /// <summary>An id of 0 is no reward.</summary>
    public void SetRewardInfo(IEnumerable<ItemAmount> rewards)
    {
        foreach (var reward in rewards)
            if (reward.Id != 0) rewardGrid.Children.Add(new UICommonItem(reward));
        // A few things have the whole popup to themselves.
        if (rewardGrid.Children.Count <= Few) (rewardGrid.Cell, list.Box) = (new(116), Box.Fill(30, 84, 30, 92));
    }
}
