namespace Emberwild.Game;

/// <summary>From the first draw to the last reward. Each step pays and changes all at once, or says what is in the way.</summary>
public sealed partial class RiftDungeonData
{
    private const int Grade = 1;

    /// <summary>The player looks at the rift of a level. One that was over is another one now.</summary>
    /// <returns>None for a level that doesn't exist.</returns>
    public RiftDungeon? Select(int level)
    {
        if ((mySelectedRiftDungeonInstanceData = myRiftDungeonInstanceDataDic.GetValueOrDefault(level)) is not { } rift) return null;
        if (rift.WakeUp()) SaveData();
        if (!rift.IsOpen && RowOf(rift) is null)
        {
            CreateRiftDungeonFirst(level);
            SaveStep();
        }
        return rift;
    }

    /// <summary>Of the next draw of rewards. The first is free.</summary>
    public int DrawCost => mySelectedRiftDungeonInstanceData is { REFRESH_COUNT: > 0 } rift ? RowOf(rift)?.RefreshCost ?? 0 : 0;
    public int OpenCost =>
        mySelectedRiftDungeonInstanceData is { } rift && !GuideHelp.PaysDoor(rift.RIFT_DUNGEON_LEVEL_KEY_INT) ? RowOf(rift)?.EnterCost ?? 0 : 0;

    /// <summary>Of each fight in a room.</summary>
    public int RoomCost => mySelectedRiftDungeonInstanceData is { } rift && GuideHelp.PaysRoom(rift.RIFT_DUNGEON_LEVEL_KEY_INT) ? 0 : 1;

    public bool DrawRewards()
    {
        if (mySelectedRiftDungeonInstanceData is not { IsOpen: false } rift || !IsReached(rift) || !Pay(DrawCost, EItemLogReason.D_REFRESH_RIFT_REWARD))
            return false;
        RefreshFixedRefresh(rift.RIFT_DUNGEON_LEVEL_KEY_INT);
        SaveStep();
        return true;
    }

    public bool Open()
    {
        if (mySelectedRiftDungeonInstanceData is not { IsOpen: false } rift) return false;
        if (rift.LIST_FIXED_REWARD.Count == 0) return GameUtils.Refuse("보상을 확정지어야 출발할 수 있습니다.");
        if (!IsReached(rift) || !Pay(OpenCost, EItemLogReason.D_OPEN_RIFT_DUNGEON)) return false;
        CreateStageList(Grade);
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.open_rift_dungeon, 1);
        SaveStep();
        return true;
    }

    /// <summary>Once all rooms sleep. Nothing comes for a rift that isn't over.</summary>
    public List<ItemAmount> GrantClearRewards()
    {
        if (mySelectedRiftDungeonInstanceData is not { CanCollect: true } rift) return [];
        var gains = ItemsData.Instance.UnpackageRewards(rift.AllRewards(), false, EItemLogReason.I_RIFT_CLEAR);
        rift.Close();
        rift.CLEAR_COUNT++;
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.clear_rift_dungeon, 1);
        SaveStep();
        return gains;
    }

    /// <summary>Without its rewards. Whoever has only drawn them gets no further free draw for it.</summary>
    public void GiveUp()
    {
        if (mySelectedRiftDungeonInstanceData is not { } rift) return;
        int draws = rift.IsOpen ? 0 : rift.REFRESH_COUNT;
        rift.Close();
        rift.REFRESH_COUNT = draws;
        SaveStep();
    }

    private bool IsReached(RiftDungeon rift) =>
        CheckClearLastDiff(rift.RIFT_DUNGEON_LEVEL_KEY_INT) || GameUtils.Refuse("전 난이도의 차원던전을 클리어해야 합니다.");

    public bool PayRoom() => Pay(RoomCost, EItemLogReason.D_START_RIFT_DUNGEON);

    private static bool Pay(int stones, EItemLogReason reason)
    {
        if (stones == 0) return true;
        if (!UserData.Instance.Spend(ECurrency.RiftStone, stones)) return false;
        LogManager.Instance.UseItemLog(ECurrency.RiftStone, stones, reason);
        return true;
    }
}
