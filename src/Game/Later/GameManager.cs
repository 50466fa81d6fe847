/*
 * Provides itself to the world as the running game, counts pauses and holds a few mode flags.
 * InitGame runs Begin step by step, which sets up the top bar and menu, marks the application as
 * initialized and fades the scene in. Saving and showing gains are passed on to the backend and
 * the UI.
 */
namespace Emberwild.Game;

/// <summary>Stands in until the battle is built: nothing fights.</summary>
public sealed class GameManager : MonoSingleton<GameManager>, IRunningGame
{
    protected override void Init() => World.Provide<IRunningGame>(this);

    public bool NetWorkDisConnect { get; set; }
    public bool PlayRaid { get; set; }
    public bool PlayRift { get; set; }
    public bool IsSleepMode { get; set; }

    /// <summary>Pauses are counted: only the last resume goes on.</summary>
    public int Pauses { get; private set; }

    public void PauseGame() => Pauses++;
    /// <summary>
    /// Stops at 0, so a surplus resume can't swallow a later pause: resume, then pause, gives 1.
    /// </summary>
    public void ResumeGame() => Pauses = Math.Max(0, Pauses - 1);
    public void DisconnectState() { }
    public void OnPause(DateTimeOffset since) { }
    public void OnResume() { }
    public Task ForceSave() => BackendClient.Instance.SaveAllModified();
    public void StartAutoSave() { }
    public void AddPurchaseCallBack(IReadOnlyList<ItemAmount> gains, Action? callback) => UIManager.Instance.OpenUIAcquision(gains, callback);

    public void InitGame() => Run(Begin());

    private static Steps Begin()
    {
        ScreenFader.EndTransitionTitle();
        UIManager.Instance.TopBar?.Initialize();
        World.Current.Root.GetBelow<UIMenu>()?.Initialize();
        yield return null;
        ApplicationManager.Init = true;
        yield return Wait.For(ScreenFader.FadeSceneIn());
    }
}
