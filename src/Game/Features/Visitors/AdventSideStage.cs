/*
 * Settles a fight against the visitor of the season. End books the reward or gives tickets back,
 * and saves; the steps that it returns then show the result, close the windows and lead back to
 * the dungeon's page if that is still open.
 */
namespace Emberwild.Game;

/// <summary>A visitor of the season, whom the player and a helper meet.</summary>
public sealed class AdventSideStage(AdventStageInfo row) : SideStage(row, new(EStageKind.AdventDungeon, row.StageId))
{
    private const float ResultShown = 1;
    private const int TicketsBack = 15;

    public override string Title => Visitors.CurrentVisitor?.GetName() ?? "";
    public override int Deck => (int)EDeckType.CONTENTS_1;
    public override bool HasHelper => true;
    public override QuestBehaviour? BossCounter => QuestBehaviour.slain_boss;

    private static AdventDungeonData Visitors => AdventDungeonData.Instance;

    public override BackgroundScrollerManager? ShowLand(BackgroundProducer lands) => lands.MakeAtendDungeonBg();
    public override int? MonsterLevel(bool boss) => row.BossLv;

    /// <summary>Who loses gets the tickets back.</summary>
    public override Steps End(bool win)
    {
        // End is no iterator itself: booking and saving happen as soon as it is called, and only
        // the steps of ShowEnd take time. Who loses has an empty list of gains.
        var gains = win ? Game.AddAdventStageReward() : [];
        if (!win) Visitors.AddTicketCount(TicketsBack);
        Visitors.SaveData();
        return ShowEnd(win, gains);
    }

    private static Steps ShowEnd(bool win, IReadOnlyList<ItemAmount> gains)
    {
        if (!win) GameUtils.ShowToast(LocalizeText.Translate("RIFTDG_FAIL"));
        yield return GameUtils.GetCachedWait(ResultShown);
        // The UI may be gone after the wait, hence the checks for an instance here and below.
        if (UIManager.InstanceOrNone is not null) UIManager.CloseAll();
        if (Visitors.IsOpenAdeventDungeon()) Reopen(EContents.AdventDungeon, Visitors.CurrentSeasonInstanceData.SELECT_TAB_INDEX);
        // Last, or it would be closed with the others.
        if (win) UIManager.InstanceOrNone?.OpenUIAcquision(gains, null);
    }
}
