namespace Emberwild.Game;

/// <summary>
/// Somebody praises a shop of the village for a few seconds. After five the player may leave, and has earned what was
/// promised; nothing else ends it earlier.
/// </summary>
public sealed partial class UIVillageNews : ZelmarUI
{
    private const float Length = 8, LeastWatched = 5;

    private Action<bool>? ended;
    private float watched;

    private bool MayLeave => watched >= LeastWatched;

    /// <param name="whenEnded">hears whether enough of it was seen, once whatever lies below is back</param>
    public void SetInfo(AdPromise promise, Action<bool> whenEnded)
    {
        ended = whenEnded;
        Promise(promise);
    }

    public override void OnStart() => Run(Play());

    public override void Back()
    {
        if (MayLeave) Close();
    }

    private Steps Play()
    {
        while (!IsShown) yield return null;
        for (double start = World.Clock.Now; watched < Length; watched = (float)(World.Clock.Now - start))
        {
            ShowTime();
            yield return null;
        }
        while (!UIManager.MayClose) yield return null;
        Close();
    }

    public override void OnPop()
    {
        base.OnPop();
        // The reward may open and close screens, which the stack can't bear while it takes one away.
        UIManager.Instance.Run(Tell(ended, MayLeave));
        ended = null;
    }

    private static Steps Tell(Action<bool>? ended, bool seen)
    {
        yield return null;
        ended?.Invoke(seen);
    }
}
