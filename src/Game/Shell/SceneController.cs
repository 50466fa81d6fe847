namespace Emberwild.Game;

/// <summary>Changes the scene behind a covered screen.</summary>
public sealed class SceneController : MonoSingleton<SceneController>
{
    private Action<string>? sceneLoaded;
    private string currentSceneName = "";
    private bool transitioning;

    /// <summary>The scene that the last change went to.</summary>
    public static string CurrentSceneName => Instance.currentSceneName;

    /// <summary>Until the new scene has faded in. Further requests are dropped meanwhile.</summary>
    public static bool Transitioning => Instance.transitioning;

    protected override void Init() => World.Scenes.Loaded += name => sceneLoaded?.Invoke(name);

    public static void TransitionToScene(string name, ScreenFader.FadeType fadeType) => Instance.Begin(name, fadeType, null);

    /// <param name="loaded">runs when the scene is there, before it is shown</param>
    public static void TransitionToScene(string name, Action<string> loaded) => Instance.Begin(name, ScreenFader.FadeType.Black, loaded);

    public static void TransitionToSceneWithoutLoading(string name)
    {
        if (!Transitioning) World.Current.Scenes.Load(name);
    }

    private void Begin(string name, ScreenFader.FadeType fadeType, Action<string>? loaded)
    {
        if (transitioning) return;
        transitioning = true;
        currentSceneName = name;
        sceneLoaded = loaded;
        Run(Change(name, fadeType));
    }

    private Steps Change(string name, ScreenFader.FadeType fadeType)
    {
        ScreenFader.InitLoadingCanvas();
        yield return Wait.For(ScreenFader.FadeSceneOut(fadeType));
        yield return null;
        var load = World.Scenes.Load(name, mayBegin: false);
        while (!load.Done)
        {
            ScreenFader.ShowProgress(load.Progress);
            load.MayBegin |= load.Progress >= 0.9f;
            yield return null;
        }
        yield return Wait.For(ScreenFader.FadeSceneIn());
        transitioning = false;
    }
}
