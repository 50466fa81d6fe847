/*
 * Builds the chat's widgets and ties them to the handlers in the other half of the class. Template
 * creates the component, and Build returns the root widget that carries it, with the muted list as
 * a second panel to the right. Places inside the chat panel count from its own corner, while
 * FromLeft, FromTop and RightEdge count from the root.
 */
namespace Emberwild.Game;

public sealed partial class UIChatMain
{
    public static readonly Template Template = new(nameof(UIChatMain), static () => new UIChatMain().Build());

    private const int LongestMessage = 60;
    private const float NoticeRoom = 570, FromLeft = 20, Wide = 690;

    /// <summary>Above it stands how a boss is.</summary>
    private const float FromTop = 98, High = 610, Foot = High - 74;

    /// <summary>Beside it the battle goes on.</summary>
    public const float RightEdge = FromLeft + Wide;

    private readonly Label tmpNotice = new("label") { Colour = "goldLight", Wraps = false };
    private readonly Panel notice = new("SubTab") { Box = Box.At(18, 62, 654, 42) };
    private readonly TextField inputField = new(T("UI/Chat_Holder"), "Message") { Limit = LongestMessage, Box = Box.At(18, Foot, 500, 56) };
    /// <summary>
    /// Begins at 724, which is 14 to the right of RightEdge (20 + 690 = 710).
    /// </summary>
    private readonly UIChatBlackList blackList = new() { Active = false, Box = Box.At(724, 152, 300, 340) };
    private readonly ActionButton send = new(Look.Gold, T("UI/Chat_Send"), "IconSend", "Send") { Box = Box.At(530, Foot, 142, 56) };

    /// <summary>Stands where others write: what they say can be read without a name.</summary>
    private readonly ActionButton lockObject = new(Look.Gold, T("UI/Chat_NeedName"), name: "NeedName") { Active = false, Do = AskForName, Box = Box.At(18, Foot, 654, 56) };

    /// <summary>
    /// Set in Build, since a field initializer cannot refer to the instance method Mute. For the
    /// same reason Submit and send.Do are set there.
    /// </summary>
    private InfinityScrollView<ChatMessageData> listView = null!;

    private Widget Build()
    {
        notice.Children.Add(
        [
            new Picture("IconMenuNotice").At(28, 21, 32), new Widget { Clips = true, Box = Box.At(54, 0, NoticeRoom + 16, 42), Children = { tmpNotice } },
        ]);
        listView = new(() => new UIChatItem(Mute), name: "Lines")
        {
            CellSize = new(654, 84), Spacing = new(0, 4), EmptyNotice = T("UI/Chat_Empty"),
        };
        inputField.Submit = OnEnter;
        send.Do = OnClickSubmit;
        return new("Chat")
        {
            Components = { this },
            Children =
            {
                new Panel
                {
                    Touchable = true, Box = Box.At(FromLeft, FromTop, Wide, High),
                    Children =
                    {
                        new Label("heading", T("UI/Chat_Title")).At(24, 30),
                        new ActionButton(Look.Blue, T("UI/Chat_BlockList"), name: "BlackList") { Do = OnClickBlackList, Box = Box.At(470, 9, 146, 44) },
                        new CloseBtn(Switch) { Box = Box.Around(654, 30, 50, 50) },
                        notice, listView, inputField, send, lockObject,
                    },
                },
                blackList,
            },
        };
    }
}
