namespace Emberwild.Game;

/// <summary>
/// What became of a backup that the open folder has refused, folder by folder. The player takes another one and it is tried
/// again, or she goes on as it is.
/// </summary>
public sealed class PopupBackupPlaces : PopupMessage
{
    private const float Wide = 560, High = 236, Line = 46;

    private static BackendClient Client => BackendClient.Instance;

    /// <param name="outcome">of the backup</param>
    /// <param name="told">the key of what this means for her</param>
    /// <param name="again">runs once she has chosen another folder</param>
    /// <param name="other">the answer beside that</param>
    /// <param name="insists">She can't go back to where she was. If she thinks better of another folder, it is tried again as it is.</param>
    /// <returns>false when there is no room for the question now</returns>
    public static bool Ask(BackupOutcome outcome, string told, Action again, Words other, Action goOn, bool insists = false)
    {
        var template = new Template(nameof(PopupBackupPlaces), () => new PopupBackupPlaces().Build(outcome.Places));
        if (UIManager.Open<PopupBackupPlaces>(template) is not { } popup) return false;
        Action stay = insists ? again : static () => { };
        popup.SetPopup(LocalizeText.Translate(told), () => _ = ChooseFolder(again, stay), goOn);
        popup.Answers = (other, T("UI/Backup_OtherFolder"));
        popup.Stay = stay;
        return true;
    }

    /// <param name="stay">called instead when she has thought better of it</param>
    public static async Task ChooseFolder(Action chosen, Action? stay = null)
    {
        try
        {
            if (await World.Current.Get<SystemInfo>().ChooseFolderAsync(Client.BackupFolder) is { } folder)
            {
                Client.BackupFolder = folder;
                stay = chosen;
            }
        }
        catch (NotSupportedException e)
        {
            World.Current.Log.Warn($"No folder can be chosen: {e.Message}");
            GameUtils.Say("UI/CloudSave_NoWindow");
        }
        stay?.Invoke();
    }

    /// <summary>Its last two names are enough to know a folder by.</summary>
    public static string NameOf(string folder) => string.Join('/', folder.Split(['/', '\\'], StringSplitOptions.RemoveEmptyEntries).TakeLast(2));

    /// <summary>In one line.</summary>
    public static string Describe(BackupPlace place) => $"{NameOf(place.Folder)}: {Explain(place)}";

    private static Words Explain(BackupPlace place) => T($"UI/Backup_{place.Refusal?.ToString() ?? "HasIt"}");

    private PopupGround Build(IReadOnlyList<BackupPlace> places)
    {
        float lines = Line * places.Count;
        var popup = Build(Wide, High + lines);
        TMPMessage.Box = Box.Fill(30, 38 + lines, 30, 86);
        foreach (var (i, place) in places.Index())
            Frame.Children.Add(new Panel("PanelDeep")
            {
                Box = Box.Across(42 + i * Line, Line - 6, 28, 28),
                Children =
                {
                    new Picture("IconMenuBag").At(24, 20, 28), new Label("label", NameOf(place.Folder)) { Plain = true }.At(46, 20, 0, 270),
                    new Label("label", Explain(place)) { Colour = place.HasIt ? "good" : "warn" }.At(Wide - 56 - 14, 20, 1, 170),
                },
            });
        return popup;
    }
}
