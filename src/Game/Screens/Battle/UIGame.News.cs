namespace Emberwild.Game;

/// <summary>What comes from outside the fight: mail, gifts, passes, festivals, the last word of the chat, and features that have opened.</summary>
public sealed partial class UIGame
{
    private readonly Queue<EContents> reservedContents = [];

    private static ShortcutManager Shortcuts => ShortcutManager.Instance;

    /// <summary>The deliveries that still come, and for how many days.</summary>
    public void RefreshMonthlyReward()
    {
        foreach (var old in monthlyRewardGrid.Children) old.Destroy();
        foreach (var board in RewardSystemsData.Instance.GetValidMonthlyReward())
        {
            var item = new UIMonthlyRewardInfo { Do = static () => Features.MonthlyReward.Open() };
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
        GameUtils.ShowToast(LocalizeText.Format("UI/Game_DropEvent", festival.EndTime.AddTicks(-1), festival.DropRate, item));
    }

    public void RefreshChatMessage()
    {
        chatLine.Active = false;
        if (ChatMessageManager.Instance.LIST_MESSAGE_DATA is [.., var last]) RefreshLastChatMessage(last);
    }

    private void RefreshChatMessage(ChatMessageData gone) => RefreshChatMessage();

    /// <summary>What players write is shown as it is written, tags and all.</summary>
    private void RefreshLastChatMessage(ChatMessageData message)
    {
        chatLine.Active = true;
        chatSender.Text = $"[{message.Name}]";
        tmpChat.Text = message.Text.ToString();
        tmpChat.Box = Box.Fill(54 + chatSender.Measure(0).X, 0, 14);
    }

    /// <summary>A feature has opened. The player hears of one after the other, whoever asks from wherever.</summary>
    public void ReserveContents(EContents contents)
    {
        lock (reservedContents) reservedContents.Enqueue(contents);
    }

    private void OpenReservedContents()
    {
        // From a side stage nobody could go there.
        if (UIManager.InstanceOrNone is { ExistStackUI: true } || Game.SideStage is not null || Game.RefGameDirector.StartDungeonStage) return;
        EContents next;
        lock (reservedContents)
            if (UserData.Instance.ThisUser.SavedContentsOpen.SHOWING || !reservedContents.TryDequeue(out next)) return;
        TutorialManager.Instance.OpenContentsNoti(next);
    }

    public override void OnDestroy()
    {
        if (ChatMessageManager.InstanceOrNone is { } chat)
        {
            chat.ACTION_ADD -= RefreshLastChatMessage;
            chat.ACTION_REMOVE -= RefreshChatMessage;
        }
        World.Screen.LanguageChanged -= RefreshChatMessage;
        if (UserData.InstanceOrNone is { } player) player.WalletChanged -= RefreshWallet;
        base.OnDestroy();
    }
}
