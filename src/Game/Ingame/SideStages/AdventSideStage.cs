namespace Emberwild.Game;

/// <summary>A visitor of the season, whom the player and a helper meet.</summary>
/// <param name="visitor">to whom the player sets out; none when the way there was cut short</param>
public sealed class AdventSideStage(AdventStageInfo row, AdventDungeonInfo? visitor = null) : SideStage(row, new(EStageKind.AdventDungeon, row.StageId))
{
    private const int TicketsBack = 15;

    public override string Title => (visitor ?? Visitors.CurrentVisitor)?.GetName() ?? "";
    public override int Deck => (int)EDeckType.CONTENTS_1;
    public override bool HasHelper => true;
    public override QuestBehaviour? BossCounter => QuestBehaviour.slain_boss;

    private static AdventDungeonData Visitors => AdventDungeonData.Instance;

    public override BackgroundScrollerManager? ShowLand(BackgroundProducer lands) => lands.MakeAdventDungeonBg();
    public override int? MonsterLevel(bool boss) => row.BossLv;

    public override bool Pay() => visitor is null
        || (DeckData.Instance[Deck] is { Count: > 0 } || GameUtils.Refuse("RIFT_DUNGEON_DRAGON_COUNT")) && Visitors.Enter(visitor);

    /// <summary>Who loses gets the tickets back. If the next visitor came meanwhile, the silver is already hers: it doesn't melt.</summary>
    public override Steps End(bool win)
    {
        if (Visitors.GetOpenAdventDungeonInfo() is { } now) Visitors.GetCurrentSeasonInstance(now);
        var gains = win ? Game.AddAdventStageReward() : [];
        if (!win) Visitors.AddTicketCount(TicketsBack);
        return ShowEnd(win, gains);
    }

    private static Steps ShowEnd(bool win, IReadOnlyList<ItemAmount> gains)
    {
        if (!win) GameUtils.Say("RIFTDG_FAIL");
        yield return GameUtils.GetCachedWait(ResultShown);
        if (UIManager.InstanceOrNone is not null) UIManager.CloseAll();
        if (Visitors.IsOpenAdventDungeon()) Reopen(EContents.AdventDungeon, Visitors.CurrentSeasonInstanceData.SELECT_TAB_INDEX);
        // Last, or it would be closed with the others.
        if (win) UIManager.InstanceOrNone?.OpenUIAcquisition(gains, null);
    }
}
