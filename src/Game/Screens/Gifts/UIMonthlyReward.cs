/*
 * Follows the running deliveries by asking for them anew every half second. Refresh keeps shown
 * valid, lets List rebuild the row of deliveries when needed, and passes the chosen one to
 * RefreshListByLoginRewardType, which also sets the resting state when there is none. A tap on a
 * delivery changes shown and goes through Refresh as well.
 */
namespace Emberwild.Game;

/// <summary>What Jebi still brings, day by day. While nothing is paid for she rests.</summary>
public sealed partial class UIMonthlyReward : ZelmarUI
{
    private LoginRewardInfo? shown;
    private (DateTime Day, int Count) listed;

    public override void OnPreStart() => Repeat(0.5f, Refresh);

    private void Refresh()
    {
        var running = RewardSystemsData.Instance.GetValidMonthlyReward();
        // The player's choice stays as long as it still runs; then the first one takes its place,
        // or null when none is left.
        if (shown is null || !running.Contains(shown)) shown = running.FirstOrDefault();
        // Rebuilt only when the date or the number of deliveries changes, not at each repeat. It
        // must come before the loop, which takes children and deliveries by the same index.
        if (listed != (ServerTime.Now.Date, running.Count)) List(running);
        for (int i = 0; i < running.Count; i++) deliveries.Children[i].Opacity = running[i] == shown ? 1 : 0.6f;
        RefreshListByLoginRewardType(shown);
    }

    private void List(IReadOnlyList<LoginRewardInfo> running)
    {
        listed = (ServerTime.Now.Date, running.Count);
        UIUtils.DestroyChildren(deliveries);
        foreach (var row in running)
        {
            var delivery = new UIMonthlyRewardInfo { Do = () => { shown = row; Refresh(); } };
            deliveries.Children.Add(delivery);
            delivery.SetInfo(row);
        }
    }

    private void RefreshListByLoginRewardType(LoginRewardInfo? row)
    {
        bool runs = row is not null;
        (contentsObject.Active, parcels.Active, closeEvent.Active, shadow.Active, shopBtn.Disabled) = (runs, runs, !runs, !runs, runs);
        shopBtn.Box = runs ? Box.At(96, 632, 260, 62) : Box.At(718, 560, 260, 62);
        jebi.ChangeCommonSpineAsset("jebi_03", runs ? "fly" : Sleeper.Animation);
        jebi.Box = Box.At(232, runs ? 486 : 562);
        rest.Words = T(RewardSystemsData.Instance.HadDelivery ? "UI/LoginReward_Over" : "UI/MonthlyReward_None");
        if (row is null || RewardSystemsData.Instance.GetLoginReward(row.RewardSetId) is not { } record) return;
        desc.Words = Words.From(row.GetDescText);
        days.SetRewardInfo(record);
    }

    private void OnClickShop()
    {
        // Checked before Close, so a refusal leaves this page open.
        if (!ShortcutManager.Instance.CheckCondition(EContents.Shop, showToast: true)) return;
        Close();
        ShortcutManager.Instance.GotoShop((int)EProductType.AutoSpecial);
    }
}
