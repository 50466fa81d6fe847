namespace Emberwild.Game;

/// <summary>
/// What is heard while levels are bought: a scale that climbs as long as the button is held, though slower than the
/// levels come, and a chime when it is let go.
/// </summary>
public sealed class LevelUpScale : Component
{
    private const int Climb = ESound.levelup_step_7 - ESound.levelup_step_1 + 1;
    private const double Beat = 0.16;

    /// <summary>At its top it goes up and down between these, over and over.</summary>
    private static readonly ESound[] Top = [ESound.levelup_step_6, ESound.levelup_step_5, ESound.levelup_step_6, ESound.levelup_step_7];

    private int steps;
    private double next;
    private bool risen;

    /// <summary>Levels were bought.</summary>
    /// <param name="more">the button is held, so more will follow</param>
    public void Rise(bool more)
    {
        risen = true;
        if (!more || World.Clock.Now < next) return;
        AudioController.Instance.PlaySound(steps < Climb ? ESound.levelup_step_1 + steps : Top[(steps - Climb) % Top.Length]);
        steps++;
        next = World.Clock.Now + Beat;
    }

    /// <summary>No more are bought for now. Without any there is nothing to celebrate.</summary>
    public void End()
    {
        if (risen) AudioController.Instance.PlaySound(ESound.levelup);
        (steps, next, risen) = (0, 0, false);
    }
}
