namespace Emberwild.Game;

/// <summary>A wait by the computer's clock instead of the game's. It can be yielded again after a restart.</summary>
public sealed class WaitTimer : Wait
{
    private readonly TimeSpan duration;
    private DateTimeOffset begun;

    public WaitTimer(float seconds)
    {
        duration = TimeSpan.FromSeconds(seconds);
        Restart();
    }

    private static DateTimeOffset Now => World.Current.SystemTime();

    public void Restart() => begun = Now;

    /// <summary>A clock that was set back doesn't hold it up.</summary>
    public override bool IsOver(Routine routine) => Now < begun || Now - begun >= duration;
}
