namespace Emberwild.Game;

/// <summary>Into a side stage, and back.</summary>
public sealed partial class GameDirector
{
    private const float BeforeSideStage = 1.5f;

    /// <summary>Paid for, but neither won nor lost yet.</summary>
    private SideStage? unfinished;

    /// <summary>What is on the field; none on the main way.</summary>
    public SideStage? SideStage { get; private set; }

    /// <summary>It is over, and the way back has begun.</summary>
    public bool SideStageOver => SideStage is not null && unfinished is null;

    public void StartAttrStage(int stageId, bool reloadDragon) => Start(new(EStageKind.Atdg, stageId), reloadDragon);
    public void StartRiftStage(int roundId, bool reloadDragon) => Start(new(EStageKind.RiftDungeon, roundId), reloadDragon);
    public void StartAdventStage(int stageId, bool reloadDragon) => Start(new(EStageKind.AdventDungeon, stageId), reloadDragon);

    /// <summary>A room of the player's own raid.</summary>
    public void StartRaidStage(int roundId, bool reloadDragon)
    {
        var own = RaidData.Instance.myRaidData;
        Start(new(EStageKind.Raid, roundId, own.RAID_UUID, own.FindStageIndex(roundId)), reloadDragon);
    }

    private void Start(SideStageId id, bool reloadDragon)
    {
        if (SideStage.Find(id) is { } stage) StartSideStage(stage, reloadDragon);
        else World.Log.Warn($"There is no {id}");
    }

    /// <summary>Not while the player sets out anew.</summary>
    /// <param name="reloadDragon">off when those on the field fight on</param>
    public void StartSideStage(SideStage stage, bool reloadDragon)
    {
        if (Game.Stop) return;
        Direct(DirectingStartSideStage(stage, reloadDragon));
        StartDungeonStage = true;
        unfinished = stage;
        // In the same save as its price.
        Stages.Unfinished = stage.Id;
        Game.ForceSave();
    }

    private Steps DirectingStartSideStage(SideStage stage, bool reloadDragon)
    {
        yield return FadeOut();
        Game.SetDragonStateAll(ECharacterState.Wait);
        yield return null;
        (SideStage, Stages.CurrStageInfo) = (stage, stage.Row);
        ShowBackground(stage.ShowLand);
        yield return GameUtils.GetCachedWait(BeforeSideStage);
        Game.ClearFight();
        yield return null;
        BonusManager.Instance.RefreshDeckSynergyBonus(stage.Deck, true);
        if (reloadDragon)
        {
            Game.RefDragonProducer.ClearDragon();
            Game.ClearObjectPool();
            yield return Game.RefDragonProducer.LoadSelectDeckDragon(stage.Deck);
        }
        else
        {
            Game.RestoreDragonAll();
            Game.ClearDragonBuffAll();
        }
        yield return Game.RefWaveManager.LoadStageInfo();
        Game.RefUIGame?.RefreshStage();
        Game.RefWaveManager.StartFirstWave();
        AudioController.Instance.PlayBgm(stage.Music);
        Game.SetDragonStateAll(ECharacterState.Attack);
        yield return FadeIn();
    }

    // Each of them ends whatever is being fought.
    public void FinishAttrStage(bool win) => FinishSideStage(win);
    public void FinishRaidStage(bool win) => FinishSideStage(win);
    public void FinishRiftStage(bool win) => FinishSideStage(win);
    public void FinishAdventStage(bool win) => FinishSideStage(win);

    /// <summary>Once, and not before it has begun.</summary>
    public void FinishSideStage(bool win)
    {
        if (unfinished is not { } stage || !DirectingDone) return;
        unfinished = null;
        if (!win) AudioController.Instance.PlaySound(ESound.defeat);
        Direct(DirectingFinishSideStage(stage, win));
    }

    private Steps DirectingFinishSideStage(SideStage stage, bool win)
    {
        Game.SetDragonStateAll(ECharacterState.Wait);
        Game.RefWaveManager.StopWave();
        var result = TakeOver(stage, win);
        while (UIManager.InstanceOrNone is not null && UIManager.SomebodySpeaks) yield return null;
        yield return Wait.For(result);
        yield return Wait.For(DirectingBackMainStage());
    }

    /// <returns>what shows the result</returns>
    private static Steps TakeOver(SideStage stage, bool win)
    {
        Stages.Unfinished = null;
        var show = stage.End(win);
        Game.ForceSave();
        return show;
    }

    /// <summary>Whoever leaves a side stage before its end has lost it.</summary>
    private void LoseUnfinished()
    {
        if (unfinished is not { } stage) return;
        unfinished = null;
        World.Log.Guard(stage, static stage => TakeOver(stage, win: false));
    }

    /// <summary>Also whoever closed the game in its middle, or let the computer sleep. She reads it when she is back.</summary>
    internal void LoseInterrupted()
    {
        if (Stages.Unfinished is not { } id) return;
        unfinished ??= SideStage.Find(id);
        Stages.Unfinished = null;
        LoseUnfinished();
        Game.AddMessageCallback(LocalizeText.Translate("UI/SideStage_Unfinished"));
    }
}
