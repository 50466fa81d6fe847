namespace Emberwild.Game;

/// <summary>Nobody is to stand before a mission without what it needs. Whoever comes back to it gets nothing twice.</summary>
public static class GuideGifts
{
    private const int PlainEgg = 761011, FirstSynergy = 910001, LetterDiamonds = 30;

    /// <summary>After how many more waves an egg opens that she is to hatch.</summary>
    private const int AlmostHatched = 3;

    private static UserData Me => UserData.Instance;

    public static void GrantStepSafetyItems(TutorialStepRecord step)
    {
        switch (step.QuestType)
        {
            case QuestBehaviour.dragon_use_count when step.About != 0 && !DragonsData.Instance.ExistDragon(step.About):
                DragonsData.Instance.AddDragon(step.About, 1);
                LogManager.Instance.AddDragonLog(step.About, 1, EItemLogReason.I_FORCE_SEND_TUTOREWARD);
                DragonsData.Instance.SaveData();
                break;
            case QuestBehaviour.position_egg or QuestBehaviour.incubate_egg when step.About != 0:
                GiveOnly(step.About);
                break;
            case QuestBehaviour.position_egg:
                GiveEggs(step.QuestValue - GuideMission.EggsInNests);
                break;
            case QuestBehaviour.incubate_egg:
                GiveEggs(step.QuestValue - GuideMission.EggsInNests);
                WarmEggs(step.QuestValue);
                break;
            case QuestBehaviour.visit when step.Shortcut == EContents.AutoHatching:
                GiveEggs(1);
                break;
            case QuestBehaviour.use_yellow_stone when Me.YellowStone == 0:
                Me.Income(ECurrency.YellowStone, 1);
                break;
            case QuestBehaviour.read_post:
                Deliver(step.Key);
                break;
            case QuestBehaviour.synergy_lvup:
                SynergyData.Instance.OpenEarned();
                if (SynergyData.Instance.SynergyObjectDic.Count == 0) SynergyData.Instance.AddSynergy(FirstSynergy);
                break;
            // What she had may have gone into earlier levels.
            case QuestBehaviour.relic_lvup when RelicsData.Instance.RelicObjectDic.GetValueOrDefault(step.About) is { IsMaxLv: false } relic:
                Give(relic.Id, RelicsData.Instance.StackForLevelUp(relic) - relic.Stack);
                break;
            case QuestBehaviour.dragon_eliteup when DragonsData.Instance.FindDragonDataById(step.About) is { Elite: 1 } dragon:
                Give(dragon.Id, DragonsData.Instance.DragonStackForEliteUp(dragon) - dragon.Stack);
                break;
            // They have promised to be back in time.
            case QuestBehaviour.end_expedition:
                ExpeditionData.Instance.CallHome();
                break;
        }
    }

    /// <summary>She may have used all of them before, or lose with her last one. Nobody has to pay diamonds instead.</summary>
    public static void GiveTicket(TutorialStepRecord step)
    {
        var ticket = step.QuestType switch
        {
            QuestBehaviour.clr_atdg when StagesData.Instance.Unfinished is null => Me.TicketAttrStage,
            QuestBehaviour.dragon_summon when Summon.Points.Product is { } bells && !Me.Spendable(ECurrency.SummonPoint, bells.PriceValue) =>
                Me.TicketFreeSummonDragon,
            _ => null,
        };
        if (ticket is { ReadyToUse: false }) ticket.Count = 1;
    }

    /// <summary>The egg that the guide speaks of, and a place for it.</summary>
    private static void GiveOnly(int egg)
    {
        if (GuideMission.HasHatched(egg) || GuideMission.IsLaid(egg)) return;
        Give(egg, 1 - ItemsData.Instance.GetEggItemCount(egg));
        Hatchery.MakeRoom();
    }

    /// <summary>
    /// Whoever speaks in a story has hatched by then: the egg that the guide brings may have been left lying, or not even been
    /// found. None unless one of them still sits in it.
    /// </summary>
    public static Incubation? WakeSpeaker(IEnumerable<string> speakers)
    {
        const int Egg = ItemsData.TUTORIAL_EGG_ID;
        string who = DragonsData.Instance.DragonInfoDic[ItemsData.Instance.ItemEggInfoDic[Egg].SpecificId].code;
        if (GuideMission.HasHatched(Egg) || !speakers.Contains(who)) return null;
        if (Hatchery.Incubators.FirstOrDefault(static one => one.EggsID == Egg) is { } nest) nest.ReduceRemainStage(nest.RemainStage);
        else
        {
            ItemsData.Instance.UseEgg(Egg, 1);
            (nest = new Incubation()).StartIncubation(Egg, 0);
        }
        return nest;
    }

    private static void GiveEggs(int needed) => Give(PlainEgg, needed - ItemsData.Instance.GetShowInventoryEggList(EAttr.None).Sum(static egg => egg.Cnt));

    /// <summary>Nobody waits long for a knock that she was told of. The best eggs come first.</summary>
    private static void WarmEggs(int count)
    {
        while (GuideMission.EggsInNests < count && ItemsData.Instance.GetShowInventoryEggList(EAttr.None).FirstOrDefault() is { } egg
            && Me.StartIncubate(egg.Id, AlmostHatched)) { }
        foreach (var nest in Hatchery.Incubators.OrderByDescending(static one => Hatchery.EggIn(one)?.HatchingStage).Take(count))
            nest.ReduceRemainStage(nest.RemainStage - AlmostHatched);
        Me.SaveData();
    }

    private static void Deliver(string letter)
    {
        string title = $"Story/LETTER_TITLE_{letter}";
        // It may lie there in the language that she read before.
        if (PostData.Instance.DIC_POSTINSTANCE.Values.Any(post => LocalizeText.Texts.Says(title, post.Title))) return;
        PostData.Instance.PushPostBox(LocalizeText.Translate(title), LocalizeText.Translate($"Story/LETTER_{letter}"),
            (int)EPostType.Present, Stored.Text(ItemsData.ITEM_ID_DIAMOND), LetterDiamonds);
    }

    private static void Give(int item, int missing)
    {
        if (missing > 0) ItemsData.Instance.AcquireReward(new ItemAmount(item, missing), EItemLogReason.I_FORCE_SEND_TUTOREWARD);
    }
}
