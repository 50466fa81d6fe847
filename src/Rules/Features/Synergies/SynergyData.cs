namespace Emberwild.Game;

/// <summary>The synergies that the player has opened. The more of them are fully raised, the more they bring together.</summary>
public sealed class SynergyData : ZelmarData<SynergyData>, IPermanentData
{
    private const int MostAdded = 3;

    private int synergyAddCount;

    public override string SaveKey => "synergy";

    public OrderedDictionary<int, SynergyInfo> SynergyInfoDic { get; private set; } = [];
    public OrderedDictionary<int, SynergyActiveConditionInfo> SynergyActiveConditionDic { get; private set; } = [];
    public OrderedDictionary<int, SynergyInclusionEffectInfo> SynergyInclusionEffectDic { get; private set; } = [];

    /// <summary>The steps of each rank.</summary>
    public OrderedDictionary<int, List<SynergyLevelDataInfo>> SynergyLevelDataInfoDic { get; private set; } = [];

    public OrderedDictionary<int, Synergy> SynergyObjectDic { get; private set; } = [];

    /// <summary>What every try to raise one gains in chance.</summary>
    public float BONUS_RATE { get; private set; }

    /// <summary>How many more synergies than one a deck can have.</summary>
    public int SYNERGY_ADD_COUNT => Math.Min(synergyAddCount, MostAdded);

    public override async Task InitializeAsync()
    {
        SynergyInfoDic = await TableShelf.LoadAsync("TableSynergy", static row => new SynergyInfo(row), static one => one.id);
        SynergyActiveConditionDic = await TableShelf.LoadAsync("TableSynergyActiveCondition",
            static row => new SynergyActiveConditionInfo(row), static one => one.id);
        SynergyInclusionEffectDic = await TableShelf.LoadAsync("TableSynergyInclusionEffect",
            static row => new SynergyInclusionEffectInfo(row), static one => one.id);
        SynergyLevelDataInfoDic = await TableShelf.LoadGroupsAsync("TableSynergyLevelData",
            static row => new SynergyLevelDataInfo(row), static one => one.rank);
        SynergyObjectDic = [];
        CheckInclusionEffect();
        SaveData();
    }

    public override string JsonStr => Stored.List("synergyArray", SynergyObjectDic.Values.Select(static synergy => synergy.ToJson()));

    /// <summary>Synergies that don't exist any more are left out.</summary>
    protected override void Read(Json stored)
    {
        if (Stored.Records(stored, "synergyArray") is { } records)
        {
            var synergies = new OrderedDictionary<int, Synergy>();
            foreach (var record in records)
            {
                if (FindSynergyInfoByID(record["id"].AsInt) is not { } row) continue;
                var synergy = new Synergy(row);
                synergy.Parse(record);
                synergies.TryAdd(synergy.id, synergy);
            }
            SynergyObjectDic = synergies;
            foreach (var synergy in synergies.Values) synergy.CheckActiveConditions();
        }
        CheckInclusionEffect();
    }

    public SynergyInfo? FindSynergyInfoByID(int id) => SynergyInfoDic.GetValueOrDefault(id);
    public SynergyActiveConditionInfo? FindConditionInfoByID(int id) => SynergyActiveConditionDic.GetValueOrDefault(id);
    public SynergyInclusionEffectInfo? FindInclusionInfoByID(int id) => SynergyInclusionEffectDic.GetValueOrDefault(id);
    public Synergy? FindSynergyByID(int id) => SynergyObjectDic.GetValueOrDefault(id);
    public bool ContainSynergy(int id) => SynergyObjectDic.ContainsKey(id);

    public SynergyLevelDataInfo? FindLevelData(int rank, int lv) => SynergyLevelDataInfoDic.GetValueOrDefault(rank)?.Find(row => row.lv == lv);

    public int GetMaxSynergyCount() => SynergyObjectDic.Values.Count(static synergy => synergy.IsMaxLv);

    /// <summary>How many synergies have reached a level.</summary>
    public int GetSynergyLvCount(int lv) => SynergyObjectDic.Values.Count(synergy => synergy.Lv >= lv);

    public void AddSynergy(int id)
    {
        if (FindSynergyInfoByID(id) is { } row) SynergyObjectDic.TryAdd(id, new Synergy(row));
    }

    /// <summary>Opens all whose condition the player has met by now.</summary>
    public void OpenEarned()
    {
        int before = SynergyObjectDic.Count;
        foreach (var row in SynergyInfoDic.Values)
            if (!ContainSynergy(row.id) && UserConditionData.Instance.CheckCondition(row.userConditionID)) AddSynergy(row.id);
        if (SynergyObjectDic.Count > before) SaveData();
    }

    /// <summary>Counts anew what the fully raised ones bring to synergies and decks. <see cref="BonusManager"/> knows what they bring to dragons.</summary>
    public void CheckInclusionEffect()
    {
        var active = SynergyInclusionEffectDic.Values.Where(static effect => effect.isActived).ToLookup(static effect => effect.buffType);
        BONUS_RATE = active[ESynergyInclusionBuffType.rate_up].Sum(static effect => effect.RealBuffValue);
        synergyAddCount = active[ESynergyInclusionBuffType.add_synergy].Sum(static effect => (int)effect.buffValue);
    }
}
