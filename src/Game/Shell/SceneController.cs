namespace Emberwild.Game;

/// <summary>Changes the scene behind a covered screen.</summary>
public sealed class SceneController : MonoSingleton<SceneController>
{
    private bool transitioning;

    /// <summary>Requests are dropped until the last one's scene has faded in.</summary>
    public static void TransitionToScene(string name, ScreenFader.FadeType fadeType) => Instance.Begin(name, fadeType);

    private void Begin(string name, ScreenFader.FadeType fadeType)
    {
        if (transitioning) return;
        transitioning = true;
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
