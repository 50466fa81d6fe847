namespace Emberwild.Game;

/// <summary>A coupon that the server hands out by itself.</summary>
public sealed class CouponRecord
{
    public string couponNumber { get; set; } = "";
    public string userUuid { get; set; } = "";
    public long receiveDateTick { get; set; }
    public long expiredTimeTick { get; set; }

    /// <summary>Which place of the letter it belongs to.</summary>
    public int couponType { get; set; }
    public string group { get; set; } = "";

    public void Parse(Json json)
    {
        if (json.IsNull) return;
        (couponNumber, userUuid, group) = (json["COUPON_NUMBER"].AsText, json["USER_UUID"].AsText, json["GROUP"].AsText);
        (receiveDateTick, expiredTimeTick, couponType) = (json["RECEIVE_DATE_TICK"].AsLong, json["EXPIRED_TIME_TICK"].AsLong, json["COUPON_TYPE"].AsInt);
    }
}
