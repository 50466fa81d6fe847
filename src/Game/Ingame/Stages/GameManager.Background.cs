namespace Emberwild.Game;

/// <summary>What goes on beside the fight: a new day, popups that wait for their turn, and chatting dragons.</summary>
public partial class GameManager
{
    private const float BetweenDayChecks = 1, BetweenPopups = 0.2f, BetweenChats = 15;

    private readonly Queue<PendingPopup> popupQueue = [];
    private Routine? chatter;
    private DateTime today;

    /// <summary>Either goods or a message.</summary>
    private readonly record struct PendingPopup(IReadOnlyList<ItemAmount>? Items, string Message = "", Action? Callback = null);

    /// <summary>
    /// She only looks on while her team goes its way. All news waits for that: nobody is interrupted who reads, chats, looks through
    /// the menu, listens to somebody or fights a stage of her own.
    /// </summary>
    public bool MayInterrupt =>
        SideStage is null && !RefGameDirector.IsDirecting && !InDialogue && UIManager.InstanceOrNone is not { ShowsOnlyBattle: false };

    public void AddMessageCallback(string message) => popupQueue.Enqueue(new PendingPopup(null, message));

    public void AddPurchaseCallBack(IReadOnlyList<ItemAmount> gains, Action? callback = null)
    {
        if (gains.Count > 0) popupQueue.Enqueue(new PendingPopup(gains, Callback: callback));
    }

    public void RefreshMonthlyReward() => RefUIGame?.RefreshMonthlyReward();

    private void StartBackgroundRoutines()
    {
        StopDialogue();
        today = ServerTime.Now.Date;
        Run(DayChangeCheckRoutine());
        Run(PopupQueueRoutine());
    }

    /// <summary>For as long as the game runs, whatever happens once, and however slow its frames are.</summary>
    private Steps Every(float seconds, Action what)
    {
        Action<GameManager> guarded = _ => what();
        for (WaitTimer timer = new(seconds); ; timer.Restart())
        {
            yield return timer;
            World.Log.Guard(this, guarded);
        }
    }

    private Steps DayChangeCheckRoutine() => Every(BetweenDayChecks, CheckDay);
    private Steps PopupQueueRoutine() => Every(BetweenPopups, ShowNextPopup);
    private Steps DragonChatterRoutine() => Every(BetweenChats, Chat);

    private void CheckDay()
    {
        UserData.UserStat.AddPlayTime(TimeSpan.TicksPerSecond);
        bool changed = DeliverMail();
        if (ServerTime.Now.Date != today) changed |= BeginDay();
        changed |= QuestsData.Instance.OpenEvents();
        changed |= LostAndFound.Send();
        changed |= RewardSystemsData.Instance.CheckNewRewardInstance();
        changed |= RewardSystemsData.Instance.NoteWaitingGifts();
        changed |= RewardSystemsData.Instance.CheckAutoGetReward();
        changed |= PostData.Instance.RefreshPost();
        if (changed) ForceSave();
        OfferGift();
    }

    /// <summary>Only what lies in the mailbox counts as received; everything else comes again.</summary>
    private static bool DeliverMail()
    {
        bool received = false;
        foreach (var mail in EventSystemManager.Instance.GetCurrentValidEvent(ServerTime.Now.Ticks))
        {
            var kind = Enum.IsDefined((EDeliveryItemType)mail.EventType) ? (EDeliveryItemType)mail.EventType : EDeliveryItemType.DEFAULT;
            if (!PostData.Instance.PushPostBox(LocalizeText.GetText(mail.Title), LocalizeText.GetText(mail.Desc), (int)kind, mail.ItemKey, mail.ItemCount)) continue;
            EventSystemManager.Instance.CompleteEvent(mail.Key, mail.HasDate, true);
            received = true;
        }
        return received;
    }

    /// <summary>True when it brought something new.</summary>
    private bool BeginDay()
    {
        today = ServerTime.Now.Date;
        bool changed = RewardSystemsData.Instance.CheckResetLoginReward();
        RefreshMonthlyReward();
        RefUIGame?.RefreshDropEvent();
        RefUIGame?.RemindOfBackup();
        AwaitGift();
        return changed | QuestsData.Instance.CheckResetDaily() | TotalEventsData.Instance.CheckResetRoulette();
    }

    private void ShowNextPopup()
    {
        if (UIManager.InstanceOrNone is not { } ui || !popupQueue.TryDequeue(out var next)) return;
        if (next.Items is not null) ui.OpenUIAcquisition(next.Items, next.Callback);
        else Tell(ui, next.Message);
    }

    private static void Tell(UIManager ui, string message) =>
        ui.InTurn(PopupMessage.Plain, () => ui.ShowPopupMessage(message, static () => { }));

    /// <summary>After this the dragons are silent for a while.</summary>
    public void StopDialogue()
    {
        chatter?.Stop();
        chatter = Run(DragonChatterRoutine());
    }

    private void Chat()
    {
        if (!Stop && CharacterBhList.Count > 0) World.Looks.Pick(CharacterBhList).CharStatUI?.StartDialogueCoroutine();
    }
}
