namespace Emberwild.Game;

/// <summary>The doors to the stages aside of the way, and what two of them give.</summary>
public partial class GameManager
{
    /// <summary>The side stage on the field; none on the main way.</summary>
    public SideStage? SideStage => RefGameDirector.SideStage;

    /// <summary>A side stage is over, and the way back has begun.</summary>
    public bool StageEnd => RefGameDirector.SideStageOver;

    public bool PlayRaid => SideStage is RaidSideStage;

    /// <summary>In a rift or an advent dungeon.</summary>
    public bool PlayRift => SideStage is RiftSideStage or AdventSideStage;

    /// <summary>The player pays and sets out in one step. Whoever fights in a side stage stays there until its end.</summary>
    /// <param name="reloadDragon">off when those on the field fight on</param>
    /// <returns>False when she can't; then she has been told.</returns>
    public bool EnterSideStage(SideStage stage, bool reloadDragon = true)
    {
        if (Stages.Unfinished is not null) return GameUtils.Refuse("전투중엔 사용 할 수 없습니다.");
        if (Stop || !stage.Pay()) return false;
        RefGameDirector.StartSideStage(stage, reloadDragon);
        return true;
    }

    // For those who have paid already.
    public void StartAttrStage(int stageId, bool reloadDragon) => RefGameDirector.StartAttrStage(stageId, reloadDragon);
    public void StartRaidStage(int roundId, bool reloadDragon) => RefGameDirector.StartRaidStage(roundId, reloadDragon);
    public void StartRiftStage(int roundId, bool reloadDragon) => RefGameDirector.StartRiftStage(roundId, reloadDragon);
    public void StartAdventStage(int stageId, bool reloadDragon) => RefGameDirector.StartAdventStage(stageId, reloadDragon);

    /// <summary>Back to the main stages.</summary>
    public void EndAttrStage() => RefGameDirector.BackMainStage();

    /// <summary>Pays for the attribute stage that was won.</summary>
    /// <returns>What the player got.</returns>
    public IReadOnlyList<ItemAmount> AddAttrStageReward() =>
        ItemsData.Instance.UnpackageRewards(((AttrStageInfo)Stages.CurrStageInfo!).Rewards, true, EItemLogReason.I_GET_ATTR);

    public IReadOnlyList<ItemAmount> AddAdventStageReward() =>
        ItemsData.Instance.UnpackageRewards([((AdventStageInfo)Stages.CurrStageInfo!).Reward], true, EItemLogReason.I_GET_ADVENT);

    void IRunningGame.Tell(NoticeKind kind, string detail) => SessionWatch.Instance.Tell(kind, detail);

    /// <summary>Developers' fights are as hard as the main way, wherever they are.</summary>
    int? IRunningGame.MonsterLevel(bool boss) => IsTestMode ? null : SideStage?.MonsterLevel(boss);
}
