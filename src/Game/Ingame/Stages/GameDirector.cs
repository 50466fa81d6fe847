namespace Emberwild.Game;

/// <summary>
/// Leads from one stage to another: hides the field, prepares the next one and shows it. One change at a time; a new one takes
/// the place of the one before, and should one break, the main stage begins anew. What a stage brought is the player's before
/// the change begins, so whatever comes between costs her nothing.
/// </summary>
public sealed partial class GameDirector : Component
{
    private const float LandPatience = 5;

    private Routine? change;

    /// <summary>The stage is being fought; off while the field changes.</summary>
    public bool DirectingDone { get; private set; }

    public bool IsDirecting => change is { IsRunning: true };

    /// <summary>A side stage is about to begin.</summary>
    public bool StartDungeonStage { get; private set; }

    /// <summary>The land behind the fight. A battle without pictures has none.</summary>
    public BackgroundScrollerManager? RefScrollerManager { get; private set; }

    private static GameManager Game => GameManager.Instance;
    private static StagesData Stages => StagesData.Instance;

    private void Direct(Steps steps)
    {
        change?.Stop();
        LoseUnfinished();
        DirectingDone = false;
        change = Run(Lead(steps));
    }

    private Steps Lead(Steps steps)
    {
        bool arrived = false;
        yield return Run(ToTheEnd(steps, () => arrived = true));
        StartDungeonStage = false;
        if (arrived) DirectingDone = true;
        else BackMainStage();
    }

    private static Steps ToTheEnd(Steps steps, Action arrived)
    {
        yield return Wait.For(steps);
        arrived();
    }

    /// <summary>A fade goes on to its end even when another change takes over.</summary>
    private Wait? FadeOut() => Fade(static () => ScreenFader.FadeSceneOut(ScreenFader.FadeType.Black));
    internal Wait? FadeIn() => Fade(Uncover);

    /// <summary>Nobody is to see figures fly through nothing.</summary>
    private static Steps Uncover()
    {
        for (double patience = Game.World.Clock.Now + LandPatience; !BackgroundProducer.Instance.IsInSight && Game.World.Clock.Now < patience;)
            yield return null;
        yield return Wait.For(ScreenFader.FadeSceneIn());
    }

    private static Wait? Fade(Func<Steps> steps)
    {
        if (ScreenFader.InstanceOrNone is not { } fader) return null;
        var fade = fader.Run(InTurn(steps));
        return Wait.While(() => fade.IsRunning);
    }

    /// <summary>The change before may still be fading, and the fader does one at a time.</summary>
    private static Steps InTurn(Func<Steps> steps)
    {
        while (ScreenFader.IsFading) yield return null;
        yield return Wait.For(steps());
    }

    internal void ShowBackground(Func<BackgroundProducer, BackgroundScrollerManager?> make)
    {
        ClearBackground();
        RefScrollerManager = make(BackgroundProducer.Instance);
        RefScrollerManager?.StartScroll();
    }

    internal void ClearBackground()
    {
        BackgroundProducer.Instance.Clear();
        RefScrollerManager = null;
    }
}
