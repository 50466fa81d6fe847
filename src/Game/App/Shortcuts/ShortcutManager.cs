namespace Emberwild.Game;

/// <summary>The way to every feature from anywhere, and the one place that says whether it is open yet.</summary>
public sealed class ShortcutManager : MonoSingleton<ShortcutManager>
{
    public const int DiamondTab = 1, GoldTab = 2;

    /// <summary>These lie above the top bar, the others leave it visible.</summary>
    private static readonly EContents[] AboveTopBar =
        [EContents.AutoHatching, EContents.Regression, EContents.Statistics, EContents.Setting, EContents.Quest, EContents.StoryBook, EContents.LoginReward];

    /// <summary>The battle that is on would be disturbed.</summary>
    private static readonly EContents[] NotInRaids = [EContents.DragonManagement, EContents.Regression, EContents.AttrStage, EContents.Raid, EContents.RiftDungeon];

    /// <summary>The screen of each feature. Features without one stay locked.</summary>
    public Dictionary<EContents, Template> Screens { get; } = new()
    {
        [EContents.DragonManagement] = UIDragonList.Template, [EContents.DragonDeck] = UIDragonList.Template,
        [EContents.Setting] = UISetting.Template,
    };

    /// <summary>There is something behind that door. Others aren't shown at all.</summary>
    public bool Leads(EContents content) => Screens.ContainsKey(content);

    /// <summary>Screens that no door of the menu leads to. None until they are built.</summary>
    public Template? UIPost { get; set; }
    public Template? UIRanking { get; set; }
    public Template? UIMonthlyReward { get; set; }
    public Template? UIPassReward { get; set; }
    public Template? UIGameSpeed { get; set; }
    public Template? UIAutoAttack { get; set; }

    /// <summary>Locked features say with a toast what opens them. Of several conditions only the first counts: stage, lord, tutorial.</summary>
    public bool CheckCondition(EContents content, bool showToast)
    {
        if (content == EContents.None) return false;
        if (!Leads(content))
        {
            if (showToast) GameUtils.ShowToast(LocalizeText.Translate("UI/Common_Locked"));
            return false;
        }
        bool taught = TutorialManager.Instance.IsDoneTutorial(ETutorialType.Basic);
        if (taught && DebugBuildCheck.IsDebugBuild()) return true;
        if (!MiscellaneousData.Instance.ContentsLockInfoDic.TryGetValue(content, out var row)) return true;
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
        if (!CheckCondition(content, showToast: true)) return false;
        if (Hindrance(content) is { } reason)
        {
            UIManager.Instance.ShowToast(LocalizeText.Translate(reason));
            return false;
        }
        var screen = Open(content, callback);
        if (TabOf(content) is { } tab) screen?.Get<IOpensOnTab>()?.ForceSelect(tab);
        return true;
    }

    /// <summary>The page on which a feature opens when that isn't its first.</summary>
    private static int? TabOf(EContents content) => content switch
    {
        EContents.LoginReward => 1,
        EContents.AdventDungeon => AdventDungeonData.Instance.CurrentSeasonInstanceData.SELECT_TAB_INDEX,
        _ => null,
    };

    /// <summary>Opens a feature's screen as it is; nothing when there is none.</summary>
    public Node? Open(EContents content, Action? callback = null) =>
        Screens.TryGetValue(content, out var screen) ? UIManager.Open(screen, callback, onStack: true, underTopbar: !AboveTopBar.Contains(content)) : null;

    public Node? GotoGameSpeed() => GotoOffer(UIGameSpeed);
    public Node? GotoAutoAttck() => GotoOffer(UIAutoAttack);

    private static Node? GotoOffer(Template? screen)
    {
        if (screen is not null) return UIManager.Open(screen, onStack: true);
        GameUtils.ShowToast(LocalizeText.Translate("UI/Common_Locked"));
        return null;
    }

    private static string? Hindrance(EContents content)
    {
        bool raiding = GameManager.Instance.PlayRaid || GameManager.Instance.PlayRift;
        if (raiding && NotInRaids.Contains(content)) return content == EContents.DragonManagement ? "덱 변경 불가" : "전투중엔 사용 할 수 없습니다.";
        return content == EContents.AdventDungeon && !AdventDungeonData.Instance.IsOpenAdeventDungeon() ? "INVALID_EVENT_TIME" : null;
    }

    /// <summary>Leads to what can be bought, if the shop is open yet.</summary>
    /// <param name="tab">the page it opens on</param>
    public void GotoShop(int tab)
    {
        if (CheckCondition(EContents.Shop, showToast: true) && Open(EContents.Shop)?.Get<IOpensOnTab>() is { } shop) shop.ForceSelect(tab);
    }
}

/// <summary>A screen that can be told on which of its pages to open.</summary>
public interface IOpensOnTab { void ForceSelect(int tab); }
