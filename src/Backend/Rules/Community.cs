using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>
/// What the community of one region does with the frames and chat lines of a signed-in account. All it knows lies in the
/// documents, each call runs within one transaction, and the account is the sender whatever a frame says.
/// </summary>
/// <param name="name">of its database</param>
/// <param name="offset">of the region's clock</param>
internal sealed class Community(string name, TimeSpan offset, Func<Village> village, Keepers keepers)
{
    public const int LongestFrame = 64 * 1024;
    private const int StagesToBoss = 10;
    private static readonly long BetweenLists = TimeSpan.FromSeconds(10).Ticks;

    private readonly Raids raids = new("*" + name, village);
    private readonly NoticeBoard board = new(name, "*" + name, keepers, village);
    private (Standings Standings, long Since)? crowd;

    public Community(string name, TimeSpan offset, Func<Village> village) : this(name, offset, village, new Keepers("*" + name)) { }

    /// <summary>Everybody sees everybody: of several servers one at a time works here.</summary>
    public IReadOnlyCollection<Place> Places { get; } = [new Place("*" + name, ""), new Place(name, NoticeBoard.Path)];

    /// <param name="utc">the time in ticks</param>
    /// <returns>the frames that go back, in order</returns>
    public IEnumerable<CommunityFrame> Answer(Documents documents, string account, string text, long utc)
    {
        if (text.Length > LongestFrame || CommunityFrame.Read(text) is not { Body: { } body } frame) return [];
        long now = utc + offset.Ticks;
        if (frame.Packet == CommunityPacketId.ENTER_GAME_SERVER) return [Enter(documents, account, body, now)];
        var keeper = keepers.Find(documents, account);
        if (keeper.IsNull) return [Reply(frame.Packet, EPacketResult.INVALID_USER)];
        switch (frame.Packet)
        {
            case CommunityPacketId.SYNC_USER_INFO:
                keepers.Describe(documents, account, keeper, body);
                return [];
            case CommunityPacketId.STAGE_SCORE:
                TakeScore(documents, account, keeper, body, now);
                return [];
            case CommunityPacketId.STAGE_RANKING_ALL_INCLUDE_ME:
                return TellRankings(Stand(documents, keeper, now), Keepers.Show(keeper));
            default:
                return [AnswerRaid(documents, account, keeper, frame.Packet, body, now)];
        }
    }

    /// <summary>A server does it before anybody waits for an answer.</summary>
    public void MeetEverybody(Documents documents)
    {
        keepers.All(documents);
        raids.FindAll(documents);
    }

    /// <summary>What everybody is called, by account. Others see no other names.</summary>
    public IReadOnlyDictionary<string, string> NamesOf(Documents documents) =>
        keepers.All(documents).ToDictionary(static one => one.Key, static one => one.Value.Name);

    /// <summary>Null for somebody who has never come.</summary>
    public string? NameOf(Documents documents, string account) => keepers.Find(documents, account) is { IsNull: false } keeper ? keeper["NAME"].AsText : null;

    /// <summary>Whether nobody else is called that, capitals or not.</summary>
    public bool IsFree(Documents documents, string account, string name) => keepers.IsFree(documents, account, name);

    public bool Knows(Documents documents, string account) => !keepers.Find(documents, account).IsNull;

    /// <summary>Whether it is kept in mind what lies there.</summary>
    public static bool Remembers(Place at) => at.IsHidden && at.Path.Split('/')[0] is Keepers.List or Raids.List;

    /// <summary>Another server has changed something.</summary>
    public void Hear(Documents documents, Place change)
    {
        keepers.Hear(documents, change);
        raids.Hear(documents, change);
    }

    /// <summary>Neighbours go on talking. Asked now and then.</summary>
    public void CatchUp(Documents documents, string account, long utc)
    {
        long now = utc + offset.Ticks;
        if (keepers.Find(documents, account) is { IsNull: false } keeper) board.CatchUp(documents, now, () => Stand(documents, keeper, now));
    }

    /// <summary>What is stored when a game writes there, and where; refuses what isn't the account's own.</summary>
    /// <param name="house">from where it comes; null where all play at one computer</param>
    public (IReadOnlyList<string> Path, Json Value) Sign(Documents documents, string account, string? house, IReadOnlyList<string> path, Json value, long utc)
    {
        if (!NoticeBoard.Concerns(path)) return (path, value);
        var keeper = keepers.Find(documents, account);
        int place = keeper.IsNull ? 0 : Stand(documents, keeper, utc + offset.Ticks).OverallPlaceOf(keeper["ID"].AsText);
        return board.Sign(documents, account, house, keeper, place, path, value, utc + offset.Ticks);
    }

    private CommunityFrame Enter(Documents documents, string account, Json body, long now)
    {
        if (keepers.Enter(documents, account, body["UUID"].AsText, body["NICKNAME"].AsText, now) is not { } keeper)
            return Reply(CommunityPacketId.ENTER_GAME_SERVER, EPacketResult.INVALID_USER);
        var (me, standings) = (Keepers.Show(keeper), Stand(documents, keeper, now));
        board.CatchUp(documents, now, () => standings);
        // Long lists go only to those who open them: after a cut a whole crowd comes in at once.
        var reply = Rankings(standings, me, whole: crowd is null);
        var profile = me.Profile();
        profile["RANKING"] = standings.RecordsOf(me);
        profile["SPEECHDIC"] = Standings.ByKind(k => me.Speech(Standings.Kinds[k]));
        profile["SCOREDIC"] = Standings.ByKind(k => me.Scores[k]);
        reply["REPRESENT"] = profile;
        if (raids.OwnOf(documents, keeper, now) is { } raid) reply["RAID_PACKET"] = raid;
        reply["PACKET_RESULT"] = Result(EPacketResult.SUCCESS);
        return new(CommunityPacketId.ENTER_GAME_SERVER, reply);
    }

    /// <summary>Long lists, which are made when they are told: nobody's save waits for them.</summary>
    private static IEnumerable<CommunityFrame> TellRankings(Standings standings, Contender me)
    {
        yield return Reply(CommunityPacketId.STAGE_RANKING_ALL_INCLUDE_ME, EPacketResult.SUCCESS);
        yield return new(CommunityPacketId.ECHO, Rankings(standings, me, whole: true));
    }

    private static Json Rankings(Standings standings, Contender me, bool whole)
    {
        var body = Json.Object();
        if (whole) body["RANKING"] = standings.Lists();
        (body["TOP3"], body["MYRANKING"]) = (standings.Best(), standings.EntriesOf(me));
        return body;
    }

    /// <summary>
    /// Neighbours stand where they are on the player's own day, so that she always has company. A crowd of players is company
    /// enough: then all see the same lists, made anew every ten seconds.
    /// </summary>
    private Standings Stand(Documents documents, Json keeper, long now)
    {
        if (crowd is { } known && Math.Abs(now - known.Since) < BetweenLists) return known.Standings;
        var players = keepers.All(documents).Values;
        crowd = keepers.AreCrowd(documents) ? (new Standings(players), now) : null;
        return crowd?.Standings ?? new(
        [
            .. players, .. village().Neighbours.Select(one => Neighbourhood.Find(one, DayOf(keeper, now), village().Rules)).OfType<Contender>(),
        ]);
    }

    /// <summary>Since her start, which lies in the future only if the clock was ahead then.</summary>
    private static double DayOf(Json keeper, long now) => Math.Max(0, now - keeper["START"].AsLong) / (double)TimeSpan.TicksPerDay;

    /// <summary>Only a better one counts, and only one that can be.</summary>
    private void TakeScore(Documents documents, string account, Json keeper, Json body, long now)
    {
        var (land, stage) = (body["ATTR"], body["SCORE"].AsInt);
        if (land.Kind != JsonKind.Integer || land.AsInt is < 0 or > 5 || stage is < 1 or > Neighbourhood.LastStage) return;
        if (keeper["SCORES"].IsNull) keeper["SCORES"] = Json.Object();
        if (stage <= keeper["SCORES"][land.AsText].AsInt) return;
        keeper["SCORES"][land.AsText] = stage;
        keepers.Keep(documents, account, keeper);
        board.Cheer(documents, stage % StagesToBoss == 0 ? village().BossCheers : village().RecordCheers, now, () => Stand(documents, keeper, now));
    }

    private CommunityFrame AnswerRaid(Documents documents, string account, Json keeper, CommunityPacketId packet, Json body, long now)
    {
        long id = body["UUID"].AsLong;
        bool own = id == keeper["RAID"].AsLong;
        var raid = packet switch
        {
            CommunityPacketId.RAID_DISCOVER => raids.Discover(documents, account, keeper, body["RAID_PACKET"], now),
            CommunityPacketId.RAID_GIVEUP => raids.GiveUp(documents, keeper, id, now),
            CommunityPacketId.RAID_STAGE_START when own => raids.Start(documents, keeper, id,
                body["STAGE_INDEX"].AsInt, body["USE_DRAGONS"].Select(static one => one.AsInt), now),
            CommunityPacketId.RAID_HELP_START when !own => raids.Start(documents, keeper, id, body["INDEX"].AsInt, [], now),
            CommunityPacketId.RAID_STAGE_END when own => raids.End(documents, keeper, id, body["STAGE_INDEX"].AsInt, body["CLEAR"].AsBool, now),
            CommunityPacketId.RAID_HELP_END when !own => raids.End(documents, keeper, id, body["INDEX"].AsInt, body["CLEAR"].AsBool, now),
            CommunityPacketId.RAID_GET_RECOMMEND_LIST => raids.Recommend(documents, keeper, (int)Keepers.Show(keeper).Scores[^1], DayOf(keeper, now), now),
            _ => null,
        };
        var reply = Reply(packet, raid is not null ? EPacketResult.SUCCESS : packet switch
        {
            CommunityPacketId.RAID_STAGE_START or CommunityPacketId.RAID_HELP_START => EPacketResult.RAID_STAGE_START_FAIL,
            >= CommunityPacketId.RAID_DISCOVER and <= CommunityPacketId.RAID_GET_RECOMMEND_LIST => EPacketResult.INVALID_RAID,
            _ => EPacketResult.INVALID_PACKET,
        });
        // Whoever can't go in sees why.
        if (packet is CommunityPacketId.RAID_STAGE_START or CommunityPacketId.RAID_HELP_START) raid ??= raids.Show(documents, id, now);
        if (raid is not null) reply.Body!["RAID_PACKET"] = raid;
        return reply;
    }

    public static CommunityFrame Reply(CommunityPacketId packet, EPacketResult result)
    {
        var body = Json.Object();
        body["PACKET_RESULT"] = Result(result);
        return new(packet, body);
    }

    private static Json Result(EPacketResult result)
    {
        var json = Json.Object();
        json["RESULT"] = (int)result;
        return json;
    }
}
