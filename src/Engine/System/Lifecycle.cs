namespace Emberwild.Engine;

/// <summary>
/// Tells the game when it stood still and when it ends. Losing the focus or being minimised is neither:
/// only a gap in the system's time is, as when the computer slept.
/// </summary>
public sealed class Lifecycle : Component, IUpdate
{
    public static readonly TimeSpan LongestGap = TimeSpan.FromSeconds(10);

    private DateTimeOffset last;

    /// <summary>
    /// The game stood still since this moment of the system's clock. It is told afterwards, right before
    /// <see cref="Resumed"/>: whoever notes when the player was last there must note this moment, not the present one.
    /// </summary>
    public event Action<DateTimeOffset>? Paused;

    /// <summary>The game goes on after standing still for so long.</summary>
    public event Action<TimeSpan>? Resumed;

    /// <summary>The window closes. The program waits some seconds for the answered tasks, while frames go on.</summary>
    public event Func<Task>? Closing;

    /// <summary>The game asked to end.</summary>
    public bool Quitting { get; private set; }

    /// <summary>After it has ended, the program begins anew with a fresh world.</summary>
    public bool Restarting { get; private set; }

    public void Quit() => Quitting = true;
    public void Restart() => Quitting = Restarting = true;

    public void Update()
    {
        var now = World.SystemTime();
        var (before, gap) = (last, now - last);
        last = now;
        if (before == default || gap <= LongestGap) return;
        World.Log.Info($"The game stood still for {gap.TotalSeconds:F0} seconds");
        Paused?.Invoke(before);
        Resumed?.Invoke(gap);
    }

    /// <summary>Tells everybody that the game ends; completes when all have saved.</summary>
    public Task Close()
    {
        using var entered = World.Enter();
        var handlers = Closing?.GetInvocationList().Cast<Func<Task>>() ?? [];
        return Task.WhenAll(handlers.Select(Guarded).ToArray());
    }

    private async Task Guarded(Func<Task> save)
    {
        try { await save(); }
        catch (Exception e) { World.Log.Error("Saving at the end failed", e); }
    }
}
