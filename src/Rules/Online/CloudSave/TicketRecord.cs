using System.Globalization;

namespace Emberwild.Game;

public sealed class TicketRecord
{
    public long NextChargeTimeBinary { get; set; }
    public string ChargeGapStr { get; set; } = "";
    public int Count { get; set; }
    public int Max { get; set; }

    public TicketRecord CopyFrom(Ticket ticket)
    {
        (NextChargeTimeBinary, ChargeGapStr) = (ticket.NextChargeTime.ToBinary(), ticket.ChargeDuration.ToString("c", CultureInfo.InvariantCulture));
        (Count, Max) = (ticket.Count, ticket.Max);
        return this;
    }

    public Ticket ToModel()
    {
        _ = TimeSpan.TryParseExact(ChargeGapStr, "c", CultureInfo.InvariantCulture, out var gap);
        return new Ticket(Count, Max, gap) { NextChargeTime = DateTime.FromBinary(NextChargeTimeBinary) };
    }
}
