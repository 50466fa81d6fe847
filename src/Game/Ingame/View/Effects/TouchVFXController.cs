/*
 * Cycles through a fixed row of burst views, made in Wake from the names in the settings, and
 * plays the next one where a touch begins.
 */
namespace Emberwild.Game;

/// <summary>A small burst under the finger at every touch. Whoever taps very fast sees fewer.</summary>
public sealed class TouchVFXController : TouchInput, IUpdate
{
    private const double Reset = 1;

    private EffectView[] bursts = [];
    private int used;
    private double nextReset;

    protected override void Wake()
    {
        bursts = [.. ActorsData.Instance.Settings(nameof(TouchVFXController))["TouchVFXArray"]
            .Select(static name => new EffectView(name.AsText) { Waits = true })];
        Node.Children.Add(bursts);
    }

    public void Update()
    {
        if (World.Clock.Now >= nextReset)
        {
            used = 0;
            nextReset = World.Clock.Now + Reset;
        }
        UpdateTouch();
    }

    protected override void OnTouchBegan()
    {
        // The touch that finds every view used plays nothing and only rewinds: with 3 views, the
        // fourth touch between two resets is skipped and the fifth plays view 0.
        if (used >= bursts.Length)
        {
            used = 0;
            return;
        }
        bursts[used].Position = Began;
        bursts[used++].Play();
    }
}
