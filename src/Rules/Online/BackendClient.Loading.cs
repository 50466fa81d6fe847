namespace Emberwild.Game;

/// <summary>Reading what is stored for the player. Either all of it is known, or the game doesn't begin.</summary>
public sealed partial class BackendClient
{
    private int attempts;

    private bool nothingStored;

    private static User Me => UserData.Instance.ThisUser;

    /// <summary>The player has no adventure yet: nothing was stored for her when the game began, and she hasn't set off since.</summary>
    public bool IsNewcomer => nothingStored && UserData.UserStat.CreateDate == 0;

    /// <summary>Something the player has can't be read: what she gains of it now is lost when the game ends.</summary>
    public static bool LacksData => Stores.Any(static store => store.Unreadable);

    /// <summary>Her own record can't be read, and everything else hangs on it. Only a backup leads on.</summary>
    public static bool IsLost => UserData.Instance.Unreadable;

    public static IEnumerable<IPermanentData> Stores => PlayerDomains.All.Select(static domain => domain()).OfType<IPermanentData>();

    /// <summary>
    /// Reads everything that is stored for the player. Faults when something can't be read, and can be asked again;
    /// the late answers of an attempt that was given up count for nothing.
    /// </summary>
    public async Task RunLoadingPhases()
    {
        int attempt = ++attempts;
        Hold = Hold.None;
        await FindShard();
        // Before reading, so that another device that still plays can't save anything newer than what is read here.
        await AnnounceDevice();

        var record = await Read(PlaceOf(UserData.Instance));
        if (attempt != attempts) return;
        nothingStored = record is null;
        if (record is not null) TakeUser(record);
        Me.DB_INDEX = DbIndex;

        var stores = Stores.Where(static store => store is not UserData).ToArray();
        var answers = await Task.WhenAll(stores.Select(PlaceOf).Append(ReceiptPlace).Append(EventPlace).Select(static place => place.ReadAsync()));
        if (attempt != attempts) return;
        if (answers.FirstOrDefault(IsUnknown) is { } unknown) throw unknown.Error!;
        foreach (var (store, answer) in stores.Zip(answers)) Take(store, answer);
        TakeReceipts(answers[^2]);
        TakeEvents(answers[^1]);
        ListenPushEvents();
        RewardSystemsData.Instance.CheckNewRewardInstance();
        RewardSystemsData.Instance.CheckResetLoginReward();
        Hold = Hold.Firm;
    }

    /// <summary>Somebody without a record is new here, and stays in the database that the new record has drawn.</summary>
    private async Task FindShard()
    {
        var record = await Read(LoginPlace);
        int shard = record is not null && record.Has("DB_INDEX") ? record["DB_INDEX"].AsInt : -1;
        if (shard is not (-1 or >= 1 and <= Shards)) throw new ServiceException(ServiceError.Damaged, $"There is no database {shard}");
        DbIndex = shard != -1 ? shard : Me.DB_INDEX;
    }

    private void TakeUser(Json record)
    {
        UserData.Instance.LoadPermanentDataFromServer(record.ToString());
        // All else is found by the id in this record. A new one would begin another life over the old one.
        if (IsLost) throw new ServiceException(ServiceError.Damaged, "The player's record can't be read");
        UserData.Instance.SaveData();
    }

    /// <summary>What is damaged stays so however often it is asked for; the game goes on without it and leaves it alone.</summary>
    private static bool IsUnknown(DatabaseAnswer answer) => answer.Failed && answer.Error!.Error != ServiceError.Damaged;

    /// <summary>What a new player begins with is also saved: her deck names dragons that another beginning wouldn't have.</summary>
    /// <param name="answer">without a text when it is damaged, which no store can read</param>
    private static void Take(IPermanentData store, DatabaseAnswer answer)
    {
        if (answer.Outcome != DatabaseOutcome.NoValue) store.LoadPermanentDataFromServer(answer.Text);
        store.SaveData();
    }

    /// <summary>Who the player is, for everybody on this server.</summary>
    private DatabaseReference LoginPlace => GetRegionRootReference().Child("LOGIN", GetUserId(), regionCode);

    /// <summary>The player's record lies under the account, all else under the id in that record.</summary>
    private DatabaseReference PlaceOf(IPermanentData store) =>
        GetShardRootReference().Child(store.SaveKey, store is UserData ? GetUserId() : Me.UserUid);
}
