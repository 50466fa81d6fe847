namespace Emberwild.Game;

/// <summary>Gifts for every day on which the player comes: boards that she opens herself, and deliveries that come by mail.</summary>
public sealed class RewardSystemsData : ZelmarData<RewardSystemsData>, IPermanentData
{
    private const int Board = 0, Delivery = 1;

    private StoredChildren stored = new();

    public override string SaveKey => "rewardsystems";

    /// <summary>All three by the board: what the player has of it, its row, and what its days give.</summary>
    public OrderedDictionary<string, LoginReward> DIC_LOGIN_REWARD_INSTANCE { get; } = [];
    public OrderedDictionary<string, LoginRewardInfo> DIC_LOGIN_REWARD_TEMPLATE { get; private set; } = [];
    public Dictionary<string, LoginRewardSet> DIC_LOGIN_REWARD_INFO { get; } = [];

    public override async Task InitializeAsync()
    {
        DIC_LOGIN_REWARD_INFO.Clear();
        var gifts = await TableShelf.LoadAsync("TableLoginReward", static row => (row.Text("id"), row.Int("rewardday"), row.Reward("rewarditem")));
        foreach (var (board, day, gift) in gifts)
        {
            if (!DIC_LOGIN_REWARD_INFO.TryGetValue(board, out var days)) DIC_LOGIN_REWARD_INFO.Add(board, days = new LoginRewardSet(board));
            if (!days.TryAddReward(day, gift)) World.Log.Error($"duplicate login reward :{board} : {day}");
        }
        DIC_LOGIN_REWARD_TEMPLATE = await TableShelf.LoadAsync("TableLoginRewardList", static row => new LoginRewardInfo(row), static row => row.RewardSetId);
        DIC_LOGIN_REWARD_INSTANCE.Clear();
        stored = new();
    }

    public override string JsonStr
    {
        get
        {
            var json = Json.Object();
            foreach (var (key, record) in DIC_LOGIN_REWARD_INSTANCE) json[key] = record.ToJson();
            return stored.AddUnread(json).ToString();
        }
    }

    protected override void Read(Json document)
    {
        DIC_LOGIN_REWARD_INSTANCE.Clear();
        stored.Read(document, (_, json) =>
        {
            var record = Stored.To<LoginReward>(json);
            DIC_LOGIN_REWARD_INSTANCE[record.LOGIN_REWARD_KEY] = record;
        });
    }

    public LoginRewardInfo? GetLoginRewardTemplate(string key) => DIC_LOGIN_REWARD_TEMPLATE.GetValueOrDefault(key);
    public LoginRewardSet? GetLoginRewardInfo(string boardId) => DIC_LOGIN_REWARD_INFO.GetValueOrDefault(boardId);
    public LoginReward? GetLoginReward(string key) => DIC_LOGIN_REWARD_INSTANCE.GetValueOrDefault(key);

    /// <summary>A gift for today waits on the daily boards.</summary>
    public bool CheckCanGetLoginReward() => Waits(festival: false);
    public bool CheckCanGetTotalEventLoginReward() => Waits(festival: true);

    private bool Waits(bool festival) =>
        DIC_LOGIN_REWARD_INSTANCE.Values.Any(record => record.LOGIN_REWARD_TEMPLATE is { LoginRewardType: Board } row
            && row.TotalEvent != 0 == festival && record.CanReceiveToday());

    /// <summary>The deliveries that the player has paid for and that still come.</summary>
    public IReadOnlyList<LoginRewardInfo> GetValidMonthlyReward() =>
        [.. DIC_LOGIN_REWARD_INSTANCE.Values.Where(static record => record.IsRunning)
            .Select(static record => record.LOGIN_REWARD_TEMPLATE!).Where(static row => row.LoginRewardType == Delivery)];

    /// <summary>The player has paid for one before.</summary>
    public bool HadDelivery => DIC_LOGIN_REWARD_INSTANCE.Values.Any(static record => record.LOGIN_REWARD_TYPE == Delivery);

    /// <summary>Hangs up the boards that have begun. True when there were any.</summary>
    public bool CheckNewRewardInstance()
    {
        bool any = false;
        foreach (var (key, row) in DIC_LOGIN_REWARD_TEMPLATE)
        {
            if (row.LoginRewardType != Board || DIC_LOGIN_REWARD_INSTANCE.ContainsKey(key) || !row.IsInPeriod) continue;
            DIC_LOGIN_REWARD_INSTANCE.Add(key, new LoginReward(row));
            any = true;
        }
        if (any) SaveData();
        return any;
    }

    /// <summary>The board that always hangs there, if it is missing.</summary>
    public void MakeNormalLoginReward()
    {
        string key = $"{ELoginRewardKind.normal_login_reward}";
        if (GetLoginReward(key) is null && GetLoginRewardTemplate(key) is { } row) AddLoginRewardInstance(new LoginReward(row));
    }

    /// <summary>True when a board begins anew.</summary>
    public bool CheckResetLoginReward()
    {
        bool any = false;
        foreach (var record in DIC_LOGIN_REWARD_INSTANCE.Values)
            any |= record.CheckClock() | (record.LOGIN_REWARD_TEMPLATE is { AutoGet: 0 } && record.CheckReset());
        if (any) SaveData();
        return any;
    }

    /// <summary>Remembers that the player is here while a festival's gift waits. True the first time each day.</summary>
    public bool NoteWaitingGifts()
    {
        bool any = false;
        foreach (var record in DIC_LOGIN_REWARD_INSTANCE.Values) any |= record.NoteWaiting();
        if (any) SaveData();
        return any;
    }

    /// <summary>Sends what comes by mail today. True when there was something.</summary>
    public bool CheckAutoGetReward()
    {
        bool any = false;
        foreach (var record in DIC_LOGIN_REWARD_INSTANCE.Values) any |= record.LOGIN_REWARD_TEMPLATE is { AutoGet: 1 } && record.TryAutoClaim();
        return any;
    }

    /// <summary>Begins what the player has paid for. The first gift comes at once.</summary>
    public void AddLoginRewardInstance(LoginReward reward)
    {
        DIC_LOGIN_REWARD_INSTANCE[reward.LOGIN_REWARD_KEY] = reward;
        CheckAutoGetReward();
        SaveData();
    }

    /// <summary>Keeps a number that a letter brought; false when there is no such letter.</summary>
    public bool AddEventCoupon(int kind, string number)
    {
        if (GetLoginReward($"{ELoginRewardKind.collabo_ewm}") is not { } letter) return false;
        if (kind == 1) letter.EWM_COUPON = number;
        if (kind == 2) letter.EW_COUPON = number;
        // Another day to copy it: the page of a letter goes away some time after its last news.
        if (letter.AllTaken) letter.GET_TICK = ServerTime.Now.Date.Ticks;
        SaveStep();
        return true;
    }
}

/// <summary>The boards and deliveries that screens know by name. Tables and saves know them by the same names.</summary>
public enum ELoginRewardKind { normal_login_reward, special_7_day, collabo_ewm, shop_monthly_dia = 100, shop_monthly_gold, None }
