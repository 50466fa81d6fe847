namespace Emberwild.Game;

public static class NumberFormat
{
    /// <summary>1500 as 2K or 1.5K. Negative numbers stay as they are.</summary>
    public static string ToShortString(float value, bool oneDecimal)
    {
        var (shown, unit) = value switch
        {
            < 1e3f => (value, ""),
            < 1e6f => (value / 1e3f, "K"),
            < 1e9f => (value / 1e6f, "M"),
            < 1e12f => (value / 1e9f, "B"),
            _ => (value / 1e12f, "T"),
        };
        return shown.ToString(oneDecimal ? "F1" : "F0", Numbers.Culture) + unit;
    }
}
