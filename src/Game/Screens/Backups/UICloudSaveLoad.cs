/*
 * Runs the backup screen. OnStart and a change of folder lead to Refresh, which asks the client
 * for a summary; Save uploads a new backup. Both hand their result to ShowSummary, which fills the
 * picture, the load button and the status line. Loading is confirmed first and then left to
 * BackupLoading, which restarts the game if it succeeds and reports back here only if it fails.
 */
namespace Emberwild.Game;

/// <summary>Shows the newest backup in the player's folder, makes a new one and leads back to the one shown.</summary>
public sealed partial class UICloudSaveLoad : ZelmarUI
{
    private static BackendClient Client => BackendClient.Instance;

    /// <summary>A double click would open two windows.</summary>
    private Task choosing = Task.CompletedTask;

    public override void OnStart()
    {
        DataForLoad.Turned = () => ShowAge(Client.GetCachedCloudSaveSummary()!);
        _ = Refresh();
    }

    /// <summary>
    /// Goes false before a wait and true after it, the other way round from UIManager.AllBlock.
    /// </summary>
    private static void BlockUI(bool enabled) => UIManager.BlockTouch(enabled);

    private async Task Refresh()
    {
        ShowFolder();
        SetStatus("NOW_LOADING");
        BlockUI(false);
        CloudSaveSummary? summary = null;
        string? trouble = null;
        // Signed out, both summary and trouble stay null. Errors are caught, so these paths all
        // reach ShowSummary, which gives touch back.
        if (!Client.IsSignedIn) GameUtils.Say("NEED_SIGN_IN");
        else try { summary = await UIManager.SignWhile(Client.GetCloudSaveSummaryAsync()); }
        catch (Exception e) { trouble = BackupLoading.ExplainUnseen(e); }
        ShowSummary(summary, trouble);
    }

    private void ShowSummary(CloudSaveSummary? summary, string? trouble = null)
    {
        BlockUI(true);
        // The key itself tells that the backup is damaged, so it must stay the same as the one
        // ExplainUnseen returns.
        DataForLoad.Show(summary, damaged: trouble == "UI/CloudSave_Damaged");
        load.Disabled = summary is null;
        if (trouble is not null) SetStatus(trouble, "bad");
        else if (summary is null) SetStatus("UI/CloudSave_None");
        else ShowAge(summary);
    }

    /// <summary>Only of the adventure under way: nobody can renew the others here.</summary>
    private void ShowAge(CloudSaveSummary summary)
    {
        // Whole days only: after 23 hours this is 0 and the line stays empty, after 47 hours it is
        // 1 and she is warned.
        int days = (World.SystemTime() - summary.SaveAt).Days;
        if (!Client.ShowsOwnCloudSave) SetStatus("UI/CloudSave_Other", "warn");
        else if (days > 0) (TMPStatus.Words, TMPStatus.Colour) = (T("Script/RECOMMEND_CLOUD_SAVE", days), "warn");
        else TMPStatus.Text = "";
    }

    private void SetStatus(string key, string colour = "cream") =>
        (TMPStatus.Words, TMPStatus.Colour) = (Words.From(() => LocalizeText.Translate(key)), colour);

    private void HandleBtnSave()
    {
        if (Client.IsSignedIn) _ = Save();
        else GameUtils.Say("NEED_SIGN_IN");
    }

    private async Task Save()
    {
        ShowFolder();
        SetStatus("NOW_SAVING");
        BlockUI(false);
        BackupOutcome outcome;
        try { outcome = await UIManager.SignWhile(Client.UploadCloudSaveAsync()); }
        catch (Exception e)
        {
            // Touch has to come back before the question opens, or she couldn't answer it.
            BlockUI(true);
            SetStatus(e is NotBackedUpException { Error: ServiceError.Unavailable } ? "UI/CloudSave_NoFolder" : "UI/CloudSave_Failed", "bad");
            AskForFolder(BackupOutcome.Of(e), "UI/CloudSave_Failed");
            return;
        }
        // Comes before ShowRefusals, because it writes the status line too and would wipe out the
        // list of refusals.
        ShowSummary(Client.GetCachedCloudSaveSummary());
        ShowRefusals(outcome);
        // The backup was made, but the folder that is open didn't take it, so another is offered
        // instead of announcing success.
        if (outcome.OpenRefused) AskForFolder(outcome, "UI/Backup_Elsewhere");
        else GameUtils.Say("SAVEGAME_SUCCESS");
    }

    /// <summary>One folder has the backup, but not all of them.</summary>
    private void ShowRefusals(BackupOutcome outcome)
    {
        var refused = outcome.Places.Where(static place => !place.HasIt).ToArray();
        if (refused.Length > 0)
            (TMPStatus.Words, TMPStatus.Colour) = (Words.From(() => string.Join(" · ", refused.Select(PopupBackupPlaces.Describe))), "warn");
    }

    private void AskForFolder(BackupOutcome outcome, string told) => PopupBackupPlaces.Ask(outcome, told, () => _ = Save(), T("UI/Common_Ok"), static () => { });

    private void HandleBtnLoad() =>
        GameUtils.Ask(LocalizeText.Translate(Client.ShowsOwnCloudSave ? "Q_DO_LOADGAME" : "UI/CloudSave_LoadOther"), Load);

    private void Load()
    {
        if (!Client.IsSignedIn)
        {
            GameUtils.Say("NEED_SIGN_IN");
            return;
        }
        SetStatus("NOW_LOADING");
        Run(BackupLoading.Load(trouble =>
        {
            // A retry may have come with another folder, so its name is shown anew along with the
            // trouble.
            ShowFolder();
            SetStatus(trouble, "bad");
        }));
    }

    private void HandleBtnFolder()
    {
        if (choosing.IsCompleted)
            choosing = PopupBackupPlaces.ChooseFolder(() =>
            {
                // Choosing a folder can outlast this window, and then there is nothing left to
                // refresh.
                if (Root.Exists()) _ = Refresh();
            });
    }

    private void ShowFolder() => folder.Text = PopupBackupPlaces.NameOf(Client.BackupFolder);
}
