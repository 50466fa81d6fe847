/*
 * Keeps two sets of boards, one for the full lists and one for the top three, each with one board
 * per kind of ranking. The server's JSON is an object whose member names are the numbers of the
 * kinds; ByKind reads them, and BoardOf makes a board when a kind is first named. Parsing doesn't
 * raise Changed: TellChanged has to be called once the data is in.
 */
using System.Globalization;

namespace Emberwild.Game;

/// <summary>The rankings as the community last sent them, and the player's own place in each.</summary>
public sealed class RankingSystemManager : MonoSingleton<RankingSystemManager>
{
    private readonly OrderedDictionary<ERankingType, RankingBoard> rankingBoards = [], top3Boards = [];

    /// <summary>New lists have come.</summary>
    public event Action? Changed;

    public void TellChanged() => Changed?.Invoke();

    public IReadOnlyList<Represent>? GetRankingList(ERankingType kind) => rankingBoards.GetValueOrDefault(kind)?.Entries;
    public IReadOnlyList<Represent>? GetTop3RankingList(ERankingType kind) => top3Boards.GetValueOrDefault(kind)?.Entries;
    public Represent? GetMyRanking(ERankingType kind) => rankingBoards.GetValueOrDefault(kind)?.MyEntry;

    /// <summary>Asks for new ones, which come by themselves. Whoever has come further meanwhile stands where she belongs.</summary>
    public void GetTotalRankingList()
    {
        SyncMyRankData();
        VirtualServerManager.Instance.SendGetAllStageRanking(static (_, _, _) => { });
    }

    public void ParseTotalRankingData(Json? lists) => ReadLists(lists, rankingBoards);
    public void ParseTop3RankingData(Json? lists) => ReadLists(lists, top3Boards);

    public void ParseMyRankingData(Json? entries)
    {
        foreach (var (kind, entry) in ByKind(entries))
        {
            var board = BoardOf(rankingBoards, kind);
            board.ParseMyEntry(entry);
            RepresentData.Instance.TakeSpeech(kind, board.MyEntry.Speech);
        }
    }

    /// <summary>Tells the community of stages that it doesn't know yet. A first one goes there when it is reached.</summary>
    public void SyncMyRankData()
    {
        var user = UserData.Instance.ThisUser;
        if (UserData.IsCaretaker(user.Name)) return;
        foreach (var (kind, board) in rankingBoards)
        {
            // The first six kinds are cast to EAttr, so both enums must number the attributes
            // alike. TOTAL_MAX_STAGE (100) belongs to no attribute and is passed over.
            if (kind > ERankingType.MAX_STAGE_DARK) continue;
            int best = user.UserStat.GetHighestStage((EAttr)kind);
            double score = board.MyEntry.CurrentRankingInfo.SCORE;
            // A known score of 120 and a best stage of 135 sends 135; 120 against 120 sends
            // nothing.
            if (score != 0 && best != 0 && best > score) VirtualServerManager.Instance.SendStageScore(user.UserUid, user.Name, (EAttr)kind, best);
        }
    }

    private void ReadLists(Json? lists, OrderedDictionary<ERankingType, RankingBoard> boards)
    {
        foreach (var (kind, list) in ByKind(lists))
        {
            var board = BoardOf(boards, kind);
            // Lists replace, they don't add up. A kind that the JSON doesn't name keeps its old
            // entries, and the player's own entry stays in any case.
            board.Clear();
            if (list.Kind == JsonKind.Array) board.AddEntriesFromJson(list);
        }
    }

    private static RankingBoard BoardOf(OrderedDictionary<ERankingType, RankingBoard> boards, ERankingType kind)
    {
        if (!boards.TryGetValue(kind, out var board)) boards[kind] = board = new RankingBoard(kind);
        return board;
    }

    private static IEnumerable<(ERankingType Kind, Json Value)> ByKind(Json? json)
    {
        // Names that aren't whole numbers are skipped, and null JSON counts as empty.
        foreach (var (name, value) in (json ?? Json.Null).Members)
            if (int.TryParse(name, NumberStyles.Integer, CultureInfo.InvariantCulture, out int kind)) yield return ((ERankingType)kind, value);
    }
}
