namespace Emberwild.Game;

/// <summary>Once a day the gift of the day opens by itself.</summary>
public partial class GameManager
{
    private bool giftWaits;

    private static bool IsNewHere => GuideMission.Step is not null && !GuideMission.HasBegun(EGuideStart.gifts);

    /// <summary>Somebody who has only just begun finds it later by herself, and a battle without a screen has nobody to show it to.</summary>
    private void AwaitGift() =>
        giftWaits = RefUIGame is not null && !IsNewHere && ShortcutManager.Instance.CheckCondition(EContents.LoginReward, showToast: false);

    private void OfferGift()
    {
        if (giftWaits && MayInterrupt)
            giftWaits = RewardSystemsData.Instance.CheckCanGetLoginReward() && Features.LoginReward.Open() is null;
    }
}
