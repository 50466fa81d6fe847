namespace Emberwild.Game;

/// <summary>What comes from outside the fight: mail, gifts, passes, festivals, the last word of the chat, and features that have opened.</summary>
public sealed partial class UIGame
{
    private const float BetweenWords = 25;

    /// <summary>A newcomer has enough to read in her first minutes.</summary>
    private static readonly TimeSpan Unheard = TimeSpan.FromMinutes(2);

    private readonly Queue<EContents> reservedContents = [];
    private double lastWords;
    private int repeated;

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

    /// <summary>The last that there is room for.</summary>
    public void RefreshChatMessage()
    {
        chatLine.Active = false;
        var said = ChatMessageManager.Instance.LIST_MESSAGE_DATA;
        for (int i = said.Count - 1; i >= 0 && !chatLine.Active; i--) RefreshLastChatMessage(said[i]);
    }

    private void RefreshChatMessage(ChatMessageData gone) => RefreshChatMessage();

    /// <summary>
    /// What players write is shown as it is written, tags and all. Neighbours are
    /// heard beside the battle if there is room for the whole sentence.
    /// </summary>
    private void RefreshLastChatMessage(ChatMessageData message)
    {
        string before = tmpChat.Text;
        tmpChat.Text = message.Text.ToString();
        if (Neighbour.Is(message.Id) && (Stored.TotalPlayTime < Unheard.Ticks || tmpChat.Measure(WordsWide).Y > WordsHigh + 1))
        {
            tmpChat.Text = before;
            return;
        }
        chatSender.Text = $"[{message.Name}]";
        chatLine.Active = true;
        lastWords = World.Clock.Now;
    }

    /// <summary>While nobody says anything new, it goes round what neighbours have said before.</summary>
    private void RepeatNeighbours()
    {
        if (World.Clock.Now - lastWords < BetweenWords || ChatMessageManager.Instance.LIST_MESSAGE_DATA is not { Count: > 0 } said) return;
        var message = said[repeated++ % said.Count];
        if (Neighbour.Is(message.Id)) RefreshLastChatMessage(message);
    }

    /// <summary>A feature has opened. The player hears of one after the other, whoever asks from wherever.</summary>
    public void ReserveContents(EContents contents)
    {
        lock (reservedContents)
            if (!reservedContents.Contains(contents)) reservedContents.Enqueue(contents);
    }

    private void OpenReservedContents()
    {
        if (!Game.MayInterrupt) return;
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
