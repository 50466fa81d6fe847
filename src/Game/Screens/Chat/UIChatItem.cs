/*
 * Draws one chat message and fits it to the measured size of its texts. UpdateScrollViewItem takes
 * the data, sets the words and calls Relayout; Arrange then measures and places the parts. IsOwn,
 * Arrange and the mute button read MessageData, so it has to be set before them.
 */
namespace Emberwild.Game;

/// <summary>One line of the chat: the player's own at the right, all others at the left. A tap brings out the way to mute somebody.</summary>
public sealed class UIChatItem : Button, IScrollViewItem<ChatMessageData>
{
    private const int LastPlace = 10_000;
    private const float Widest = 452, Portrait = 62;

    private readonly PortraitPicture portrait = new();
    private readonly Label sender = new("labelSmall") { Plain = true }, rank = new("labelSmall") { Plain = true, Colour = "muted" };
    private readonly Label message = new("body") { Plain = true, Wraps = true, Colour = "cream", LineHeight = 22 }, time = new("caption");
    private readonly Panel bubble = new("PanelDeep");
    private readonly ActionButton blockBtn;
    private bool tapped;

    public UIChatItem(Action<ChatMessageData> mute)
    {
        blockBtn = new(Look.Red, T("UI/Chat_Block"), name: "Mute") { Active = false, Do = () => mute(MessageData) };
        // Only flips the flag; the button itself changes in UpdateScrollViewItem. A second tap on
        // the same line hides it again.
        Do = () => tapped = !tapped;
        Children.Add([portrait, sender, rank, bubble, message, time, blockBtn]);
    }

    public ChatMessageData MessageData { get; private set; }

    /// <summary>Also what she wrote when she had another name.</summary>
    private bool IsOwn => UserData.Instance.ThisUser is var me && (MessageData.Sender == me.Name || MessageData.UserId == me.Uid);

    public void UpdateScrollViewItem(ChatMessageData data, bool selected)
    {
        MessageData = data;
        // A line that is not selected forgets its tap, so the button does not turn up on another
        // message later.
        tapped &= selected;
        blockBtn.Active = tapped && !IsOwn; // nobody mutes herself
        portrait.Icon = PortraitsData.Instance.GetPortraitIconName(data.Portrait);
        (sender.Words, sender.Colour) = (Words.From(() => $"[{data.Name}]"), IsOwn ? "#34FF00" : "#FF7032");
        rank.Words = Words.From(() => RankText(data));
        message.Words = data.Text;
        time.Words = Words.From(() => TimeText(new DateTime(data.Key)));
        Relayout();
    }

    /// <summary>
    /// A caretaker's rank is hidden whatever the score. Otherwise 0 gives "&lt;--&gt;", 10000 still
    /// shows its number, and 10001 is unranked.
    /// </summary>
    public static string RankText(ChatMessageData data)
    {
        if (UserData.IsCaretaker(data.Sender)) return "<secret>";
        return data.Score switch { 0 => "<-->", > LastPlace => "<UnRanked>", _ => $"<{data.Score}{LocalizeText.Translate("위")}>" };
    }

    /// <summary>
    /// The hour runs from 01 to 12, so the text has to tell the half of the day: 00:05 becomes
    /// 12:05 in the morning, 13:05 becomes 01:05 in the afternoon.
    /// </summary>
    private static string TimeText(DateTime time) =>
        LocalizeText.Format(time.Hour < 12 ? "UI/Chat_Morning" : "UI/Chat_Afternoon", time.ToString("hh:mm", Numbers.Culture));

    protected override void Arrange()
    {
        base.Arrange();
        // A text 100 wide gives wide = 102 and a bubble of 140, which leaves 19 at either side of
        // the message. The time follows 12 after the bubble.
        float head = sender.Measure(0).X, place = rank.Measure(0).X, wide = Math.Min(Widest, message.Measure(0).X + 2), edge = Portrait + 18;
        // One line of 22 stays under 30 and gets 48; two lines make 44 and get 58, which ends at
        // 26 + 58 = 84, the height of the cell in UIChatMain.
        float lines = message.Measure(wide).Y > 30 ? 58 : 48, when = time.Measure(0).X;
        bool own = IsOwn;
        // Places are reckoned from the left and turned round for own lines: in a cell 654 wide the
        // portrait goes from 2 to 654 - 2 - 62 = 590.
        float Mirror(float left, float width) => own ? Width - left - width : left;
        portrait.Put(Mirror(2, Portrait), 11, Portrait, Portrait);
        sender.Put(Mirror(edge, head), 0, head, 24);
        rank.Put(Mirror(edge + head + 10, place), 0, place, 24);
        bubble.Put(Mirror(edge, wide + 38), 26, wide + 38, lines);
        message.Put(Mirror(edge + 19, wide), 26, wide, lines);
        time.Put(Mirror(edge + wide + 50, when), 26, when, lines);
        // Not mirrored, because the button is never active on an own line.
        blockBtn.Put(edge + head + place + 24, 0, 104, 40);
    }
}
