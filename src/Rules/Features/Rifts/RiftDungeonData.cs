namespace Emberwild.Game;

/// <summary>The rifts, one for each level of difficulty. The player looks at one of them at a time.</summary>
public sealed partial class RiftDungeonData : ZelmarData<RiftDungeonData>, IPermanentData
{
    private const int Rewards = 3;

    private readonly StoredChildren children = new();
    private OrderedDictionary<int, List<RiftDungeonInfo>> riftInfoByLevel = [];

    public override string SaveKey => "riftdungeons";

    public RiftDungeon? mySelectedRiftDungeonInstanceData { get; set; } = new();
    public OrderedDictionary<int, RiftDungeon> myRiftDungeonInstanceDataDic { get; } = [];

    public override async Task InitializeAsync()
    {
        riftInfoByLevel = await TableShelf.LoadGroupsAsync("TableRift", static row => new RiftDungeonInfo(row), static row => row.LevelGroup);
        foreach (int level in riftInfoByLevel.Keys) myRiftDungeonInstanceDataDic.TryAdd(level, new RiftDungeon(level));
    }

    public override string JsonStr
    {
        get
        {
            var json = Json.Object();
            foreach (var (level, rift) in myRiftDungeonInstanceDataDic) json[Stored.Text(level)] = Stored.From(rift);
            return children.AddUnread(json).ToString();
        }
    }

    protected override void Read(Json stored) => children.Read(stored, (_, record) =>
    {
        var rift = Stored.To<RiftDungeon>(record);
        if (rift.RIFT_DUNGEON_LEVEL_KEY_INT == 0) throw new FormatException("It has no level.");
        myRiftDungeonInstanceDataDic[rift.RIFT_DUNGEON_LEVEL_KEY_INT] = rift;
    });

    public RiftDungeonInfo? GetRiftDungeonInfo(int level, int riftId) => riftInfoByLevel.GetValueOrDefault(level)?.Find(row => row.RiftId == riftId);

    /// <summary>How strong the monsters of a difficulty are.</summary>
    public static int GetRiftDungeonStageLv(int level) => level switch { 1 => 200, 2 => 700, _ => 800 * level - 800 };

    /// <summary>Of a room of the selected rift; 0 when it has none with this row.</summary>
    public int GetSelectedRiftDungeonLv(int templateId) =>
        mySelectedRiftDungeonInstanceData is { } rift && rift.FindStageIndex(templateId) is >= 0 and var place ? rift.LIST_STAGE_INFO[place].STAGE_LEVEL : 0;

    public bool CanCollect => myRiftDungeonInstanceDataDic.Values.Any(static rift => rift.CanCollect);

    /// <summary>A difficulty opens with the first end of the one below.</summary>
    public bool CheckClearLastDiff(int level) => level == 1 || myRiftDungeonInstanceDataDic.GetValueOrDefault(level - 1) is { CLEAR_COUNT: > 0 };

    /// <summary>Draws which rift of its level it is. Its rewards are still open.</summary>
    public void CreateRiftDungeonFirst(int level)
    {
        if (!riftInfoByLevel.TryGetValue(level, out var rows)) return;
        if (!myRiftDungeonInstanceDataDic.TryGetValue(level, out var rift)) myRiftDungeonInstanceDataDic[level] = rift = new RiftDungeon(level);
        var row = World.Random.Pick(rows);
        (rift.RIFT_INFO_TEMPLATE_KEY, rift.SEASON_INDEX) = (row.RiftId, row.SeasonIndex);
        rift.LIST_FIXED_REWARD.Clear();
    }

    /// <summary>Draws three of six rewards. The same may come again.</summary>
    public void RefreshFixedRefresh(int level)
    {
        if (mySelectedRiftDungeonInstanceData is not { } rift || level != rift.RIFT_DUNGEON_LEVEL_KEY_INT || RowOf(rift) is not { } row) return;
        rift.LIST_FIXED_REWARD.Clear();
        for (int i = 0; i < Rewards; i++) rift.LIST_FIXED_REWARD.Add(row.Rewards[GameUtils.RandomIndex(row.Rewards.Length)]);
        rift.REFRESH_COUNT++;
    }

    /// <summary>Opens the selected rift: behind its door lie three rooms.</summary>
    public void CreateStageList(int grade)
    {
        if (mySelectedRiftDungeonInstanceData is not { } rift) return;
        rift.LIST_STAGE_INFO.Clear();
        if (RowOf(rift) is not { } row) return;
        (rift.START_TIME, rift.GRADE) = (ServerTime.Now.Ticks, grade);
        int level = GetRiftDungeonStageLv(rift.RIFT_DUNGEON_LEVEL_KEY_INT);
        foreach (int group in row.Rounds)
            rift.LIST_STAGE_INFO.Add(new()
            {
                INDEX = rift.LIST_STAGE_INFO.Count, STAGE_TEMPLATE_ID = StagesData.Instance.GetRandomRiftInfoKeyByGropID(group), STAGE_LEVEL = level,
            });
    }

    private RiftDungeonInfo? RowOf(RiftDungeon rift) => GetRiftDungeonInfo(rift.RIFT_DUNGEON_LEVEL_KEY_INT, rift.RIFT_INFO_TEMPLATE_KEY);
}
