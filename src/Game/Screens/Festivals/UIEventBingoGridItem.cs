/*
 * Shows one bingo quest as under way, ready to collect or done, and Refresh chooses among the
 * three from the quest's Lock and HaveReward. The stamp is made here but is no child of the
 * square: the board page puts it into a layer above the crayon lines. Pressing the button takes
 * the reward, refreshes the square and then tells the page through Claimed. The stamped field
 * holds the last state seen, so that the landing plays once.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>A square of the bingo board: its quest, and a button as soon as that is done. 138 x 144; the stamp lies above the lines.</summary>
public sealed class UIEventBingoGridItem : Panel
{
    public const float Wide = 138, High = 144;

    private readonly Label descLabel, countLabel = new Label("labelSmall").At(Wide / 2, 120, 0.5f, Wide - 14);
    private readonly ProgressBar progress = new("BarFillBlue") { Box = Box.At(14, 92, Wide - 28, 14) };
    private readonly Widget receive;
    private bool stamped;

    public UIEventBingoGridItem(BingoQuest quest, float x, float y) : base("ListRow", $"Square{quest.Id}")
    {
        BINGO_QUEST = quest;
        Box = Box.At(x, y, Wide, High);
        // Placed in the page's coordinates, x and y included, because its parent is the page's
        // stamp layer and not this square.
        blockObject = new Picture("StampClover") { Active = false }.At(x + Wide / 2, y + 102, 68);
        var reward = quest.RewardArray.FirstOrDefault();
        var icon = ItemsData.Instance.FindItemInfo(reward.Id) is { } item ? UISpriteName.GetItemIcon(item) : "";
        descLabel = new("labelSmall", Named(quest.TableInfo.DescKey)) { Align = 0.5f, Wraps = true, Box = Box.At(8, 4, Wide - 16, 66) };
        receive = new()
        {
            Children =
            {
                new Picture(icon).At(Wide / 2 - 18, 80, 34), new Label("label", T("UI/Common_Count", Numbers.Whole(reward.Count))).At(Wide / 2 + 4, 81, 0, 56),
                new ActionButton(Look.Green, T("UI/Common_Collect"), name: $"Collect{quest.Id}") { Do = HandleReceiveBtn, Box = Box.At(12, 98, Wide - 24, 40) },
            },
        };
        Children.Add([descLabel, progress, countLabel, receive]);
        Refresh();
        stamped = quest.Lock;
    }

    public BingoQuest BINGO_QUEST { get; }

    /// <summary>Its reward was taken.</summary>
    public Picture blockObject { get; }

    /// <summary>Whether the board still counts.</summary>
    public Func<bool> Runs { get; init; } = static () => true;
    public Action Claimed { get; init; } = static () => { };

    /// <summary>
    /// The board page draws its crayon lines through this point.
    /// </summary>
    public Vector2 Mark => blockObject.Box.Offset;

    public void Refresh()
    {
        // Done wins over ready, so exactly one of the three looks applies.
        bool done = BINGO_QUEST.Lock, ready = BINGO_QUEST.HaveReward && !done;
        Sprite = done ? "ListRowDone" : ready ? "ListRowSelected" : "ListRow";
        (blockObject.Active, receive.Active, progress.Active, countLabel.Active) = (done, ready, !done && !ready, !done && !ready);
        descLabel.Colour = done ? "faint" : null;
        progress.Value = BINGO_QUEST.Progress;
        countLabel.Text = $"{Numbers.Whole(BINGO_QUEST.Curr)}/{Numbers.Whole(BINGO_QUEST.TableInfo.Goal)}";
        // Lands when the quest became locked since the last Refresh. A square already locked while
        // the page is being built shows its stamp without sound or motion.
        if (done && !stamped && Live) Stamp();
        stamped = done;
    }

    /// <summary>It is laid on the table.</summary>
    public void Deal(float delay)
    {
        // The stamp has another parent, so it would not shrink and fade along with the square by
        // itself.
        foreach (var piece in (ReadOnlySpan<Widget>)[this, blockObject])
        {
            (piece.Scale, piece.Opacity) = (new(0.5f), 0);
            piece.ScaleTo(1, 0.3f).Ease(Ease.OutBackBy(1.4f)).Delay(delay);
            piece.FadeTo(1, 0.15f).Delay(delay);
        }
    }

    private void Stamp()
    {
        AudioController.Instance.PlaySound(ESound.stamp);
        (blockObject.Scale, blockObject.Opacity) = (new(2.4f), 0);
        blockObject.ScaleTo(1, 0.35f).Ease(Ease.OutBounce);
        blockObject.FadeTo(1, 0.15f);
    }

    private void HandleReceiveBtn()
    {
        // Asked again at the press, as the quest may have changed since the button was last shown.
        if (BINGO_QUEST.Lock || !BINGO_QUEST.HaveReward) return;
        if (Runs()) BINGO_QUEST.ReceiveReward();
        else GameUtils.Say("이벤트 기간이 아닙니다.");
        Refresh();
        Claimed();
    }
}
