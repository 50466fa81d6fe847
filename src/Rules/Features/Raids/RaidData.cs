namespace Emberwild.Game;

/// <summary>
/// The player's raid and those of others. They live on the community server; here is only what it told, and what the player
/// has been paid for.
/// </summary>
public sealed partial class RaidData : ZelmarData<RaidData>, IPermanentData
{
    private const int Grades = 6, LevelStep = 100;

    private OrderedDictionary<int, RiftInfo> raidInfoDic = [];

    public override string SaveKey => "raids";

    /// <summary>Without rooms while there is none.</summary>
    public Raid myRaidData { get; set; } = new();

    /// <summary>What <see cref="CreateRaidInfo"/> has drawn, to be proposed to the community server.</summary>
    public Raid myVirtualRaidData { get; } = new();

    /// <summary>Others who wait for help, by the id of their raid.</summary>
    public OrderedDictionary<long, Raid> DIC_RAID_HELP { get; } = [];

    public override async Task InitializeAsync()
    {
        raidInfoDic = await TableShelf.LoadAsync("TableRift", static row => new RiftInfo(row), static row => row.RiftId);
        coupons = await LoadCouponsAsync();
    }

    public RiftInfo? GetRaidInfo(int key) => raidInfoDic.GetValueOrDefault(key);

    /// <summary>The player's own or somebody else's that is known.</summary>
    public Raid? Find(long uuid) => myRaidData.RAID_UUID == uuid ? myRaidData : DIC_RAID_HELP.GetValueOrDefault(uuid);

    /// <summary>Starts nothing: says whether the player's own is closed in all of its rooms, as it is while it has none.</summary>
    public bool StartRaid() => myRaidData.IsAllStagesEnded();

    /// <summary>The place of a room in somebody else's raid; -1 when either isn't known.</summary>
    public int GetSelectedStageIndexByOtherRaid(long uuid, int templateId) => DIC_RAID_HELP.GetValueOrDefault(uuid)?.FindStageIndex(templateId) ?? -1;

    /// <summary>How strong the monsters are in a room of the raid that is being fought in; 0 when nobody knows.</summary>
    public int GetSelectedRaidLv(int templateId) =>
        StagesData.Instance.Unfinished is { Kind: EStageKind.Raid, Raid: var uuid }
            ? Find(uuid)?.LIST_STAGE_INFO.Find(room => room.STAGE_TEMPLATE_ID == templateId)?.STAGE_LEVEL ?? 0 : 0;

    /// <summary>Takes over the state of somebody else's raid. False when it isn't known.</summary>
    public bool ParseOtherRaid(long uuid, Json raid) => DIC_RAID_HELP.GetValueOrDefault(uuid)?.Parse(raid) ?? false;

    /// <summary>Others take the place of those known so far.</summary>
    public void TakeHelpList(Json raids)
    {
        DIC_RAID_HELP.Clear();
        foreach (var json in raids)
        {
            var raid = new Raid();
            if (raid.Parse(json)) AddHelpDic(raid);
        }
    }

    public void AddHelpDic(Raid raid) => DIC_RAID_HELP.TryAdd(raid.RAID_UUID, raid);

    public List<Raid> GetListRaidHelp() => [.. DIC_RAID_HELP.Values];

    /// <summary>Draws a raid to propose. Its rooms are about as hard as the player's best stage, up to a bit harder, up to much harder.</summary>
    public void CreateRaidInfo()
    {
        var row = raidInfoDic.GetAt(GameUtils.RandomIndex(raidInfoDic.Count)).Value;
        int[] bands = [.. Enumerable.Range(0, row.Rounds.Length)];
        GameUtils.ShuffleList(bands);
        var raid = myVirtualRaidData;
        (raid.RAID_OWNER, raid.GRADE, raid.RAID_INFO_TEMPLATE_KEY) = (UserData.Instance.ThisUser.UserUid, 1 + GameUtils.RandomIndex(Grades), row.RiftId);
        raid.SEASON_INDEX++;
        raid.LIST_STAGE_INFO.Clear();
        raid.LIST_STAGE_INFO.AddRange(row.Rounds.Select((group, i) => new RaidStage
        {
            STAGE_TEMPLATE_ID = StagesData.Instance.GetRandomRaidInfoKeyByGropID(group),
            STAGE_LEVEL = GetRaidStageLv(UserData.Instance.BestHighestStage, bands[i]),
        }));
    }

    private static int GetRaidStageLv(int best, int band) => World.Current.Random.Range(best + band * LevelStep, best + (band + 1) * LevelStep + 1);
}
