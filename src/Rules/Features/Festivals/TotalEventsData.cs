namespace Emberwild.Game;

/// <summary>The calendar of festivals, and how far the player got with those that count by themselves: shops, the wheel, bingo.</summary>
public sealed class TotalEventsData : ZelmarData<TotalEventsData>, IPermanentData
{
    private const string RateRows = "summonrate";

    private StoredChildren stored = new();

    public override string SaveKey => "totalevents";

    public OrderedDictionary<string, TotalEventInfo> TotalEventInfoDic { get; private set; } = [];
    public OrderedDictionary<int, TotalEventQuestInfo> EventRewardInfoDic { get; private set; } = [];

    /// <summary>By the id of the event. Only those the player has been to.</summary>
    public OrderedDictionary<string, TotalEvent> TotalEventDic { get; } = [];

    public override async Task InitializeAsync()
    {
        TotalEventInfoDic = await TableShelf.LoadAsync("TableTotalEvent", static row => new TotalEventInfo(row), static one => one.id);
        EventRewardInfoDic = await TableShelf.LoadAsync("TableEventReward", static row => new TotalEventQuestInfo(row), static reward => reward.Id);
        TotalEventDic.Clear();
        stored = new();
        SaveData();
    }

    public override string JsonStr
    {
        get
        {
            var json = Json.Object();
            foreach (var (id, record) in TotalEventDic) json[id] = record.ToJson();
            return stored.AddUnread(json).ToString();
        }
    }

    protected override void Read(Json document)
    {
        TotalEventDic.Clear();
        stored.Read(document, (_, json) =>
        {
            var record = Stored.To<TotalEvent>(json);
            if (!TotalEventDic.TryAdd(record.TOTAL_EVENT_TEMPLATE_KEY, record)) return;
            if (GetTotalEventTemplate(record.TOTAL_EVENT_TEMPLATE_KEY) is { } row && record.CheckReset(row)) SaveData();
        });
    }

    public TotalEventInfo? GetTotalEventTemplate(string id) => TotalEventInfoDic.GetValueOrDefault(id);

    /// <summary>What takes place now, in the order of the calendar.</summary>
    public List<TotalEventInfo> GetCurrentTotalEventList() => [.. TotalEventInfoDic.Values.Where(static row => row.IsInPeriod)];

    public bool HaveReward() => TotalEventInfoDic.Values.Any(static row => row is { IsInPeriod: true, HasReward: true });

    public TotalEvent? GetTotalEventInstanceID(string id) => TotalEventDic.GetValueOrDefault(id);

    /// <summary>The player's record as it stands at this moment. Her first visit makes one.</summary>
    public TotalEvent RecordOf(TotalEventInfo row)
    {
        AddTotalEventsData(row);
        var record = TotalEventDic[row.id];
        if (record.CheckReset(row)) SaveData();
        return record;
    }

    /// <summary>Nothing happens when the player has been there.</summary>
    public void AddTotalEventsData(TotalEventInfo row)
    {
        if (TotalEventDic.ContainsKey(row.id)) return;
        TotalEventDic.Add(row.id, new TotalEvent(row));
        SaveData();
    }

    /// <summary>True when a wheel can be turned anew.</summary>
    public bool CheckResetRoulette()
    {
        bool anew = false;
        foreach (var (id, record) in TotalEventDic)
            if (GetTotalEventTemplate(id) is { event_type: ETotalEventType.roulette } row) anew |= record.CheckReset(row);
        if (anew) SaveData();
        return anew;
    }

    /// <summary>Percentage points added to the chance that a summoned egg hatches at once.</summary>
    public float PlusRate()
    {
        foreach (var (id, row) in TotalEventInfoDic)
            if (id.StartsWith(RateRows, StringComparison.Ordinal) && row.IsInPeriod) return row.ratevalue;
        return 0;
    }

    public IEnumerable<TotalEventQuestInfo> GetBingoRewardList() =>
        EventRewardInfoDic.Values.Where(static reward => reward.Type == EEventRewardType.bingo_reward);
    public TotalEventQuestInfo? GetBingoFinalReward() =>
        EventRewardInfoDic.Values.FirstOrDefault(static reward => reward.Type == EEventRewardType.bingo_final_reward);
}
