/*
 * Redeems coupon numbers through VirtualServerManager and checks the result code and the letters
 * that appear in PostData. Sessions in one test share an in-memory backend, and handing them the
 * same Preferences lets the player return after a game that ended without saving. Damaged answers
 * skip the backend and go straight to TakeAnswer, which expects what Pack makes: UTF-8 JSON,
 * compressed with zlib and written as base64.
 */
using System.IO.Compression;
using System.Text;
using Emberwild.Backend;
using Emberwild.Services;

namespace Emberwild.Game.Tests;

public class CouponTests
{
    private static PostData Posts => PostData.Instance;

    private static EPacketResult Use(Session session, string number)
    {
        EPacketResult? result = null;
        VirtualServerManager.Instance.SendUseCoupon(number, (packet, reply, code) =>
        {
            Assert.Equal((CommunityPacketId.COUPON_NUMBER, code), (packet, reply["PACKET_RESULT"]["RESULT"].AsInt));
            result = (EPacketResult)code;
        });
        // Frames run until the callback has set the result, 100 at most, so a missing answer ends
        // in an exception at Value and not in an endless loop.
        for (int i = 0; i < 100 && result is null; i++) session.World.Frame();
        return result!.Value;
    }

    [Fact]
    public void A_neighbours_coupon_pays_once_and_isnt_lost_when_the_game_dies_before_it_is_saved()
    {
        using var backend = LocalBackend.InMemory();
        var computer = new Preferences();
        using (var session = new Session(backend, computer).Start())
        {
            session.Save();
            Assert.Equal(EPacketResult.SUCCESS, Use(session, "two-odd-socks"));
            // Upper and lower case make no difference, so this is the same coupon a second time.
            Assert.Equal(EPacketResult.ALREADY_COUPON, Use(session, "TWO-ODD-SOCKS"));
            Assert.Equal(["701401", "761011", "700003"], Posts.DIC_POSTINSTANCE.Values.Select(static post => post.RewardKey));
        }
        using (var session = new Session(backend, computer).Start())
        {
            // The first session ended without a save after the coupon, so its letters are gone.
            // The number must then pay again instead of counting as used.
            Assert.Equal(0, Posts.Count);
            Assert.Equal(EPacketResult.SUCCESS, Use(session, " TWO-ODD-SOCKS "));
            // The next write fails, so the first Save returns false and the second succeeds. The
            // last session shows that the failed try cost nothing: three letters are there and the
            // coupon is used up.
            backend.Faults.FailWrites(1);
            Assert.False(session.Save());
            Assert.True(session.Save());
            Assert.Equal(EPacketResult.INVALID_COUPON, Use(session, "THREE-ODD-SOCKS"));
        }
        using var last = new Session(backend, computer).Start();
        Assert.Equal((3, EPacketResult.ALREADY_COUPON), (Posts.Count, Use(last, "TWO-ODD-SOCKS")));
    }

    [Fact]
    public void Every_coupon_of_the_village_and_of_the_letter_brings_things_that_exist()
    {
        using var backend = LocalBackend.InMemory();
        using var session = new Session(backend).Start();
        foreach (string number in (string[])["ONE-MORE-WAVE", "TWO-ODD-SOCKS", "MILK-0412-WARM", "MOON-0207-CALM"]) Assert.Equal(EPacketResult.SUCCESS, Use(session, number));
        int letters = Posts.Count;
        // Opening every letter proves that each reward can really be handed out; one that couldn't
        // would leave opened short or a letter behind.
        Posts.Receive(Posts.GetListPostBox(), out int opened);
        Assert.Equal((letters, 0), (opened, Posts.Count));
    }

    [Theory]
    [InlineData("""{"RESULT":0,"REWARD":{"700002":5000,"700001":30.9,"700003":-4}}""", EPacketResult.SUCCESS, "700002 5000, 700001 30")]
    [InlineData("""{"RESULT":0,"REWARD":{}}""", EPacketResult.INVALID_COUPON, "")]
    [InlineData("""{"RESULT":1,"REWARD":{"700003":5}}""", EPacketResult.ALREADY_COUPON, "")]
    [InlineData("""{"RESULT":2,"REWARD":{"700003":5}}""", EPacketResult.INVALID_COUPON, "")]
    [InlineData("[]", EPacketResult.INVALID_COUPON, "")]
    [InlineData(null, EPacketResult.INVALID_COUPON, "")]
    public void Every_answer_of_a_server_is_told_also_a_damaged_one(string? answer, EPacketResult result, string letters)
    {
        using var player = new NewPlayer();
        Assert.Equal(result, VirtualServerManager.TakeAnswer(answer is null ? "bm90IHBhY2tlZA==" : Pack(answer)));
        // Amounts are cut to whole numbers, 30.9 to 30, and the reward of -4 brings no letter.
        Assert.Equal(letters, string.Join(", ", Posts.DIC_POSTINSTANCE.Values.Select(static post => $"{post.RewardKey} {post.RewardCount}")));
        // The same JSON without packing is refused, even where its packed form was a success.
        Assert.Equal(EPacketResult.INVALID_COUPON, VirtualServerManager.TakeAnswer(answer ?? ""));
    }

    private static string Pack(string json)
    {
        using var packed = new MemoryStream();
        // The stream has to be closed before ToArray, because the last compressed bytes are
        // written only then.
        using (var stream = new ZLibStream(packed, CompressionLevel.Fastest)) stream.Write(Encoding.UTF8.GetBytes(json));
        return Convert.ToBase64String(packed.ToArray());
    }
}
