namespace Emberwild.Game;

/// <summary>The player's dragons, one record for each kind, and the tables about dragons.</summary>
public sealed partial class DragonsData : ZelmarData<DragonsData>, IPermanentData
{
    /// <summary>With whom every keeper begins: Tori, and Pado beside her. Ondro hatches from her first egg.</summary>
    public const int StartDragon_1 = 103009, StartDragon_2 = 102002, Ondro = 101002;
    private const int UnknownDragon = 2101, TooFewCopies = 2202;

    public override string SaveKey => "dragons";

    public OrderedDictionary<int, DragonInfo> DragonInfoDic { get; private set; } = [];
    public OrderedDictionary<int, DragonMixRecipe> DragonMixInfoDic { get; private set; } = [];

    public OrderedDictionary<int, List<LevelBuffInfo>> DragonLevelBuffInfoDic { get; private set; } = [];

    /// <summary>Gold for the next level, by level.</summary>
    public IReadOnlyList<int> DragonLevelUpCostList { get; private set; } = [];
    public IReadOnlyList<int> DragonLordLevelUpCostList { get; private set; } = [];

    public IReadOnlyList<DragonPartsInfo> DragonPartsInfoList { get; private set; } = [];
    public IReadOnlyList<DragonPartsMaterialInfo> DragonPartsMatInfoList { get; private set; } = [];

    /// <summary>The steps of breaking limits, by the number of the rank.</summary>
    public OrderedDictionary<int, List<DragonEliteInfo>> DragonEliteInfoDic { get; private set; } = [];

    /// <summary>By the id of the kind, in the order in which the player got them.</summary>
    public OrderedDictionary<int, Dragon> DragonObjectDic { get; private set; } = [];

    /// <summary>Uids of those the player hasn't looked at yet.</summary>
    public List<string> NewDuidList { get; } = [];
    public bool HaveNewDragon => NewDuidList.Count > 0;

    public override async Task InitializeAsync()
    {
        DragonInfoDic = await TableShelf.LoadAsync("TableDragon", static row => new DragonInfo(row), static dragon => dragon.id);
        DragonMixInfoDic = await TableShelf.LoadAsync("TableDragonMix", static row => new DragonMixRecipe(row), static recipe => recipe.MixDragon);
        DragonLevelBuffInfoDic = await TableShelf.LoadGroupsAsync("TableDragonLevelBuff", static row => new LevelBuffInfo(row), static buff => buff.ownerId);
        foreach (var buffs in DragonLevelBuffInfoDic.Values)
            for (int i = 0; i < buffs.Count; i++) buffs[i].Idx = i + 1;
        var costs = await TableShelf.LoadAsync("TableDragonLevelUp", static row => (Dragon: row.Int("dragon"), Lord: row.Int("lord")));
        DragonLevelUpCostList = [.. costs.Select(static cost => cost.Dragon)];
        DragonLordLevelUpCostList = [.. costs.Select(static cost => cost.Lord)];
        DragonPartsInfoList = await TableShelf.LoadAsync("TableDragonParts", static row => new DragonPartsInfo(row));
        DragonPartsMatInfoList = await TableShelf.LoadAsync("TableDragonPartsMaterial", static row => new DragonPartsMaterialInfo(row));
        DragonEliteInfoDic = await TableShelf.LoadGroupsAsync("TableDragonElite", static row => new DragonEliteInfo(row), static step => step.rank);
        DragonObjectDic = [];
        NewDuidList.Clear();
        SaveData();
    }

    public override string JsonStr => Stored.List("dragonArray", DragonObjectDic.Values.Select(static dragon => dragon.ToJson()));

    /// <summary>Dragons whose kind doesn't exist any more are left out. Of two of a kind the first stays.</summary>
    protected override void Read(Json stored)
    {
        if (Stored.Records(stored, "dragonArray") is not { } records) return;
        var dragons = new OrderedDictionary<int, Dragon>();
        foreach (var record in records)
        {
            var dragon = new Dragon();
            dragon.FromJson(record);
            if (FindDragonInfoById(dragon.Id) is not { } row) continue;
            dragon.TableInfo = row;
            dragon.InitSkills();
            dragons.TryAdd(dragon.Id, dragon);
        }
        DragonObjectDic = dragons;
    }

    public DragonInfo? FindDragonInfoById(int id) => DragonInfoDic.GetValueOrDefault(id);
    public DragonInfo? FindDragonInfoByCode(string code) => DragonInfoDic.Values.FirstOrDefault(row => row.code == code);
    public Dragon? FindDragonDataById(int id) => DragonObjectDic.GetValueOrDefault(id);

    public Dragon? FindDragonDataByUid(string? uid)
    {
        if (string.IsNullOrEmpty(uid)) return null;
        foreach (var (_, dragon) in DragonObjectDic) if (dragon.Uid == uid) return dragon;
        return null;
    }

    /// <summary>The player's own one, if it came after this record of a stranger was made.</summary>
    public Dragon? HatchedSince(Character? stranger) =>
        stranger is not null && FindDragonDataById(stranger.Id) is { } own && own != stranger ? own : null;

    public bool ExistDragon(int id) => DragonObjectDic.ContainsKey(id);
    public int GetDragonStack(int id) => FindDragonDataById(id)?.Stack ?? 0;

    /// <summary>The player must own it.</summary>
    public EEvolution GetCurrentEvol(int id) => DragonObjectDic[id].Evol;

    /// <summary>How many kinds the player owns, of one attribute or of all.</summary>
    public int GetDragonCount(EAttr attr) => DragonObjectDic.Values.Count(dragon => attr == EAttr.None || dragon.Attr == attr);

    public int CountOverLv(int lv) => DragonObjectDic.Values.Count(dragon => dragon.Lv >= lv);
    public int GetDragonLvCount(int lv) => CountOverLv(lv);
    public int GetDragonEliteUp(int elite) => DragonObjectDic.Values.Count(dragon => dragon.Elite >= elite);
    public int GetDragonTotalEliteUp() => DragonObjectDic.Values.Sum(static dragon => Math.Max(0, dragon.Elite - 1));

    /// <summary>How many dragons have grown up, or how often any dragon has grown.</summary>
    public int GetDragonEvolCount(QuestBehaviour kind) => kind switch
    {
        QuestBehaviour.drg_evol_3 => DragonObjectDic.Values.Count(static dragon => dragon.MaxEvolution),
        QuestBehaviour.drg_evol => DragonObjectDic.Values.Sum(static dragon => (int)dragon.Evol),
        _ => 0,
    };

    public bool PossibleToEvolve() => DragonObjectDic.Values.Any(static dragon => dragon.CanEvolve(showToast: false));

    public DragonPartsInfo? FindDragonPartsInfo(int part, EEvolution evolution)
    {
        foreach (var row in DragonPartsInfoList)
            if (row.part == part && row.evolution == evolution) return row;
        return null;
    }

    public List<DragonPartsInfo> FindDragonPartsInfoList(EEvolution evolution) =>
        [.. DragonPartsInfoList.Where(row => row.evolution == evolution).OrderBy(static row => row.part)];

    public DragonPartsMaterialInfo FindDragonPartsMaterialInfo(int lv) => DragonPartsMatInfoList[lv];

    /// <summary>A kind the player already owns gains copies. The id must exist.</summary>
    public Dragon AddDragon(int id, int count)
    {
        if (FindDragonDataById(id) is { } dragon) dragon.Stack += count;
        else
        {
            dragon = new Dragon(DragonInfoDic[id]) { Stack = Math.Max(0, count - 1) };
            dragon.UpdateStats();
            DragonObjectDic.Add(id, dragon);
            NewDuidList.Add(dragon.Uid);
        }
        SaveData();
        var quests = QuestTracker.Instance;
        quests.AddQuestCount(QuestBehaviour.get_drg, count);
        quests.AddQuestCount(QuestBehaviour.get_drg_id, count, id);
        if (dragon.Rank == ERank.A) quests.AddQuestCount(QuestBehaviour.get_drg_A, count);
        AnalyticsClient.LogEvent(QuestBehaviour.get_drg, Stored.Text(id), count);
        return dragon;
    }

    /// <summary>Those with whom a new player sets out. She knows them.</summary>
    public List<Dragon> AddStartingDragon()
    {
        List<Dragon> dragons = [AddDragon(StartDragon_1, 1), AddDragon(StartDragon_2, 1)];
        NewDuidList.Clear();
        return dragons;
    }

    /// <summary>For developers.</summary>
    public void AddAllDragon(int count)
    {
        foreach (int id in DragonInfoDic.Keys) AddDragon(id, count);
    }

    public bool UseStack(int id, int count)
    {
        var dragon = FindDragonDataById(id);
        if (dragon is null || !dragon.TrySpendStack(count))
        {
            GameUtils.ShowErrorNotice(dragon is null ? UnknownDragon : TooFewCopies);
            return false;
        }
        SaveData();
        return true;
    }

    public void BecomeOldDragon(string uid)
    {
        if (NewDuidList.Remove(uid)) SaveData();
    }

    /// <summary>For all dragons, and then again with the bonus of the deck for those in it.</summary>
    public void CalculateStatusAll()
    {
        CalculateStatAll();
        foreach (var place in DeckData.Instance.CurrDeck.Placed) FindDragonDataByUid(place.Did)?.RecalcStats();
    }

    /// <summary>Without the bonus of the deck.</summary>
    public void CalculateStatAll()
    {
        foreach (var dragon in DragonObjectDic.Values)
        {
            dragon.LinkEquipment();
            dragon.UpdateStats();
        }
    }
}
