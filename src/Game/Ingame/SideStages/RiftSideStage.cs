namespace Emberwild.Game;

/// <summary>A stage of the rift dungeon that the player has open.</summary>
public sealed class RiftSideStage(RiftRoundInfo row) : SideStage(row, new(EStageKind.RiftDungeon, row.RoundId))
{
    // The player may look at another one while this one is fought for.
    private readonly RiftDungeon? rift = RiftDungeonData.Instance.mySelectedRiftDungeonInstanceData;
    private readonly int level = RiftDungeonData.Instance.GetSelectedRiftDungeonLv(row.RoundId);

    public override string Title => LocalizeText.GetText(row.NameKey);
    public override EBgm Music => EBgm.RiftStage;
    public override int Deck => (int)EDeckType.RIFT_DECK;
    public override EAttr? Land => row.Attr;
    public override int SpecialBoss => row.SpecialBossId;
    public override bool SendsBeams => row.SpecialBeam != 0;

    private RiftDungeonStage? Stage => rift?.LIST_STAGE_INFO.ElementAtOrDefault(rift.FindStageIndex(row.RoundId));

    public override BackgroundScrollerManager? ShowLand(BackgroundProducer lands) => lands.MakeRiftStageBg();
    public override int? MonsterLevel(bool boss) => level;
    public override Task<string?> LoadWave() => AssetLoader.LoadRiftWaveDataAsync(1);

    public override bool Pay()
    {
        if (rift is null || Stage is null) return GameUtils.Refuse("select index error");
        if (Stage.IsCleared) return GameUtils.Refuse("이미 처치된 보스입니다.");
        if (DeckData.Instance.RiftDeck.Count == 0) return GameUtils.Refuse("RIFT_DUNGEON_DRAGON_COUNT");
        if (!RiftDungeonData.Instance.PayRoom()) return false;
        rift.WakeUp();
        rift.LAST_ENTER_TIME = ServerTime.Now.Ticks;
        RiftDungeonData.Instance.SaveData();
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.enter_rift, 1);
        return true;
    }

    public override Steps End(bool win)
    {
        if (rift is not null) Note(rift, win);
        return ShowEnd(win);
    }

    /// <summary>Dragons that won rest until the next day.</summary>
    private void Note(RiftDungeon rift, bool win)
    {
        rift.WakeUp();
        if (win)
        {
            rift.LIST_USED_DRAGON.AddRange(DeckData.Instance.RiftDeck.GetDragonIds().Except(rift.LIST_USED_DRAGON));
            // Whoever entered before midnight would find them rested otherwise.
            rift.LAST_ENTER_TIME = ServerTime.Now.Ticks;
            if (Stage is { } stage) stage.RIFT_STAGE_STATUS = ERiftStageStatus.RIFT_STAGE_STATUS_CLEAR;
        }
        RiftDungeonData.Instance.SaveData();
    }

    private Steps ShowEnd(bool win)
    {
        if (!win) GameUtils.Say("RIFTDG_FAIL");
        yield return GameUtils.GetCachedWait(ResultShown);
        Reopen(EContents.RiftDungeon, (rift?.RIFT_DUNGEON_LEVEL_KEY_INT ?? 1) - 1);
    }
}
