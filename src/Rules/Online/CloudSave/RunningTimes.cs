namespace Emberwild.Game;

/// <summary>What began or ends at a moment of the server's clock and lasts a while: boosts, expeditions, tickets that come back.</summary>
internal static class RunningTimes
{
    /// <summary>For a server whose clock shows another time, so that all of it lasts as long as before.</summary>
    public static void Move(TimeSpan by)
    {
        long Moved(long ticks) => ticks == 0 ? 0 : Math.Clamp(ticks + by.Ticks, 0, DateTime.MaxValue.Ticks);
        DateTime MovedTime(DateTime time) => new(Moved(time.Ticks));

        var (user, statistics) = (UserData.Instance.ThisUser, UserData.UserStat);
        (user.LastActiveTime, user.LastRegressionTime) = (MovedTime(user.LastActiveTime), MovedTime(user.LastRegressionTime));
        (statistics.SpeedBuff_EndTime, statistics.AutoAttack_EndTime) = (Moved(statistics.SpeedBuff_EndTime), Moved(statistics.AutoAttack_EndTime));
        var tickets = user.UserTicketWallet;
        foreach (var ticket in (Ticket[])[tickets.FreeCommonSummonTicket, tickets.FreeRareSummonTicket, tickets.AttrStageTicket])
            ticket.NextChargeTime = MovedTime(ticket.NextChargeTime);
        var (juno, visitors) = (ExpeditionData.Instance.SELECTED_EXPEDITIONDATA, AdventDungeonData.Instance);
        (juno.START_TIME_TICK, visitors.NEXT_CHARGE_TIME) = (Moved(juno.START_TIME_TICK), Moved(visitors.NEXT_CHARGE_TIME));
    }
}
