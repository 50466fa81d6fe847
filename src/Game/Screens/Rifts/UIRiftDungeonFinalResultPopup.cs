namespace Emberwild.Game;

/// <summary>All rooms of a rift sleep: this is what it pays, once the player takes it.</summary>
public sealed class UIRiftDungeonFinalResultPopup : ZelmarUI
{
    private static readonly Template Template = new(nameof(UIRiftDungeonFinalResultPopup), static () => new UIRiftDungeonFinalResultPopup().Build());

    private const float Side = 104, Step = 124, BeforeBonus = 0.5f;

    private readonly Widget rewards = new() { Box = Box.At(0, 86, 660, Side) };
    private readonly Label jackpot = new Label("body", T("UI/RiftDungeon_Jackpot")) { Colour = "good", Active = false }.At(330, 258, 0.5f, 560);
    private readonly Label name = new Label("label") { Colour = "creamSoft" }.At(330, 226, 0.5f, 400);
    private readonly FigureView sleeper = new() { Zoom = 0.4f, Animation = "dying", Box = Box.At(60, 12) };
    private Action? okEvent;

    public static void Open(RiftDungeon rift, Action okEvent)
    {
        if (UIManager.Open<UIRiftDungeonFinalResultPopup>(Template) is not { } popup) return;
        popup.okEvent = okEvent;
        popup.SetRewardInfo(rift);
    }

    private PopupGround Build() => new(this, new PopupFrame(T("UI/RiftResult_Title"), 660, 400, OnClickCancel)
    {
        Children =
        {
            new Glow("#FFC63C", 0.35f).Around(330, 160, 300, 120), sleeper, rewards, name, jackpot,
            new ActionButton(Look.Blue, T("UI/Common_Cancel"), name: "Cancel") { Do = OnClickCancel, Box = Box.At(110, 308, 180, 60) },
            new ActionButton(Look.Green, T("UI/Common_Collect"), "IconGift", "Ok") { Do = OnClickOk, Box = Box.At(308, 308, 242, 60) },
        },
    });

    private void SetRewardInfo(RiftDungeon rift)
    {
        var all = rift.AllRewards();
        bool bonus = jackpot.Active = rift.AllRewardsAlike;
        AudioController.Instance.PlaySound(bonus ? ESound.riftbonus : ESound.summonresult);
        if (bonus) name.Words = Named(ItemsData.Instance.FindItemInfo(all[0].Id)!.name);
        float left = (660 - (all.Count - 1) * Step - Side - (bonus ? 34 : 0)) / 2;
        for (int i = 0; i < all.Count; i++)
        {
            bool isExtra = bonus && i == all.Count - 1;
            var cell = new UICommonItem(all[i]) { Box = Box.At(left + i * Step + (isExtra ? 34 : 0), 0, Side, Side) };
            if (isExtra) AddExtra(cell);
            rewards.Children.Add(cell);
        }
        if (StagesData.Instance.GetRiftStageInfo(rift.LIST_STAGE_INFO[0].STAGE_TEMPLATE_ID) is { } room)
            sleeper.Figure = MonstersData.Instance.FindTableInfo(room.Boss).code;
    }

    /// <summary>It drops in last.</summary>
    private void AddExtra(UICommonItem cell)
    {
        float x = cell.Box.Offset.X;
        rewards.Children.Add(
        [
            new Glow("#9BEA7C", 0.7f).Around(x + 52, 52, 92, 92), new Label("heading", "+") { Colour = "goldLight", Zoom = 1.4f }.At(x - 18, 52, 0.5f),
        ]);
        var words = new Label("hudSmall", T("UI/RiftResult_Bonus")) { Align = 0.5f, Box = Box.Fill(10, 0, 10) };
        cell.Children.Add(new Panel("SubTabSelected") { Box = Box.AroundPin(0.5f, 0, 0, -2, words.Measure(0).X + 28, 28), Children = { words } });
        cell.Play("popupOpen", BeforeBonus);
    }

    private void OnClickOk()
    {
        var gains = RiftDungeonData.Instance.GrantClearRewards();
        okEvent?.Invoke();
        Close();
        if (gains.Count > 0) UIManager.ShowGains(gains);
    }

    private void OnClickCancel() => Close();
}
