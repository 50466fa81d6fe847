namespace Emberwild.Game;

/// <summary>A dream with three rooms, as the community server tells it.</summary>
public sealed class Raid
{
    private static readonly long Duration = TimeSpan.FromHours(8).Ticks;

    public long RAID_UUID { get; set; }
    public string RAID_OWNER { get; set; } = "";

    /// <summary>The owner's name; a neighbour's is the key of a text.</summary>
    public string NICK_NAME { get; private set; } = "";

    /// <summary>Counts the proposals since the game was started.</summary>
    public long SEASON_INDEX { get; set; }

    /// <summary>From 1 to 6: which of its rewards it pays.</summary>
    public int GRADE { get; set; }
    public ERaidStatus RAID_CURRENT_STATUS { get; private set; }

    // In ticks of the server's clock.
    public long START_TIME { get; private set; }
    public long END_TIME { get; private set; }
    public long LAST_ENTER_TIME { get; private set; }

    /// <summary>How often somebody has gone into one of its rooms.</summary>
    public int ENTER_COUNT { get; private set; }

    /// <summary>Its row among the rifts.</summary>
    public int RAID_INFO_TEMPLATE_KEY { get; set; }
    public List<RaidStage> LIST_STAGE_INFO { get; } = [];

    /// <summary>Ids of the dragons that have won a room of their owner's.</summary>
    public List<int> LIST_USED_DRAGON { get; } = [];

    public DateTime End => new(START_TIME + Duration);
    public bool IsTimeOver => ServerTime.Now >= End;

    /// <summary>Also when its time isn't.</summary>
    public bool IsOver => IsTimeOver || LIST_STAGE_INFO.TrueForAll(static room => room.IsAsleep);

    /// <summary>A room is open to somebody who helps.</summary>
    public bool WantsHelp => !IsTimeOver && RaidHelp.IsWanted(LIST_STAGE_INFO.Count(static room => !room.IsAsleep), RAID_OWNER,
        LIST_STAGE_INFO.Exists(room => room.IsAsleep && room.CLEAR_USER_UUID == RAID_OWNER));

    /// <summary>The community has closed every room, not only seen it fall asleep.</summary>
    public bool IsAllStagesEnded() => LIST_STAGE_INFO.TrueForAll(static room => room.RAID_STAGE_STATUS == ERaidStageStatus.RAID_STAGE_STATUS_END);

    /// <summary>The place of the room that has this row; -1 when none has.</summary>
    public int FindStageIndex(int templateId) => LIST_STAGE_INFO.FindIndex(room => room.STAGE_TEMPLATE_ID == templateId);

    /// <summary>Takes over how it is now. Lists that aren't told stay.</summary>
    public bool Parse(Json raid)
    {
        if (raid.Kind != JsonKind.Object) return false;
        (RAID_UUID, RAID_OWNER, NICK_NAME) = (raid["UUID"].AsLong, raid["RAID_OWNER"].AsText, raid["NICK_NAME"].AsText);
        (SEASON_INDEX, GRADE, RAID_INFO_TEMPLATE_KEY) = (raid["SEASON_INDEX"].AsLong, raid["GRADE"].AsInt, raid["RAID_INFO_TEMPLATE_KEY"].AsInt);
        (RAID_CURRENT_STATUS, ENTER_COUNT) = ((ERaidStatus)raid["RAID_STATUS"].AsInt, raid["ENTER_COUNT"].AsInt);
        (START_TIME, END_TIME, LAST_ENTER_TIME) = (raid["START_TIME"].AsLong, raid["END_TIME"].AsLong, raid["LAST_ENTER_TIME"].AsLong);
        Replace(LIST_STAGE_INFO, raid["LIST_STAGE_INFO"], static room => new RaidStage(room));
        Replace(LIST_USED_DRAGON, raid["LIST_USED_DRAGON"], static id => id.AsInt);
        return true;
    }

    private static void Replace<T>(List<T> list, Json told, Func<Json, T> read)
    {
        if (told.IsNull) return;
        list.Clear();
        list.AddRange(told.Select(read));
    }
}

/// <summary>A room of a raid.</summary>
public sealed class RaidStage
{
    public RaidStage() { }

    public RaidStage(Json room)
    {
        (STAGE_TEMPLATE_ID, STAGE_LEVEL, RAID_STAGE_STATUS) =
            (room["TEMPLATE_ID"].AsInt, room["STAGE_LEVEL"].AsInt, (ERaidStageStatus)room["RAID_STAGE_STATUS"].AsInt);
        (CLEAR_USER_UUID, CLEAR_USER_NICK, CLEAR_USER_PORTRAIT) =
            (room["CLEAR_USER_UUID"].AsText, room["CLEAR_USER_NICK"].AsText, room["CLEAR_USER_PORTRAIT"].AsInt);
        (OWNER_RAID, OCCUPY_USER_NICK) = (room["OWNER_RAID"].AsLong, room["OCCUPY_USER_NICK"].AsText);
        (START_TIME_TICKS, END_TIME_TICKS) = (room["START_TIME_TICKS"].AsLong, room["END_TIME_TICKS"].AsLong);
        LIST_TRY_USER_UUID = [.. room["TRY_USER_LIST"].Select(static user => user.AsText)];
    }

    /// <summary>The id of its raid.</summary>
    public long OWNER_RAID { get; }

    /// <summary>Its row among the rounds.</summary>
    public int STAGE_TEMPLATE_ID { get; set; }
    public int STAGE_LEVEL { get; set; }
    public ERaidStageStatus RAID_STAGE_STATUS { get; set; }

    /// <summary>Who put it to sleep.</summary>
    public string CLEAR_USER_UUID { get; } = "";
    public string CLEAR_USER_NICK { get; } = "";
    public int CLEAR_USER_PORTRAIT { get; }

    /// <summary>Who has tried and lost there.</summary>
    public IReadOnlyList<string> LIST_TRY_USER_UUID { get; } = [];

    /// <summary>Who fights there now, and when the last fight began and ended.</summary>
    public string OCCUPY_USER_NICK { get; } = "";
    public long START_TIME_TICKS { get; }
    public long END_TIME_TICKS { get; }

    public bool IsAsleep => RAID_STAGE_STATUS >= ERaidStageStatus.RAID_STAGE_STATUS_CLEAR;
    public bool IsMine => IsAsleep && CLEAR_USER_UUID == UserData.Instance.ThisUser.UserUid;
}
