namespace Emberwild.Game;

/// <summary>The way to every feature from anywhere, and the one place that says whether it is open yet.</summary>
public sealed class ShortcutManager : MonoSingleton<ShortcutManager>
{
    public const int DiamondTab = 1, GoldTab = 2, PackageTab = 8;

    /// <summary>There is something behind that door. Others aren't shown at all.</summary>
    public bool Leads(EContents content) => Features.Of(content) is { Leads: true };

    /// <summary>What has no row in <see cref="Features"/> is locked.</summary>
    public bool CheckCondition(EContents content, bool showToast) =>
        content != EContents.None && CheckCondition(Features.Of(content) ?? new Feature("", ""), showToast);

    /// <summary>Locked features say with a toast what opens them. Of several conditions only the first counts: stage, lord, tutorial.</summary>
    public bool CheckCondition(Feature feature, bool showToast)
    {
        if (!feature.Leads)
        {
            if (showToast) GameUtils.Say("UI/Common_Locked");
            return false;
        }
        bool taught = TutorialManager.Instance.IsDoneTutorial(ETutorialType.Basic);
        if (taught && DebugBuildCheck.IsDebugBuild()) return true;
        if (!MiscellaneousData.Instance.ContentsLockInfoDic.TryGetValue(feature.Contents, out var row)) return true;
        var (key, needed, reached) = row switch
        {
            { Stage: > 0 } => ("SHORTCUT_NEED_STAGE", row.Stage, UserData.Instance.BestHighestStage),
            { LordLv: > 0 } => ("SHORTCUT_NEED_LORDLV", row.LordLv, DragonLordsData.Instance.CurrentDragonLord?.Lv ?? 0),
            { TutorialStep: > 0 } => ("SHORTCUT_NEED_TUTOSTEP", row.TutorialStep, taught ? int.MaxValue : UserData.Instance.TutorialProgress.CurrTutoStep),
            _ => ("", 0, 0),
        };
        if (reached >= needed) return true;
        if (showToast) GameUtils.ShowToast(LocalizeText.Format(key, needed));
        return false;
    }

    /// <summary>Closes what is open and goes there. False when it is locked or can't be entered now.</summary>
    /// <param name="callback">runs once the player has left it again</param>
    public bool GotoContents(EContents content, Action? callback = null)
    {
        UIManager.CloseAll();
        return CheckCondition(content, showToast: true) && GotoContents(Features.Of(content)!, callback);
    }

    public bool GotoContents(Feature feature, Action? callback = null)
    {
        UIManager.CloseAll();
        if (!CheckCondition(feature, showToast: true)) return false;
        if (Hindrance(feature) is { } reason)
        {
            UIManager.Instance.ShowToast(LocalizeText.Translate(reason));
            return false;
        }
        feature.Open(callback);
        return true;
    }

    /// <summary>Opens a feature's screen as it is; nothing when there is none.</summary>
    public Node? Open(EContents content, Action? callback = null) => Features.Of(content)?.Open(callback);

    public Node? GotoGameSpeed() => Features.GameSpeed.Open();
    public Node? GotoAutoAttack() => Features.AutoAttack.Open();

    private static string? Hindrance(Feature feature) =>
        feature.DisturbsFights && (GameManager.Instance.PlayRaid || GameManager.Instance.PlayRift) ? feature.Disturbance : feature.Closed();

    /// <summary>Leads to what can be bought, if the shop is open yet.</summary>
    /// <param name="tab">the page it opens on</param>
    public void GotoShop(int tab)
    {
        if (!CheckCondition(EContents.Shop, showToast: true)) return;
        // It may be the very shop in which the player looks at her purse.
        (Open(EContents.Shop)?.Get<IOpensOnTab>() ?? World.Root.GetBelow<UIShop>())?.ForceSelect(tab);
    }
}

/// <summary>A screen that can be told on which of its pages to open.</summary>
public interface IOpensOnTab { void ForceSelect(int tab); }
