/*
 * Holds the tweens of a world and advances them in Run. Stopping only marks a tween; the list
 * shrinks at the end of Run, so callbacks can stop motions without shifting the indices.
 */
namespace Emberwild.Engine;

public sealed class Tweens
{
    private readonly List<Tween> all = [];
    private readonly World world;

    internal Tweens(World world) => this.world = world;

    internal Tween Start(Node owner, float seconds, Action<float> apply)
    {
        var tween = new Tween(owner, seconds, apply);
        all.Add(tween);
        return tween;
    }

    public void StopAll(Node owner)
    {
        foreach (var tween in all) if (tween.Owner == owner) tween.Stop();
    }

    /// <summary>
    /// Puts a begun blow's node back at rest, so that the next blow doesn't take a shaken value for
    /// its rest.
    /// </summary>
    internal void StopBlows(Node owner)
    {
        foreach (var tween in all) if (tween.Owner == owner && tween.IsBlow) tween.Stop();
    }

    internal void Run(float delta)
    {
        // Tweens that callbacks start during this pass wait for the next one.
        int count = all.Count;
        for (int i = 0; i < count; i++)
        {
            var tween = all[i];
            if (tween.Owner.Destroyed) tween.Stop();
            if (!tween.IsRunning) continue;
            try { tween.Advance(delta); }
            catch (Exception e)
            {
                tween.Stop();
                world.Log.Error($"A motion of {tween.Owner.Name} failed", e);
            }
        }
        all.RemoveAll(static t => !t.IsRunning);
    }
}
