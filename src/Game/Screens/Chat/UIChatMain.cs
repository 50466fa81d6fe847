/*
 * Runs the chat while it is open: it shows the messages, scrolls the notice and sends what is
 * written. Switch makes the screen at the first call and afterwards only toggles it, so whatever
 * must be fresh at each opening belongs in WhenEnabled. There the screen also subscribes to the
 * manager's two events, and WhenDisabled has to undo both. Any change to the messages rebuilds the
 * whole list through RefreshListCount.
 */
namespace Emberwild.Game;

/// <summary>The public chat beside the running battle, the newest line on top, with the Nest's notice above it.</summary>
public sealed partial class UIChatMain : Component, IUpdate
{
    private const float NoticeDelay = 2, NoticeSpeed = 50;

    private float noticeTimer, noticeWidth;

    private static ChatMessageManager Chat => ChatMessageManager.Instance;
    private static bool Nameless => UserData.Instance.ThisUser.IsNameless;
    private bool NoticeRuns => noticeWidth > NoticeRoom;

    /// <summary>Opens it, or closes it again.</summary>
    public static void Switch()
    {
        var screens = UIManager.Instance;
        if (screens.ChatHandler is not { } chat) screens.CanvasForPopup.Children.Add(screens.ChatHandler = Template.Make());
        else chat.Active = !chat.Active;
    }

    protected override void WhenEnabled()
    {
        blackList.Active = false;
        ShowNotice();
        lockObject.Active = Nameless;
        inputField.Active = send.Active = !Nameless;
        RefreshListCount(default);
        Chat.ACTION_ADD += RefreshListCount;
        Chat.ACTION_REMOVE += RefreshListCount;
    }

    protected override void WhenDisabled()
    {
        blackList.Active = false;
        // The manager may be gone already when the screen is switched off; then there is nothing
        // to unsubscribe from.
        if (ChatMessageManager.InstanceOrNone is not { } chat) return;
        chat.ACTION_ADD -= RefreshListCount;
        chat.ACTION_REMOVE -= RefreshListCount;
    }

    public void Update()
    {
        // The notice has no event here, so it is compared at each update.
        if (tmpNotice.Text != Chat.CHAT_NOTICE) ShowNotice();
        if (!NoticeRuns) return;
        noticeTimer += Clock.StepSeconds;
        if (noticeTimer <= NoticeDelay) return;
        tmpNotice.Position -= new System.Numerics.Vector2(NoticeSpeed * Clock.StepSeconds, 0);
        // A notice 700 wide waits 2 seconds, moves left at 50 a second and is wholly out after 14
        // more; then it jumps back and waits again.
        if (-tmpNotice.Position.X >= noticeWidth) (tmpNotice.Position, noticeTimer) = (default, 0);
    }

    private void ShowNotice()
    {
        tmpNotice.Text = Chat.CHAT_NOTICE;
        notice.Active = Chat.CHAT_NOTICE.Length > 0;
        // Either way the list ends at 526, which is 10 above the writing line: 112 + 414 with a
        // notice, 66 + 460 without.
        listView.Box = notice.Active ? Box.At(14, 112, 668, Foot - 122) : Box.At(14, 66, 668, Foot - 76);
        // Has to follow the new text, as NoticeRuns decides by this width whether to scroll.
        noticeWidth = tmpNotice.Measure(0).X;
        tmpNotice.Box = Box.At(0, 0, Math.Max(noticeWidth, NoticeRoom), 42);
        (tmpNotice.Position, noticeTimer) = (default, 0);
    }

    /// <summary>
    /// The argument is not needed, since the list is read anew. Enumerable.Reverse leaves the
    /// manager's list in its order, where the newest line is last.
    /// </summary>
    private void RefreshListCount(ChatMessageData changed) => listView.SetItems([.. Enumerable.Reverse(Chat.LIST_MESSAGE_DATA)]);

    private void OnClickSubmit()
    {
        if (Nameless)
        {
            AskForName();
            return;
        }
        if (string.IsNullOrWhiteSpace(inputField.Text) || !inputField.KnowsWhatFits()) return;
        Chat.Say(inputField.Text);
        // The line has been handed to Say by now, and the field is emptied in this case too.
        if (!VirtualServerManager.Instance.IsOpen) GameUtils.Say("UI/Chat_Later");
        inputField.Text = "";
    }

    /// <summary>Whoever sends by Enter goes on writing; with nothing to send it leads out of the line.</summary>
    private void OnEnter()
    {
        // Read before submitting, because OnClickSubmit empties the field.
        bool said = !string.IsNullOrWhiteSpace(inputField.Text);
        OnClickSubmit();
        if (said) inputField.Focus();
    }

    /// <summary>The chat makes room for the question, and comes back after it.</summary>
    private static void AskForName() => PopupMessageChangeNickName.Ask(Switch);

    private void OnClickBlackList() => blackList.Active = !blackList.Active;

    /// <summary>Her lines disappear at once.</summary>
    private void Mute(ChatMessageData line)
    {
        Chat.SendBlackList(UserData.Instance.ThisUser.UserUid, line.Sender);
        if (blackList.Active) blackList.RefreshList();
    }
}
