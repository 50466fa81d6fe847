namespace Emberwild.Game;

/// <summary>Tickets to the visitors: a try costs some, and they come back with the time.</summary>
public sealed partial class AdventDungeonData
{
    public const int MostTickets = 40, RefillCost = 500;
    private const int Plenty = 20;

    private readonly Ticket tickets;

    public AdventDungeonData() => tickets = new(0, MostTickets, TimeSpan.FromMinutes(15), SaveData);

    public int CURRENT_TICKET_COUNT
    {
        get => tickets.Count;
        set
        {
            tickets.Count = Math.Clamp(value, 0, MostTickets);
            if (IS_FULL_TICKET()) tickets.NextChargeTime = default;
        }
    }

    /// <summary>When the next one comes, in ticks of the time that really passes; 0 while none does.</summary>
    public long NEXT_CHARGE_TIME
    {
        get => tickets.NextChargeTime.Ticks;
        internal set => tickets.NextChargeTime = new(value);
    }

    public bool IS_FULL_TICKET() => CURRENT_TICKET_COUNT == MostTickets;
    public void SetNextChargeTime() => tickets.NextChargeTime = ServerTime.Passed + tickets.ChargeDuration;

    public void AddTicketCount(int count)
    {
        CURRENT_TICKET_COUNT += count;
        SaveStep();
    }

    public void RecoveryStamina() => AddTicketCount(MostTickets);

    /// <summary>One more if its time has come.</summary>
    public bool CheckChargeTicket() => ServerTime.Passed > tickets.NextChargeTime && Charge(tickets.NextChargeTime.AddTicks(1));

    /// <summary>Those for whole intervals that nobody has looked at.</summary>
    public bool CheckChargeTicketOnce() => Charge(ServerTime.Passed - tickets.ChargeDuration + TimeSpan.FromTicks(1));

    private bool Charge(DateTime until)
    {
        int before = tickets.Count;
        if (NEXT_CHARGE_TIME != 0) tickets.ChargeUntil(until);
        if (tickets.Count == before) return false;
        AddTicketCount(0);
        return true;
    }

    public string GetTicketCountStr() => $"<color={(CURRENT_TICKET_COUNT >= Plenty ? "#00E8FF" : "#FF6E40")}>{CURRENT_TICKET_COUNT}</color>/{MostTickets}";

    /// <summary>Until the next one; nothing while none comes.</summary>
    public string RemainTimeStr() => tickets.GetChargeRemainText() ?? "";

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
        season.MeasureHelper();
        return true;
    }
}
