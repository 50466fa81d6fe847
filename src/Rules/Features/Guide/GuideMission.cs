namespace Emberwild.Game;

/// <summary>The step of the guide that is under way, and what it counts.</summary>
public static class GuideMission
{
    private static TutorialProgress Progress => UserData.Instance.TutorialProgress;

    /// <summary>None before the guide and after it.</summary>
    public static TutorialStepRecord? Step => TutorialsData.Instance.GetTutorialStepInfo(Progress.CurrTutoKey, Progress.CurrTutoStep);

    /// <summary>The same while there is something left to do.</summary>
    public static TutorialStepRecord? Open => Step is { IsMission: true } step && Progress.CurrProgress < step.QuestValue ? step : null;

    /// <summary>The same once she was asked for it: before that nothing counts, and what is free would be so without an end.</summary>
    public static TutorialStepRecord? Asked => Open is { } step && (Progress.IsAsked || step.LineKey.Length == 0) ? step : null;

    /// <summary>The dragon, egg, piece or relic that it is about, or 0.</summary>
    public static int About => Step?.About ?? 0;

    /// <summary>Long lists open where it stands.</summary>
    public static bool IsAbout(int id) => Open?.About == id;

    private static Dragon? Pupil => DragonsData.Instance.FindDragonDataById(About);

    /// <summary>Whoever has been shown around has all of it.</summary>
    public static bool HasBegun(EGuideStart what)
    {
        if (Progress.DoneTutoKeys.Contains(ETutorialType.Basic)) return true;
        var steps = TutorialsData.Instance.BasicSteps;
        for (int i = Math.Min(Progress.CurrTutoStep, steps.Count) - 1; i >= 0; i--) if (steps[i].Begins == what) return true;
        return false;
    }

    /// <summary>What was just done is what the mission waits for. A boss only counts for a dragon who was there.</summary>
    public static bool Counts(TutorialStepRecord step, QuestBehaviour done) => done == step.QuestType && !IsMissed(step);

    /// <summary>Somebody is to win fights, and isn't in the deck.</summary>
    public static bool IsMissed(TutorialStepRecord step) =>
        step is { QuestType: QuestBehaviour.slain_boss, About: not 0 } && DeckData.Instance.CurrDeck.Dragons.All(dragon => dragon.Id != step.About);

    /// <summary>What can be read from what the player has, so that it also counts when it was done before. None for what has to be done anew.</summary>
    public static int? Seen(TutorialStepRecord step) => step.QuestType switch
    {
        // A lost fight leads back, and takes nothing away.
        QuestBehaviour.reach_stg => Math.Max(Progress.CurrProgress, StagesData.Instance.CurrStage),
        QuestBehaviour.dragon_use_count => DeckData.Instance.CurrDeck.Dragons.Count(),
        >= QuestBehaviour.reach_stg_earth and <= QuestBehaviour.reach_stg_dark => UserData.UserStat.GetHighestStage(StagesData.AttrOf(step.QuestType)),
        // There is an end to training, and afterwards there would be none to the mission.
        QuestBehaviour.drg_ptup when Pupil is { } pupil => Math.Max(Progress.CurrProgress, pupil.PartsLvs.Sum() - TrainedBefore(step)),
        // The same holds for levels.
        QuestBehaviour.dragon_lvup when DragonsData.Instance.DragonObjectDic.Values.Where(one => step.About == 0 || one.Id == step.About).All(IsFullGrown) => step.QuestValue,
        QuestBehaviour.lord_lvup when DragonLordsData.Instance.CurrentDragonLord is { } lord && IsFullGrown(lord) => step.QuestValue,
        QuestBehaviour.relic_lvup when RelicsData.Instance.RelicObjectDic.GetValueOrDefault(step.About) is { IsMaxLv: true } => step.QuestValue,
        QuestBehaviour.dragon_evolution when Pupil is { Evol: > EEvolution.Hatch } => step.QuestValue,
        QuestBehaviour.dragon_eliteup when Pupil is { Elite: > 1 } => step.QuestValue,
        QuestBehaviour.dragon_equip when EquipmentsData.Instance.OwnedEquipmentList.Any(piece => piece.Id == step.About && piece.IsEquipped) => step.QuestValue,
        // It is done, or the spares have gone into something else.
        QuestBehaviour.mix_drg when !DragonsData.Instance.AvailableMix(DragonsData.Instance.DragonMixInfoDic[step.About], showToast: false) => step.QuestValue,
        // Who speaks next comes out of that egg, and of no other that she may have found before.
        QuestBehaviour.position_egg when step.About != 0 => IsLaid(step.About) || HasHatched(step.About) ? step.QuestValue : 0,
        QuestBehaviour.incubate_egg when step.About != 0 => HasHatched(step.About) ? step.QuestValue : 0,
        QuestBehaviour.position_egg => EggsInNests,
        QuestBehaviour.read_post when PostData.Instance.Count == 0 => step.QuestValue,
        // Whoever has it for good is offered it no more.
        QuestBehaviour.watch_adv when Boost.AutoAttack.IsForGood => step.QuestValue,
        QuestBehaviour.visit when step.Shortcut == EContents.GameSpeed && Boost.GameSpeed.IsForGood => step.QuestValue,
        QuestBehaviour.end_expedition when !ExpeditionData.Instance.IsAway => step.QuestValue,
        QuestBehaviour.regression when StagesData.Instance.CurrStageAttr == step.Land => step.QuestValue,
        QuestBehaviour.clr_achv => QuestsData.Instance.AchievementDic.Values.Count(static one => one.RewardCnt > 0),
        // The neighbours were quicker, and the next dream is hours away.
        QuestBehaviour.enter_raid when RaidData.Instance is { HasRaid: true, myRaidData.IsOver: true } => step.QuestValue,
        // What is shown here for the first time may not be possible again so soon.
        QuestBehaviour.start_expedition or QuestBehaviour.open_rift_dungeon or QuestBehaviour.enter_rift
            or QuestBehaviour.enter_advent or QuestBehaviour.enter_raid or QuestBehaviour.synergy_lvup or QuestBehaviour.clr_quest =>
            QuestsData.Instance.BehaviourDic.GetValueOrDefault(step.QuestType),
        _ => QuestsData.ReachedLevel(step.QuestType),
    };

    private static bool IsFullGrown(PlayableCharacter one) => Growth.GetLevelUpCount(one, 1) == 0;

    public static int EggsInNests => Hatchery.Incubators.Count(static one => !one.IsEmpty);

    public static bool IsLaid(int egg) => Hatchery.Incubators.Any(one => one.EggsID == egg);

    /// <summary>The last free incubator waits for the egg that it is about. With others in all of them she would wait long.</summary>
    public static bool KeepsIncubatorFrom(int egg) =>
        Open is { QuestType: QuestBehaviour.position_egg or QuestBehaviour.incubate_egg, About: not 0 } step && step.About != egg
            && !IsLaid(step.About) && Hatchery.Incubators.Count(static one => one.IsEmpty) == 1;

    /// <summary>For an egg that holds one certain dragon.</summary>
    public static bool HasHatched(int egg) => DragonsData.Instance.ExistDragon(ItemsData.Instance.ItemEggInfoDic[egg].SpecificId);

    private static int TrainedBefore(TutorialStepRecord step) =>
        TutorialsData.Instance.BasicSteps.TakeWhile(one => one != step)
            .Where(one => one.QuestType == QuestBehaviour.drg_ptup && one.About == step.About).Sum(static one => one.QuestValue);
}
