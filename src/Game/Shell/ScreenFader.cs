namespace Emberwild.Game;

/// <summary>The layers that cover the whole screen: between scenes and stages, while something loads, and the title.</summary>
public sealed partial class ScreenFader : MonoSingleton<ScreenFader>, IComesWithScene
{
    public enum FadeType { Black, Loading }

    private const float FadeDuration = 0.4f, PicturesPatience = 2;

    /// <summary>A start that is over sooner leads straight into the battle: the title would only flash.</summary>
    private const float ShortStart = 0.7f;

    /// <summary>From this share on the start takes only a moment more, and the title would flash as well.</summary>
    private const float NearlyLoaded = 0.6f;

    private bool fading;
    private Routine? titleEnding;
    private Action? titleDone;

    /// <summary>One fade at a time. Another one asked for meanwhile ends at once and changes nothing.</summary>
    public static bool IsFading => Instance.fading;

    /// <summary>Nothing below can be seen.</summary>
    public static bool Covers => InstanceOrNone is { } ui && new[] { ui.fader, ui.loading }.Any(static layer => layer is { Active: true, Opacity: > 0 });

    public static void InitLoadingCanvas() => ShowProgress(0);

    public static void ShowProgress(float share) => Instance.progress.Show(share, "NOW_LOADING");

    /// <summary>Covers the screen. To be waited for.</summary>
    public static Steps FadeSceneOut(FadeType type)
    {
        var layer = Instance.Layer(type);
        layer.Active = true;
        return Instance.Fade(layer, 1);
    }

    /// <summary>Uncovers the screen once all that was asked for can be drawn. To be waited for.</summary>
    public static Steps FadeSceneIn()
    {
        var ui = Instance;
        if (ui.titleEnding is { IsRunning: true } ending) yield return ending;
        var before = ui.titleEnding;
        if (World.Current.Find<GraphicsResources>() is { } graphics) yield return Wait.For(ui.AwaitPictures(graphics));
        // The title went before it could be seen. The battle is uncovered once it stands.
        if (ui.titleEnding != before) yield break;
        var (fader, loading) = (ui.fader, ui.loading);
        var layer = fader.Active && fader.Opacity > 0.1f ? fader : loading;
        yield return Wait.For(ui.Fade(layer, 0));
        if (layer.Opacity <= 0) layer.Active = false;
    }

    private bool HasTitle => title.Exists() && title.Active;

    /// <summary>It shows, but not all of it yet.</summary>
    public static bool IsTitleLoading => Instance is { HasTitle: true } ui && ui.title.All<ILoadsPictures>().Any(static one => !one.IsLoaded);

    /// <summary>It only shows how far the start is, and asks nothing.</summary>
    private bool IsTitleBusy => HasTitle && start.Active;

    private Steps AwaitPictures(GraphicsResources graphics)
    {
        var before = titleEnding;
        double asked = World.Clock.Now;
        bool IsEarly()
        {
            double passed = World.Clock.Now - asked;
            return passed < PicturesPatience && (HasTitle ? IsTitleLoading || IsTitleBusy && start.Share >= NearlyLoaded : graphics.Waiting > 0)
                || passed < ShortStart && IsTitleBusy;
        }
        graphics.InHurry = true;
        while (titleEnding == before && IsEarly()) yield return null;
        graphics.InHurry = false;
        if (titleEnding != before) yield break;
        // What loading left goes while nothing can be seen, and not in the middle of a fight.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
    }

    public static void DirectFadeSceneOut(FadeType type)
    {
        var layer = Instance.Layer(type);
        layer.Active = true;
        Instance.fading = layer.Touchable = false;
        layer.Opacity = 1;
    }

    public static void SetAlpha(float alpha) => Instance.fader.Opacity = alpha;

    private Widget Layer(FadeType type) => type == FadeType.Loading ? loading : fader;

    private Steps Fade(Widget layer, float to, float seconds = FadeDuration)
    {
        if (fading) yield break;
        fading = layer.Touchable = true;
        float speed = Math.Abs(layer.Opacity - to) / seconds;
        while (fading && layer.Opacity != to)
        {
            float step = speed * World.Clock.Delta;
            layer.Opacity = Math.Abs(layer.Opacity - to) <= step ? to : layer.Opacity + MathF.CopySign(step, to - layer.Opacity);
            yield return null;
        }
        fading = layer.Touchable = false;
    }

    /// <summary>The title is gone and the game can be seen.</summary>
    public static bool IsTitleEnd => Instance.titleEnding is { IsRunning: false };

    /// <param name="done">runs when the title is gone</param>
    public static void StartTransitionTitle(Action? done = null)
    {
        Instance.title.Active = true;
        Instance.titleDone = done;
    }

    /// <summary>How far the start of the game is; nothing while it waits for the player.</summary>
    public static void ShowStart(float share, string task)
    {
        Instance.view.HasCompany = false;
        Instance.start.Show(share, task);
    }

    public static void HideStart(bool company = false)
    {
        Instance.view.HasCompany = company;
        Instance.start.Active = false;
    }

    /// <summary>Covers the title, and takes it away for good. Uncovering the screen waits for that.</summary>
    public static void EndTransitionTitle()
    {
        var ui = Instance;
        ui.titleEnding = ui.Run(ui.EndTitle());
    }

    private Steps EndTitle()
    {
        // It may just be appearing, and then goes no slower than it came.
        if (fading)
        {
            fading = false;
            yield return null;
        }
        fader.Active = true;
        yield return Wait.For(Fade(fader, 1, FadeDuration * (1 - fader.Opacity)));
        title.Destroy();
        titleDone?.Invoke();
    }
}
