using Emberwild.Engine;
using Emberwild.Game;

namespace Emberwild.Rig;

/// <summary>
/// Plays as somebody new who looks in now and then: follows the guide, summons what is free, hatches eggs, lets the
/// best dragons fight and spends her gold on whoever is cheapest to raise. Now and then she has the lord strike.
/// </summary>
public sealed class Newcomer
{
    private const int Strikes = 3;
    private const int CommonSummon = 590103, RareSummon = 590104, PointSummon = 590105;

    private int guideStep = 1, countedFrom;

    private static UserData Me => UserData.Instance;
    private static DragonsData Dragons => DragonsData.Instance;
    private static ItemsData Items => ItemsData.Instance;
    private static DeckData Decks => DeckData.Instance;

    /// <summary>Somebody sees to it that she returns. Else the guide stands still there: she would be paid for three hours at the stage where she is.</summary>
    public bool Returns { get; init; }

    /// <summary>Whom she would rather have in her deck. Somebody new looks at the rank.</summary>
    public Func<Dragon, double> Values { get; init; } = static dragon => (double)dragon.Rank * DragonsData.Instance.DragonLevelUpCostList.Count + dragon.Lv;

    /// <summary>The guide waits for a return, and says where to.</summary>
    public EAttr? AskedTo => Step is { QuestType: QuestBehaviour.regression, Land: var land } ? land : null;

    /// <summary>What the guide waits for; none once she has been shown everything.</summary>
    public TutorialStepRecord? Step => TutorialsData.Instance.GetTutorialStepInfo(ETutorialType.Basic, guideStep);

    public void LookIn()
    {
        FollowGuide();
        Summon();
        HatchEggs();
        if (ChooseDeck()) GameManager.Instance.ReloadDragonAndRestartStage();
        SpendGold();
        Strike();
    }

    /// <summary>Needs monsters within reach.</summary>
    public static void Strike()
    {
        for (int i = 0; i < Strikes; i++) GameManager.Instance.RefDragonProducer.CurrentDragonLord?.AttackDirectly();
    }

    /// <summary>Takes the rewards of the steps behind her. What the battle doesn't count is done within one visit.</summary>
    private void FollowGuide()
    {
        for (bool visited = false; Step is { } step; guideStep++)
        {
            int done = QuestsData.Instance.BehaviourDic.GetValueOrDefault(step.QuestType);
            bool over = step.QuestType switch
            {
                QuestBehaviour.dialogue => true,
                QuestBehaviour.regression => Returns && done > countedFrom,
                QuestBehaviour.reach_stg or >= QuestBehaviour.reach_stg_earth and <= QuestBehaviour.reach_stg_dark => GuideMission.Seen(step) >= step.QuestValue,
                QuestBehaviour.slain_monster or QuestBehaviour.slain_boss or QuestBehaviour.clr_stg or QuestBehaviour.dragon_lvup or QuestBehaviour.lord_atk =>
                    done - countedFrom >= step.QuestValue,
                _ => !visited,
            };
            if (!over) return;
            visited |= step.QuestType != QuestBehaviour.dialogue;
            Items.UnpackageRewards(step.Rewards, true, EItemLogReason.I_TUTORIAL_REWARD);
            var next = TutorialsData.Instance.GetTutorialStepInfo(ETutorialType.Basic, guideStep + 1);
            countedFrom = next is null ? 0 : QuestsData.Instance.BehaviourDic.GetValueOrDefault(next.QuestType);
        }
    }

    private static void Summon()
    {
        Me.ThisUser.UserTicketWallet.UpdateCharges();
        while (Me.TicketFreeSummonDragon.TryUse()) Open(CommonSummon);
        while (Me.TicketFreeSummonMultiDragon.TryUse()) Open(RareSummon);
        int price = Items.ItemShopProductInfoDic[PointSummon].PriceValue;
        while (Me.Spendable(ECurrency.SummonPoint, price) && Me.Spend(ECurrency.SummonPoint, price)) Open(PointSummon);
    }

    private static void Open(int product) =>
        Items.UnpackageRewardsDirect(Items.ItemShopProductInfoDic[product].Rewards, EItemLogReason.I_SUMMON_DRAGON, arrange: false, directHatch: true);

    private static void HatchEggs()
    {
        foreach (var slot in Hatchery.Incubators) Hatchery.Hatch(slot, EItemLogReason.D_INCUBATE_EGG_END);
        foreach (var egg in Items.OwnedEggItemDic.Values.OrderBy(static egg => egg.TableInfo.HatchingStage).ToArray())
            while (Items.GetEggItemCount(egg.Id) > 0 && Me.StartIncubate(egg.Id, egg.TableInfo.HatchingStage)) { }
    }

    /// <summary>Fills free places, and gives one to a dragon of a higher value. True when somebody new fights.</summary>
    private bool ChooseDeck()
    {
        var wanted = new List<Dragon>();
        foreach (var dragon in Dragons.DragonObjectDic.Values.OrderByDescending(Values))
            if (Decks.IsDeckSlotOpen(wanted.Count) && wanted.All(one => one.Code != dragon.Code)) wanted.Add(dragon);
        if (wanted.All(static dragon => Decks.ContainDragon(dragon.Uid))) return false;
        Decks.RemoveDeck();
        foreach (var dragon in wanted) Decks.AddDragonToCurrDeck(dragon);
        Decks.SaveDeck(EDeckType.Main);
        return true;
    }

    /// <summary>The lord's page opens a little later than those of the dragons.</summary>
    private static bool KnowsLords => Me.BestHighestStage >= MiscellaneousData.Instance.ContentsLockInfoDic[EContents.LordManagement].Stage;

    /// <summary>Raises those who fight, whoever is cheapest.</summary>
    public static void SpendGold()
    {
        PlayableCharacter[] fighters = [.. Decks.CurrDeck.Dragons, .. KnowsLords ? [DragonLordsData.Instance.CurrentDragonLord!] : (PlayableCharacter[])[]];
        foreach (var dragon in fighters.OfType<Dragon>())
        {
            if (dragon.CanEliteUp(showToast: false)) Growth.EliteUp(dragon);
            for (int part = 0; part < Dragon.PartsCount; part++) Train(dragon, part);
            if (dragon.CanEvolve(showToast: false)) Growth.Evolve(dragon);
        }
        while (true)
        {
            var cheapest = fighters.Where(static one => Growth.GetLevelUpCount(one, 1) > 0).MinBy(static one => Dragons.GoldForLevelUp100(one, 1));
            if (cheapest is null || Me.Gold < Dragons.GoldForLevelUp100(cheapest, 1) || !Growth.LevelUp(cheapest, 1)) return;
            cheapest.SyncBattleCharacter();
        }
    }

    /// <summary>Stones, bells and tokens: first on those who haven't grown up. Only what the guide pays for is left.</summary>
    public static void SpendGoods()
    {
        foreach (var dragon in Dragons.DragonObjectDic.Values.Where(static one => one.Id != GuideMission.About).OrderBy(static one => one.MaxEvolution))
            for (int part = 0; part < Dragon.PartsCount; part++) Train(dragon, part);
        while (Game.Summon.Points.Product is { } bells && Me.Spendable(ECurrency.SummonPoint, bells.PriceValue) && Game.Summon.Points.Buy() is not null) { }
        while (!GuideHelp.PaysRelic && Me.Spendable(ECurrency.StrongToken, RelicSummon.PriceOf(1)) && RelicSummon.Buy(1) is not null) { }
    }

    /// <summary>Everything that isn't gold, on whatever lies next to it: no rift opens for her.</summary>
    public static void SpendAll()
    {
        SpendGoods();
        if (Me.BestHighestStage >= MiscellaneousData.Instance.ContentsLockInfoDic[EContents.RiftDungeon].Stage && RiftDungeonData.Instance.Select(1) is { IsOpen: false })
            while (Me.Spendable(ECurrency.RiftStone, Math.Max(1, RiftDungeonData.Instance.DrawCost)) && RiftDungeonData.Instance.DrawRewards()) { }
    }

    private static void Train(Dragon dragon, int part)
    {
        while (!dragon.IsPartsLevelMax(part) && Items.GetItemCount(ItemsData.MakePowerStoneID(dragon.Attr)) >= Dragons.StonesForTraining(dragon, part, 1))
            Growth.TrainPart(dragon, part, 1);
    }
}
