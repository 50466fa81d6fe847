/*
 * A row that the scroll view fills through UpdateScrollViewItem, with changing quests. Its look
 * follows from the quest: Lock means done, HaveReward ready, neither still under way. A press on
 * the button only hands the current Quest to the callback; the new state shows at the next
 * filling.
 */
namespace Emberwild.Game;

/// <summary>A quest in the list: what is to be done, how far it is, and what it pays. 850 x 78.</summary>
public sealed class UIQuestItem : Panel, IScrollViewItem<Quest>
{
    /// <summary>
    /// Widths of the description, which starts at 92: with the button it ends at 682, short of the
    /// button at 706, otherwise at 832.
    /// </summary>
    private const float Beside = 740, BesideButton = 590;

    private readonly Label TMPDesc = new("label"), TMPProgress = new Label("labelSmall").At(548, 51, 0, 150);
    private readonly ProgressBar Progress = new("BarFillBlue") { Box = Box.At(92, 42, 440, 18) };
    private readonly UICommonItem RefRewardItem = new() { Box = Box.At(10, 7, 64, 64) };
    private readonly Picture stamp = new Picture("StampClover").At(42, 38, 58);
    private readonly ActionButton BtnReceive = new(Look.Green, T("UI/Common_Collect"), name: "Collect") { Box = Box.At(706, 13, 132, 50) };

    /// <param name="collect">its reward is wanted</param>
    public UIQuestItem(Action<Quest> collect) : base("ListRow", "Quest")
    {
        BtnReceive.Do = () => { if (Quest is { } quest) collect(quest); };
        Children.Add([RefRewardItem, stamp, TMPDesc, Progress, TMPProgress, BtnReceive]);
    }

    public Quest? Quest { get; private set; }

    public void UpdateScrollViewItem(Quest quest, bool selected)
    {
        bool ready = quest.HaveReward, done = quest.Lock;
        Sprite = done ? "ListRowDone" : ready ? "ListRowSelected" : "ListRow";
        TMPDesc.Words = Named(quest.TableInfo!.DescKey);
        TMPDesc.At(92, 24, 0, ready ? BesideButton : Beside);
        TMPDesc.Colour = done ? "faint" : null;
        TMPProgress.Text = quest.ProgressText;
        TMPProgress.Colour = done ? "faint" : ready ? "good" : "creamSoft";
        Progress.SetColor(ready || done);
        // Compares with the quest of the last filling, so it must stay before the assignment
        // below, or each quest would pass for the same one.
        if (quest == Quest) Progress.Value = quest.Progress;
        else Progress.Show(quest.Progress);
        (Quest, BtnReceive.Active, stamp.Active, RefRewardItem.Opacity) = (quest, ready, done, done ? 0.4f : 1);
        if (quest.RewardArray is [var reward, ..]) RefRewardItem.SetItemInfo(reward.Id, reward.Count);
    }
}
