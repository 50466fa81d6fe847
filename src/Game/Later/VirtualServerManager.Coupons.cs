namespace Emberwild.Game;

/// <summary>Stands in until somebody answers coupons.</summary>
public sealed partial class VirtualServerManager
{
    public void SendUseCoupon(string number, PacketCompleteHandler answered) => answered(CommunityPacketId.COUPON_NUMBER, Json.Null, (int)EPacketResult.INVALID_PACKET);
}
