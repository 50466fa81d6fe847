/*
 * Sends coupons to the server and opens addresses outside the game. OnClickCoupon checks the text
 * and the time since the last request, and the reply comes back to OnUseCouponResult, which turns
 * its code into a message. Community and mail both go through Open, which tells the player when
 * the system can't open the address.
 */
namespace Emberwild.Game;

/// <summary>Coupons, and ways to the people around the game. Where nobody is at home yet, the player is told so.</summary>
public sealed partial class UISetting
{
    private const int BetweenCoupons = 2;

    /// <summary>
    /// Starts at the earliest DateTime, so the first coupon never has to wait.
    /// </summary>
    private DateTime lastCouponTime;

    private static void SayNobodyThere() => GameUtils.Say("UI/Setting_NobodyThere");

    /// <summary>
    /// Lets through ASCII letters of either case, digits and the hyphen; spaces and other scripts
    /// stay out of the field.
    /// </summary>
    private static bool MayStandInCoupon(char c) => char.IsAsciiLetterOrDigit(c) || c == '-';

    /// <summary>Hasty presses ask once.</summary>
    private void OnClickCoupon()
    {
        if (coupon.Text.Length == 0)
        {
            coupon.Focus();
            return;
        }
        // After a request at 10.0 s, a press at 11.5 s is dropped without a word and doesn't
        // prolong the wait; one at 12.0 s goes through.
        if ((ServerTime.Now - lastCouponTime).TotalSeconds < BetweenCoupons) return;
        // Noted before sending, so the wait counts from the request, however long the reply takes.
        lastCouponTime = ServerTime.Now;
        VirtualServerManager.Instance.SendUseCoupon(coupon.Text, OnUseCouponResult);
    }

    private static void OnUseCouponResult(CommunityPacketId packet, Json reply, int result)
    {
        // Codes other than these three leave null, and the player hears that nobody is there.
        string? answer = (EPacketResult)result switch
        {
            EPacketResult.SUCCESS => "COUPON_RESULT_SUCCESS",
            EPacketResult.ALREADY_COUPON => "COUPON_RESULT_USED",
            EPacketResult.INVALID_COUPON => "COUPON_RESULT_INVALID",
            _ => null,
        };
        if (answer is null) SayNobodyThere();
        else GameUtils.Say(answer);
    }

    private static void OnClickCommunity() =>
        Open((EServerRegion)Client.GetServerId() == EServerRegion.GLOBAL ? Endpoints.GlobalMeetingPlace : Client.CommunityLinkUrl);

    private static void OnClickSendMail() => Open(Endpoints.Support.Length > 0 ? Letter(Endpoints.Support) : "");

    private static void Open(string address)
    {
        if (World.Current.Find<SystemInfo>() is not { } system || !system.Open(address)) SayNobodyThere();
    }

    /// <summary>A letter to the makers that already says who writes, and from what computer.</summary>
    public static string Letter(string to)
    {
        string line = new('_', 34);
        // May be null; model and system name then stay blank, and the letter is still written.
        var system = World.Current.Find<SystemInfo>();
        string body = $"""
            {LocalizeText.Translate("이 곳에 내용을 작성해주세요.")}{new string('\n', 7)}{line}
            NICK_NAME : {UserData.Instance.ThisUser.Name}
            USER_ID : {Client.GetUserId()}
            Device Model : {system?.Model}
            Device OS : {system?.SystemName}
            {line}
            """;
        // Subject and body are escaped, so line breaks survive and an & in the player's name can't
        // end the body early.
        return $"mailto:{to}?subject={Uri.EscapeDataString(LocalizeText.Translate("고객센터 문의하기"))}&body={Uri.EscapeDataString(body)}";
    }
}
