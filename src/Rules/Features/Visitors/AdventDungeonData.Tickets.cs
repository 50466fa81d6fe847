namespace Emberwild.Game;

/// <summary>Tickets to the visitors: a try costs some, and they come back with the time.</summary>
public sealed partial class AdventDungeonData
{
    public const int MostTickets = 40, RefillCost = 500;
    private const int Plenty = 20;

    private static readonly long ChargeInterval = TimeSpan.FromMinutes(15).Ticks;

    public int CURRENT_TICKET_COUNT
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, MostTickets);
            if (IS_FULL_TICKET()) NEXT_CHARGE_TIME = 0;
        }
    }

    /// <summary>When the next one comes, in ticks of the time that really passes; 0 while none does.</summary>
    public long NEXT_CHARGE_TIME { get; internal set; }

    private static long Now => ServerTime.Passed.Ticks;

    public bool IS_FULL_TICKET() => CURRENT_TICKET_COUNT == MostTickets;
    public void SetNextChargeTime() => NEXT_CHARGE_TIME = Now + ChargeInterval;

    /// <summary>The caller saves, together with why they come back.</summary>
    public void AddTicketCount(int count)
    {
        CURRENT_TICKET_COUNT += count;
        SaveData();
    }

    public void RecoveryStamina() => AddTicketCount(MostTickets);

    /// <summary>One more if its time has come.</summary>
    public bool CheckChargeTicket() => Charge(Now > NEXT_CHARGE_TIME ? 1 : 0);

    /// <summary>Those for whole intervals that nobody has looked at.</summary>
    public bool CheckChargeTicketOnce() => Charge((Now - NEXT_CHARGE_TIME) / ChargeInterval);

    private bool Charge(long count)
    {
        if (NEXT_CHARGE_TIME == 0 || count <= 0) return false;
        NEXT_CHARGE_TIME += count * ChargeInterval;
        AddTicketCount((int)Math.Min(count, MostTickets));
        return true;
    }

    public string GetTicketCountStr() => $"<color={(CURRENT_TICKET_COUNT >= Plenty ? "#00E8FF" : "#FF6E40")}>{CURRENT_TICKET_COUNT}</color>/{MostTickets}";

    /// <summary>Until the next one; nothing while none comes.</summary>
    public string RemainTimeStr()
    {
        if (NEXT_CHARGE_TIME < Now) return "";
        var left = new TimeSpan(NEXT_CHARGE_TIME - Now);
        return $"{(int)left.TotalHours:D2}:{left.Minutes:D2}:{left.Seconds:D2}";
    }

    /// <summary>Diamonds for all tickets at once.</summary>
    public bool BuyTickets()
    {
        if (IS_FULL_TICKET() || !UserData.Instance.Spend(ECurrency.Diamond, RefillCost)) return false;
        LogManager.Instance.UseItemLog(ECurrency.Diamond, RefillCost, EItemLogReason.D_ADVENT_RECOVERY_STAMINA);
        RecoveryStamina();
        return true;
    }

    /// <summary>Pays for a try, or says why the player can't.</summary>
    public bool Enter(AdventDungeonInfo visitor)
    {
        if (!visitor.IsInPeriod) return GameUtils.Refuse("이벤트 기간 종료");
        if (CURRENT_TICKET_COUNT < visitor.CostCount) return GameUtils.Refuse("스태미너가 부족합니다.");
        AddTicketCount(-visitor.CostCount);
        if (NEXT_CHARGE_TIME == 0) SetNextChargeTime();
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.enter_advent, 1);
        var season = GetCurrentSeasonInstance(visitor);
        (season.SELECT_ADVENT_ID, season.SELECT_TAB_INDEX) = (visitor.AdventId, visitor.LevelGroup - 1);
        return true;
    }
}
