/*
 * Tests the daily raid coupons, the raids proposed to the player and the raids that the community
 * reports. Coupons follow the player's clock and must survive a reload. Proposals are checked
 * through the JSON of the packet that carries them. Reported raids arrive as JSON, which
 * Raid.Parse merges into the object, and lookups by raid and room then work on the result.
 */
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
        // The last tick of the same day gives no second coupon, not even after a reload. One tick
        // later it is midnight and the next one is due.
        player.Now = player.Now.Date.AddDays(1).AddTicks(-1);
        Assert.Null(Raids.TakeCoupon());
        Raids.LoadPermanentDataFromServer(Raids.JsonStr);
        Assert.Null(Raids.TakeCoupon());
        player.Now = player.Now.AddTicks(1);
        Assert.NotNull(Raids.TakeCoupon());
        int days = 2;
        // Takes one coupon a day until none is given. The break skips days++, so days counts only
        // the coupons received, the two above included. The limit of 40 ends the loop if the book
        // never fills up.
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
        // Repeated 50 times so that the bounds are checked on many proposals rather than a single
        // one.
        for (int i = 0; i < 50; i++)
        {
            Raids.CreateRaidInfo();
            var proposal = new RaidDiscoverPacket(Raids.myVirtualRaidData).ToJson();
            Assert.InRange(proposal["RAID_RANK"].AsInt, 1, 6);
            int[] levels = [.. proposal["STAGE_LIST"].Select(static room => room["STAGE_LEVEL"].AsInt).Order()];
            // The pattern asks for exactly three rooms. With a best stage of 500 they lie in 500
            // to 600, 600 to 700 and 700 to 800, and sorting lets the order in the packet vary.
            Assert.True(levels is [>= 500 and <= 600, >= 600 and <= 700, >= 700 and <= 800]);
            Assert.All(proposal["STAGE_LIST"], static room => Assert.NotNull(StagesData.Instance.GetRaidStageInfo(room["TEMPLATE_ID"].AsInt)));
        }
    }

    /// <summary>A help list with a raid of two rooms, one of them taken.</summary>
    [Fact]
    public void All_that_the_community_tells_about_a_raid_can_be_asked_for()
    {
        // The first room leaves out the owner, times and visitors that the second has, so reading
        // must cope with missing fields.
        const string Told = """
            [{"UUID":7,"SEASON_INDEX":3,"RAID_STATUS":2,"START_TIME":10,"END_TIME":20,"ENTER_COUNT":4,"LAST_ENTER_TIME":15,"LIST_STAGE_INFO":[
              {"TEMPLATE_ID":301,"STAGE_LEVEL":500,"RAID_STAGE_STATUS":4},
              {"TEMPLATE_ID":302,"STAGE_LEVEL":640,"RAID_STAGE_STATUS":2,
                "OWNER_RAID":7,"OCCUPY_USER_NICK":"Bea","START_TIME_TICKS":11,"END_TIME_TICKS":12,"TRY_USER_LIST":["ann"]}]}]
            """;
        Assert.True(Raids.StartRaid());
        Raids.TakeHelpList(Json.Parse(Told));
        var raid = Assert.Single(Raids.GetListRaidHelp());
        Assert.Equal((3, ERaidStatus.RAID_STATUS_START, 20, 4, 15, false),
            (raid.SEASON_INDEX, raid.RAID_CURRENT_STATUS, raid.END_TIME, raid.ENTER_COUNT, raid.LAST_ENTER_TIME, raid.IsAllStagesEnded()));
        var room = raid.LIST_STAGE_INFO[1];
        Assert.Equal((7, "Bea", "ann"), (room.OWNER_RAID, room.OCCUPY_USER_NICK, room.LIST_TRY_USER_UUID[0]));
        Assert.Equal((11, 12), (room.START_TIME_TICKS, room.END_TIME_TICKS));
        // Room 302 is at index 1 of raid 7. An unknown room or an unknown raid gives -1.
        Assert.Equal((1, -1), (Raids.GetSelectedStageIndexByOtherRaid(7, 302), Raids.GetSelectedStageIndexByOtherRaid(7, 303)));
        Assert.Equal(-1, Raids.GetSelectedStageIndexByOtherRaid(8, 302));

        Assert.Equal(0, Raids.GetSelectedRaidLv(302));
        // The level is known only while the unfinished stage points to this raid and room. It
        // gives the 640 from the text; another template still gives 0.
        StagesData.Instance.Unfinished = new(EStageKind.Raid, 302, Raid: 7, Room: 1);
        Assert.Equal((640, 0), (Raids.GetSelectedRaidLv(302), Raids.GetSelectedRaidLv(303)));
    }

    /// <param name="sung">who has put each room to sleep</param>
    [Theory]
    [InlineData("bea", ",,cleo", true)]
    [InlineData("bea", ",cleo,cleo", false)]
    [InlineData("bea", ",cleo,bea", true)]
    [InlineData("bea", "cleo,cleo,bea", false)]
    [InlineData("neighbour-30001", ",cleo,cleo", true)]
    public void The_last_room_of_a_players_raid_wants_no_help_until_she_has_won_one(string owner, string sung, bool wants)
    {
        // An empty name makes an open room with status 1, a name makes a won room with status 3.
        // So ",cleo,bea" is one open room, one won by cleo and one by the owner.
        string rooms = string.Join(',', sung.Split(',').Select(static who => $$"""{"RAID_STAGE_STATUS":{{(who.Length > 0 ? 3 : 1)}},"CLEAR_USER_UUID":"{{who}}"}"""));
        var raid = new Raid();
        raid.Parse(Json.Parse($$"""{"UUID":7,"RAID_OWNER":"{{owner}}","START_TIME":{{ServerTime.Now.Ticks}},"LIST_STAGE_INFO":[{{rooms}}]}"""));
        // With two rooms open the raid wants help. With one open it does so only if the owner has
        // won a room, a condition that doesn't hold back the neighbour's raid. With none open
        // there is nothing to help with.
        Assert.Equal(wants, raid.WantsHelp);
    }

    [Fact]
    public void What_isnt_told_about_a_raid_stays()
    {
        var raid = new Raid();
        // Dragon ids are accepted both as text and as numbers.
        Assert.True(raid.Parse(Json.Parse("""{"UUID":5,"LIST_STAGE_INFO":[{"TEMPLATE_ID":301}],"LIST_USED_DRAGON":["101001",101002]}""")));
        Assert.True(raid.Parse(Json.Parse("""{"UUID":6}""")));
        Assert.False(raid.Parse(Json.Null));
        // The second text changed only the id and the null changed nothing, so rooms and dragons
        // are still those of the first.
        Assert.Equal((6, 1, 2), ((int)raid.RAID_UUID, raid.LIST_STAGE_INFO.Count, raid.LIST_USED_DRAGON.Count));
        // A list that is present but empty does replace the old one, unlike a list that is left
        // out.
        raid.Parse(Json.Parse("""{"LIST_STAGE_INFO":[]}"""));
        Assert.Empty(raid.LIST_STAGE_INFO);
    }
}
