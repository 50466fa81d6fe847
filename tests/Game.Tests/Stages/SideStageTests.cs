namespace Emberwild.Game.Tests;

/// <summary>The stages aside of the way, entered as their screens enter them and fought to the end.</summary>
public class SideStageTests
{
    private const int Room = 101;

    private static GameManager Game => GameManager.Instance;
    private static StagesData Stages => StagesData.Instance;

    /// <summary>All goods that the player has.</summary>
    private static Dictionary<string, double> Owned() =>
        Enum.GetValues<ECurrency>().Select(static one => (Name: $"{one}", Count: UserData.Instance.Currency(one)))
            .Concat(ItemsData.Instance.OwnedItemDic.Select(static one => (Name: $"{one.Key}", Count: (double)one.Value.Cnt)))
            .ToDictionary(static one => one.Name, static one => one.Count);

    private static IEnumerable<string> Gains(Dictionary<string, double> before, Dictionary<string, double> after) =>
        after.Where(one => one.Value != before.GetValueOrDefault(one.Key)).Select(one => $"{one.Key}: {one.Value - before.GetValueOrDefault(one.Key)}").Order();

    /// <summary>Fills the decks and opens a rift and a raid whose monsters have that level.</summary>
    private static RiftDungeon Prepare(int level)
    {
        var decks = DeckData.Instance;
        decks.SaveDeck(EDeckType.CONTENTS_1);
        foreach (var dragon in decks.CurrDeck.Dragons.ToArray())
        {
            decks.AddRiftDragon(decks.RiftDeck, dragon.Uid);
            decks.AddRaidDragon(decks.RaidDeck, dragon.Uid);
        }
        var rift = RiftDungeonData.Instance.mySelectedRiftDungeonInstanceData = new RiftDungeon { LAST_ENTER_TIME = ServerTime.Now.Ticks };
        rift.LIST_STAGE_INFO.Add(new RiftDungeonStage { STAGE_TEMPLATE_ID = Room, STAGE_LEVEL = level });
        var raid = RaidData.Instance.myRaidData = new Raid { RAID_UUID = 7 };
        raid.LIST_STAGE_INFO.Add(new RaidStage { STAGE_TEMPLATE_ID = Room, STAGE_LEVEL = level });
        (Stages.SelectedRaidUUID, Stages.SelectedRaidStageIndex, Stages.SelectedRiftStageIndex) = (7, 0, 0);
        return rift;
    }

    private static ItemAmount[] Enter(EStageKind kind, int id, bool reloadDragon)
    {
        switch (kind)
        {
            case EStageKind.Atdg:
                Game.StartAttrStage(id, reloadDragon);
                return [.. Enum.GetValues<EAttr>().SelectMany(Stages.GetAttrStageInfoList).First(row => row.StageId == id).Rewards];
            case EStageKind.AdventDungeon:
                Game.StartAdventStage(id, reloadDragon);
                return [Stages.GetAdventDungeonStageInfo(id)!.Reward];
            case EStageKind.Raid:
                Game.StartRaidStage(id, reloadDragon);
                return [];
            default:
                Game.StartRiftStage(id, reloadDragon);
                return [];
        }
    }

    [Theory]
    [InlineData(EStageKind.Atdg, 10101, 0, true)]
    [InlineData(EStageKind.Atdg, 60136, 0, false)]
    [InlineData(EStageKind.AdventDungeon, 101, 0, true)]
    [InlineData(EStageKind.AdventDungeon, 305, 0, false)]
    [InlineData(EStageKind.RiftDungeon, Room, 20, true)]
    [InlineData(EStageKind.RiftDungeon, Room, 4000, false)]
    [InlineData(EStageKind.Raid, Room, 20, true)]
    [InlineData(EStageKind.Raid, Room, 4000, false)]
    public void Won_they_pay_once_and_lost_nothing_and_the_player_goes_on_where_she_was(EStageKind kind, int id, int level, bool win)
    {
        using var arena = new BattleArena(seed: 1, stage: 12, (101002, 150), (101004, 150), (101007, 150));
        var rift = Prepare(level);
        var rewards = Enter(kind, id, reloadDragon: kind != EStageKind.Atdg);
        arena.Until(() => Stages.CurrStageInfo!.Kind == kind && Game.RefGameDirector.DirectingDone, "the fight");
        var (before, progress) = (Owned(), Stages.AtdgProgressList.Sum());

        arena.Until(static () => Game.StageEnd, "an end", 200);
        Game.SuccessBossWave();
        Game.FailStage();
        arena.Until(static () => Game.RefGameDirector.DirectingDone && Stages.CurrStageInfo!.Kind == EStageKind.Main, "the main stages");
        var after = Owned();
        // What was paid once is the same again when it is given by hand.
        if (win) ItemsData.Instance.UnpackageRewards(rewards, true, EItemLogReason.UNKNOWN);
        Assert.Equal(Gains(after, Owned()), Gains(before, after));
        Assert.Equal(win && rewards.Length > 0, Gains(before, after).Any());
        Assert.Equal(kind == EStageKind.Atdg && win ? 1 : 0, Stages.AtdgProgressList.Sum() - progress);
        bool riftWon = kind == EStageKind.RiftDungeon && win;
        Assert.Equal((riftWon ? 3 : 0, riftWon), (rift.LIST_USED_DRAGON.Count, rift.LIST_STAGE_INFO[0].RIFT_STAGE_STATUS == ERiftStageStatus.RIFT_STAGE_STATUS_CLEAR));

        Assert.Equal((12, 4, false, false, false), (Stages.CurrStage, Game.CharacterBhList.Count, Game.StageEnd, Game.PlayRaid, Game.PlayRift));
        arena.Until(static () => Stages.CurrStage == 13, "the next main stage", 200);
    }
}
