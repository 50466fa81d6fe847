namespace Emberwild.Game;

/// <summary>A room of a raid, the player's own or somebody else's.</summary>
/// <param name="raid">the raid's id</param>
/// <param name="room">its place in the raid</param>
public sealed class RaidSideStage(RaidRoundInfo row, long raid, int room) : SideStage(row, new(EStageKind.Raid, row.RoundId, raid, room))
{
    private const float ReplyPatience = 15, LinePatience = 3;
    private const string Packet = "RAID_PACKET";

    /// <summary>What the community server made of the result.</summary>
    private string? answer;
    private bool told, goesOn;

    public override string Title => "";
    public override EBgm Music => EBgm.RiftStage;
    public override int Deck => (int)EDeckType.RAID_DECK;

    private static RaidData Raids => RaidData.Instance;
    private bool Own => Raids.myRaidData.RAID_UUID == raid;
    private bool IsWeak => Own && Room is { RAID_STAGE_STATUS: ERaidStageStatus.RAID_STAGE_STATUS_WEAK_POINT_FOUND };

    /// <summary>As the community has told it last.</summary>
    public RaidStage? Room => Raids.Find(raid)?.LIST_STAGE_INFO.ElementAtOrDefault(room);

    public override BackgroundScrollerManager? ShowLand(BackgroundProducer lands) => lands.MakeRaidStageBg();
    public override int? MonsterLevel(bool boss) => Room?.STAGE_LEVEL ?? 0;

    public override bool Pay()
    {
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.enter_raid, 1);
        return true;
    }

    /// <summary>A weaker one when somebody has found the weak spot, in the player's own raid.</summary>
    protected override int Boss => row.Boss != 0 && IsWeak ? row.BossIdWeak : row.Boss;

    public override int ChooseBoss()
    {
        if (Boss != row.Boss) GameUtils.Say("약점 노출로 약한 보스가 출현합니다.");
        return Boss;
    }

    /// <summary>The community server hears of it, which keeps the state of all raids.</summary>
    public override Steps End(bool win)
    {
        var coupon = win ? Raids.TakeCoupon() : null;
        VirtualServerManager.Instance.Run(Tell(win));
        return ShowAnswer(coupon);
    }

    /// <summary>However long the line is down. What was on its way when it broke is lost, and goes out again.</summary>
    private Steps Tell(bool win)
    {
        var server = VirtualServerManager.Instance;
        while (answer is null)
        {
            told = (told && server.IsOpen) || (Own
                ? server.SendRaidStageEnd(room, win, (_, reply, result) => answer = OnRaidStageEndReply(reply, result, win))
                : server.SendRaidHelpEnd(raid, room, win, (_, reply, result) => answer = OnRaidHelpEndReply(reply, result, win)));
            yield return null;
        }
        if (goesOn && win) GameUtils.Say(answer);
    }

    /// <summary>The player doesn't wait for a line that is down.</summary>
    private Steps ShowAnswer(IReadOnlyList<ItemAmount>? coupon)
    {
        var clock = World.Current.Clock;
        for (double since = clock.Now; answer is null && clock.Now < since + (told ? ReplyPatience : LinePatience);) yield return null;
        goesOn = answer is null;
        GameUtils.Say(answer ?? (told ? "error" : "UI/Chat_Later"));
        yield return GameUtils.GetCachedWait(ResultShown);
        if (UIManager.InstanceOrNone is null) yield break;
        Reopen(EContents.Raid);
        if (!Own) UIRaidHelpList.Open();
        if (coupon is not null) UIRaidCouponBook.Open(coupon);
    }

    private static string OnRaidStageEndReply(Json reply, int result, bool win)
    {
        if (result != 0) return "error";
        if (!reply.Has(Packet)) return "error1";
        Raids.myRaidData.Parse(reply[Packet]);
        return win ? "Clear!" : "RIFTDG_FAIL";
    }

    private static string OnRaidHelpEndReply(Json reply, int result, bool win)
    {
        if (result != 0) return "error";
        if (!reply.Has(Packet)) return "error1";
        var packet = reply[Packet];
        if (!packet.IsNull && !packet.Has("UUID")) return "error2";
        if (!packet.IsNull && !Raids.ParseOtherRaid(packet["UUID"].AsLong, packet)) return "parse help raid instance error";
        return win ? "Clear help!" : "RIFTDG_FAIL";
    }
}
