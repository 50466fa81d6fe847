namespace Emberwild.Game;

/// <summary>The steps in which the player does something.</summary>
public sealed partial class TutorialManager
{
    private const int LayStep = 24, HatchStep = 25, DeckStep = 45, Ondro = 101002, PlainEgg = 761011, FirstSynergy = 910001;

    /// <summary>After how many more waves an egg opens that she is to hatch.</summary>
    private const int AlmostHatched = 3;

    /// <summary>What is in a letter, and what the door of the first rift and a room behind it cost.</summary>
    private const int LetterDiamonds = 30, DoorStones = 50, RoomStones = 1;

    /// <summary>Up to where the guide has somebody trained, by its step: so many parts, to that level.</summary>
    private static readonly Dictionary<int, (int Parts, int Level)> Trainings = new() { [34] = (1, 10), [70] = (1, 90), [72] = (Dragon.PartsCount, 100), [74] = (Dragon.PartsCount, 100), [178] = (Dragon.PartsCount, 100) };

    private const float LookEvery = 0.25f;

    private TutorialFloatingBtn? button;
    private bool goalReached;
    private Routine? watching;

    private void StartMissionStep(TutorialStepRecord mission)
    {
        EndDialogue();
        step = mission;
        if (!button.Exists() && Game.RefUIGame is { } screen) screen.Missions.Children.Insert(0, button = new TutorialFloatingBtn());
        if (!CheckClearCurrTuto()) GrantStepSafetyItems();
        if (Seen(step) is { } seen) progress!.CurrProgress = seen;
        button?.SetInfo(step);
        // What is to be done by hand lies above the story's mission. While she only walks on, that has the place.
        button?.PutInto(button.Parent!, step.QuestType == QuestBehaviour.dragon_move || Ways.To(step).Length > 0 ? 0 : -1);
        RefreshMissionCount();
        watching ??= Repeat(LookEvery, Look);
    }

    /// <summary>What a mission counts that can be read from what the player has. None for what has to be done anew.</summary>
    private int? Seen(TutorialStepRecord step) => step.QuestType switch
    {
        QuestBehaviour.reach_stg => StagesData.Instance.CurrStage,
        // What isn't saved yet may still be undone.
        QuestBehaviour.dragon_use_count when Ways.IsEditing => progress!.CurrProgress,
        QuestBehaviour.dragon_use_count => DeckData.Instance.CurrDeck.Dragons.Count(),
        >= QuestBehaviour.reach_stg_earth and <= QuestBehaviour.reach_stg_dark => UserData.UserStat.GetHighestStage(StagesData.AttrOf(step.QuestType)),
        // She may have trained before she was asked to, and there is an end to it.
        QuestBehaviour.drg_ptup when Pupil is { } pupil => Math.Max(progress!.CurrProgress, pupil.PartsLvs.Sum() - TrainedBefore(step)),
        QuestBehaviour.dragon_evolution when Pupil is { Evol: > EEvolution.Hatch } => step.QuestValue,
        QuestBehaviour.dragon_eliteup when DragonsData.Instance.FindDragonDataById(Ways.Tori) is { Elite: > 0 } => step.QuestValue,
        // It is done, or the spares have gone into something else.
        QuestBehaviour.mix_drg when !DragonsData.Instance.AvailableMix(DragonsData.Instance.DragonMixInfoDic[Ways.Recipe], showToast: false) => step.QuestValue,
        // Who speaks next comes out of the first egg, and of no other that she may have found before.
        QuestBehaviour.position_egg when step.Step == LayStep => Hatchery.IsFirstEggWarm || HasOndro ? step.QuestValue : 0,
        QuestBehaviour.incubate_egg when step.Step == HatchStep => HasOndro ? step.QuestValue : 0,
        QuestBehaviour.position_egg => EggsInNests,
        QuestBehaviour.visit => UIManager.IsExistUI(Features.Of(step.Shortcut)!.Screen!) ? 1 : progress!.CurrProgress,
        QuestBehaviour.read_post when PostData.Instance.Count == 0 => step.QuestValue,
        QuestBehaviour.watch_adv when Boost.AutoAttack.IsForGood => step.QuestValue,
        QuestBehaviour.end_expedition when !ExpeditionData.Instance.IsAway => step.QuestValue,
        QuestBehaviour.clr_achv => QuestsData.Instance.AchievementDic.Values.Count(static one => one.RewardCnt > 0),
        // The neighbours were quicker, and the next dream is hours away.
        QuestBehaviour.enter_raid when RaidData.Instance is { HasRaid: true, myRaidData.IsOver: true } => step.QuestValue,
        // What is shown here for the first time may not be possible again so soon.
        QuestBehaviour.start_expedition or QuestBehaviour.open_rift_dungeon or QuestBehaviour.enter_rift or QuestBehaviour.enter_advent or QuestBehaviour.enter_raid
            or QuestBehaviour.synergy_lvup => QuestsData.Instance.BehaviourDic.GetValueOrDefault(step.QuestType),
        _ => QuestsData.ReachedLevel(step.QuestType),
    };

    private static bool HasOndro => DragonsData.Instance.ExistDragon(Ondro);

    private static Dragon? Pupil => DragonsData.Instance.FindDragonDataById(Ways.Pupil);

    private static int TrainedBefore(TutorialStepRecord step) =>
        TutorialsData.Instance.BasicSteps.Take(step.Step - 1).Where(static one => one.QuestType == QuestBehaviour.drg_ptup).Sum(static one => one.QuestValue);

    /// <summary>Hears of everything the player does.</summary>
    public void ProceedProgress(QuestBehaviour kind)
    {
        if (goalReached || step is null) return;
        if (Seen(step) is { } seen) Count(seen);
        else if (kind == step.QuestType) Count(progress!.CurrProgress + 1);
    }

    /// <summary>Some things happen without being told, such as a dragon that leaves the deck.</summary>
    private void Look()
    {
        if (step is not null && !goalReached && Seen(step) is { } seen) Count(seen);
        PointOut();
    }

    private void Count(int count)
    {
        if (count == progress!.CurrProgress) return;
        progress.CurrProgress = count;
        UserData.Instance.SaveData();
        RefreshMissionCount();
        isElsewhere = UIManager.InstanceOrNone is { ExistStackUI: true };
    }

    private void RefreshMissionCount()
    {
        if (step is null) return;
        button?.SetCount(progress!.CurrProgress, step.QuestValue);
        if (!CheckClearCurrTuto()) return;
        goalReached = true;
        button?.AchieveGoal();
    }

    public bool HasMission => step is not null;

    public bool CheckClearCurrTuto() => step is not null && progress!.CurrProgress >= step.QuestValue;

    /// <summary>Nobody is to stand before a step without what it needs.</summary>
    private void GrantStepSafetyItems()
    {
        var user = UserData.Instance;
        if (step!.Step == DeckStep && !HasOndro)
        {
            DragonsData.Instance.AddDragon(Ondro, 1);
            LogManager.Instance.AddDragonLog(Ondro, 1, EItemLogReason.I_FORCE_SEND_TUTOREWARD);
            DragonsData.Instance.SaveData();
        }
        else if (Trainings.TryGetValue(step.Step, out var training) && Pupil is { } pupil)
        {
            int stones = ItemsData.MakePowerStoneID(pupil.Attr);
            Grant(stones, Enumerable.Range(0, training.Parts).Sum(part => StonesFor(pupil.GetPartsLevel(part), training.Level)) - ItemsData.Instance.GetItemCount(stones));
        }
        else if (step.Step is LayStep or HatchStep)
        {
            if (HasOndro || Hatchery.IsFirstEggWarm) return;
            Grant(ItemsData.TUTORIAL_EGG_ID, 1 - ItemsData.Instance.GetEggItemCount(ItemsData.TUTORIAL_EGG_ID));
            Hatchery.MakeRoom();
            UIIncubation.TellChange();
        }
        else if (step.QuestType == QuestBehaviour.use_yellow_stone && user.YellowStone == 0) user.Income(ECurrency.YellowStone, 1);
        else if (step.QuestType == QuestBehaviour.clr_atdg && user.TicketAttrStage is { ReadyToUse: false } ticket)
        {
            ticket.Count = 1;
            user.SaveData();
        }
        else GrantFor(step.QuestType);
    }

    private void GrantFor(QuestBehaviour goal)
    {
        switch (goal)
        {
            case QuestBehaviour.read_post:
                Deliver(LocalizeText.Translate($"Story/LETTER_TITLE_{step!.Step:000}"), LocalizeText.Translate($"Story/LETTER_{step.Step:000}"));
                break;
            case QuestBehaviour.visit when step!.Shortcut == EContents.AutoHatching:
                GrantEggs(1);
                break;
            case QuestBehaviour.position_egg:
                GrantEggs(step!.QuestValue - EggsInNests);
                break;
            case QuestBehaviour.incubate_egg:
                GrantEggs(step!.QuestValue - EggsInNests);
                WarmEggs(step.QuestValue);
                break;
            case QuestBehaviour.open_rift_dungeon or QuestBehaviour.enter_rift:
                int needed = RiftDungeonData.Instance.myRiftDungeonInstanceDataDic[1].IsOpen ? RoomStones : DoorStones + RoomStones;
                int missing = needed - (int)UserData.Instance.Currency(ECurrency.RiftStone);
                if (missing > 0) UserData.Instance.Income(ECurrency.RiftStone, missing);
                break;
            case QuestBehaviour.synergy_lvup:
                SynergyData.Instance.OpenEarned();
                if (SynergyData.Instance.SynergyObjectDic.Count == 0) SynergyData.Instance.AddSynergy(FirstSynergy);
                break;
            // They have promised to be back in time.
            case QuestBehaviour.end_expedition:
                ExpeditionData.Instance.CallHome();
                break;
        }
    }

    private static int EggsInNests => Hatchery.Incubators.Count(static one => !one.IsEmpty);

    private static void GrantEggs(int needed) => Grant(PlainEgg, needed - ItemsData.Instance.GetShowInventoryEggList(EAttr.None).Sum(static egg => egg.Cnt));

    /// <summary>Nobody waits long for a knock that she was told of. The best eggs come first.</summary>
    private static void WarmEggs(int count)
    {
        while (EggsInNests < count && ItemsData.Instance.GetShowInventoryEggList(EAttr.None).FirstOrDefault() is { } egg && UserData.Instance.StartIncubate(egg.Id, AlmostHatched)) { }
        foreach (var nest in Hatchery.Incubators.OrderByDescending(static one => Hatchery.EggIn(one)?.HatchingStage).Take(count)) nest.ReduceRemainStage(nest.RemainStage - AlmostHatched);
        UserData.Instance.SaveData();
    }

    /// <summary>Once, however often the mission begins.</summary>
    private static void Deliver(string title, string text)
    {
        if (PostData.Instance.DIC_POSTINSTANCE.Values.All(post => post.Title != title))
            PostData.Instance.PushPostBox(title, text, (int)EPostType.Present, Stored.Text(ItemsData.ITEM_ID_DIAMOND), LetterDiamonds);
    }

    private static void Grant(int item, int missing)
    {
        if (missing > 0) ItemsData.Instance.AcquireReward(new ItemAmount(item, missing), EItemLogReason.I_FORCE_SEND_TUTOREWARD);
    }

    private static int StonesFor(int from, int to) => from < to ? DragonsData.Instance.GetDragonPartsMaterialCount(from, to - from) : 0;

    /// <summary>The reward and the way to the next step go into one save; only showing that step waits for the popup.</summary>
    public void RewardAndNextStep()
    {
        if (!goalReached || step is null) return;
        var rewards = step.Rewards;
        (goalReached, step) = (false, null);
        button?.HideDetail();
        ItemsData.Instance.AcquireReward(rewards, EItemLogReason.I_TUTORIAL_REWARD);
        progress!.NextStep();
        UserData.Instance.SaveData();
        UIManager.ShowGains(rewards, () => RunCurrentStep());
    }

    /// <summary>Leads to where the mission is done. False when that is right here.</summary>
    public bool Shortcut()
    {
        if (step is not { Shortcut: not EContents.None }) return false;
        if (Game.PlayRaid || Game.PlayRift) GameUtils.ShowToast(LocalizeText.Translate("전투중엔 사용 할 수 없습니다."));
        else ShortcutManager.Instance.GotoContents(step.Shortcut);
        return true;
    }

    /// <summary>For developers: the mission counts as done.</summary>
    public void SetClearTuto()
    {
        if (step is null) return;
        Count(step.QuestValue);
        GameUtils.ShowToast("setting clear");
    }
}
