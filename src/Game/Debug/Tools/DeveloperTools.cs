namespace Emberwild.Game;

/// <summary>The keys of debug builds: F1 opens the test panel, F2 shows everybody's values and the frame rate, F3 has the player's team analysed.</summary>
public sealed class DeveloperTools : Component
{
    private const string AnalysisKey = "DEVELOPER_ANALYSIS", FightKey = "DEVELOPER_FIGHT";

    private Node? panel, overlay;

    private static Preferences Preferences => World.Current.Get<Preferences>();

    protected override void Start()
    {
        World.Input.KeyPressed += Press;
        if (Take(AnalysisKey) is { } analysis)
        {
            var player = new IngameAnalyserGamePlayer { AnalyserSetting = analysis.Length > 0 ? Trial.Read<IngameAnalyserSetting>(analysis) : null };
            World.Root.Children.Add(new Node(nameof(IngameAnalyserGamePlayer)) { Components = { player } });
        }
        else if (Take(FightKey) is { } fight) GameManager.Instance.RefTestDelegate = Trial.Read<GameManagerTestDelegate>(fight);
    }

    /// <summary>What the game before this one left. It counts once.</summary>
    private static string? Take(string key)
    {
        if (!Preferences.Has(key)) return null;
        string text = Preferences.GetText(key);
        Preferences.Delete(key);
        return text;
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

    /// <summary>The player's own team.</summary>
    public static void Analyse() => Begin(AnalysisKey, "");

    /// <summary>What the file says.</summary>
    public static void AnalyseFile() => BeginFile<IngameAnalyserSetting>(AnalysisKey);
    public static void Fight() => BeginFile<GameManagerTestDelegate>(FightKey);

    private static void BeginFile<T>(string key) where T : ITrial
    {
        string path = Trial.PathOf<T>();
        try
        {
            string text = File.ReadAllText(path);
            Trial.Read<T>(text).Check();
            Begin(key, text);
        }
        catch (Exception e) when (e is FormatException or IOException or UnauthorizedAccessException)
        {
            UIManager.Instance.ShowPopupMessage($"{Path.GetFileName(path)}\n{e.Message}");
        }
    }

    /// <summary>In a game of its own, which loads the player's adventure but never saves it.</summary>
    private static void Begin(string key, string text) => UIManager.WhenSaved(() =>
    {
        Preferences.Set(key, text);
        ApplicationManager.RestartApp();
    });
}
