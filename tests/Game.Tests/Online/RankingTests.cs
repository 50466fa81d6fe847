/*
 * Checks how a RankingBoard reads lists of records from JSON, and how the player's own
 * RepresentData goes to text and back. The board is fed lists that mix proper records with other
 * values, and has to keep the former without failing on the latter.
 */
namespace Emberwild.Game.Tests;

public class RankingTests
{
    [Fact]
    public void A_board_takes_records_and_passes_over_the_rest()
    {
        var board = new RankingBoard(ERankingType.MAX_STAGE_FIRE);
        // Only the middle element is an object. Reading the list twice therefore gives two
        // entries, and null adds none.
        var list = Json.Parse("""[7, {"USERNICKNAME":"Juno"}, "x"]""");
        board.AddEntriesFromJson(list);
        board.AddEntriesFromJson(list);
        board.AddEntriesFromJson(null);
        board.ParseMyEntry(list[1]);
        // A value that is no record leaves the player's entry from the line before in place.
        board.ParseMyEntry(list[0]);
        Assert.Equal(["Juno", "Juno"], board.GetEntries(ERankingType.MAX_STAGE_FIRE)!.Select(e => e.userNickName));
        Assert.Equal("Juno", board.GetMyEntry(ERankingType.MAX_STAGE_FIRE)!.userNickName);
        Assert.Null(board.GetEntries(ERankingType.MAX_STAGE_WIND));

        // Places in the hall of fame count what was passed over.
        board.Clear();
        board.AddFameEntriesFromJson(list);
        // The record is second in the list and keeps place 2, although the 7 ahead of it makes no
        // entry.
        Assert.Equal(("Juno", 2), (board.Entries.Single().userNickName, board.Entries.Single().CurrentRankingInfo.RANKING));
    }

    [Fact]
    public void The_players_own_profile_reads_back_from_its_text()
    {
        using var player = new NewPlayer();
        var mine = RepresentData.Instance;
        mine.SetMySpeech(ERankingType.MAX_STAGE_WATER, "Splash!");
        string text = mine.JsonStr;
        // The speech is changed after the text was taken, so the old one can only come back by
        // being read from that text.
        mine.SetMySpeech(ERankingType.MAX_STAGE_WATER, "...");
        mine.LoadPermanentDataFromServer(text);
        Assert.Equal("Splash!", mine.RepresentInfo.SpeechDic[ERankingType.MAX_STAGE_WATER]);
        Assert.Equal(text, mine.JsonStr);
    }
}
