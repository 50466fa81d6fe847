using System.Globalization;
using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>
/// The chat: who wrote what, by the time it was written. Players' lines bear the name of the account they come from,
/// whatever was sent. Neighbours write by the calendar of the village,
/// which began the day before the first player came: she finds them talking.
/// </summary>
internal sealed class NoticeBoard(string community, string book, Keepers keepers, Func<Village> village)
{
    private const int Kept = 60, LongestMessage = 100, Weeks = 28, Fortnight = 14, CheersIn = 5;
    private const int FirstMinute = 7 * 60, LastMinute = 22 * 60;

    /// <summary>Of the lines.</summary>
    public const string Path = "COMMUNITY/CHAT/NORMAL";

    private static readonly string[] Lines = Path.Split('/'), Muted = ["COMMUNITY", "CHAT", "BLACK_LIST"];
    private static readonly long BetweenCheers = TimeSpan.FromMinutes(10).Ticks, BetweenLooks = TimeSpan.FromSeconds(20).Ticks;

    /// <summary>From where those write whose lines are kept, as far as they have written since the start.</summary>
    private readonly Dictionary<string, string> houses = [];

    private long looked;

    public static bool Concerns(IReadOnlyList<string> path) => path.Count == 0 || path[0] == Lines[0] && (path.Count == 1 || path[1] == Lines[1]);

    /// <summary>What a game may write there: a line of its player's own, or whom she mutes. Refuses all else.</summary>
    /// <param name="house">from where she writes; null where all play at one computer</param>
    /// <returns>Where it goes. A line is said when it arrives, whatever the player's own clock shows.</returns>
    public (IReadOnlyList<string> Path, Json Value) Sign(Documents documents, string account, string? house,
        Json keeper, int place, IReadOnlyList<string> path, Json value, long now)
    {
        if (keeper.IsNull || path.Count != Lines.Length + 1) throw Refusal();
        if (path[2] == Muted[2] && path[3] == keeper["ID"].AsText) return (path, value);
        string message = OneLine.Of(value["MESSAGE"].AsText, LongestMessage);
        if (path[2] != Lines[2] || message.Length == 0) throw Refusal();

        houses[account] = house ?? account;
        MakeRoom(documents, lines: 1, now, account);
        var line = Json.Object();
        (line["SENDER"], line["USER_ID"], line["MESSAGE"]) = (keeper["NAME"], account, message);
        (line["PORTRAIT"], line["SCORE"]) = (value["PORTRAIT"].AsInt, place);
        return (FreeAt(documents, now), line);
    }

    private string[] FreeAt(Documents documents, long time)
    {
        while (!documents.Read(community, At(time)).IsNull) time++;
        return At(time);
    }

    /// <summary>Writes what neighbours have said since yesterday, or since this was last asked.</summary>
    /// <param name="standings">whoever writes is seen with her place</param>
    public void CatchUp(Documents documents, long now, Func<Standings> standings)
    {
        // Every game comes by twice a minute, and there may be thousands.
        if (Math.Abs(now - looked) < BetweenLooks) return;
        looked = now;
        long today = now - now % TimeSpan.TicksPerDay;
        if (documents.Read(book, "opened") is not { IsNull: false } opened || opened.AsLong > today) documents.Write(book, ["opened"], opened = today - TimeSpan.TicksPerDay);
        long heard = Math.Max(documents.Read(book, "heard").AsLong, today - TimeSpan.TicksPerDay);
        if (heard > now + TimeSpan.TicksPerDay)
        {
            TakeBack(documents, now);
            heard = today - TimeSpan.TicksPerDay;
        }
        var due = new List<(long Time, int Neighbour, string Text)>();
        for (long day = heard - heard % TimeSpan.TicksPerDay; day <= today; day += TimeSpan.TicksPerDay)
            if (day >= opened.AsLong)
                due.AddRange(Plan(documents, (int)((day - opened.AsLong) / TimeSpan.TicksPerDay), day).Where(line => line.Time > heard && line.Time <= now));
        if (due is []) return;
        MakeRoom(documents, due.Count, now);
        var places = standings();
        foreach (var (time, neighbour, text) in due.OrderBy(static line => line.Time).TakeLast(Kept)) Say(documents, neighbour, text, time, places);
        documents.Write(book, ["heard"], now);
    }

    /// <summary>
    /// The clock was ahead for a while, and only the latest lines are kept: until that day nobody would read anything new.
    /// What players wrote then was said just now; neighbours will say theirs when it is time.
    /// </summary>
    private void TakeBack(Documents documents, long now)
    {
        string last = now.ToString(CultureInfo.InvariantCulture);
        foreach (var (time, line) in Documents.Children(documents.Read(community, Lines)).Where(line => string.CompareOrdinal(line.Key, last) > 0).ToArray())
        {
            documents.Write(community, [.. Lines, time], Json.Null);
            if (line.Has("USER_ID")) documents.Write(community, FreeAt(documents, now), line);
        }
    }

    /// <summary>The day's lines spread from morning to night. Whoever answers does so within minutes.</summary>
    private IEnumerable<(long Time, int Neighbour, string Text)> Plan(Documents documents, int day, long midnight)
    {
        BoardLine[] lines = [.. village().Board.Where(line => line.Day == day % Weeks + 1)];
        foreach (var (first, text, coupon) in village().Passing)
            if (day + 1 >= first && (day + 1 - first) % Fortnight == 0 && lines is not [] && !keepers.AllHaveUsed(documents, coupon))
                lines = [.. lines, new BoardLine(0, AnyCheerful(day, first), text, false)];

        int talks = lines.Count(static line => !line.Answers), talk = 0;
        double minute = FirstMinute;
        foreach (var line in lines)
        {
            double room = (LastMinute - FirstMinute) / (double)talks;
            minute = line.Answers ? minute + 2 + Dice.Roll(4, day, line.Neighbour) : FirstMinute + room * (talk++ + Dice.Roll(80, day, line.Neighbour) / 100.0);
            yield return (midnight + TimeSpan.FromMinutes(minute).Ticks + talk, line.Neighbour, line.Text);
        }
    }

    /// <summary>Somebody calls out after one in five such moments, not too often, and never the same twice running.</summary>
    public void Cheer(Documents documents, IReadOnlyList<string> cheers, long now, Func<Standings> standings)
    {
        var last = documents.Read(book, "cheer");
        if (cheers.Count < 2 || Dice.Roll(CheersIn, now) != 0 || Math.Abs(now - last["TIME"].AsLong) < BetweenCheers || AnyCheerful(now) is not (> 0 and var neighbour))
            return;
        int choice = Dice.Roll(cheers.Count, now, 1);
        if (cheers[choice] == last["TEXT"].AsText) choice = (choice + 1) % cheers.Count;
        var said = Json.Object();
        (said["TIME"], said["TEXT"]) = (now, cheers[choice]);
        documents.Write(book, ["cheer"], said);
        MakeRoom(documents, lines: 1, now);
        Say(documents, neighbour, cheers[choice], now, standings());
    }

    private int AnyCheerful(params ReadOnlySpan<long> occasion)
    {
        Neighbour[] cheerful = [.. village().Neighbours.Where(static one => one.Cheers)];
        return cheerful is [] ? 0 : cheerful[Dice.Roll(cheerful.Length, occasion)].Number;
    }

    private void Say(Documents documents, int number, string text, long time, Standings standings)
    {
        if (village().Neighbours.FirstOrDefault(one => one.Number == number) is not { } neighbour) return;
        var line = Json.Object();
        (line["SENDER"], line["ID"], line["MESSAGE"]) = (neighbour.Name, neighbour.Id, text);
        (line["PORTRAIT"], line["SCORE"]) = (neighbour.Portrait, standings.OverallPlaceOf(neighbour.Id));
        documents.Write(community, At(time), line);
    }

    private static string[] At(long time) => [.. Lines, time.ToString(CultureInfo.InvariantCulture)];

    /// <summary>
    /// The oldest lines go. But while one house has more than half of them, what players of others have said since yesterday stays. There are
    /// never more lines than games see, or one that comes into view again would pass for a new one.
    /// </summary>
    /// <param name="writer">who is about to write; nobody for neighbours</param>
    private void MakeRoom(Documents documents, int lines, long now, string writer = "")
    {
        var all = Documents.Children(documents.Read(community, Lines)).Select(static line => (Time: line.Key, Account: line.Value["USER_ID"].AsText))
            .OrderBy(static line => line.Time, StringComparer.Ordinal).ToArray();
        var kept = all.TakeLast(Kept).ToList();
        string yesterday = (now - TimeSpan.TicksPerDay).ToString(CultureInfo.InvariantCulture);
        while (kept.Count > Math.Max(0, Kept - lines))
        {
            string? loudest = kept.Select(static line => line.Account).Append(writer).Where(static account => account.Length > 0)
                .CountBy(HouseOf).FirstOrDefault(static house => house.Value > Kept / 2).Key;
            kept.RemoveAt(kept.FindIndex(line => loudest is null || line.Account.Length == 0 || HouseOf(line.Account) == loudest
                || string.CompareOrdinal(line.Time, yesterday) < 0));
        }
        foreach (var (time, _) in all.Except(kept)) documents.Write(community, [.. Lines, time], Json.Null);
        foreach (string silent in houses.Keys.Except(kept.Select(static line => line.Account).Append(writer)).ToArray()) houses.Remove(silent);
    }

    private string HouseOf(string account) => houses.GetValueOrDefault(account, account);

    private static ServiceException Refusal() => new(ServiceError.Refused, "Only lines of one's own are taken");
}
