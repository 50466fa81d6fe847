using static Emberwild.Game.Tests.NewPlayer;

namespace Emberwild.Game.Tests;

public sealed class RaidTests : IDisposable
{
    private readonly NewPlayer player = new();

    private static RaidData Raids => RaidData.Instance;

    public void Dispose() => player.Dispose();

    [Fact]
    public void Each_day_fills_one_page_of_the_coupon_book_until_it_is_full()
    {
        Assert.NotNull(Raids.TakeCoupon());
        player.Now = player.Now.Date.AddDays(1).AddTicks(-1);
        Assert.Null(Raids.TakeCoupon());
        Raids.LoadPermanentDataFromServer(Raids.JsonStr);
        Assert.Null(Raids.TakeCoupon());
        player.Now = player.Now.AddTicks(1);
        Assert.NotNull(Raids.TakeCoupon());
        int days = 2;
        for (; days < 40 && player.Now.AddDays(1) is var next; days++)
        {
            player.Now = next;
            if (Raids.TakeCoupon() is null) break;
        }
        Assert.Equal((Raids.CouponBook.Count, Raids.CouponBook.Count, false), (Raids.CouponDays, days, Raids.CouponWaits));
    }

    [Fact]
    public void A_proposed_raid_has_a_room_in_each_band_above_the_best_stage()
    {
        UserData.UserStat.UpdateHighestStage(EAttr.Water, 500);
        for (int i = 0; i < 50; i++)
        {
            Raids.CreateRaidInfo();
            var proposal = new RaidDiscoverPacket(Raids.myVirtualRaidData).ToJson();
            Assert.InRange(proposal["RAID_RANK"].AsInt, 1, 6);
            int[] levels = [.. proposal["STAGE_LIST"].Select(static room => room["STAGE_LEVEL"].AsInt).Order()];
            Assert.True(levels is [>= 500 and <= 600, >= 600 and <= 700, >= 700 and <= 800]);
            Assert.All(proposal["STAGE_LIST"], static room => Assert.NotNull(StagesData.Instance.GetRaidStageInfo(room["TEMPLATE_ID"].AsInt)));
        }
    }

    [Fact]
    public void What_isnt_told_about_a_raid_stays()
    {
        var raid = new Raid();
        Assert.True(raid.Parse(Json.Parse("""{"UUID":5,"LIST_STAGE_INFO":[{"TEMPLATE_ID":301}],"LIST_USED_DRAGON":["101001",101002]}""")));
        Assert.True(raid.Parse(Json.Parse("""{"UUID":6}""")));
        Assert.False(raid.Parse(Json.Null));
        Assert.Equal((6, 1, 2), ((int)raid.RAID_UUID, raid.LIST_STAGE_INFO.Count, raid.LIST_USED_DRAGON.Count));
        raid.Parse(Json.Parse("""{"LIST_STAGE_INFO":[]}"""));
        Assert.Empty(raid.LIST_STAGE_INFO);
    }
}
