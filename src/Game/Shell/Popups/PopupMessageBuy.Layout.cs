/*
 * Lays out the question before a purchase: the goods, their name, the message, the player's
 * balance and two buttons, one with the price. It sets the base class's Frame, TMPMessage and
 * BtnCancel without the base's Build(width, height), so the height comes from Lay. SetBuyItemInfo
 * calls Lay, which measures the message, so SetPopup has to come first.
 */
namespace Emberwild.Game;

public sealed partial class PopupMessageBuy
{
    public static readonly Template Template = new(nameof(PopupMessageBuy), static () => new PopupMessageBuy().Build());

    /// <summary>
    /// The balance reaches 122 + 48 = 170 up from the foot, so 174 leaves a gap of 4 under the
    /// message.
    /// </summary>
    private const float Above = 204, Words = 460, Below = 174;

    private readonly Label subTitle = new Label("heading") { Colour = "goldLight" }.At(270, 184, 0.5f, 460);
    private readonly CurrencyCost balance = new() { IconHeight = 30, Box = Box.At(0, 0, 0, 48) };
    private readonly Picture goods = new Picture().At(270, 106, 116);
    private PriceButton price = null!;

    /// <summary>As high as the message needs.</summary>
    private void Lay()
    {
        // An empty message keeps a strip of 8, which the clamp would raise to 40. One measured at
        // 60 gets 68, and the frame 204 + 68 + 174 = 446.
        float words = TMPMessage.Text.Length == 0 ? 8 : Math.Clamp(TMPMessage.Measure(Words).Y + 8, 40, 130);
        TMPMessage.Box = Box.At(40, Above, Words, words);
        Frame.Box = Box.Centre(540, Above + words + Below, 0, 42);
    }

    private PopupGround Build() => new(this, Frame = new PopupFrame(T("UI/PopupMessageBuy_Title"), 540, 440, HandleBtnCancel)
    {
        Box = Box.Centre(540, 440, 0, 42),
        Children =
        {
            new Glow("#FFE3A0").Around(270, 112, 120, 90),
            goods, subTitle,
            (TMPMessage = new Label("body") { Align = 0.5f, AlignDown = 0 }),
            new Panel("PanelDeep")
            {
                Box = Box.Pinned(0.5f, 1, 0, -122, 280, 48),
                Children =
                {
                    new Label("labelSmall", T("UI/PopupMessageBuy_Balance")) { Colour = "muted" }.At(18, 24, 0, 120),
                    new Row { Along = 1, Box = Box.At(100, 0, 162, 48), Children = { balance } },
                },
            },
            (BtnCancel = new ActionButton(Look.Blue, T("UI/Common_Cancel"), name: "Cancel") { Do = HandleBtnCancel, Box = Box.Pinned(0, 1, 44, -38, 196, 60) }),
            (price = new PriceButton("", "", name: "Ok") { Do = HandleBtnOk, Box = Box.Pinned(1, 1, -44, -38, 236, 60) }),
        },
    });
}
