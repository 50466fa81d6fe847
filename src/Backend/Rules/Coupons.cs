using System.Collections.Frozen;
using System.IO.Compression;
using Emberwild.Services;

namespace Emberwild.Backend;

/// <summary>
/// The coupons of the village: what neighbours find in bottles and in the wash, and the two numbers of a letter from afar.
/// Each pays once for every account of a region.
/// </summary>
internal static class Coupons
{
    private const string Book = "*coupons";
    private const int Given = 0, Already = 1, Unknown = 2;

    private static readonly FrozenDictionary<string, (string Item, int Count)[]> Rewards = new Dictionary<string, (string, int)[]>
    {
        ["ONE-MORE-WAVE"] = [("762221", 1), ("701411", 1)],
        ["TWO-ODD-SOCKS"] = [("701401", 2), ("761011", 2), ("700003", 100)],
        ["MILK-0412-WARM"] = [("700003", 100), ("701401", 3)],
        ["MOON-0207-CALM"] = [("700007", 30), ("761011", 2)],
    }.ToFrozenDictionary(StringComparer.OrdinalIgnoreCase);

    /// <summary>The numbers that are handed out by themselves, by their kind.</summary>
    private static readonly FrozenDictionary<string, string> Letter =
        new Dictionary<string, string> { ["1"] = "MOON-0207-CALM", ["2"] = "MILK-0412-WARM" }.ToFrozenDictionary();

    /// <summary>The number as it stands in the book, or none for what is no coupon.</summary>
    public static string? Find(string typed) => Rewards.Keys.FirstOrDefault(number => number.Equals(typed.Trim(), StringComparison.OrdinalIgnoreCase));

    public static bool IsUsed(Documents documents, UsedCoupon coupon) => !documents.Read(Book, coupon.Account, coupon.Endpoint, coupon.Number).IsNull;

    /// <summary>On any server.</summary>
    public static bool HasUsed(Documents documents, string account, string number) =>
        Documents.Children(documents.Read(Book, account)).Any(server => !server.Value[number].IsNull);

    public static bool HasUsedAny(Documents documents, string account) => !documents.Read(Book, account).IsNull;

    public static void Note(Documents documents, UsedCoupon coupon, long now) => documents.Write(Book, [coupon.Account, coupon.Endpoint, coupon.Number], now);

    public static string Refuse(bool used)
    {
        var reply = Json.Object();
        reply["RESULT"] = used ? Already : Unknown;
        return Pack(reply);
    }

    public static string Give(string number)
    {
        var (reply, rewards) = (Json.Object(), Json.Object());
        foreach (var (item, count) in Rewards[number]) rewards[item] = count;
        (reply["RESULT"], reply["REWARD"]) = (Given, rewards);
        return Pack(reply);
    }

    /// <summary>The same ones as often as they are asked for.</summary>
    public static string HandOut(string account, Json kinds, long now)
    {
        var (reply, list) = (Json.Object(), Json.Array());
        foreach (var kind in kinds)
        {
            if (Letter.GetValueOrDefault(kind.AsText) is not { } number) continue;
            var coupon = Json.Object();
            (coupon["COUPON_NUMBER"], coupon["USER_UUID"], coupon["COUPON_TYPE"]) = (number, account, int.Parse(kind.AsText));
            (coupon["RECEIVE_DATE_TICK"], coupon["EXPIRED_TIME_TICK"], coupon["GROUP"]) = (now, DateTime.MaxValue.Ticks, "letter");
            list.Add(coupon.ToString());
        }
        (reply["RESULT"], reply["COUPON_LIST"]) = (list.Count > 0 ? Given : Unknown, list);
        return Pack(reply);
    }

    private static string Pack(Json reply)
    {
        using var packed = new MemoryStream();
        using (var stream = new ZLibStream(packed, CompressionLevel.Optimal)) stream.Write(reply.ToUtf8().Span);
        return Convert.ToBase64String(packed.ToArray());
    }
}

/// <summary>Whose coupon, and on which server.</summary>
internal readonly record struct UsedCoupon(string Endpoint, string Account, string Number);
