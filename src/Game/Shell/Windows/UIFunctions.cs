namespace Emberwild.Game;

/// <summary>What buttons can do that have no screen behind them.</summary>
public static class UIFunctions
{
    public static void ShowToast(string text) => GameUtils.ShowToast(text);
    public static void ShowPopup(string text) => UIManager.Instance.ShowPopupMessage(text);

    public static void OpenUITemplate(Template template) => UIManager.Open(template);
    public static void OpenUITemplateUnderTopbar(Template template) => UIManager.Open(template, underTopbar: true);
    public static void CloseCurrutnUI() => UIManager.Close();

    public static void OnOffObject(Node node) => node.Active = !node.Active;
    public static void OnOffEnable(Component component) => component.Enabled = !component.Enabled;

    public static void GotoScene(string name) => SceneController.TransitionToScene(name, ScreenFader.FadeType.Black);
    public static void GotoSceneMain() => GotoScene(SceneMain.Template.Name);
    public static void GotoSceneLogo() => GotoScene(SceneLogo.Template.Name);

    public static void QuitApp() => ApplicationManager.QuitApp();
}
