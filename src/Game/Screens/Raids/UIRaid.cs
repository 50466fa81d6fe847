namespace Emberwild.Game;

/// <summary>The player's raid: a dream with three rooms, or a quiet night in which another can be found. Neighbours put rooms to sleep meanwhile.</summary>
public sealed partial class UIRaid : ZelmarUI
{
    private const float BetweenLooks = 0.1f, BetweenQuestions = 10;

    /// <summary>What is shown, so that a change is noticed.</summary>
    private (bool HasRaid, bool IsOver, int Asleep, bool CouponWaits, bool MustWait) shown;

    private static RaidData Raids => RaidData.Instance;
    private static Raid Mine => Raids.myRaidData;
    private static VirtualServerManager Server => VirtualServerManager.Instance;

    private static bool MustWait => ServerTime.Now < (Raids.HasRaid && Mine.IsOver ? Mine.End : Raids.NextRaid);

    /// <summary>Another dream can be found, which costs nothing.</summary>
    public static bool MayDiscover => !MustWait && (!Raids.HasRaid || Mine.IsOver);

    private static (bool, bool, int, bool, bool) Now =>
        (Raids.HasRaid, Mine.IsOver, Mine.LIST_STAGE_INFO.Count(static room => room.IsAsleep), Raids.CouponWaits, MustWait);

    public override void OnPush()
    {
        RefreshPage();
        Repeat(BetweenLooks, Follow);
        Repeat(BetweenQuestions, Server.SendSelfUserInfo);
    }

    public override void OnShow() => RefreshPage();

    private void Follow()
    {
        if (Now != shown) RefreshPage();
        else CountDown();
    }

    private void RefreshPage()
    {
        shown = Now;
        page.Children.Clear();
        page.Children.Add(Raids.HasRaid ? RaidPage() : QuietPage());
        CountDown();
    }

    private void CountDown()
    {
        if (shown.HasRaid && !shown.IsOver) remainTime?.Words = UIUtils.GetRemainTimeText((Mine.End - ServerTime.Now).Ticks);
        if (!MustWait) return;
        var end = Raids.HasRaid ? Mine.End : Raids.NextRaid;
        btnDiscover?.Text = T("UI/Raid_NextIn", UIUtils.GetRemainTimeText((end - ServerTime.Now).Ticks));
    }

    /// <summary>The picture stays until the community answers.</summary>
    private void MakeRaidTemp()
    {
        if (!IsConnected()) return;
        Raids.CreateRaidInfo();
        Server.SendRaidDiscovery(OnReply);
    }

    /// <summary>Whoever looks again within its time finds the same one as it was left.</summary>
    private void GiveUpRaid()
    {
        if (IsConnected()) Server.SendRaidGiveUp((packet, reply, result) =>
        {
            OnReply(packet, reply, result);
            if (result == 0) GameUtils.Say("UI/Raid_Waits");
        });
    }

    public static bool IsConnected() => Server.IsOpen || GameUtils.Refuse("UI/Raid_NoServer");

    private void OnReply(CommunityPacketId packet, Json reply, int result)
    {
        if (result != 0) GameUtils.Refuse("error");
        Mine.Parse(reply["RAID_PACKET"]);
        if (Running) RefreshPage();
    }

    private void OnClickGetReward()
    {
        if (Raids.Collect() is { } gains)
        {
            RefreshPage();
            UIManager.ShowGains(gains);
        }
        else GameUtils.Refuse(Mine.IsOver ? "UI/Raid_NoneMine" : "시간 완료 후 받기 가능");
    }
}
