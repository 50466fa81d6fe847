namespace Emberwild.Game;

/// <summary>The player's relics, and the summon that brings them.</summary>
public sealed class RelicsData : ZelmarData<RelicsData>, IPermanentData
{
    public override string SaveKey => "relics";

    public OrderedDictionary<int, RelicInfo> RelicInfoDic { get; private set; } = [];

    /// <summary>The price of each step, from level 1 on.</summary>
    public IReadOnlyList<RelicLevelInfo> RelicLevelInfoList { get; private set; } = [];

    public OrderedDictionary<int, Relic> RelicObjectDic { get; private set; } = [];

    /// <summary>Ids of those the player hasn't looked at yet.</summary>
    public List<string> NewIdList { get; } = [];
    public bool HaveNewRelic => NewIdList.Count > 0;

    /// <summary>Wished for at the next summons, for a higher price. Lasts until the game is closed.</summary>
    public List<int> listSelectRelic { get; } = [];

    private ILookup<ERank, RelicInfo>? byRank;

    private IEnumerable<RelicInfo> OfRank(ERank rank) => (byRank ??= RelicInfoDic.Values.ToLookup(static row => row.rank))[rank];

    public override async Task InitializeAsync()
    {
        RelicInfoDic = await TableShelf.LoadAsync("TableRelic", static row => new RelicInfo(row), static relic => relic.id);
        RelicLevelInfoList = await TableShelf.LoadAsync("TableRelicLevelUp", static row => new RelicLevelInfo(row));
        RelicObjectDic = [];
        NewIdList.Clear();
        SaveData();
    }

    public override string JsonStr => Stored.List("relicArray", RelicObjectDic.Values.Select(static relic => relic.ToJson()));

    /// <summary>Relics that don't exist any more are left out.</summary>
    protected override void Read(Json stored)
    {
        if (Stored.Records(stored, "relicArray") is not { } records) return;
        var relics = new OrderedDictionary<int, Relic>();
        foreach (var record in records)
        {
            if (RelicInfoDic.GetValueOrDefault(record["Id"].AsInt) is not { } row) continue;
            var relic = new Relic(row);
            relic.FromJson(record);
            relics.TryAdd(relic.Id, relic);
        }
        RelicObjectDic = relics;
    }

    public int StackForLevelUp(Relic relic) => LevelRow(relic).count;

    public int GoldForLevelUp(Relic relic)
    {
        int gold = LevelRow(relic).goldSeed * ((int)relic.Rank + 1);
        BonusManager.Instance.ApplyGoldDiscount(ref gold, EBonusType.none);
        return GuideHelp.Price(QuestBehaviour.relic_lvup, gold, relic.Id);
    }

    private RelicLevelInfo LevelRow(Relic relic) => RelicLevelInfoList[Math.Clamp(relic.Lv - 1, 0, RelicLevelInfoList.Count - 1)];

    public bool ExistRelic(int id) => RelicObjectDic.ContainsKey(id);
    public int GetRelicStack(int id) => RelicObjectDic.GetValueOrDefault(id)?.Stack ?? 0;
    public bool PossibleLevelUp() => RelicObjectDic.Values.Any(static relic => relic.CanRise);

    /// <summary>Of so many, the first becomes the relic itself. Null for an unknown id.</summary>
    public Relic? AddRelic(int id, int count)
    {
        if (RelicObjectDic.GetValueOrDefault(id) is { } relic) relic.Stack += count;
        else
        {
            if (RelicInfoDic.GetValueOrDefault(id) is not { } row) return null;
            relic = new Relic(row) { Stack = count - 1 };
            RelicObjectDic.Add(id, relic);
            BonusManager.Instance.AddRelicBonus(relic);
            BonusManager.CalculateStatusAll();
        }
        SaveData();
        return relic;
    }

    /// <summary>Hands one out. A kind that the player didn't have is marked until she looks at it.</summary>
    public Relic? Give(int id, int count)
    {
        bool isNew = !ExistRelic(id);
        var relic = AddRelic(id, count);
        if (isNew && relic is not null) NewIdList.Add(id.ToString(Numbers.Culture));
        return relic;
    }

    /// <summary>For developers.</summary>
    public void AddAllRelic(int count)
    {
        foreach (int id in RelicInfoDic.Keys) AddRelic(id, count);
    }

    /// <summary>Any relic, of a rank drawn first.</summary>
    public int PickGachaRelicId() => Draw(OfRank((ERank)GameUtils.RandomRange(RankRateTables.RelicRankRates)));

    /// <summary>Gives the player any relic, so many times.</summary>
    public Relic? GachaRelic(int count) => Summon(PickGachaRelicId(), count);

    /// <summary>Gives the player one of those wished for.</summary>
    public Relic? GachaSelectedlist(int count) => Summon(ListRandom.GetRandom(listSelectRelic), count);

    private Relic? Summon(int id, int count)
    {
        LogManager.Instance.AddRelicLog(id, count, EItemLogReason.D_GACHA_RELIC);
        var relic = Give(id, count);
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.relic_summon, 1);
        return relic;
    }

    /// <summary>Tokens for a summon without wishes.</summary>
    public const int PlainGachaCost = 10;

    /// <summary>Tokens for one summon.</summary>
    public int GetGachaCost() => PlainGachaCost + listSelectRelic.Sum(id => RelicInfoDic.GetValueOrDefault(id)?.rank switch
    {
        ERank.C => 2,
        ERank.B => 5,
        ERank.A => 20,
        ERank.S => 40,
        ERank.SS => 80,
        _ => 0,
    });

    /// <summary>So many percent each relic adds that was wished for.</summary>
    public const int ChancePerPick = 10;

    /// <summary>Whether this summon brings one of those wished for.</summary>
    public bool CheckSelectedGachaGet() => GameUtils.RandomIndex(100) < ChancePerPick * listSelectRelic.Count;

    /// <summary>Any relic of a rank that the box may hold; 0 when there is none.</summary>
    public int GetRankBoxItemId(EBoxItemKind kind, ERank rank, EAttr attr) => Draw(OfRank(rank).Where(row => kind switch
    {
        EBoxItemKind.Relic => true,
        EBoxItemKind.AttrRelic => attr != EAttr.None && row.attr == attr,
        EBoxItemKind.SpecialRelic => row.special,
        _ => false,
    }));

    private static int Draw(IEnumerable<RelicInfo> from) => ListRandom.GetRandom([.. from])?.id ?? 0;

    public void BecomeOldRelic(string id)
    {
        if (NewIdList.Remove(id)) SaveData();
    }
}
