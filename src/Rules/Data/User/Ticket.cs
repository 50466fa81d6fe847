using System.Globalization;

namespace Emberwild.Game;

/// <summary>Uses that come back one by one as time passes, up to a limit. Setting a clock brings none.</summary>
/// <param name="changed">marks whose they are as changed</param>
public sealed class Ticket(int count, int max, TimeSpan interval, Action? changed = null)
{
    public int Count
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            changed?.Invoke();
        }
    } = count;

    public int Max { get; set; } = max;
    public TimeSpan ChargeDuration { get; set; } = interval;

    /// <summary>When the next one comes back. In the past while nothing is missing.</summary>
    public DateTime NextChargeTime { get; set; }

    public bool ReadyToUse => Count > 0;
    public bool ReadyToCharge => NextChargeTime > ServerTime.Passed;

    public bool TryUse()
    {
        if (Count < 1) return false;
        Count--;
        if (ServerTime.Passed > NextChargeTime) NextChargeTime = ServerTime.Passed + ChargeDuration;
        return true;
    }

    /// <summary>Gives back what has fallen due.</summary>
    public void UpdateCharge()
    {
        if (Count == Max) return;
        var now = ServerTime.Passed;
        // Further away only if the clock was ahead for a while.
        if (NextChargeTime > now + ChargeDuration) NextChargeTime = now + ChargeDuration;
        ChargeUntil(now);
    }

    public void ChargeUntil(DateTime now)
    {
        while (now > NextChargeTime)
        {
            Count = Math.Min(Count + 1, Max);
            if (Count == Max) return;
            NextChargeTime += ChargeDuration;
        }
    }

    public string GetCountText() => $"{Count}/{Max}";

    /// <summary>Empty when nothing is missing, null when one is due.</summary>
    public string? GetChargeRemainText()
    {
        if (Count >= Max) return "";
        var left = NextChargeTime - ServerTime.Passed;
        return left < TimeSpan.Zero ? null : $"{(int)left.TotalHours:D2}:{left.Minutes:D2}:{left.Seconds:D2}";
    }

    public Json ToJson()
    {
        var json = Json.Object();
        json["ChargeGapStr"] = ChargeDuration.ToString("c", CultureInfo.InvariantCulture);
        json["Count"] = Stored.Text(Count);
        json["Max"] = Stored.Text(Max);
        json["NextChargeTimeBinary"] = Stored.Text(NextChargeTime.Ticks);
        return json;
    }

    public void FromJson(Json json)
    {
        if (TimeSpan.TryParseExact(json["ChargeGapStr"].AsText, "c", CultureInfo.InvariantCulture, out var gap) && gap > TimeSpan.Zero)
            ChargeDuration = gap;
        Count = json["Count"].AsInt;
        Max = json["Max"].AsInt;
        NextChargeTime = Stored.Time(json["NextChargeTimeBinary"]);
    }
}
