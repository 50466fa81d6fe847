namespace Emberwild.Game;

/// <summary>How long a player is shut out, and why.</summary>
public sealed record ServerTimeWindow(string UserId, string Message, long StartTicks, long EndTicks)
{
    public bool ContainsNow()
    {
        long now = ServerTime.Now.Ticks;
        World.Current.Log.Info($" currentTime : {now}");
        return StartTicks <= now && now <= EndTicks;
    }
}
