/*
 * Shows two coupon numbers, each in a Number widget that can fetch, reveal and copy its own. Fetch
 * asks the server, OnCouponResult handles the reply, and Show then reads the number from the login
 * reward record rather than from the reply. Once a number is there, the copy button takes the
 * place of the get button.
 */
namespace Emberwild.Game;

/// <summary>A letter from afar with two numbers. Each is fetched once, and can be copied from then on.</summary>
public sealed class UIEventCouponCheckPopup : ZelmarUI
{
    public static readonly Template Template = new(nameof(UIEventCouponCheckPopup), static () => new UIEventCouponCheckPopup().Build());

    /// <summary>
    /// The second argument is the kind sent to the server and used in the widget names. It does not
    /// follow the order on the page: the upper number is kind 2, the lower one kind 1.
    /// </summary>
    private readonly Number first = new(T("UI/CouponCheck_First"), 2, static letter => letter.EW_COUPON) { Box = Box.At(28, 126, 524, 110) };
    private readonly Number second = new(T("UI/CouponCheck_Second"), 1, static letter => letter.EWM_COUPON) { Box = Box.At(28, 248, 524, 110) };

    /// <summary>
    /// Looked up on each use instead of being kept, so Show and Copy read the record as it is at
    /// that moment. It can be null, and the texts then stay empty.
    /// </summary>
    private static LoginReward? CurrLoginReward => RewardSystemsData.Instance.GetLoginReward($"{ELoginRewardKind.collabo_ewm}");

    private PopupGround Build() => new(this, new PopupFrame(T("UI/CouponCheck_Title"), 660, 470, Close)
    {
        Box = Box.Centre(660, 470, 0, 36),
        Children =
        {
            new Panel("Paper")
            {
                Box = Box.At(40, 50, 580, 382),
                Children =
                {
                    new Picture("IconMenuMail") { Rotation = -8 }.At(56, 54, 74),
                    new Label("paperBody", Words.From(static () => CurrLoginReward?.LOGIN_REWARD_TEMPLATE?.GetDescText() ?? ""))
                    {
                        Wraps = true, AlignDown = 0, Box = Box.At(106, 26, 440, 76),
                    },
                    new Fill("#C9A66B") { Box = Box.At(30, 110, 520, 2) }, first, second,
                },
            },
        },
    });

    public override void OnPreStart()
    {
        first.Show(typed: false);
        second.Show(typed: false);
    }

    /// <summary>One number with what can be done about it.</summary>
    private sealed class Number : Widget
    {
        private const float Typing = 0.9f;

        private readonly int kind;
        private readonly Func<LoginReward, string?> read;
        private readonly Label value = new Label("heading") { Plain = true, Colour = "goldLight" }.At(170, 28, 0.5f, 310);
        private readonly ActionButton get, copy;

        public Number(Words title, int kind, Func<LoginReward, string?> read) : base($"Number{kind}")
        {
            (this.kind, this.read) = (kind, read);
            get = new(Look.Gold, T("UI/CouponCheck_Get"), name: $"Get{kind}") { Do = Fetch, Box = Box.At(352, 38, 172, 56) };
            copy = new(Look.Blue, T("UI/Common_Copy"), name: $"Copy{kind}") { Do = Copy, Active = false, Box = Box.At(352, 38, 172, 56) };
            Children.Add([new Label("paperTitle", title).At(6, 18), new Panel("InputField") { Box = Box.At(0, 38, 340, 56), Children = { value } }, get, copy]);
        }

        private string Text => CurrLoginReward is { } letter ? read(letter) ?? "" : "";

        public void Show(bool typed)
        {
            string text = value.Text = Text;
            // Without a number the get button stays in place, so the same call serves before
            // fetching and after a failed one.
            if (text.Length == 0) return;
            // Letters appear evenly: of 10 letters, 5 are shown at u = 0.55. Copying is offered
            // only after the last one.
            if (typed) value.Animate(Typing, u => value.Shown = (int)(text.Length * u)).Ease(Ease.Linear).Then(ShowCopy);
            else ShowCopy();
        }

        private void ShowCopy() => (get.Active, copy.Active) = (false, true);

        private void Fetch()
        {
            // Disabled before sending, so a second tap cannot send another request while the reply
            // is awaited.
            get.Disabled = true;
            VirtualServerManager.Instance.SendEventCoupon(kind, (_, _, result) => OnCouponResult((EPacketResult)result));
        }

        private void OnCouponResult(EPacketResult result)
        {
            if (result is EPacketResult.ALREADY_COUPON or EPacketResult.INVALID_COUPON)
                GameUtils.Say(result == EPacketResult.ALREADY_COUPON ? "COUPON_RESULT_SOLD_OUT" : "COUPON_RESULT_INVALID");
            // The popup may have been closed while the server was answering. The message above is
            // given even then, but the widgets are left alone.
            if (!this.Exists()) return;
            // Anything but success makes the button usable again for another try.
            get.Disabled = result == EPacketResult.SUCCESS;
            Show(typed: true);
        }

        private void Copy()
        {
            World!.Get<SystemInfo>().Clipboard = Text;
            GameUtils.Say("쿠폰번호 클립보드로 복사완료");
        }
    }
}
