namespace Emberwild.Game;

/// <summary>A mission on a page of a story book: read, under way, soon to come, or still in the shade. 504 x 92.</summary>
public sealed class UIStoryQuestItem : Panel, IScrollViewItem<StoryMissionInfo>
{
    private const int InSight = 3;
    private const float Beside = 330, BesideButton = 248;

    private readonly UICommonItem RefRewardItem = new() { Box = Box.At(12, 10, 72, 72) };
    private readonly Glow LastRewardEffect = new Glow("#FFD75E", 0.8f).Around(48, 46, 62, 62);
    private readonly Label TMPTitle = new("labelSmall") { Wraps = true, LineHeight = 22 }, TMPProgress = new Label("labelSmall").At(238, 72, 0, 114);
    private readonly ProgressBar Progress = new() { Box = Box.At(96, 66, 132, 12) };
    private readonly Panel PanelBlock = new("CardShade") { Opacity = 0.7f, Box = Box.Fill(2, 2, 2, 2) };
    private readonly Picture PanelLock = new Picture("IconLock").At(462, 46, 42),
        PanelClear = new Picture("IconCheck").At(462, 46, 44), taken = new Picture("IconCheck").At(48, 44, 40);
    private readonly ActionButton BtnReceive = new(Look.Green, T("UI/Common_Collect"), "IconGift", "Collect") { Box = Box.At(362, 20, 128, 52) };
    private readonly ActionButton BtnShowDialogue = new(Look.Blue, T("UI/StoryBook_Replay"), name: "Replay") { Box = Box.At(354, 24, 136, 44) };
    private StoryMissionInfo? shown;

    /// <param name="press">its reward is wanted, or its scene once more</param>
    public UIStoryQuestItem(Action<StoryMissionInfo> press) : base("ListRowDone", "Step")
    {
        BtnReceive.Do = BtnShowDialogue.Do = () => { if (shown is { } step) press(step); };
        Children.Add([LastRewardEffect, RefRewardItem, taken, TMPTitle, Progress, TMPProgress, PanelLock, PanelClear, PanelBlock, BtnReceive, BtnShowDialogue]);
    }

    public void UpdateScrollViewItem(StoryMissionInfo step, bool selected)
    {
        shown = step;
        var book = QuestsData.Instance.StoryMissionDic[step.Id];
        int ahead = step.Lv - book.CurrLv, count = ahead < 0 ? step.Goal : ahead == 0 ? book.Curr : 0;
        bool done = ahead < 0, now = ahead == 0, told = done && step.DialogueId != 0, ready = now && book.HaveReward;
        Sprite = now ? "ListRowSelected" : "ListRowDone";
        TMPTitle.Words = Named(step.DescKey);
        TMPTitle.Colour = now ? "cream" : done ? "muted" : "creamSoft";
        TMPTitle.Box = Box.At(96, 6, ready || told ? BesideButton : Beside, 56);
        TMPProgress.Text = $"[{Numbers.Whole(count)} / {Numbers.Whole(step.Goal)}]";
        TMPProgress.Colour = now ? "goldLight" : "muted";
        Progress.SetColor(done);
        Progress.Show((float)count / step.Goal);
        (BtnReceive.Active, BtnShowDialogue.Active, PanelClear.Active) = (ready, told, done && !told);
        (PanelLock.Active, PanelBlock.Active) = (ahead is > 0 and <= InSight, ahead > InSight);
        LastRewardEffect.Active = !done && step.Lv == QuestsData.Instance.StoryMissionInfoDic[step.Id].Count - 1;
        if (step.Rewards is [var reward, ..]) RefRewardItem.SetItemInfo(reward.Id, reward.Count);
        RefRewardItem.Opacity = done ? 0.45f : 1;
        taken.Active = done;
    }
}
