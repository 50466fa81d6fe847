namespace Emberwild.Game;

/// <summary>Sixteen quests in a square. Each row, column and diagonal of finished ones is a line, and lines bring rewards.</summary>
public sealed class BingoBoard(TotalEventInfo row)
{
    public const int Side = 4;

    /// <summary>The squares of each line that there can be.</summary>
    public static IReadOnlyList<int[]> Lines { get; } =
    [
        .. Enumerable.Range(0, Side).Select(static down => Line(i => down * Side + i)),
        .. Enumerable.Range(0, Side).Select(static across => Line(i => i * Side + across)),
        Line(static i => i * Side + i), Line(static i => i * Side + Side - 1 - i),
    ];

    private static int[] Line(Func<int, int> square) => [.. Enumerable.Range(0, Side).Select(square)];

    /// <summary>In the order of their table. There may be fewer squares than places.</summary>
    public IReadOnlyList<BingoQuest> Quests { get; } = [.. QuestsData.Instance.BingoQuestDic.Values.Take(Side * Side)];

    public IEnumerable<int[]> FinishedLines(Func<BingoQuest, bool> isDone) =>
        Lines.Where(line => line.All(square => square < Quests.Count && isDone(Quests[square])));

    /// <summary>Whether its own reward was taken doesn't matter.</summary>
    public int LineCount => FinishedLines(static quest => quest.HaveReward || quest.Lock).Count();

    /// <summary>Finished lines that were paid for.</summary>
    public int PaidLines => TotalEventsData.Instance.RecordOf(row).BINGO_LINE_COUNT;

    public static IEnumerable<TotalEventQuestInfo> Rewards =>
        TotalEventsData.Instance.GetBingoFinalReward() is { } last
            ? TotalEventsData.Instance.GetBingoRewardList().Append(last)
            : TotalEventsData.Instance.GetBingoRewardList();

    /// <summary>Of a square or of a line.</summary>
    public bool HasReward => ReadySquares.Any() || Rewards.Any(IsReady);

    private IEnumerable<BingoQuest> ReadySquares => Quests.Where(static quest => quest is { HaveReward: true, Lock: false });

    public bool IsReady(TotalEventQuestInfo reward) => reward.Goal > PaidLines && reward.Goal <= LineCount;

    /// <summary>Gives what finished squares bring of their own.</summary>
    public List<ItemAmount> TakeSquares()
    {
        List<ItemAmount> gains = [];
        if (row.IsInPeriod) foreach (var square in ReadySquares) square.ReceiveRewardToList(gains);
        return gains;
    }

    /// <summary>Gives what the lines have brought since the last time.</summary>
    public List<ItemAmount> TakeRewards()
    {
        if (!row.IsInPeriod) return [];
        TotalEventQuestInfo[] ready = [.. Rewards.Where(IsReady)];
        if (ready.Length == 0) return [];
        List<ItemAmount> gains = [.. ready.Select(static reward => reward.Reward)];
        TotalEventsData.Instance.RecordOf(row).BINGO_LINE_COUNT = ready.Max(static reward => reward.Goal);
        ItemsData.Instance.Grant(gains, EItemLogReason.I_GET_QUEST_ITEM);
        TotalEventsData.Instance.SaveStep();
        return gains;
    }
}
