namespace Emberwild.Game;

/// <summary>A stage of the attribute dungeons.</summary>
/// <param name="deck">the one in use, unless the player chose another</param>
public sealed class AttrSideStage(AttrStageInfo row, int deck = 0) : SideStage(row, new(EStageKind.Atdg, row.StageId))
{
    private const float LossShown = 2;

    public override string Title => LocalizeText.Format("ATDG_N", row.Stage);
    public override EBgm Music => row.Attr == EAttr.None ? EBgm.MainStage : EBgm.AttrStage_Earth + (int)row.Attr;
    public override int Deck => deck;
    public override QuestBehaviour? BossCounter => QuestBehaviour.slain_attr_boss;

    public override BackgroundScrollerManager? ShowLand(BackgroundProducer lands) => lands.MakeAttrStageBg();
    public override int? MonsterLevel(bool boss) => boss ? row.BossLv : null;

    public override bool Pay() => UserData.Instance.TicketAttrStage.TryUse() || GameUtils.Refuse("속성 던전 입장권이 없습니다.");

    public override Steps End(bool win)
    {
        if (!win) return ShowLoss();
        var gains = Game.AddAttrStageReward();
        Stages.ProceedAttrStage();
        return ShowGains(gains);
    }

    /// <summary>The result screen decides: once more, the next one, or back. Closed without an answer it means back.</summary>
    private static Steps ShowGains(IReadOnlyList<ItemAmount> gains)
    {
        yield return null;
        bool closed = !UIAttrResult.Show(gains, () => closed = true);
        while (!closed) yield return null;
    }

    private static Steps ShowLoss()
    {
        UIManager.InstanceOrNone?.ShowPopupTitleMessage(LocalizeText.Translate("ATDG_FAIL_TITLE"), LocalizeText.Translate("ATDG_FAIL"), static () => { });
        yield return GameUtils.GetCachedWait(LossShown);
    }
}
