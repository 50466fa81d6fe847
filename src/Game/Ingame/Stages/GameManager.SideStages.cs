namespace Emberwild.Game;

/// <summary>One stage aside of the way: attribute stages, raids, rifts and advent dungeons.</summary>
public partial class GameManager
{
    public void StartAttrStage(int stageId, bool reloadDragon) => RefGameDirector.StartAttrStage(stageId, reloadDragon);
    public void StartRaidStage(int roundId, bool reloadDragon) => RefGameDirector.StartRaidStage(roundId, reloadDragon);
    public void StartRiftStage(int roundId, bool reloadDragon) => RefGameDirector.StartRiftStage(roundId, reloadDragon);
    public void StartAdventStage(int stageId, bool reloadDragon) => RefGameDirector.StartAdventStage(stageId, reloadDragon);

    /// <summary>Back to the main stages.</summary>
    public void EndAttrStage() => RefGameDirector.BackMainStage();

    /// <param name="loadDeck">None when those on the field fight on.</param>
    internal Steps PrepareSideStage(Func<Task>? loadDeck)
    {
        ClearFight();
        yield return null;
        if (loadDeck is null)
        {
            RestoreDragonAll();
            ClearDragonBuffAll();
        }
        else
        {
            RefDragonProducer.ClearDragon();
            ClearObjectPool();
            yield return loadDeck();
        }
        yield return RefWaveManager.LoadStageInfo();
        RefUIGame?.RefreshStage();
        RefWaveManager.StartFirstWave();
    }

    /// <summary>False on the main way. A side stage ends once.</summary>
    private bool FinishSideStage(bool win)
    {
        if (Stages.CurrStageInfo?.Kind is null or EStageKind.Main) return false;
        if (StageEnd || !RefGameDirector.DirectingDone) return true;
        switch (Stages.CurrStageInfo.Kind)
        {
            case EStageKind.Atdg:
                RefGameDirector.FinishAttrStage(win);
                if (win) Stages.ProceedAttrStage();
                break;
            case EStageKind.Raid:
                RefGameDirector.FinishRaidStage(win);
                break;
            case EStageKind.RiftDungeon:
                RefGameDirector.FinishRiftStage(win);
                break;
            default:
                RefGameDirector.FinishAdventStage(win);
                break;
        }
        return true;
    }

    /// <summary>Pays for the attribute stage that was won.</summary>
    /// <returns>What the player got.</returns>
    public IReadOnlyList<ItemAmount> AddAttrStageReward() =>
        ItemsData.Instance.UnpackageRewards(((AttrStageInfo)Stages.CurrStageInfo!).Rewards, true, EItemLogReason.I_GET_ATTR);

    public IReadOnlyList<ItemAmount> AddAdventStageReward() =>
        ItemsData.Instance.UnpackageRewards([((AdventStageInfo)Stages.CurrStageInfo!).Reward], true, EItemLogReason.I_GET_ADVENT);
}
