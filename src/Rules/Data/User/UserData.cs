namespace Emberwild.Game;

/// <summary>The player's own record: name, level, currencies, tickets, how far she came.</summary>
public sealed partial class UserData : ZelmarData<UserData>, IPermanentData
{
    /// <summary>Those who look after the game stay out of its rankings.</summary>
    private static readonly string[] Caretakers = ["GM_Ember", "GM_Wild"];

    public override string SaveKey => "userdatas";

    public static bool IsCaretaker(string name) => Caretakers.Contains(name);

    public User ThisUser { get; private set; } = new();

    public static Statistics UserStat => Instance.ThisUser.UserStat;
    public TutorialProgress TutorialProgress => ThisUser.TutoProgress;
    public Ticket TicketFreeSummonDragon => ThisUser.UserTicketWallet.FreeCommonSummonTicket;
    public Ticket TicketFreeSummonMultiDragon => ThisUser.UserTicketWallet.FreeRareSummonTicket;
    public Ticket TicketAttrStage => ThisUser.UserTicketWallet.AttrStageTicket;

    /// <summary>The highest stage of the land where the player is now, and of all lands.</summary>
    public int HighestStage => UserStat.GetHighestStage(StagesData.Instance.CurrStageAttr);
    public int BestHighestStage => UserStat.BestHighestStage;

    public event Action? LevelChanged;

    public override Task InitializeAsync()
    {
        CreateNewUser();
        SaveData();
        return Task.CompletedTask;
    }

    private void CreateNewUser()
    {
        string userUid = NewUserUid();
        ThisUser = new User
        {
            Uid = BackendClient.Instance.GetUserId() is { Length: > 0 } account ? account : Guid.NewGuid().ToString(),
            UserUid = userUid,
            DB_INDEX = World.Random.Range(1, BackendClient.Shards + 1),
            Lv = 1,
            Name = User.Numbered + userUid,
            LastActiveTime = ServerTime.Passed,
            LastCloudSaveTime = ServerTime.Now,
        };
        ThisUser.UserWallet[ECurrency.Gold] = 500;
        ThisUser.UserWallet[ECurrency.SummonPoint] = 100;
        StagesData.Instance.CurrStage = 1;
        StagesData.Instance.Proceeding = false;
    }

    /// <summary>Up to 16 hexadecimal digits that no two players share.</summary>
    private static string NewUserUid()
    {
        ulong product = 1;
        foreach (byte part in Guid.NewGuid().ToByteArray()) unchecked { product *= part + 1u; }
        return unchecked((long)product - ServerTime.Now.Ticks).ToString("x");
    }

    public override string JsonStr => ThisUser.ToJson().ToString();

    protected override void Read(Json stored)
    {
        // Everything else of the player is found by this id: without it the record is damaged.
        if (stored["UserUid"].AsText.Length == 0) throw new FormatException("The player's record has no id.");
        ThisUser.FromJson(stored);
        MendOldTickets();
        ThisUser.UserTicketWallet.UpdateCharges();
        RefreshGameSpeed();
        RefreshAutoAttack();
    }

    /// <summary>They came back by other rules.</summary>
    private void MendOldTickets()
    {
        if (TicketFreeSummonDragon is { Max: not 5 } single) (single.Max, single.ChargeDuration) = (5, TimeSpan.FromHours(4));
        TicketFreeSummonMultiDragon.ChargeDuration = TimeSpan.FromDays(1);
    }

    /// <summary>Stamps the record of a player who has just begun.</summary>
    public void CreateStatistics()
    {
        if (UserStat.CreateDate != 0) return;
        UserStat.CreateDate = ServerTime.Now.Ticks;
        SaveData();
    }

    /// <summary>Somebody else bears hers already, so the community has given her another.</summary>
    public void TakeName(string given)
    {
        if (given.Length == 0 || given == ThisUser.Name) return;
        ThisUser.Name = given;
        SaveData();
    }

    public void RefreshGameSpeed()
    {
        if (UserStat.ExpireSpeedBuff()) SaveData();
    }

    public void RefreshAutoAttack()
    {
        if (UserStat.ExpireAutoAttack()) SaveData();
    }

    public void SetLastActiveTime()
    {
        ThisUser.LastActiveTime = ServerTime.Passed;
        SaveData();
    }

    public void SaveLastCloudSaveTime()
    {
        ThisUser.LastCloudSaveTime = ServerTime.Now;
        SaveData();
    }

    /// <summary>Somebody new counts as backed up when she began, so that she isn't reminded at once.</summary>
    public bool HasBackedUp => ThisUser.LastCloudSaveTime.Ticks > UserStat.CreateDate;

    public int DaysFromLastCloudSave() => (ServerTime.Now - ThisUser.LastCloudSaveTime).Days;

    /// <summary>Tells the rankings of a new best, once the player has chosen a name. The statistics are raised by the caller.</summary>
    public void SetHighestStage(EAttr attr, int stage)
    {
        if (attr == EAttr.None || UserStat.GetHighestStage(attr) >= stage) return;
        if (ThisUser.IsNameless || IsCaretaker(ThisUser.Name)) return;
        VirtualServerManager.Instance.SendStageScore(ThisUser.UserUid, ThisUser.Name, attr, stage);
    }

    /// <summary>
    /// The player is one level higher for every ten stages, and never falls. Most stages tell the quests of the
    /// level again: some have only just begun to ask for it.
    /// </summary>
    public void SetLv(int stage)
    {
        if (stage <= ThisUser.Lv * 10 + 1) return;
        ThisUser.Lv = stage / 10;
        LevelChanged?.Invoke();
        QuestTracker.Instance.SetQuestCount(QuestBehaviour.user_lv, ThisUser.Lv);
        SaveData();
    }
}
