namespace Emberwild.Game;

/// <summary>Keeps a label at the time that is left by the server's clock, and tells at the very second when none is.</summary>
/// <param name="words">What stands there, made from the remaining time as a text. None for the time alone.</param>
public sealed class Countdown(Func<DateTime> end, Action? ended = null, Func<string, string>? words = null) : Component, IUpdate
{
    private long shown = -1;

    /// <summary>It stands for something else now.</summary>
    public void Restart()
    {
        shown = -1;
        Update();
    }

    public void Update()
    {
        long seconds = Math.Max(0, (long)Math.Ceiling((end() - ServerTime.Now).TotalSeconds));
        if (seconds == shown) return;
        bool ran = shown > 0;
        shown = seconds;
        string left = UIUtils.GetTimeSpanText(seconds * TimeSpan.TicksPerSecond);
        ((Label)Node).Text = words is null ? left : words(left);
        if (seconds == 0 && ran) ended?.Invoke();
    }
}
