/*
 * Switches a breath on and off by phases and, while it is on, fires shots to the right at a fixed
 * gap. FixedUpdate counts the phases in the clock's steps and flips breathing; Update reads it
 * together with FireState, fires through Launcher.Fire and shows or hides the effect. Switched
 * clears the phase timer and hides the effect when firing ends.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>Breathes at everybody to the right. Neither the speed of the game nor that of its owner changes the pace.</summary>
public sealed class BreathLauncher(LauncherInfo info) : Launcher(info), IUpdate, IFixedUpdate
{
    private EffectView? breath;
    private bool breathing = true;
    private float phaseTimer;

    public void FixedUpdate()
    {
        if (!FireState) return;
        phaseTimer += Clock.StepSeconds;
        float phase = breathing ? Info.BreathDuration : Info.BreathShotGap;
        // A phase of exactly -1 never ends, so the breath then stays as it is.
        if (phase == -1 || phaseTimer <= phase) return;
        breathing = !breathing;
        // The excess is carried over: 2.03 seconds into a phase of 2 leaves 0.03 for the next.
        phaseTimer -= phase;
    }

    public void Update()
    {
        bool on = FireState && breathing;
        if (on && Now >= NextShotTime)
        {
            NextShotTime = Now + Info.ShotSpawnGap;
            Fire(Origin, Vector2.UnitX);
            FireCb?.Invoke();
        }
        Show(on);
    }

    /// <summary>What passes through many hurts each of them less.</summary>
    public override float GetDamage() => base.GetDamage() * (Info.Penetration ? AttributeAffinity.Instance.PenetrationDamageRate : 1);

    private void Show(bool on)
    {
        if (on && breath is null && OwnerBh.View is not null)
            Node.Children.Add(breath = new EffectView(Info.BreathTemplate)
            {
                Palette = BattleFieldConst.Palette(OwnerBh.Attr), Zoom = Info.BreathScale, Silent = Info.Silent,
            });
        if (breath is not null) breath.Active = on;
    }

    protected override void Switched(bool on)
    {
        if (on) return;
        phaseTimer = 0;
        if (breath is not null) breath.Active = false;
    }
}
