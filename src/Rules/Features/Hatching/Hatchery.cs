namespace Emberwild.Game;

/// <summary>
/// How eggs become dragons. Each step checks everything, then takes and gives at once.
/// </summary>
public static class Hatchery
{
    private const int DiamondsPerStage = 2;

    private static ItemsData Items => ItemsData.Instance;

    public static IReadOnlyList<Incubation> Incubators => UserData.Instance.ThisUser.UserDragonIncubation.Slots;

    /// <summary>None for an empty incubator, and for an egg that this version doesn't know.</summary>
    public static EggItemInfo? EggIn(Incubation incubator) => Items.ItemEggInfoDic.GetValueOrDefault(incubator.EggsID);

    /// <summary>There is a free incubator, and an egg for it.</summary>
    public static bool CanLay => UserData.Instance.IsEmptyIncubation() && Items.OwnedEggItemDic.Values.Any(static egg => egg.Cnt > 0);

    /// <summary>The kind of egg that she has most of, or 0.</summary>
    public static int Commonest => Items.GetShowInventoryEggList(EAttr.None).MaxBy(static egg => egg.Cnt)?.Id ?? 0;

    /// <summary>Where all incubators are taken, the egg that is furthest gets ready at once.</summary>
    public static void MakeRoom()
    {
        if (UserData.Instance.IsEmptyIncubation() || UserData.Instance.IsFinishIncubate()) return;
        var next = Incubators.MinBy(static one => one.RemainStage)!;
        next.ReduceRemainStage(next.RemainStage);
    }

    /// <summary>Opens a ready egg and gives the player who was in it. While nobody can come out, the egg stays as it is.</summary>
    public static ItemAmount? Hatch(Incubation incubator, EItemLogReason reason)
    {
        if (!incubator.ReadyToIncubate || EggIn(incubator) is not { } egg) return null;
        var dragon = Items.IncubateEgg(egg);
        if (!DragonsData.Instance.DragonInfoDic.ContainsKey(dragon.Id)) return null;
        LogManager.Instance.UseItemLog(egg.id, 1, reason);
        Items.AcquireReward(dragon, EItemLogReason.I_INCUBATE);
        incubator.Clear();
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.incubate_egg, 1);
        UserData.Instance.SaveStep();
        return dragon;
    }

    /// <summary>In diamonds, for all stages that are left.</summary>
    public static int PriceToHurry(Incubation incubator) => DiamondsPerStage * incubator.RemainStage;

    /// <summary>The very first egg takes its own time: whoever brings it is still being shown around.</summary>
    public static bool MayHurry(Incubation incubator) =>
        incubator.EggsID != ItemsData.TUTORIAL_EGG_ID || GameUtils.Refuse("튜토리얼 알은 진행할 수 없는 기능입니다.");

    /// <summary>Makes an egg ready for diamonds.</summary>
    public static bool Hurry(Incubation incubator)
    {
        int price = PriceToHurry(incubator);
        if (incubator.IsEmpty || incubator.ReadyToIncubate || !MayHurry(incubator) || !UserData.Instance.Spend(ECurrency.Diamond, price)) return false;
        LogManager.Instance.UseItemLog(ECurrency.Diamond, price, EItemLogReason.D_INCUBATE_EGG_DIRECT);
        incubator.ReduceRemainStage(incubator.RemainStage);
        UserData.Instance.SaveStep();
        return true;
    }

    public static bool Suits(EggBoostItemInfo help, EggItemInfo egg) => help.UsableAttrs.Contains(EAttr.None) || help.UsableAttrs.Contains(egg.Attr);

    /// <summary>Uses up a helper. It isn't wasted on an egg that opens with the next stage anyway.</summary>
    public static bool Help(Incubation incubator, EggBoostItemInfo help)
    {
        if (EggIn(incubator) is not { } egg || !MayHurry(incubator)) return false;
        if (!Suits(help, egg)) return GameUtils.Refuse("사용 불가 속성입니다.");
        if (Items.GetItemCount(help.id) < 1) return GameUtils.Refuse("재화부족");
        if (incubator.RemainStage <= 1) return GameUtils.Refuse("부화 임박");
        Items.UseItem(help.id, 1);
        incubator.ReduceRemainStage(help.DecreaseValue);
        UserData.Instance.SaveStep();
        return true;
    }
}
