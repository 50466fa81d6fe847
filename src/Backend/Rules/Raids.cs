using System.Globalization;
using System.Security.Cryptography;
using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>
/// The dreams that players find and tidy up together. One lasts eight hours; whoever gives hers up and looks again
/// within that time finds the same one as she left it, so that nobody rolls for better prizes.
/// </summary>
internal sealed class Raids(string book, Func<Village> village)
{
    public const string List = "raids";
    private const int Discovered = (int)ERaidStatus.RAID_STATUS_DISCOVER, Started = (int)ERaidStatus.RAID_STATUS_START, Over = (int)ERaidStatus.RAID_STATUS_END;

    private const int Awake = (int)ERaidStageStatus.RAID_STAGE_STATUS_DISCOVER, Weak = (int)ERaidStageStatus.RAID_STAGE_STATUS_WEAK_POINT_FOUND,
        Asleep = (int)ERaidStageStatus.RAID_STAGE_STATUS_CLEAR;

    private const int HighestGrade = 6, MostRooms = 3, LevelBand = 100, HighestLevel = 10_000, ClearedDay = 1;
    private const int FirstStage = 100, MostHelped = 10, MostLookedAt = 100, Nearest = 8, MostDragons = 5;

    private static readonly long Duration = TimeSpan.FromHours(8).Ticks, Turn = TimeSpan.FromMinutes(10).Ticks;

    private readonly Register<Call> register = new(book, List, CallOf);

    /// <summary>What is known of a raid without looking at it. Neighbours may have helped since.</summary>
    private readonly record struct Call(string Owner, int Level, long End, bool WantsHelp);

    private static Call CallOf(Json raid)
    {
        var (owner, rooms) = (raid["RAID_OWNER"].AsText, raid["LIST_STAGE_INFO"]);
        return new(owner, rooms.Select(static room => room["STAGE_LEVEL"].AsInt).DefaultIfEmpty().Min(), raid["END_TIME"].AsLong,
            !raid["CLOSED"].AsBool && RaidHelp.IsWanted(rooms.Count(IsAwake), owner, HasOwnerWon(raid)));
    }

    public void FindAll(Documents documents) => register.All(documents);
    public void Hear(Documents documents, Place change) => register.Hear(documents, change);

    /// <summary>The player's own, without rooms once she has given it up; null for somebody who never had one.</summary>
    public Json? OwnOf(Documents documents, Json keeper, long now)
    {
        if (Find(documents, keeper["RAID"].AsLong, now) is not { } raid) return null;
        if (OwesPresent(raid, now)) return Reopen(documents, raid);
        if (raid["CLOSED"].AsBool) raid["LIST_STAGE_INFO"] = Json.Array();
        return raid;
    }

    /// <summary>Whoever has won a room before she gave up gets her present all the same, when the time is over.</summary>
    private static bool OwesPresent(Json raid, long now) => raid["CLOSED"].AsBool && now >= raid["END_TIME"].AsLong && HasOwnerWon(raid);

    private Json Reopen(Documents documents, Json raid)
    {
        raid["CLOSED"] = false;
        Keep(documents, raid);
        return raid;
    }

    /// <param name="proposal">what the player's game has drawn</param>
    public Json? Discover(Documents documents, string account, Json keeper, Json proposal, long now)
    {
        if (Find(documents, keeper["RAID"].AsLong, now) is { } known && (now < known["END_TIME"].AsLong || OwesPresent(known, now)))
            return Reopen(documents, known);
        var rooms = proposal["STAGE_LIST"];
        if (rooms.Count is 0 or > MostRooms || proposal["RAID_RANK"].AsInt is < 1 or > HighestGrade || !IsKnown(proposal["TEMPLATE_ID"].AsInt, rooms)
            || rooms.Any(static room => room["TEMPLATE_ID"].AsInt < 1 || room["STAGE_LEVEL"].AsInt is < 1 or > HighestLevel)) return null;

        register.Keep(documents, Key(keeper["RAID"].AsLong), Json.Null);
        // What a JSON number holds without loss.
        long id = BitConverter.ToInt64(RandomNumberGenerator.GetBytes(8)) & ((1L << 52) - 1);
        var raid = Make(id, keeper["ID"].AsText, keeper["NAME"].AsText, proposal["RAID_RANK"].AsInt, proposal["TEMPLATE_ID"].AsInt, now,
            rooms.Select(static room => (room["TEMPLATE_ID"].AsInt, room["STAGE_LEVEL"].AsInt)));
        Keep(documents, raid);
        keeper["RAID"] = id;
        documents.Write(book, [Keepers.List, account, "RAID"], id);
        return raid;
    }

    /// <summary>Others would be offered a raid that their games have never heard of. A village without tables takes any.</summary>
    private bool IsKnown(int template, Json rooms) => village().Rules.Raids is var kinds && (kinds.Count == 0 || kinds.Any(kind =>
        kind.Template == template && kind.Rooms.Count == rooms.Count
            && kind.Rooms.Zip(rooms, static (known, room) => known.Contains(room["TEMPLATE_ID"].AsInt)).All(static fits => fits)));

    public Json? GiveUp(Documents documents, Json keeper, long id, long now)
    {
        if (id != keeper["RAID"].AsLong || Find(documents, id, now) is not { } raid) return null;
        raid["CLOSED"] = true;
        Keep(documents, raid);
        return OwnOf(documents, keeper, now);
    }

    /// <summary>Somebody goes into a room, for herself or to help. Null when she can't: it sleeps, is taken or is left to the owner.</summary>
    /// <param name="dragons">who fights there; of the owner's, each wins one room at most</param>
    public Json? Start(Documents documents, Json keeper, long id, int index, IEnumerable<int> dragons, long now)
    {
        if (Find(documents, id, now) is not { } raid || raid["CLOSED"].AsBool || now >= raid["END_TIME"].AsLong) return null;
        var room = raid["LIST_STAGE_INFO"][index];
        int[] fighters = IsOwn(raid, keeper) ? [.. dragons] : [];
        if (room.IsNull || !IsOpenTo(keeper, raid, room, now) || fighters.Length > MostDragons
            || raid["LIST_USED_DRAGON"].Any(used => fighters.Contains(used.AsInt))) return null;

        (room["OCCUPY_USER"], room["OCCUPY_USER_NICK"], room["START_TIME_TICKS"]) = (keeper["ID"], keeper["NAME"], now);
        room["USE_DRAGONS"] = Json.Array(fighters.Select(static id => (Json)id));
        (raid["RAID_STATUS"], raid["ENTER_COUNT"], raid["LAST_ENTER_TIME"]) = (Started, raid["ENTER_COUNT"].AsInt + 1, now);
        Keep(documents, raid);
        return raid;
    }

    /// <summary>
    /// A fight is over. Only whoever began it can end it, and only once. Losing shows the weak spot and tires nobody. A friend
    /// whose turn was long over may come too late: the last room is the owner's by then.
    /// </summary>
    public Json? End(Documents documents, Json keeper, long id, int index, bool won, long now)
    {
        if (Find(documents, id, now) is not { } raid) return null;
        var room = raid["LIST_STAGE_INFO"][index];
        if (room.IsNull || room["OCCUPY_USER"].AsText != keeper["ID"].AsText || (won && IsLeftToOwner(keeper, raid, room, IsAwake))) return null;

        (room["OCCUPY_USER"], room["OCCUPY_USER_NICK"], room["END_TIME_TICKS"]) = ("", "", now);
        if (won)
        {
            PutToSleep(room, keeper["ID"].AsText, keeper["NAME"].AsText, keeper["PROFILE"]["PORTRAITINDEX"].AsInt, now);
            foreach (var dragon in room["USE_DRAGONS"]) raid["LIST_USED_DRAGON"].Add(dragon);
        }
        else if (IsAwake(room))
        {
            room["RAID_STAGE_STATUS"] = Weak;
            if (!room["TRY_USER_LIST"].Any(one => one.AsText == keeper["ID"].AsText)) room["TRY_USER_LIST"].Add(keeper["ID"]);
        }
        room["USE_DRAGONS"] = Json.Array();
        Settle(raid, now);
        Keep(documents, raid);
        return raid;
    }

    /// <summary>Whoever would like help now and is about as far as the player: other players, and three to five neighbours.</summary>
    /// <param name="stage">of the player</param>
    /// <param name="day">since her start</param>
    public Json Recommend(Documents documents, Json keeper, int stage, double day, long now)
    {
        var known = register.All(documents);
        foreach (var (key, _) in known.Where(one => Neighbour.Is(one.Value.Owner) && now > one.Value.End + TimeSpan.TicksPerDay * ClearedDay).ToArray())
            register.Keep(documents, key, Json.Null);
        foreach (var raid in AskForHelp(stage, day, now))
            if (register.Find(documents, Key(raid["UUID"].AsLong)).IsNull) Keep(documents, raid);

        // There may be thousands: only the nearest are looked at closely.
        return Json.Array(known.Where(one => one.Value.WantsHelp && one.Value.Owner != keeper["ID"].AsText && now < one.Value.End)
            .OrderBy(one => Math.Abs(one.Value.Level - stage)).Take(MostLookedAt).Select(one => Live(register.Find(documents, one.Key), now))
            .Where(raid => raid["LIST_STAGE_INFO"].Any(room => IsOpenTo(keeper, raid, room, now))).Take(MostHelped));
    }

    /// <summary>The neighbours' raids change every eight hours. The same ones come out as often as they are asked for.</summary>
    private IEnumerable<Json> AskForHelp(int stage, double day, long now)
    {
        var kinds = village().Rules.Raids;
        if (kinds is []) return [];
        long shift = now / Duration;
        return village().Neighbours.Where(static one => one.HasRaids).Select(one => (One: one, Stage: Neighbourhood.StageOf(one, day)))
            .Where(static one => one.Stage >= FirstStage).OrderBy(one => Math.Abs(one.Stage - stage)).Take(Nearest)
            .OrderBy(one => Dice.Roll(1000, shift, one.One.Number)).Take(3 + Dice.Roll(3, shift)).Select(one => Dream(one.One, one.Stage, kinds, shift));
    }

    private static Json Dream(Neighbour one, int stage, IReadOnlyList<RaidKind> kinds, long shift)
    {
        long id = one.Number * 100_000_000L + shift;
        var kind = kinds[Dice.Roll(kinds.Count, id)];
        int first = Dice.Roll(kind.Rooms.Count, id, 1);
        return Make(id, one.Id, one.Name, 1 + Dice.Roll(HighestGrade, id, 2), kind.Template, shift * Duration, kind.Rooms.Select((rooms, i) =>
            (rooms[Dice.Roll(rooms.Count, id, 3, i)], stage + (first + i) % kind.Rooms.Count * LevelBand + Dice.Roll(LevelBand + 1, id, 4, i))));
    }

    private static Json Make(long id, string owner, string name, int grade, int template, long now, IEnumerable<(int Template, int Level)> rooms)
    {
        var raid = Json.Object();
        (raid["UUID"], raid["RAID_OWNER"], raid["NICK_NAME"], raid["GRADE"], raid["RAID_STATUS"]) = (id, owner, name, grade, Discovered);
        (raid["START_TIME"], raid["END_TIME"], raid["RAID_INFO_TEMPLATE_KEY"]) = (now, now + Duration, template);
        raid["LIST_STAGE_INFO"] = Json.Array(rooms.Select((from, i) =>
        {
            var room = Json.Object();
            (room["INDEX"], room["OWNER_RAID"], room["TEMPLATE_ID"], room["STAGE_LEVEL"], room["RAID_STAGE_STATUS"]) =
                (i, id, from.Template, from.Level, Awake);
            room["TRY_USER_LIST"] = Json.Array();
            return room;
        }));
        raid["LIST_USED_DRAGON"] = Json.Array();
        return raid;
    }

    /// <summary>As it is now, for whoever wants to go in and can't.</summary>
    public Json? Show(Documents documents, long id, long now) => Find(documents, id, now) is { } raid && !raid["CLOSED"].AsBool ? raid : null;

    private Json? Find(Documents documents, long id, long now)
    {
        if (register.Find(documents, Key(id)) is not { IsNull: false } raid) return null;
        // Days away only if the clock was ahead for a while: nobody waits for the rest of that.
        if (raid["START_TIME"].AsLong > now + TimeSpan.TicksPerDay)
        {
            (raid["START_TIME"], raid["END_TIME"]) = (now, now + Duration);
            Keep(documents, raid);
        }
        return Live(raid, now);
    }

    private void Keep(Documents documents, Json raid) => register.Keep(documents, Key(raid["UUID"].AsLong), raid);

    /// <summary>
    /// Over the hours neighbours put rooms to sleep, the hardest first. The last one they leave to the owner, unless she
    /// has won one herself: without that she gets nothing.
    /// </summary>
    private Json Live(Json raid, long now)
    {
        long id = raid["UUID"].AsLong, start = raid["START_TIME"].AsLong;
        Neighbour[] helpers = [.. village().Neighbours.Where(one => one.HasRaids && one.Id != raid["RAID_OWNER"].AsText)];
        for (int turn = 0; turn < MostRooms && helpers.Length > 0; turn++)
        {
            long due = start + TimeSpan.FromMinutes(120 + 110 * turn + Dice.Roll(60, id, turn)).Ticks;
            var helper = helpers[Dice.Roll(helpers.Length, id, turn, 1)];
            var free = raid["LIST_STAGE_INFO"].Where(room => IsFree(room, helper.Id, due)).ToArray();
            bool helped = raid["LIST_STAGE_INFO"].Any(room => room["HELPER"].AsInt == turn + 1);
            if (due > now || helped || free.Length < (HasOwnerWon(raid) ? 1 : 2)) continue;
            var room = free.MaxBy(static room => room["STAGE_LEVEL"].AsInt)!;
            PutToSleep(room, helper.Id, helper.Name, helper.Portrait, due);
            room["HELPER"] = turn + 1;
        }
        Settle(raid, now);
        return raid;
    }

    private static bool IsOpenTo(Json keeper, Json raid, Json room, long now)
    {
        string who = keeper["ID"].AsText;
        return IsFree(room, who, now) && !IsLeftToOwner(keeper, raid, room, other => IsFree(other, who, now));
    }

    /// <param name="isLeft">whether one of the others could still be hers</param>
    private static bool IsLeftToOwner(Json keeper, Json raid, Json room, Func<Json, bool> isLeft) => !IsOwn(raid, keeper)
        && !RaidHelp.IsWanted(1 + raid["LIST_STAGE_INFO"].Count(other => other != room && isLeft(other)), raid["RAID_OWNER"].AsText, HasOwnerWon(raid));

    private static bool IsAwake(Json room) => room["RAID_STAGE_STATUS"].AsInt < Asleep;

    /// <summary>Awake, and nobody else fights there. Whoever doesn't come back has had her turn after a while.</summary>
    private static bool IsFree(Json room, string who, long when) =>
        IsAwake(room) && (room["OCCUPY_USER"].AsText is "" || room["OCCUPY_USER"].AsText == who || when >= room["START_TIME_TICKS"].AsLong + Turn);

    private static bool HasOwnerWon(Json raid) => raid["LIST_STAGE_INFO"].Any(room => room["CLEAR_USER_UUID"].AsText == raid["RAID_OWNER"].AsText);

    private static void PutToSleep(Json room, string who, string name, int portrait, long when) =>
        (room["RAID_STAGE_STATUS"], room["CLEAR_USER_UUID"], room["CLEAR_USER_NICK"], room["CLEAR_USER_PORTRAIT"], room["END_TIME_TICKS"]) =
            (Asleep, who, name, portrait, when);

    private static void Settle(Json raid, long now)
    {
        if (now >= raid["END_TIME"].AsLong || raid["LIST_STAGE_INFO"].All(static room => room["RAID_STAGE_STATUS"].AsInt == Asleep)) raid["RAID_STATUS"] = Over;
    }

    private static bool IsOwn(Json raid, Json keeper) => raid["RAID_OWNER"].AsText == keeper["ID"].AsText;
    private static string Key(long id) => id.ToString(CultureInfo.InvariantCulture);
}
