namespace Emberwild.Game;

/// <summary>Good for whoever forgets the time while playing: keeps a label at the time of the computer.</summary>
public sealed class DeviceClock : Component
{
    protected override void WhenEnabled() => Run(Tick());

    private Steps Tick()
    {
        while (true)
        {
            ((Label)Node).Text = World.SystemTime().ToLocalTime().ToString("h:mm tt", Numbers.Culture);
            yield return GameUtils.GetCachedWait(5);
        }
    }
}
