/*
 * Lays out the popup for a new name: portrait, question, input field, a note on the cost and two
 * buttons. The field is limited to Longest and filtered by OneLine.MayStandInName. Portrait, note
 * and price start empty and are filled in by SetPopup.
 */
namespace Emberwild.Game;

public sealed partial class PopupMessageChangeNickName
{
    public static readonly Template Template = new(nameof(PopupMessageChangeNickName), static () => new PopupMessageChangeNickName().Build());

    private readonly PortraitPicture portrait = new PortraitPicture().At(198, 88, 66);
    private readonly Label note = new("caption") { Colour = "warn", Align = 0.5f, AlignDown = 0, Box = Box.At(34, 250, 328, 60) };
    /// <summary>
    /// Shows either the cost or that the change is free, which SetPopup decides from the player's
    /// present name.
    /// </summary>
    private PriceButton price = null!;

    private PopupGround Build() => new(this, new PopupFrame(T("UI/ChangeNickName_Title"), 396, 420, HandleBtnCancel)
    {
        Children =
        {
            new Panel("SkillSlotGold") { Box = Box.Around(198, 88, 92, 92) }, portrait,
            (TMPMessage = new Label("heading").At(198, 156, 0.5f, 352)),
            (InputField = new TextField(T("UI/NickChangeHolder"), "Name")
            {
                Style = "heading", Centred = true, Limit = Longest, Accepts = OneLine.MayStandInName, Box = Box.At(34, 182, 328, 54),
            }),
            note,
            (BtnCancel = new ActionButton(Look.Blue, T("UI/Common_Cancel"), name: "Cancel") { Do = HandleBtnCancel, Box = Box.At(30, 334, 140, 58) }),
            (price = new PriceButton("", "", name: "Ok") { Do = HandleBtnOk, Box = Box.At(182, 334, 184, 58) }),
        },
    });
}
