namespace Emberwild.Game;

/// <summary>Features that have opened are told of once, one after the other.</summary>
public sealed partial class TutorialManager
{
    private static ContentsTutoSaved Told => UserData.Instance.ThisUser.SavedContentsOpen;

    /// <summary>Whoever has turned the hourglass knows it.</summary>
    private static bool IsKnown(EContents content) => Told.IsContentOpened(content)
        || content == EContents.Regression && QuestsData.Instance.BehaviourDic.GetValueOrDefault(QuestBehaviour.regression) > 0;

    public bool CheckOpenContentsLock(EContents content) =>
        !IsKnown(content) && ShortcutManager.Instance.CheckCondition(content, showToast: false);

    /// <summary>It is no news any more.</summary>
    public static void Know(EContents content)
    {
        if (Told.IsContentOpened(content)) return;
        Told.AddOpenedContent(content);
        UserData.Instance.SaveData();
    }

    /// <summary>Keeps the news that a feature is open until there is room for it.</summary>
    public void ReserveNoti(EContents content)
    {
        if (CheckOpenContentsLock(content)) Game.RefUIGame?.ReserveContents(content);
    }

    /// <summary>Tells that a feature is open, if that is news.</summary>
    public void OpenContentsNoti(EContents content)
    {
        if (!CheckOpenContentsLock(content) || UIManager.Open<UIContentsOpenNotiPopup>(UIContentsOpenNotiPopup.Template) is not { } popup) return;
        Told.SHOWING = true;
        Know(content);
        popup.InitPage(content);
    }
}
