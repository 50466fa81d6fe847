namespace Emberwild.Game;

/// <summary>Takes the gift of a day from a board, wherever that hangs.</summary>
internal static class GiftOfTheDay
{
    private const float StampLanding = 0.6f;

    /// <summary>It is hers and saved at once; what it was is shown when its stamp has landed.</summary>
    public static void Collect(LoginReward board)
    {
        var gift = board.NextGift;
        if (!board.TryClaimReward())
        {
            GameUtils.ShowToast("Error reward");
            return;
        }
        AudioController.Instance.PlaySound(ESound.stamp);
        UIManager.WhenSaved(() =>
        {
            if (gift.Id != 0) UIManager.Instance.Node.Delayed(StampLanding, () => UIManager.Instance.OpenUIAcquisition([gift], null));
        });
    }
}
