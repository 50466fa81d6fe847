namespace Emberwild.Game;

/// <summary>
/// What is heard while levels are bought: a scale that climbs as long as the button is held, though slower than the
/// levels come, and a chime when it is let go.
/// </summary>
public sealed class LevelUpScale : Component, IUpdate
{
    private const int Climb = ESound.levelup_step_7 - ESound.levelup_step_1 + 1;
    private const double Beat = 0.16;

    /// <summary>At its top it goes up and down between these, over and over.</summary>
    private static readonly ESound[] Top = [ESound.levelup_step_6, ESound.levelup_step_5, ESound.levelup_step_6, ESound.levelup_step_7];

    private int steps;
    private double next;
    private bool hasRisen, climbs;

    /// <summary>Levels were bought.</summary>
    /// <param name="more">the button is held, so others will follow</param>
    public void Rise(bool more) => (hasRisen, climbs) = (true, more);

    /// <summary>Each step needs a new level: when the gold is gone, the scale waits.</summary>
    public void Update()
    {
        if (!climbs || World.Clock.Now < next) return;
        AudioController.Instance.PlaySound(steps < Climb ? ESound.levelup_step_1 + steps : Top[(steps - Climb) % Top.Length]);
        (steps, next, climbs) = (steps + 1, World.Clock.Now + Beat, false);
    }

    /// <summary>No more are bought for now. Without any there is nothing to celebrate.</summary>
    public void End()
    {
        if (hasRisen) AudioController.Instance.PlaySound(ESound.levelup);
        (steps, next, hasRisen, climbs) = (0, 0, false, false);
    }
}
