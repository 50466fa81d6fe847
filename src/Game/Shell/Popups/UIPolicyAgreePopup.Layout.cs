/*
 * Builds one popup with two pages, of which ShowPage keeps one active: the agreement with its two
 * boxes, and a document to read. Row makes each line and ties it to its box, so that the line's
 * state and the start button follow the box.
 */
namespace Emberwild.Game;

public sealed partial class UIPolicyAgreePopup
{
    public static readonly Template Template = new(nameof(UIPolicyAgreePopup), static () => new UIPolicyAgreePopup().Build());

    private PopupFrame AgreeContent = null!;
    private DocumentPage DocumentContent = null!;
    private SwitchButton CheckPolicy = null!, CheckPersonal = null!;
    private Button BtnGameStart = null!;

    private PopupGround Build() => new(this, new Widget
    {
        Children =
        {
            (AgreeContent = new PopupFrame(T("UI/PolicyAgree_Title"), 560, 440)
            {
                Children =
                {
                    new Label("body", T("UI/PolicyAgree_Intro")) { Align = 0.5f, AlignDown = 0, Box = Box.At(40, 50, 480, 60) },
                    Row(122, "UI/PolicyAgree_AgreeTerms", CheckPolicy = new SwitchButton("Check", "Terms"), OnClickShowPolicy),
                    Row(214, "UI/PolicyAgree_AgreePrivacy", CheckPersonal = new SwitchButton("Check", "Privacy"), OnClickShowPersonal),
                    (BtnGameStart = new ActionButton(Look.Gold, T("UI/PolicyAgree_Start"), name: "Start")
                    {
                        Do = OnClickOk, Refuse = ShakeOpenBoxes, Box = Box.At(150, 340, 260, 66),
                    }),
                },
            }),
            (DocumentContent = new DocumentPage(OnClickDocumentOk) { Active = false }),
        },
    });

    /// <summary>The whole line ticks its box.</summary>
    private ListRow Row(float top, string key, SwitchButton check, Action read)
    {
        check.Box = Box.Around(36, 40, 46, 46);
        var row = new ListRow("", "")
        {
            Box = Box.At(28, top, 504, 80), Do = () => check.IsOn = !check.IsOn,
            Children =
            {
                check,
                new Label("label", T(key)) { Wraps = true, LineHeight = 25, Box = Box.At(70, 6, 296, 68) },
                new ActionButton(Look.Blue, T("UI/PolicyAgree_Read"), name: "Read" + check.Name) { Do = read, Box = Box.At(380, 17, 108, 44) },
            },
        };
        // Runs when the line has flipped the box as well. Row is called before BtnGameStart is
        // made, so no box may be switched while Build is still at work.
        check.Switched += on =>
        {
            row.State = on ? RowState.Selected : RowState.Open;
            RefreshStartButton();
        };
        return row;
    }
}
