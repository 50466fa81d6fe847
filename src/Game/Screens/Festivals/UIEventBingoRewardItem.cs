/*
 * Pictures the final reward for one fixed state, with a brighter frame when ready, a glow until
 * taken and a stamp afterwards; the board page replaces the whole item when its line counts
 * change.
 */
namespace Emberwild.Game;

/// <summary>What the last line of the bingo board brings. 362 x 96.</summary>
public sealed class UIEventBingoRewardItem : Panel
{
    public UIEventBingoRewardItem(TotalEventQuestInfo reward, RewardState state) : base(state == RewardState.Ready ? "ListRowSelected" : "PanelDeep")
    {
        var item = ItemsData.Instance.FindItemInfo(reward.Reward.Id);
        // Glow, icon and stamp share the centre 52, 48, and their order puts the glow behind the
        // icon and the stamp over it.
        Children.Add(
        [
            new Glow("#FFE38A", state == RewardState.Taken ? 0 : 0.7f).Around(52, 48, 64, 56),
            new Picture(item is null ? "" : UISpriteName.GetItemIcon(item)).At(52, 48, 78),
            new Label("labelSmall", Words.From(() =>
                $"{LocalizeText.Translate("UI/Bingo_Final")}  ·  {LocalizeText.Format("UI/Bingo_Lines", reward.Goal)}")) { Colour = "goldLight" }
                .At(108, 28, 0, 240),
            new Label("heading", Words.From(() =>
                $"{ItemsData.Instance.GetItemName(reward.Reward.Id)} {LocalizeText.Format("UI/Common_Count", reward.Reward.Count)}")).At(108, 60, 0, 240),
            new Picture("StampClover") { Active = state == RewardState.Taken }.At(52, 48, 78),
        ]);
    }
}
