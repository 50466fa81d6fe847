namespace Emberwild.Engine;

/// <summary>Tells when the game stood still, as when the computer slept, and when it ends. Losing the focus is neither.</summary>
public sealed class Lifecycle : Component, IUpdate
{
    public static readonly TimeSpan LongestGap = TimeSpan.FromSeconds(10);

    private DateTimeOffset last;

    /// <summary>It stood still since this moment. Told right before <see cref="Resumed"/>: the player was last there then, not now.</summary>
    public event Action<DateTimeOffset>? Paused;

    public event Action<TimeSpan>? Resumed;

    /// <summary>The window closes. The program waits some seconds for the answered tasks, while frames go on.</summary>
    public event Func<Task>? Closing;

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

    /// <summary>Tells everybody that the game ends; completes when all are done. False when somebody couldn't save: try again, or give up.</summary>
    public Task<bool> Close()
    {
        using var entered = World.Enter();
        var handlers = Closing?.GetInvocationList().Cast<Func<Task>>() ?? [];
        return AllSaved([.. handlers.Select(Guarded)]);
    }

    private static async Task<bool> AllSaved(Task<bool>[] handlers) => Array.TrueForAll(await Task.WhenAll(handlers), static saved => saved);

    private async Task<bool> Guarded(Func<Task> save)
    {
        try
        {
            await save();
            return true;
        }
        catch (Exception e)
        {
            World.Log.Error("Saving at the end failed", e);
            return false;
        }
    }
}
