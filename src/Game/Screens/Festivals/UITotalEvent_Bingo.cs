/*
 * Lays out the bingo squares, the lines through them and the rewards for finished lines, all read
 * from one BingoBoard. Refresh updates the squares first, then draws lines not yet drawn, and
 * rebuilds the rewards if the counts changed. Taking a reward sets crayonFrom, which holds new
 * lines back for half a second. The screen's regular Refresh draws them later, and as it pauses
 * while a popup lies on top, they wait for that too.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>The bingo card. A stamp lands on each square that is done; a crayon goes through the finished lines.</summary>
public sealed class UITotalEvent_Bingo : EventPage
{
    private const float BoardLeft = 268, BoardTop = 96, GapX = 6, GapY = 5, Stroke = 0.45f, AfterStamp = 0.3f, Dealing = 0.035f, GainsCome = 0.5f;

    private readonly BingoBoard board;
    private readonly UIEventBingoGridItem[] bingoItems;
    private readonly Widget crayon = new("Lines") { TakesInput = false }, rewardItems = new("Rewards");
    private readonly Label lineLabel = new Label("screenTitle") { Colour = "goldLight" }.At(22, 30, 0, 170);
    private readonly ActionButton collect = new(Look.Gold, T("UI/Common_CollectAll"), "IconGift", "CollectAll") { Box = Box.At(60, 518, 270, 60) };
    /// <summary>
    /// Arrays compare by reference here, so this works as long as the board hands out the same
    /// array for the same line.
    /// </summary>
    private readonly HashSet<int[]> drawn = [];
    private double crayonFrom;
    /// <summary>
    /// No real count is -1, so the first Refresh builds the rewards.
    /// </summary>
    private (int Lines, int Paid) shown = (-1, -1);

    public UITotalEvent_Bingo(TotalEventInfo row) : base(row)
    {
        board = new(row);
        const float across = UIEventBingoGridItem.Wide + GapX, down = UIEventBingoGridItem.High + GapY;
        // Index i fills the rows from the left: the remainder by Side is the column, the quotient
        // the row. Steps are 138 + 6 across and 144 + 5 down.
        bingoItems = [.. board.Quests.Select((quest, i) =>
            new UIEventBingoGridItem(quest, BoardLeft + i % BingoBoard.Side * across, BoardTop + i / BingoBoard.Side * down)
        {
            Runs = () => row.IsInPeriod, Claimed = WaitForGains,
        })];
        collect.Do = HandleReceiveBtn;
        collect.Refuse = static () => GameUtils.Say("UI/Bingo_NothingDone");
        // The order makes the layers: squares, crayon, stamps. The upper two take no input, so the
        // buttons below can still be pressed.
        Children.Add(
        [
            Ground(row, 0.1f, "#07152A70"), .. bingoItems, crayon,
            new Widget { TakesInput = false, Children = { bingoItems.Select(static square => square.blockObject) } },
            new Panel
            {
                Box = Box.At(850, 96, 390, 588), Children = { lineLabel, new EventTime(row.EndTime) { Box = Box.Pinned(1, 0, -14, 12) }, rewardItems, collect },
            },
        ]);
        Refresh();
    }

    /// <summary>The squares come one after the other, then the lines.</summary>
    protected override void WhenLive()
    {
        base.WhenLive();
        for (int i = 0; i < bingoItems.Length; i++) bingoItems[i].Deal(i * Dealing);
    }

    public override void Refresh()
    {
        foreach (var square in bingoItems) square.Refresh();
        // During building there is no clock to ask yet, and finished lines are drawn at once with
        // a longer delay.
        if (!Live || World!.Clock.Now >= crayonFrom) DrawLines();
        var now = (board.LineCount, board.PaidLines);
        if (now != shown) InitRewardItems();
        shown = now;
        collect.Disabled = !board.HasReward;
    }

    /// <summary>No line is drawn below them: the crayon waits until the player looks at the board again.</summary>
    private void WaitForGains() => crayonFrom = World!.Clock.Now + GainsCome;

    /// <summary>Those that are new, one after the other.</summary>
    private void DrawLines()
    {
        // Lines found at building wait until the squares are dealt: 20 squares would give 0.3 + 20
        // * 0.035 = 1 second.
        float delay = Live ? AfterStamp : AfterStamp + bingoItems.Length * Dealing;
        foreach (int[] line in board.FinishedLines(static quest => quest.Lock))
        {
            if (!drawn.Add(line)) continue;
            // How far the stroke runs past the outer marks: 56 for a level line, 28 for an upright
            // one.
            Vector2 first = bingoItems[line[0]].Mark, last = bingoItems[line[^1]].Mark, beyond = Vector2.Normalize(last - first) * new Vector2(56, 28);
            // Nobody draws quite straight.
            var tilt = new Vector2(first.X == last.X ? 4 : 0, first.X == last.X ? 0 : 5);
            var stroke = new CrayonLine(first - beyond + tilt, last + beyond - tilt);
            stroke.Stroke(Stroke, delay);
            crayon.Children.Add(stroke);
            // The next line starts when this one ends.
            delay += Stroke;
        }
    }

    private void InitRewardItems()
    {
        UIUtils.DestroyChildren(rewardItems);
        int lines = board.LineCount, i = 0;
        lineLabel.Words = T("UI/Bingo_Lines", lines);
        foreach (var reward in TotalEventsData.Instance.GetBingoRewardList())
        {
            var state = StateOf(reward);
            Words title = state switch
            {
                RewardState.Taken => T("BINGO_RECEIVED"),
                RewardState.Ready => T("BINGO_ABLE_RECEIVE"),
                _ => T("UI/Bingo_Lines", reward.Goal),
            };
            // Three cells to a row: i = 4 stands at x = 14 + 122 = 136, y = 60 + 116 = 176.
            rewardItems.Children.Add(new RewardCell(title, reward.Reward, $"Line{reward.Goal}")
            {
                State = state, Box = Box.At(14 + i % 3 * 122, 60 + i / 3 * 116, 118, 110),
            });
            i++;
        }
        if (TotalEventsData.Instance.GetBingoFinalReward() is { } last)
            rewardItems.Children.Add(new UIEventBingoRewardItem(last, StateOf(last)) { Box = Box.At(14, 412, 362, 96) });
    }

    /// <summary>
    /// Paid is tested first, so a reward already taken is not offered again.
    /// </summary>
    private RewardState StateOf(TotalEventQuestInfo reward) =>
        board.PaidLines >= reward.Goal ? RewardState.Taken : board.IsReady(reward) ? RewardState.Ready : RewardState.Coming;

    private void HandleReceiveBtn()
    {
        // The spreads run from left to right: the squares are taken before the line rewards.
        List<ItemAmount> gains = [.. board.TakeSquares(), .. board.TakeRewards()];
        // Must come before Refresh, which would otherwise draw the new lines at once, beneath the
        // gains.
        if (gains.Count > 0) WaitForGains();
        Refresh();
        if (gains.Count > 0) UIManager.ShowGains(ItemsData.ArrangeReward(gains));
    }
}
