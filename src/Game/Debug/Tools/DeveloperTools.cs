namespace Emberwild.Game;

/// <summary>The keys of debug builds: F1 opens the test panel, F2 shows everybody's values and the frame rate, F3 has the player's team analysed.</summary>
public sealed class DeveloperTools : Component
{
    private const string AnalysesKey = "DEVELOPER_ANALYSES";

    private Node? panel, overlay;

    private static Preferences Preferences => World.Current.Get<Preferences>();

    protected override void Start()
    {
        World.Input.KeyPressed += Press;
        if (!Preferences.Has(AnalysesKey)) return;
        Preferences.Delete(AnalysesKey);
        World.Root.Children.Add(new Node(nameof(IngameAnalyserGamePlayer)) { Components = { new IngameAnalyserGamePlayer() } });
    }

    private void Press(Key key)
    {
        if (!ApplicationManager.Init) return;
        if (key == Key.F1) Switch(ref panel, TestMode.Template);
        else if (key == Key.F2) Switch(ref overlay, CharacterStatusViewer.Template);
        else if (key == Key.F3) Analyse();
    }

    private void Switch(ref Node? shown, Template template)
    {
        if (shown.Exists()) shown.Destroy();
        else shown = template.Make(World.Root);
    }

    /// <summary>In a game of its own, which loads the player's adventure but never saves it.</summary>
    public static void Analyse() => UIManager.WhenSaved(static () =>
    {
        Preferences.Set(AnalysesKey, 1);
        ApplicationManager.RestartApp();
    });
}
