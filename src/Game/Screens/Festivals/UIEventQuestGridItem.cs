/*
 * Shows one event quest as a row and lets the player collect its reward. The fixed data comes from
 * the row given, the player's progress from QuestsData by the same id. Refresh derives the state
 * from both and from the server's clock, switches the parts on or off and lets Place fit the text
 * to the room left. The page calls it again and again, so a quest opens by itself when its start
 * time passes.
 */
namespace Emberwild.Game;

/// <summary>A quest of an event: ready, under way, done, or not open yet. 485 x 90.</summary>
public sealed class UIEventQuestGridItem : Panel
{
    /// <summary>
    /// Beside the button the text ends at 98 + 250 = 348, short of the button at 361. Without it
    /// the text may run to 98 + 376 = 474 of 485.
    /// </summary>
    private const float TextLeft = 98, Wide = 376, BesideButton = 250;

    private readonly EventQuestInfo row;
    private readonly UICommonItem RefRewardItem;
    private readonly Label TMPDesc, TMPProgress = new Label("caption").At(TextLeft, 75, 0, 200), TMPValidTime = new("caption") { Align = 1 };
    private readonly ProgressBar Progress = new();
    private readonly ActionButton BtnReceive;
    private readonly Picture PanelBlock = new Picture("StampClover").At(47, 44, 66);
    private readonly Widget PanelInvalidTime;

    public UIEventQuestGridItem(EventQuestInfo row) : base("ListRow", $"Quest{row.Id}")
    {
        this.row = row;
        // A quest without rewards gives an item with the id 0, and its slot stays hidden.
        RefRewardItem = new(row.Rewards.FirstOrDefault()) { Active = row.Rewards.FirstOrDefault().Id != 0, Box = Box.At(10, 8, 74, 74) };
        TMPDesc = new("label", Named(row.DescKey));
        BtnReceive = new(Look.Green, T("UI/Common_Collect"), name: $"Collect{row.Id}") { Do = OnClickRecv, Box = Box.At(361, 20, 114, 50) };
        PanelInvalidTime = new()
        {
            Children =
            {
                new Picture("IconLock").At(47, 44, 40), new Label("caption", T("UI/EventQuest_NotYet")) { Colour = "faint" }.At(TextLeft, 50, 0, 200),
                new Label("caption", Words.From(() => $"{row.StartTime:yyyy\\/MM\\/dd HH:mm:ss} {LocalizeText.Translate("부터 시작")}")) { Colour = "warn" }
                    .At(TextLeft, 72, 0, Wide),
            },
        };
        // A quest without an end gets no countdown, and the label stays blank.
        if (row.EndTime != DateTime.MaxValue) TMPValidTime.Add(new Countdown(() => row.EndTime));
        Children.Add([RefRewardItem, TMPDesc, Progress, TMPProgress, TMPValidTime, BtnReceive, PanelBlock, PanelInvalidTime]);
        Refresh();
    }

    /// <summary>
    /// Looked up at each use. It is null while the player has no entry for the quest, which then
    /// shows as 0 of its goal and cannot be collected.
    /// </summary>
    private EventQuest? Quest => QuestsData.Instance.EventQuestDic.GetValueOrDefault(row.Id);
    private bool IsReady => Quest is { HaveReward: true, Lock: false };

    public void Refresh()
    {
        var quest = Quest;
        bool later = row.StartTime > ServerTime.Now, done = quest is { Lock: true }, ready = IsReady;
        Sprite = done || later ? "ListRowDone" : ready ? "ListRowSelected" : "ListRow";
        (BtnReceive.Active, PanelBlock.Active, PanelInvalidTime.Active) = (ready, done, later);
        Progress.Active = TMPProgress.Active = TMPValidTime.Active = !later;
        RefRewardItem.Opacity = done || later ? 0.4f : 1;
        TMPDesc.Colour = TMPProgress.Colour = TMPValidTime.Colour = done ? "faint" : null;
        Progress.SetColor(ready);
        Progress.Value = quest?.Progress ?? 0;
        TMPProgress.Text = done ? LocalizeText.Translate("UI/EventQuest_Done") : quest?.ProgressText ?? $"0/{Numbers.Whole(row.Goal)}";
        Place(ready ? BesideButton : Wide);
    }

    private void Place(float wide)
    {
        Progress.Box = Box.At(TextLeft, 46, wide, 15);
        TMPValidTime.Box = Box.At(TextLeft, 65, wide, 20);
        // Long sentences take two small lines.
        TMPDesc.Style = "label";
        // Measured in the large style, which is set again first because an earlier pass may have
        // left the small one. At a width of 376, words measuring 437 give 375.8 and stay on one
        // line; 438 give 376.7 and wrap.
        bool isLong = TMPDesc.Measure(0).X * 0.86f > wide;
        if (isLong) TMPDesc.Style = "labelSmall";
        TMPDesc.Wraps = isLong;
        TMPDesc.Box = isLong ? Box.At(TextLeft, 3, wide, 42) : Box.At(TextLeft, 12, wide, 26);
    }

    private void OnClickRecv()
    {
        if (!IsReady) return;
        Quest!.ReceiveReward();
        Refresh();
        // Refresh has just set the stamp from the quest's Lock, so it bounces only if the reward
        // was really taken.
        if (PanelBlock.Active) PanelBlock.Punch(0.3f, 0.4f);
    }
}
