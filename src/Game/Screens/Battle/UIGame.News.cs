namespace Emberwild.Game;

/// <summary>What comes from outside the fight: mail, gifts, passes, festivals, the last word of the chat, and features that have opened.</summary>
public sealed partial class UIGame
{
    private const int StagePass = 1;

    private readonly Queue<EContents> reservedContents = [];
    private IReadOnlyList<PassRewardInfo> passRewardRows = [];
    private PassReward? passReward;

    private static ShortcutManager Shortcuts => ShortcutManager.Instance;
    private static RewardSystemsData Rewards => RewardSystemsData.Instance;

    /// <summary>Only what leads somewhere is there.</summary>
    private void ShowMedals()
    {
        refPostBtn.Active = Shortcuts.UIPost is not null;
        refLoginRewardBtn.Active = Shortcuts.Leads(EContents.LoginReward);
        passRewardBtn.Active = Shortcuts.UIPassReward is not null;
        totalEventBtn.Active = Shortcuts.Leads(EContents.TotalEvent);
        rankingBtn.Active = Shortcuts.UIRanking is not null;
    }

    public void OnClickPost() => Open(Shortcuts.UIPost);
    public void OnClickLoginReward() => Shortcuts.Open(EContents.LoginReward);
    public void OnClickMonthlyReward() => Open(Shortcuts.UIMonthlyReward);
    public void OnClickPassReward() => Open(Shortcuts.UIPassReward);
    public void OnClickRanking() => Open(Shortcuts.UIRanking);

    public void OnClickTotalEvent()
    {
        if (Shortcuts.CheckCondition(EContents.TotalEvent, showToast: true)) Shortcuts.Open(EContents.TotalEvent);
    }

    private static void Open(Template? screen)
    {
        if (screen is not null) UIManager.Open(screen, onStack: true);
    }

    private void RefreshNoti()
    {
        refPostBtn.Dot.Active = PostData.Instance.Count > 0;
        refLoginRewardBtn.Dot.Active = Rewards.CheckCanGetLoginReward();
        totalEventBtn.Dot.Active = Rewards.CheckCanGetTotalEventLoginReward();
    }

    public void RefreshPassReward()
    {
        if (passRewardRows.Count == 0) passRewardRows = PassRewardsData.Instance.GetPassRewardList(StagePass);
        passReward ??= PassRewardsData.Instance.GetPassRewardInstanceData(StagePass);
        bool waits = false;
        for (int i = 0; i < passRewardRows.Count && !waits; i++) waits = passRewardRows[i].IsReached(UserData.Instance.BestHighestStage) && HasMore(passRewardRows[i].Id);
        passRewardBtn.Dot.Active = waits;
    }

    private bool HasMore(int step) => passReward is not { } mine || !mine.IsDefaultRewardReceived(step)
        || mine.buyPass_1 == 1 && !mine.IsReward1Received(step) || mine.buyPass_2 == 1 && !mine.IsReward2Received(step);

    /// <summary>The deliveries that still come, and for how many days.</summary>
    public void RefreshMonthlyReward()
    {
        foreach (var old in monthlyRewardGrid.Children) old.Destroy();
        foreach (var board in Rewards.GetValidMonthlyReward())
        {
            var item = new UIMonthlyRewardInfo { Do = OnClickMonthlyReward };
            monthlyRewardGrid.Children.Add(item);
            item.SetInfo(board);
        }
    }

    /// <summary>The goods of a festival that monsters drop now.</summary>
    public void RefreshDropEvent()
    {
        var festival = DropEventManager.Instance.GetCurrentDropEvent();
        dropEvent.Active = festival is not null;
        if (festival is null) return;
        tmpDropEventName.Words = Named(festival.NameKey);
        dropEventIcon.Sprite = festival.DropItemImg;
    }

    private static void HandleDropEvent()
    {
        if (DropEventManager.Instance.CurrentDropEvent is not { } festival) return;
        string item = ItemsData.Instance.GetItemName(festival.DropItemId);
        GameUtils.ShowToast(LocalizeText.Format("UI/Game_DropEvent", festival.StartTime, festival.EndTime, festival.DropRate, item));
    }

    public void RefreshChatMessage()
    {
        chatLine.Active = false;
        if (ChatMessageManager.Instance.LIST_MESSAGE_DATA is [.., var last]) RefreshLastChatMessage(last);
    }

    /// <summary>What players write is shown as it is written, tags and all.</summary>
    private void RefreshLastChatMessage(ChatMessageData message)
    {
        chatLine.Active = true;
        chatSender.Text = $"[{message.Sender}]";
        tmpChat.Text = message.Message;
        tmpChat.Box = Box.Fill(54 + chatSender.Measure(0).X, 0, 14);
    }

    /// <summary>A feature has opened. The player hears of one after the other, whoever asks from wherever.</summary>
    public void ReservContents(EContents contents)
    {
        lock (reservedContents) reservedContents.Enqueue(contents);
    }

    private void OpenReservedContents()
    {
        EContents next;
        lock (reservedContents)
            if (UserData.Instance.ThisUser.SavedContentsOpen.SHOWING || !reservedContents.TryDequeue(out next)) return;
        TutorialManager.Instance.OpenContentsNoti(next);
    }

    public override void OnDestroy()
    {
        if (ChatMessageManager.InstanceOrNone is { } chat) chat.ACTION_ADD -= RefreshLastChatMessage;
        if (UserData.InstanceOrNone is { } player) player.WalletChanged -= RefreshWallet;
        base.OnDestroy();
    }
}
