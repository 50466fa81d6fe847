/*
 * Plays raids through the real screens: discover one, enter a room, choose a dragon, fight, then
 * collect or give up. OpenRaid must come first because the taps look for widgets of that screen,
 * and Win joins the whole path for one room. Results are read from the raid data, not from the
 * screens. Time is moved or the game restarted through the base class, so a test can also check
 * what survives being stored.
 */
namespace Emberwild.Game.Tests;

/// <summary>Raids as somebody at the mouse plays them, with the real neighbours.</summary>
public sealed class RaidScreenTests : Returning
{
    private static RaidData Raids => RaidData.Instance;
    private static Raid Mine => Raids.myRaidData;

    /// <summary>Which of them a raid pays is drawn with it.</summary>
    private static readonly ECurrency[] Paid = [ECurrency.YellowStone, ECurrency.StrongToken, ECurrency.SummonPoint, ECurrency.RiftStone, ECurrency.Medal];

    /// <summary>
    /// The kind of reward is drawn at random, so currencies and item counts are added into one
    /// number; only its growth or standstill means anything.
    /// </summary>
    private static long Goods => Paid.Sum(static kind => (long)UserData.Instance.Currency(kind)) + ItemsData.Instance.OwnedItemDic.Values.Sum(static item => item.Cnt);

    private void OpenRaid()
    {
        UIManager.CloseAll();
        Player.Seconds(1);
        Open(EContents.Raid);
    }

    /// <summary>With the strongest or the weakest dragon that doesn't rest.</summary>
    private void SetOff(int room, bool strong = true)
    {
        // The rooms share the button name Enter, so the right one is found below its own card and
        // tapped by position.
        Player.Tap(((Widget)Player.World.Root.All<RoomCard>().First(card => card.Name == $"Room{room}").FindBelow("Enter")!).CentreOnScreen);
        Player.Seconds(1);
        Tap("BtnEdit");
        // Sorted by rising power: the last is the strongest, the first the weakest. At least one
        // dragon must be awake, or the index fails.
        var rested = DragonsData.Instance.DragonObjectDic.Values.Where(static one => !Mine.LIST_USED_DRAGON.Contains(one.Id)).OrderBy(static one => one.Power).ToArray();
        Assert.True(Player.World.Root.All<RaidDragonDeck>().First().AddDragon(strong ? rested[^1] : rested[0]));
        Tap("BtnSave");
        Player.Tap("Start");
        Player.Until(static () => Game.PlayRaid && Game.RefGameDirector.DirectingDone, "the fight");
    }

    private void Win(int room)
    {
        OpenRaid();
        Tap("Rooms");
        SetOff(room);
        // The fight runs by itself; the room becomes the player's only when the win is recorded,
        // which can be later than the end of the stage.
        Player.Until(() => Mine.LIST_STAGE_INFO[room].IsMine, "sleep", 100);
        AwaitMainStage();
        Player.Seconds(3);
    }

    [Fact]
    public void A_raid_is_won_with_the_neighbours_and_paid_once()
    {
        OpenRaid();
        Tap("Discover");
        Assert.Equal((3, true, false), (Mine.LIST_STAGE_INFO.Count, Raids.HasRaid, Raids.CanCollect));
        Win(0);
        Assert.Equal((1, true, 1), (Raids.CouponDays, Raids.HasCouponToday, Mine.LIST_USED_DRAGON.Count));
        Win(1);
        // The second win on the same day tires a second dragon but adds no second coupon day, and
        // the raid can't be collected before it is over.
        Assert.Equal((1, 2, false), (Raids.CouponDays, Mine.LIST_USED_DRAGON.Count, Raids.CanCollect));

        ComeBackAfter(TimeSpan.FromHours(5));
        Assert.Equal((true, true, true), (Mine.IsOver, Raids.CanCollect, Features.Raid.Waits()));
        OpenRaid();
        long before = Goods;
        Tap("Collect");
        long after = Goods;
        Assert.True(after > before);
        Player.Await(nameof(UIAcquisition));
        ComeBackAfter(TimeSpan.Zero);
        // The restart shows that the payment was stored: the goods are unchanged, the raid is gone
        // and collecting again gives null.
        Assert.Equal((after, false, null), (Goods, Raids.HasRaid, Raids.Collect()));

        // The next one begins when the eight hours of the last are over.
        OpenRaid();
        Player.Tap("Discover");
        Player.Seconds(1);
        Assert.False(Raids.HasRaid);
        // Five hours were enough to finish the raid but not to reach its End, so Discover did
        // nothing above; this passes exactly the rest.
        Pass(Mine.End - ServerTime.Now);
        Player.Seconds(0.5f);
        Tap("Discover");
        Assert.True(Raids.HasRaid);
        Assert.Equal(0, Mine.LIST_STAGE_INFO.Count(static room => room.IsAsleep));
    }

    [Fact]
    public void Losing_shows_the_weak_spot_and_tires_nobody_and_giving_up_rolls_for_nothing()
    {
        OpenRaid();
        Tap("Discover", "Rooms");
        // The weakest dragon is sent so that the fight is lost.
        SetOff(2, strong: false);
        Player.Until(static () => Mine.LIST_STAGE_INFO[2].RAID_STAGE_STATUS == ERaidStageStatus.RAID_STAGE_STATUS_WEAK_POINT_FOUND, "the weak spot", 120);
        AwaitMainStage();
        Assert.Equal((0, 0), (Mine.LIST_USED_DRAGON.Count, Raids.CouponDays));
        Assert.True(UIManager.IsExistUI(UIRaid.Template));

        // Whoever closes the game in the middle has lost, and may come again.
        Tap("Rooms");
        SetOff(1);
        ComeBackAfter(TimeSpan.Zero);
        Assert.Equal((0, false), (Mine.LIST_USED_DRAGON.Count, Mine.LIST_STAGE_INFO.Exists(static room => room.IsAsleep)));
        Win(1);

        var (id, grade) = (Mine.RAID_UUID, Mine.GRADE);
        OpenRaid();
        Tap("GiveUp");
        Assert.False(Raids.HasRaid);
        Tap("Discover");
        // Before the End, Discover brings back the same raid with the same grade and the room
        // already won, so giving up can't be used to draw a better one.
        Assert.Equal((id, grade, true), (Mine.RAID_UUID, Mine.GRADE, Mine.LIST_STAGE_INFO[1].IsMine));

        // Her present shows by itself when the time is over.
        Tap("GiveUp");
        // With no screen open, only the passing of time can light the dot.
        UIManager.CloseAll();
        Assert.False(Features.Raid.Waits());
        Pass(Mine.End - ServerTime.Now);
        Player.Until(static () => Features.Raid.Waits(), "the red dot", 10);
    }

    [Fact]
    public void A_win_is_told_once_the_line_is_back()
    {
        OpenRaid();
        Tap("Discover", "Rooms");
        SetOff(0);
        // The line must fail before the fight is won, so that the report of the win has to wait.
        Faults.LineIsDown = true;
        Player.Until(static () => Game.StageEnd, "the win", 100);
        Player.Seconds(5);
        // The coupon day is counted at once, while the room stays awake until the win has been
        // told.
        Assert.Equal((1, false), (Raids.CouponDays, Mine.LIST_STAGE_INFO[0].IsAsleep));
        Faults.LineIsDown = false;
        Player.Until(static () => Mine.LIST_STAGE_INFO[0].IsMine, "sleep");
    }

    [Fact]
    public void Helping_a_neighbour_fills_a_page_of_the_coupon_book()
    {
        OpenRaid();
        Tap("HelpOthers");
        var raid = Raids.DIC_RAID_HELP.GetAt(0).Value;
        // Neighbours may already have put some rooms to sleep, so the first one still awake is
        // taken.
        int room = raid.LIST_STAGE_INFO.FindIndex(static one => !one.IsAsleep);
        Tap("EnterRaid0");
        SetOff(room);
        Player.Until(() => raid.LIST_STAGE_INFO[room].IsMine, "sleep", 100);
        Player.Until(static () => UIManager.IsExistUI(UIAcquisition.Template), "the page");
        // The help fills the player's own coupon book, yet leaves no raid of the player's own
        // behind.
        Assert.Equal((1, 0), (Raids.CouponDays, Mine.LIST_STAGE_INFO.Count));
    }
}
