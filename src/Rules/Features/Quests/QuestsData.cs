/*
 * Holds the player's quests in one dictionary per sort, each keyed by quest id, beside the table
 * rows they are built from. InitializeAsync loads the tables first and then builds the quests from
 * them. After that QuestTracker reports deeds through Append, which adds, and Set, which only
 * raises; both pick the quests by IsAbout and leave it to each quest whether it counts.
 * BehaviourDic keeps a total per kind, apart from the quests. SetSyncMission instead overwrites
 * counts with what the player's dragons and synergies show.
 */
namespace Emberwild.Game;

/// <summary>Everything that counts what the player does: quests of the day, achievements, story books, events.</summary>
public sealed partial class QuestsData : ZelmarData<QuestsData>, IPermanentData, IQuestCounters
{
    /// <summary>A count that gets there starts again at its next step.</summary>
    private const int StartsAgain = 200_000_000;

    public override string SaveKey => "quests";

    public OrderedDictionary<int, QuestInfo> QuestInfoDic { get; private set; } = [];
    public OrderedDictionary<int, AchievementRow> AchievementInfoDic { get; private set; } = [];

    /// <summary>By book and step.</summary>
    public OrderedDictionary<int, Dictionary<int, StoryMissionInfo>> StoryMissionInfoDic { get; } = [];
    public OrderedDictionary<int, EventQuestInfo> EventQuestInfoDic { get; private set; } = [];
    public OrderedDictionary<int, TimedQuestRow> BingoQuestInfoDic { get; private set; } = [];

    public OrderedDictionary<int, DailyQuest> DailyQuestDic { get; } = [];
    public OrderedDictionary<int, Achievement> AchievementDic { get; } = [];
    public OrderedDictionary<int, StoryMission> StoryMissionDic { get; } = [];
    public OrderedDictionary<int, EventQuest> EventQuestDic { get; } = [];
    public OrderedDictionary<int, BingoQuest> BingoQuestDic { get; } = [];

    /// <summary>How often each thing was done at all.</summary>
    public Dictionary<QuestBehaviour, int> BehaviourDic { get; } = [];

    /// <summary>
    /// QuestTracker looks the counters up in the world by this interface; until they are provided,
    /// its reports reach no quest.
    /// </summary>
    protected override void Init() => World.Provide<IQuestCounters>(this);

    public override async Task InitializeAsync()
    {
        QuestInfoDic = await TableShelf.LoadAsync("TableQuest", static row => new QuestInfo(row), static quest => quest.Id);
        AchievementInfoDic = await TableShelf.LoadAsync("TableAchievement", static row => new AchievementRow(row), static quest => quest.Id);
        SortStory(await TableShelf.LoadAsync("TableStoryMission", static row => new StoryMissionInfo(row)));
        EventQuestInfoDic = await TableShelf.LoadAsync("TableEventQuest", static row => new EventQuestInfo(row), static quest => quest.Id);
        BingoQuestInfoDic = await TableShelf.LoadAsync("TableBingoQuest", static row => new TimedQuestRow(row), static quest => quest.Id);
        // Needs all five tables: quests take their row when they are made, and story books look
        // theirs up in StoryMissionInfoDic.
        Initialize();
        SaveData();
    }

    private void SortStory(IReadOnlyList<StoryMissionInfo> steps)
    {
        // This dictionary is refilled in place, so steps of an earlier load must go first.
        StoryMissionInfoDic.Clear();
        foreach (var step in steps)
        {
            if (!StoryMissionInfoDic.TryGetValue(step.Id, out var book)) StoryMissionInfoDic.Add(step.Id, book = []);
            // The first row of a step stays; a second one with the same Lv is only logged.
            if (!book.TryAdd(step.Lv, step)) World.Log.Warn($"{step.Id} duplicate lv : {step.Lv}");
        }
    }

    /// <summary>As somebody new finds it.</summary>
    private void Initialize()
    {
        Replace(DailyQuestDic, QuestInfoDic.Values.Select(static row => new DailyQuest(row)));
        Replace(AchievementDic, AchievementInfoDic.Values.Select(static row => new Achievement(row)));
        Replace(StoryMissionDic, StoryMissionInfoDic.Keys.Select(static book => new StoryMission(book)));
        // OpenEvents adds only ids that are missing, so both must be empty for their quests to be
        // made anew.
        EventQuestDic.Clear();
        BingoQuestDic.Clear();
        OpenEvents();
        BehaviourDic.Clear();
        // Set raises only a kind that has an entry, so each one starts with a 0.
        foreach (var kind in Enum.GetValues<QuestBehaviour>()) BehaviourDic[kind] = 0;
    }

    private static void Replace<T>(OrderedDictionary<int, T> quests, IEnumerable<T> fresh) where T : Quest
    {
        quests.Clear();
        // Add throws on an id that is there twice; the ids come from the keys of the tables, which
        // are unique.
        foreach (var quest in fresh) quests.Add(quest.Id, quest);
    }

    /// <summary>Quests of what takes place now. True when something began since the last time.</summary>
    public bool OpenEvents()
    {
        int before = EventQuestDic.Count + BingoQuestDic.Count;
        // An id that is already there keeps its quest and its progress. An event must be in its
        // period to open, while a bingo square only needs a row that hasn't expired.
        foreach (var (id, row) in EventQuestInfoDic)
            if (!EventQuestDic.ContainsKey(id) && row.IsInPeriod) EventQuestDic.Add(id, new EventQuest(row));
        foreach (var (id, row) in BingoQuestInfoDic)
            if (!BingoQuestDic.ContainsKey(id) && !row.IsExpired) BingoQuestDic.Add(id, new BingoQuest(row));
        // Nothing is removed above, so an equal sum means that nothing was added.
        if (EventQuestDic.Count + BingoQuestDic.Count == before) return false;
        SaveData();
        return true;
    }

    /// <param name="targetId">counts only for quests about this one; 0 for all</param>
    public void Append(QuestBehaviour kind, int amount, int targetId = 0)
    {
        Add(DailyQuestDic, kind, amount, targetId);
        Add(AchievementDic, kind, amount, targetId);
        Add(StoryMissionDic, kind, amount, targetId);
        Add(EventQuestDic, kind, amount, targetId);
        Add(BingoQuestDic, kind, amount, targetId);
        // The total grows even when no quest is about this kind.
        CountAtAll(kind, amount);
        SaveData();
    }

    private void CountAtAll(QuestBehaviour kind, int amount)
    {
        int before = BehaviourDic.GetValueOrDefault(kind);
        // A total at int.MaxValue stays there. Otherwise one that has reached 200,000,000 drops to
        // 0 before the amount is added: 199,999,999 and 5 give 200,000,004, and 1 more then gives
        // 1.
        if (before == int.MaxValue) return;
        if (before >= StartsAgain) before = 0;
        BehaviourDic[kind] = (int)Math.Min((long)before + amount, int.MaxValue);
    }

    private static void Add<T>(OrderedDictionary<int, T> quests, QuestBehaviour kind, int amount, int targetId) where T : Quest
    {
        foreach (var (_, quest) in quests)
            if (IsAbout(quest, kind, targetId)) quest.AddCount(amount);
    }

    /// <summary>
    /// With targetId 0 the kind alone decides. With 7 only rows whose KeyId is 7 match, so a row
    /// with KeyId 0 is passed over. A quest without a row, such as a finished story book, matches
    /// nothing.
    /// </summary>
    private static bool IsAbout(Quest quest, QuestBehaviour kind, int targetId) =>
        quest.TableInfo is { } row && row.Type == kind && (targetId == 0 || row.KeyId == targetId);

    /// <summary>A level was reached. Nothing is ever lowered, and the quests of the day don't count levels.</summary>
    /// <param name="targetId">counts only for quests about this one; 0 for all</param>
    public void Set(QuestBehaviour kind, int value, int targetId = 0)
    {
        Raise(AchievementDic, kind, value, targetId);
        Raise(StoryMissionDic, kind, value, targetId);
        Raise(EventQuestDic, kind, value, targetId);
        Raise(BingoQuestDic, kind, value, targetId);
        // The total follows the same rule as the quests: 40 stays 40 when 30 is reported, and
        // becomes 50 when 50 is.
        if (BehaviourDic.TryGetValue(kind, out int count) && count < value) BehaviourDic[kind] = value;
        SaveData();
    }

    /// <summary>
    /// RaiseTo leaves out quests that don't run now and goes through SetCount, so a story book can
    /// settle its step at once.
    /// </summary>
    private static void Raise<T>(OrderedDictionary<int, T> quests, QuestBehaviour kind, int value, int targetId) where T : Quest
    {
        foreach (var (_, quest) in quests)
            if (IsAbout(quest, kind, targetId)) quest.RaiseTo(value);
    }

    /// <summary>True when the quests of the day began anew.</summary>
    public bool CheckResetDaily()
    {
        bool anew = false;
        // The |= asks each quest even after one has said true; a short-circuiting || would leave
        // the others with yesterday's counts.
        foreach (var quest in DailyQuestDic.Values) anew |= quest.CheckReset();
        if (anew) SaveData();
        return anew;
    }

    /// <summary>Counts anew what follows from the player's dragons and synergies.</summary>
    public void SetSyncMission()
    {
        // The count found now replaces the old one, even if it is lower. Kinds that Collected
        // doesn't know give null and keep what was counted.
        foreach (var quest in AchievementDic.Values) Sync(quest, Collected(quest.TableInfo.Type));
        // Of the bingo squares only these two kinds are looked up; the others live on reported
        // deeds alone.
        foreach (var quest in BingoQuestDic.Values)
            if (quest.TableInfo.Type is QuestBehaviour.synergy_lv_10 or QuestBehaviour.synergy_lv_15) Sync(quest, Collected(quest.TableInfo.Type));
    }

    private void Sync(Quest quest, int? count)
    {
        // A locked quest keeps its count, and an equal count spares a save.
        if (quest.Lock || count is not { } now || quest.Curr == now) return;
        quest.Curr = now;
        SaveData();
    }

    /// <summary>
    /// Null means that the kind doesn't follow from what the player has. A 0 here would be taken as
    /// a real count and wipe the progress in Sync.
    /// </summary>
    private static int? Collected(QuestBehaviour kind)
    {
        var (dragons, synergies) = (DragonsData.Instance, SynergyData.Instance);
        return kind switch
        {
            QuestBehaviour.drg_lv_100 => dragons.GetDragonLvCount(100),
            QuestBehaviour.drg_lv_500 => dragons.GetDragonLvCount(500),
            QuestBehaviour.drg_lv_1000 => dragons.GetDragonLvCount(1000),
            QuestBehaviour.drg_lv_1500 => dragons.GetDragonLvCount(1500),
            QuestBehaviour.drg_evol or QuestBehaviour.drg_evol_3 => dragons.GetDragonEvolCount(kind),
            QuestBehaviour.drg_ehc => dragons.GetDragonTotalEliteUp(),
            QuestBehaviour.drg_ehc_10 => dragons.GetDragonEliteUp(10),
            QuestBehaviour.drg_ehc_20 => dragons.GetDragonEliteUp(20),
            QuestBehaviour.synergy_lv_5 => synergies.GetSynergyLvCount(5),
            QuestBehaviour.synergy_lv_10 => synergies.GetSynergyLvCount(10),
            QuestBehaviour.synergy_lv_15 => synergies.GetSynergyLvCount(15),
            QuestBehaviour.synergy_lv_20 => synergies.GetSynergyLvCount(20),
            _ => null,
        };
    }

    /// <summary>How many dragons or lords have the level that a mission is about. None for other missions.</summary>
    public static int? ReachedLevel(QuestBehaviour kind) => kind switch
    {
        QuestBehaviour.dragon_reach_lv_50 => DragonsData.Instance.GetDragonLvCount(50),
        QuestBehaviour.dragon_reach_lv_100 => DragonsData.Instance.GetDragonLvCount(100),
        QuestBehaviour.lord_reach_lv_50 => DragonLordsData.Instance.CountOverLv(50),
        QuestBehaviour.lord_reach_lv_100 => DragonLordsData.Instance.CountOverLv(100),
        QuestBehaviour.lord_reach_lv_200 => DragonLordsData.Instance.CountOverLv(200),
        _ => null,
    };

    /// <summary>
    /// Story books are left out here and have their own question in HaveRewardStory.
    /// </summary>
    public bool HaveReward() => HaveRewardQuest() || HaveRewardAchievement();
    public bool HaveRewardQuest() => DailyQuestDic.Values.Any(static quest => quest.HaveReward);
    public bool HaveRewardAchievement() => AchievementDic.Values.Any(static quest => quest.HaveReward);

    /// <summary>
    /// After its last step a book has no row, so it isn't Clear and has no reward waiting.
    /// </summary>
    public bool HaveRewardStory() => StoryMissionDic.Values.Any(static book => book.HaveReward);

    /// <summary>The step that the player reached in the story book of an attribute.</summary>
    public int GetStoryBookClearLv(EAttr attr) => StoryMissionDic.GetValueOrDefault(StoryBook(attr))?.CurrLv ?? 0;

    /// <summary>Light and Dark have none.</summary>
    private static int StoryBook(EAttr attr) => attr switch
    {
        EAttr.Water => 631000,
        EAttr.Fire => 632000,
        EAttr.Earth => 633000,
        EAttr.Wind => 634000,
        _ => 0,
    };
}
