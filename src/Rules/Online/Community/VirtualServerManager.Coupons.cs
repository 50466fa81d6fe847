/*
 * Asks the coupon server about coupons and stores what it brings. Both senders start from
 * Question, add their own members and run AskCoupons with the method that takes in the answer.
 * Judge unpacks the text, sorts out refusals by their code and leaves the rest to TakeGifts or
 * TakeNumbers. The caller's handler comes last, so the mailbox or the coupon list is already up to
 * date when it runs. None of this passes through SendPacket, so it doesn't depend on the community
 * line being open.
 */
using System.IO.Compression;

namespace Emberwild.Game;

/// <summary>Coupons aren't sent over the line but to a server of their own; whoever asks hears of it the same way.</summary>
public sealed partial class VirtualServerManager
{
    /// <summary>What the coupon brings lies in the mailbox before the answer comes.</summary>
    public void SendUseCoupon(string number, PacketCompleteHandler answered)
    {
        var question = Question();
        (question["COUPON_NUMBER"], question["VERSION"]) = (number, World.Find<SystemInfo>()?.Version ?? "");
        Run(AskCoupons(CommunityPacketId.COUPON_NUMBER, question, TakeGifts, answered));
    }

    /// <summary>Fetches the numbers of a letter.</summary>
    public void SendEventCoupon(int type, PacketCompleteHandler answered)
    {
        var question = Question();
        (question["AUTO_COUPON"], question["TYPE_LIST"]) = (1, Json.Array([Stored.Text(type)]));
        // The handler gets only a result code. The numbers themselves are in RewardSystemsData by
        // then.
        Run(AskCoupons(CommunityPacketId.AUTO_COUPON_NUMBER, question, TakeNumbers, answered));
    }

    private static Json Question()
    {
        var question = Json.Object();
        question["USER_ID"] = BackendClient.Instance.GetUserId();
        return question;
    }

    private Steps AskCoupons(CommunityPacketId packet, Json question, Func<Json, bool> take, PacketCompleteHandler answered)
    {
        var asked = World.Get<IServices>().Coupons.AskAsync(TimeServerManager.ChooseEndpoint(BackendClient.Instance), question.ToString());
        yield return asked;
        // Reading Result of a failed task would throw, and the handler would never be called.
        // Empty text is judged instead.
        int result = (int)Judge(asked.IsCompletedSuccessfully ? asked.Result : "", take);
        // The server's own answer isn't passed on: the handler sees a new reply with nothing but
        // PACKET_RESULT, shaped like one from the community.
        var (reply, outcome) = (Json.Object(), Json.Object());
        outcome["RESULT"] = result;
        reply["PACKET_RESULT"] = outcome;
        answered(packet, reply, result);
    }

    /// <summary>Puts what a coupon brings into the mailbox.</summary>
    public static EPacketResult TakeAnswer(string answer) => Judge(answer, TakeGifts);

    /// <summary>An answer that is damaged or brings nothing is no coupon.</summary>
    private static EPacketResult Judge(string text, Func<Json, bool> take)
    {
        if (Unpack(text) is not { Kind: JsonKind.Object } reply) return EPacketResult.INVALID_COUPON;
        // Codes other than 1 and 2 count as success only if take returns true.
        return reply["RESULT"].AsInt switch
        {
            1 => EPacketResult.ALREADY_COUPON,
            2 => EPacketResult.INVALID_COUPON,
            _ => take(reply) ? EPacketResult.SUCCESS : EPacketResult.INVALID_COUPON,
        };
    }

    /// <summary>
    /// Undoes Base64, then zlib, then reads the bytes as JSON. Exceptions other than the two caught
    /// here go on to the caller.
    /// </summary>
    private static Json? Unpack(string text)
    {
        try
        {
            using var packed = new ZLibStream(new MemoryStream(Convert.FromBase64String(text)), CompressionMode.Decompress);
            using var plain = new MemoryStream();
            packed.CopyTo(plain);
            return Json.Parse(plain.ToArray());
        }
        catch (Exception e) when (e is FormatException or InvalidDataException)
        {
            if (text.Length > 0) World.Current.Log.Warn($"The coupon server's answer can't be read: {e.Message}");
            return null;
        }
    }

    private static bool TakeGifts(Json reply)
    {
        bool any = false;
        // The count is clamped before the cast, which cuts off fractions: 2.9 gives 2, 0.5 gives 0
        // and sends no mail. With |= the right side runs for each reward; || would stop after the
        // first one delivered.
        foreach (var (item, count) in reply["REWARD"].Members)
            any |= (int)Math.Clamp(count.AsDouble, 0, int.MaxValue) is > 0 and var whole
                && PostData.Instance.PushPostBox(LocalizeText.Translate("COUPON_TITLE"),
                    LocalizeText.Translate("COUPON_DESC"), (int)EPostType.Present, item, whole);
        return any;
    }

    private static bool TakeNumbers(Json reply)
    {
        bool kept = false;
        foreach (var text in reply["COUPON_LIST"])
        {
            var coupon = new CouponRecord();
            // An entry of the list is a text that holds JSON of its own, so it is parsed a second
            // time.
            if (Json.TryParse(text.AsText, out var record)) coupon.Parse(record);
            kept = RewardSystemsData.Instance.AddEventCoupon(coupon.couponType, coupon.couponNumber);
        }
        return kept;
    }
}
