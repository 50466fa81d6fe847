namespace Emberwild.Game;

/// <summary>The tables of all stages, where the player is on the way, and the stage that is being fought.</summary>
public sealed partial class StagesData : ZelmarData<StagesData>, IPermanentData
{
    private const int FirstLord = 109001;

    private Stage stage = new();
    private IReadOnlyList<StageInfo> stages = [];
    private IReadOnlyList<HostInfo> hosts = [];
    private OrderedDictionary<int, AttrStageInfo> attrStages = [];
    private OrderedDictionary<int, AdventStageInfo> adventStages = [];
    private Rounds<RiftRoundInfo> riftRounds = new([]);
    private Rounds<RaidRoundInfo> raidRounds = new([]);

    public override string SaveKey => "stages";

    public int CurrStage { get => stage.CurrStage; set => stage.CurrStage = value; }
    public EAttr CurrStageAttr { get => stage.CurrStageAttr; set => stage.CurrStageAttr = value; }
    public bool Proceeding { get => stage.Proceeding; set => stage.Proceeding = value; }
    public int DragonLordId { get => stage.CurrDlid < 1 ? FirstLord : stage.CurrDlid; set => stage.CurrDlid = value; }
    public IReadOnlyList<int> AtdgProgressList => stage.AtdgProgress;

    /// <summary>The stage that is being fought, of whatever kind.</summary>
    public StageInfo? CurrStageInfo { get; set; }

    /// <summary>The side stage that was entered and is neither won nor lost yet.</summary>
    public SideStageId? Unfinished
    {
        get => stage.Unfinished;
        set
        {
            stage.Unfinished = value;
            SaveData();
        }
    }

    public override async Task InitializeAsync()
    {
        stages = await TableShelf.LoadAsync("TableStage", static row => new StageInfo(row));
        hosts = await TableShelf.LoadAsync("TableHost", static row => new HostInfo(row));
        attrStages = await TableShelf.LoadAsync("TableAttrDungeon", static row => new AttrStageInfo(row), static row => row.StageId);
        riftRounds = new(await TableShelf.LoadAsync("TableRiftRound", static row => new RiftRoundInfo(row)));
        raidRounds = new(await TableShelf.LoadAsync("TableRiftRound", static row => new RaidRoundInfo(row)));
        adventStages = await TableShelf.LoadAsync("TableAdventDungeonStage", static row => new AdventStageInfo(row), static row => row.StageId);
        stage = new Stage();
        SaveData();
    }

    public override string JsonStr => stage.ToJson().ToString();

    protected override void Read(Json stored) => stage = Stage.FromJson(stored);

    public int GetMaxStageCount() => stages.Count;
    public int GetWaveCount(int number) => Find(number)?.Wave ?? 0;
    public int StageManaGem(int number) => Find(number)?.ManaGemWave ?? 0;

    /// <summary>What a round of a rift pays that is as hard as this stage. The last stage pays nothing.</summary>
    public int GetRiftDungeonWaveRewardGold(int number) => number < stages.Count ? Find(number)?.ManaGemStage ?? 0 : 0;

    /// <summary>The evolution stone that a round of a rift drops this time, or 0.</summary>
    public int GetRiftDungeonRiftStoneId(int number) => number < stages.Count ? Find(number)?.RollEvolStoneDrop() ?? 0 : 0;

    /// <summary>Stages on the way give no rift stones.</summary>
    public bool ValidGetRiftStone() => false;

    private StageInfo? Find(int number) => stages.ElementAtOrDefault(number - 1);

    /// <summary>Makes the player's place on the way the stage to be fought. A place beyond the table counts as its end.</summary>
    public void SetMainStageInfo()
    {
        CurrStage = Math.Clamp(CurrStage, 1, Math.Max(1, stages.Count));
        CurrStageInfo = Find(CurrStage);
    }

    /// <summary>Monster id of the boss of a main stage: a host of the land, or the one who comes there in all lands.</summary>
    public int FindBoss(StageInfo main) => FindHost(main) is { Boss: not 0 and var host } ? host : main.Boss;

    /// <summary>How many times its usual health a boss has where the player is.</summary>
    public float HealthOfBoss(int boss) => Receiving(boss)?.Health ?? 1;

    /// <summary>How well it knows its skills there.</summary>
    public int SkillOfBoss(int boss) => Receiving(boss)?.Skill ?? 1;

    private HostInfo? Receiving(int boss) => CurrStageInfo is { Kind: EStageKind.Main } main && FindBoss(main) == boss ? FindHost(main) : null;

    private HostInfo? FindHost(StageInfo main) => hosts.LastOrDefault(host => host.Receives(CurrStageAttr, main.Stage));

    /// <summary>The id must exist.</summary>
    public void SetAttrStageInfo(int stageId) => CurrStageInfo = attrStages[stageId];

    // An unknown id leaves these three as they are.
    public void SetRaidStageInfo(int roundId) => CurrStageInfo = GetRaidStageInfo(roundId) ?? CurrStageInfo;
    public void SetRiftStageInfo(int roundId) => CurrStageInfo = GetRiftStageInfo(roundId) ?? CurrStageInfo;
    public void SetAdventStageInfo(int stageId) => CurrStageInfo = GetAdventDungeonStageInfo(stageId) ?? CurrStageInfo;

    public AttrStageInfo? GetAttrStageInfo(int stageId) => attrStages.GetValueOrDefault(stageId);
    public RaidRoundInfo? GetRaidStageInfo(int roundId) => raidRounds.Find(roundId);
    public RiftRoundInfo? GetRiftStageInfo(int roundId) => riftRounds.Find(roundId);
    public AdventStageInfo? GetAdventDungeonStageInfo(int stageId) => adventStages.GetValueOrDefault(stageId);
    public bool IsValidRaidStage(int roundId) => GetRaidStageInfo(roundId) is not null;
    public bool IsValidRiftStage(int roundId) => GetRiftStageInfo(roundId) is not null;
    public bool IsValidAttrStage(int stageId) => GetAttrStageInfo(stageId) is not null;
    public List<AttrStageInfo> GetAttrStageInfoList(EAttr attr) => [.. attrStages.Values.Where(row => row.Attr == attr)];

    /// <summary>Any round of a group, or none when there is no such group.</summary>
    public RaidRoundInfo? GetRandomRaidInfoByGropID(int group) => raidRounds.Draw(group);
    public int GetRandomRaidInfoKeyByGropID(int group) => raidRounds.Draw(group)?.RoundId ?? 0;
    public int GetRandomRiftInfoKeyByGropID(int group) => riftRounds.Draw(group)?.RoundId ?? 0;

    public bool IsLockAtdg(AttrStageInfo row) => AtdgProgressList[(int)row.Attr] < row.Stage;

    /// <summary>The days on which the dungeon of an attribute is open. All are on Sundays.</summary>
    public static bool AttrStageOpenDay(EAttr attr, DayOfWeek day) => day switch
    {
        DayOfWeek.Sunday => true,
        DayOfWeek.Monday or DayOfWeek.Wednesday or DayOfWeek.Friday => attr is EAttr.Earth or EAttr.Water or EAttr.Light,
        _ => attr is EAttr.Fire or EAttr.Wind or EAttr.Dark,
    };

    /// <summary>Rounds by id and by the group from which they are drawn. Of those with the same id the first counts.</summary>
    private sealed class Rounds<T>(IReadOnlyList<T> rows) where T : RoundInfo
    {
        private readonly Dictionary<int, T> byId = rows.GroupBy(static row => row.RoundId).ToDictionary(static same => same.Key, static same => same.First());
        private readonly ILookup<int, T> byGroup = rows.ToLookup(static row => row.RoundGroup);

        public T? Find(int id) => byId.GetValueOrDefault(id);

        public T? Draw(int group)
        {
            T[] rows = [.. byGroup[group]];
            return rows.Length > 0 ? World.Current.Random.Pick(rows) : null;
        }
    }
}
