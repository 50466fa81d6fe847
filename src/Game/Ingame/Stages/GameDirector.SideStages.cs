namespace Emberwild.Game;

/// <summary>The ways into attribute stages, raids, rifts and advent dungeons, and back.</summary>
public sealed partial class GameDirector
{
    private const float BeforeSideStage = 1.5f, AfterSideStage = 1, AfterLostAttrStage = 2, RaidReplyPatience = 15;
    private const int AdventTicketsBack = 15;

    /// <summary>How one kind of side stage is entered.</summary>
    private readonly record struct Entrance(Action<int> SetStage, Func<BackgroundProducer, BackgroundScrollerManager?> Background, Func<Task> LoadDeck, Func<EBgm> Music);

    public void StartAttrStage(int stageId, bool reloadDragon) => Enter(stageId, reloadDragon, new Entrance(
        Stages.SetAttrStageInfo, static bg => bg.MakeAttrStageBg(), Game.RefDragonProducer.LoadDragon,
        static () => Stages.CurrStageInfo is AttrStageInfo { Attr: not EAttr.None } row ? EBgm.AttrStage_Earth + (int)row.Attr : EBgm.MainStage));

    public void StartRaidStage(int roundId, bool reloadDragon) => Enter(roundId, reloadDragon, new Entrance(
        Stages.SetRaidStageInfo, static bg => bg.MakeRaidStageBg(), Game.RefDragonProducer.LoadRaidDragon, static () => EBgm.RiftStage));

    public void StartRiftStage(int roundId, bool reloadDragon) => Enter(roundId, reloadDragon, new Entrance(
        Stages.SetRiftStageInfo, static bg => bg.MakeRiftStageBg(), Game.RefDragonProducer.LoadRiftDragon, static () => EBgm.RiftStage));

    public void StartAdventStage(int stageId, bool reloadDragon) => Enter(stageId, reloadDragon, new Entrance(
        Stages.SetAdventStageInfo, static bg => bg.MakeAtendDungeonBg(),
        static () => Game.RefDragonProducer.LoadSelectDeckDragon((int)EDeckType.CONTENTS_1), static () => EBgm.MainStage));

    /// <summary>Not while the player sets out anew.</summary>
    private void Enter(int stageId, bool reloadDragon, Entrance entrance)
    {
        if (Game.Stop) return;
        Direct(DirectingStartSideStage(stageId, reloadDragon, entrance));
        StartDungeonStage = true;
    }

    private Steps DirectingStartSideStage(int stageId, bool reloadDragon, Entrance entrance)
    {
        yield return FadeOut();
        Game.StageEnd = false;
        Game.SetDragonStateAll(ECharacterState.Wait);
        yield return null;
        entrance.SetStage(stageId);
        ShowBackground(entrance.Background);
        yield return GameUtils.GetCachedWait(BeforeSideStage);
        yield return Wait.For(Game.PrepareSideStage(reloadDragon ? entrance.LoadDeck : null));
        AudioController.Instance.PlayBgm(entrance.Music());
        Game.SetDragonStateAll(ECharacterState.Attack);
        yield return FadeIn();
    }

    public void FinishAttrStage(bool win) => Finish(win ? DirectingWonAttrStage() : DirectingLostAttrStage());
    public void FinishRaidStage(bool win) => Finish(DirectingFinishRaidStage(win));
    public void FinishRiftStage(bool win) => Finish(DirectingFinishRiftStage(win));
    public void FinishAdventStage(bool win) => Finish(DirectingFinishAdventStage(win));

    private void Finish(Steps steps)
    {
        Game.StageEnd = true;
        Game.SetDragonStateAll(ECharacterState.Wait);
        Game.RefWaveManager.StopWave();
        Direct(steps);
    }

    /// <summary>The result screen decides: once more, the next one, or back. Closed without an answer it means back.</summary>
    private Steps DirectingWonAttrStage()
    {
        var gains = Game.AddAttrStageReward();
        yield return null;
        bool closed = !UIAttrResult.Show(gains, () => closed = true);
        while (!closed) yield return null;
        yield return Wait.For(DirectingBackMainStage());
    }

    private Steps DirectingLostAttrStage()
    {
        UIManager.InstanceOrNone?.ShowPopupTitleMessage(LocalizeText.Translate("ATDG_FAIL_TITLE"), LocalizeText.Translate("ATDG_FAIL"), static () => { });
        yield return GameUtils.GetCachedWait(AfterLostAttrStage);
        yield return Wait.For(DirectingBackMainStage());
    }

    /// <summary>The community server hears of the result, for the player's own raid or for somebody else's.</summary>
    private Steps DirectingFinishRaidStage(bool win)
    {
        string? outcome = null;
        var (server, own, index) = (VirtualServerManager.Instance, RaidData.Instance.myRaidData, Stages.SelectedRaidStageIndex);
        if (own?.RAID_UUID == Stages.SelectedRaidUUID)
            server.SendRaidStageEnd(index, win, (_, reply, result) => outcome = OnRaidStageEndReply(reply, result, win));
        else server.SendRaidHelpEnd(Stages.SelectedRaidUUID, index, win, (_, reply, result) => outcome = OnRaidHelpEndReply(reply, result, win));

        double patience = World.Clock.Now + RaidReplyPatience;
        while (outcome is null && World.Clock.Now < patience) yield return null;
        GameUtils.ShowToast(LocalizeText.Translate(outcome ?? "error"));
        yield return Wait.For(DirectingBackMainStage());
    }

    private const string RaidPacket = "RAID_PACKET";

    private static string OnRaidStageEndReply(Json reply, int result, bool win)
    {
        if (result != 0) return "error";
        if (!reply.Has(RaidPacket)) return "error1";
        if (!reply[RaidPacket].IsNull) RaidData.Instance.myRaidData?.Parse(reply[RaidPacket]);
        return win ? "Clear!" : "RIFTDG_FAIL";
    }

    private static string OnRaidHelpEndReply(Json reply, int result, bool win)
    {
        if (result != 0) return "error";
        if (!reply.Has(RaidPacket)) return "error1";
        var raid = reply[RaidPacket];
        if (!raid.IsNull && !raid.Has("UUID")) return "error2";
        if (!raid.IsNull && !RaidData.Instance.ParseOhterRaid(raid["UUID"].AsLong, raid)) return "parse help raid instance error";
        return win ? "Clear help!" : "RIFTDG_FAIL";
    }

    private Steps DirectingFinishRiftStage(bool win)
    {
        var rift = RiftDungeonData.Instance.mySelectedRiftDungeonInstanceData;
        if (rift is not null) NoteRift(rift, win);
        if (!win) GameUtils.ShowToast(LocalizeText.Translate("RIFTDG_FAIL"));
        yield return GameUtils.GetCachedWait(AfterSideStage);
        Reopen(EContents.RiftDungeon, (rift?.RIFT_DUNGEON_LEVEL_KEY_INT ?? 1) - 1);
        yield return Wait.For(DirectingBackMainStage());
    }

    /// <summary>Dragons that won rest until the next day.</summary>
    private static void NoteRift(RiftDungeon rift, bool win)
    {
        if (rift.LAST_ENTER_TIME < ServerTime.Now.Date.Ticks) rift.LIST_USED_DRAGON.Clear();
        if (win)
        {
            rift.LIST_USED_DRAGON.AddRange(DeckData.Instance.RiftDeck.GetDragonIds().Except(rift.LIST_USED_DRAGON));
            if (rift.LIST_STAGE_INFO.ElementAtOrDefault(Stages.SelectedRiftStageIndex) is { } stage) stage.RIFT_STAGE_STATUS = ERiftStageStatus.RIFT_STAGE_STATUS_CLEAR;
        }
        RiftDungeonData.Instance.SaveData();
    }

    private Steps DirectingFinishAdventStage(bool win)
    {
        var advent = AdventDungeonData.Instance;
        advent.SaveData();
        var gains = win ? Game.AddAdventStageReward() : [];
        if (!win)
        {
            GameUtils.ShowToast(LocalizeText.Translate("RIFTDG_FAIL"));
            advent.AddTicketCount(AdventTicketsBack);
        }
        yield return GameUtils.GetCachedWait(AfterSideStage);
        if (UIManager.InstanceOrNone is not null) UIManager.CloseAll();
        if (advent.IsOpenAdeventDungeon()) Reopen(EContents.AdventDungeon, advent.CurrentSeasonInstanceData.SELECT_TAB_INDEX);
        // Last, or it would be closed with the others.
        if (win) UIManager.InstanceOrNone?.OpenUIAcquision(gains, null);
        yield return Wait.For(DirectingBackMainStage());
    }

    /// <summary>The player comes back to the screen from which she set out.</summary>
    private static void Reopen(EContents screen, int tab)
    {
        if (UIManager.InstanceOrNone is null || !ShortcutManager.Instance.CheckCondition(screen, showToast: true)) return;
        ShortcutManager.Instance.Open(screen)?.Get<IOpensOnTab>()?.ForceSelect(tab);
    }
}
