/*
 * Keeps the chosen kind of ranking and fills the podium, list and own row from
 * RankingSystemManager. OnPreStart subscribes to the manager's Changed event, draws what is cached
 * and requests new rankings; when they arrive, Changed runs Refresh again. Switching tabs only
 * redraws from the manager's data and sends no request of its own. Changing the name or the speech
 * ends in another request.
 */
namespace Emberwild.Game;

/// <summary>Who has come furthest, in each land and in all: the first three with their words, everybody else, and the player's own place.</summary>
public sealed partial class UIRanking : ZelmarUI
{
    /// <summary>
    /// The order here is the order of the tabs on screen.
    /// </summary>
    private static readonly ERankingType[] Tabs =
    [
        ERankingType.TOTAL_MAX_STAGE, ERankingType.MAX_STAGE_WATER, ERankingType.MAX_STAGE_FIRE, ERankingType.MAX_STAGE_EARTH,
        ERankingType.MAX_STAGE_WIND, ERankingType.MAX_STAGE_LIGHT, ERankingType.MAX_STAGE_DARK,
    ];

    private ERankingType currentKind = ERankingType.TOTAL_MAX_STAGE;
    private Represent? myEntry;

    private static RankingSystemManager Rankings => RankingSystemManager.Instance;

    public override void OnPreStart()
    {
        Rankings.Changed += Refresh;
        LookAgain();
    }

    /// <summary>Shows what is known, and asks how things stand now.</summary>
    private void LookAgain()
    {
        Refresh();
        Rankings.GetTotalRankingList();
    }

    public override void OnDestroy()
    {
        // The manager may be gone already when the screen is destroyed; then there is nothing to
        // unsubscribe from.
        if (RankingSystemManager.InstanceOrNone is { } rankings) rankings.Changed -= Refresh;
        base.OnDestroy();
    }

    private void RefreshRankingList(ERankingType kind)
    {
        currentKind = kind;
        // Starts the new ranking at the top, not at the scroll position of the last one. The area
        // may not exist yet, and then this does nothing.
        listView.Area?.Offset = 0;
        Refresh();
    }

    private void Refresh()
    {
        colorController.Active = currentKind != ERankingType.TOTAL_MAX_STAGE;
        if (colorController.Active) colorController.Colour = $"attr{(EAttr)currentKind}";
        var best = Rankings.GetTop3RankingList(currentKind);
        // With fewer than three entries, or none loaded, the remaining steps get null and show
        // themselves as empty.
        for (int i = 0; i < top3RankingInfo.Length; i++) top3RankingInfo[i].Show(best?.ElementAtOrDefault(i), currentKind);
        myEntry = Rankings.GetMyRanking(currentKind);
        myRankingInfo.UpdateScrollViewItem(myEntry, false);
        // A ranking that is not loaded gives an empty list, so the rows of the previous tab do not
        // linger.
        listView.SetItems([.. Rankings.GetRankingList(currentKind) ?? []]);
    }

    private static void ShowUserInfo(Represent? entry)
    {
        // Entries without a user id are empty places and open nothing.
        if (entry is { uuid.Length: > 0 }) UIManager.Open<UIRankingUserInfo>(UIRankingUserInfo.Template)?.InitPage(entry);
    }

    private void ChangeMySpeech()
    {
        if (UIManager.Open<PopupMessageChangeSpeech>(PopupMessageChangeSpeech.Template) is not { } popup) return;
        // Tells the popup which ranking the speech is for, so it is set before the popup is
        // filled.
        popup.SELECT_RANKING_TYPE = currentKind;
        popup.SetPopup(LocalizeText.Translate("랭커가 되었을 시 보여줄 소감을 작성해보세요."), OnSpeechChanged, static () => { });
    }

    private static void OnSpeechChanged()
    {
        GameUtils.Say(VirtualServerManager.Instance.IsOpen ? "REGIST_THOUGHT" : "UI/Chat_Later");
        Rankings.GetTotalRankingList();
    }

    private void ChangeMyName() => PopupMessageChangeNickName.Ask(LookAgain);
}
