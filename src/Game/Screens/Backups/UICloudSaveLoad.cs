namespace Emberwild.Game;

/// <summary>Shows the newest backup in the player's folder, makes a new one and leads back to the one shown.</summary>
public sealed partial class UICloudSaveLoad : ZelmarUI
{
    private static BackendClient Client => BackendClient.Instance;

    public override void OnStart()
    {
        DataForLoad.Turned = () => ShowAge(Client.GetCachedCloudSaveSummary()!);
        _ = Refresh();
    }

    private static void BlockUI(bool enabled) => UIManager.BlockTouch(enabled);

    private async Task Refresh()
    {
        ShowFolder();
        SetStatus("NOW_LOADING");
        BlockUI(false);
        CloudSaveSummary? summary = null;
        string? trouble = null;
        if (!Client.IsSignedIn) GameUtils.Say("NEED_SIGN_IN");
        else try { summary = await Client.GetCloudSaveSummaryAsync(); }
        catch (Exception e) { trouble = BackupLoading.ExplainUnseen(e); }
        ShowSummary(summary, trouble);
    }

    private void ShowSummary(CloudSaveSummary? summary, string? trouble = null)
    {
        BlockUI(true);
        DataForLoad.Show(summary, damaged: trouble == "UI/CloudSave_Damaged");
        load.Disabled = summary is null;
        if (trouble is not null) SetStatus(trouble, "bad");
        else if (summary is null) SetStatus("UI/CloudSave_None");
        else ShowAge(summary);
    }

    /// <summary>Only of the adventure under way: nobody can renew the others here.</summary>
    private void ShowAge(CloudSaveSummary summary)
    {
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
        SetStatus("NOW_SAVING");
        BlockUI(false);
        try { await Client.UploadCloudSaveAsync(); }
        catch (Exception e)
        {
            BlockUI(true);
            SetStatus(BackupLoading.ExplainMissing(e), "bad");
            return;
        }
        ShowSummary(Client.GetCachedCloudSaveSummary());
        UserData.Instance.SaveLastCloudSaveTime();
        GameUtils.Say("SAVEGAME_SUCCESS");
    }

    private void HandleBtnLoad()
    {
        if (Client.ShowsOwnCloudSave) GameUtils.Ask(LocalizeText.Translate("Q_DO_LOADGAME"), Load);
        else _ = AskForOther();
    }

    private async Task AskForOther()
    {
        BlockUI(false);
        string own = NameOf(await Client.FindOwnBackupFolderAsync());
        BlockUI(true);
        GameUtils.Ask(LocalizeText.Format("UI/CloudSave_LoadOther", own), Load);
    }

    private void Load()
    {
        if (!Client.IsSignedIn)
        {
            GameUtils.Say("NEED_SIGN_IN");
            return;
        }
        SetStatus("NOW_LOADING");
        Run(BackupLoading.Load(trouble => SetStatus(trouble, "bad")));
    }

    private void HandleBtnFolder() => _ = ChooseFolder();

    private async Task ChooseFolder()
    {
        try
        {
            if (await World.Get<SystemInfo>().ChooseFolderAsync(Client.BackupFolder) is not { } chosen) return;
            Client.BackupFolder = chosen;
            if (Root.Exists()) await Refresh();
        }
        catch (NotSupportedException e)
        {
            World.Log.Warn($"No folder can be chosen: {e.Message}");
            GameUtils.Say("UI/CloudSave_NoWindow");
        }
    }

    private void ShowFolder() => folder.Text = NameOf(Client.BackupFolder);

    /// <summary>Its last two names are enough to know a folder by.</summary>
    private static string NameOf(string folder) => string.Join('/', folder.Split(['/', '\\'], StringSplitOptions.RemoveEmptyEntries).TakeLast(2));
}
