namespace Emberwild.Game;

/// <summary>A dream with three rooms, as the community server tells it.</summary>
public sealed class Raid
{
    private static readonly long Duration = TimeSpan.FromHours(8).Ticks;

    public long RAID_UUID { get; set; }
    public string RAID_OWNER { get; set; } = "";

    /// <summary>The owner's name; a neighbour's is the key of a text.</summary>
    public string NICK_NAME { get; private set; } = "";

    /// <summary>From 1 to 6: which of its rewards it pays.</summary>
    public int GRADE { get; set; }
    public long START_TIME { get; private set; }

    /// <summary>Its row among the rifts.</summary>
    public int RAID_INFO_TEMPLATE_KEY { get; set; }
    public List<RaidStage> LIST_STAGE_INFO { get; } = [];

    /// <summary>Ids of the dragons that have won a room of their owner's.</summary>
    public List<int> LIST_USED_DRAGON { get; } = [];

    public DateTime End => new(START_TIME + Duration);
    public bool IsTimeOver => ServerTime.Now >= End;

    /// <summary>Also when its time isn't.</summary>
    public bool IsOver => IsTimeOver || LIST_STAGE_INFO.TrueForAll(static room => room.IsAsleep);

    /// <summary>The place of the room that has this row; -1 when none has.</summary>
    public int FindStageIndex(int templateId) => LIST_STAGE_INFO.FindIndex(room => room.STAGE_TEMPLATE_ID == templateId);

    /// <summary>Takes over how it is now. Lists that aren't told stay.</summary>
    public bool Parse(Json raid)
    {
        if (raid.Kind != JsonKind.Object) return false;
        (RAID_UUID, RAID_OWNER, NICK_NAME) = (raid["UUID"].AsLong, raid["RAID_OWNER"].AsText, raid["NICK_NAME"].AsText);
        (GRADE, START_TIME, RAID_INFO_TEMPLATE_KEY) = (raid["GRADE"].AsInt, raid["START_TIME"].AsLong, raid["RAID_INFO_TEMPLATE_KEY"].AsInt);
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
    }

    /// <summary>Its row among the rounds.</summary>
    public int STAGE_TEMPLATE_ID { get; set; }
    public int STAGE_LEVEL { get; set; }
    public ERaidStageStatus RAID_STAGE_STATUS { get; set; }

    /// <summary>Who put it to sleep.</summary>
    public string CLEAR_USER_UUID { get; } = "";
    public string CLEAR_USER_NICK { get; } = "";
    public int CLEAR_USER_PORTRAIT { get; }

    public bool IsAsleep => RAID_STAGE_STATUS >= ERaidStageStatus.RAID_STAGE_STATUS_CLEAR;
    public bool IsMine => IsAsleep && CLEAR_USER_UUID == UserData.Instance.ThisUser.UserUid;
}
