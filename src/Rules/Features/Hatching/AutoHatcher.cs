namespace Emberwild.Game;

/// <summary>Opens ready eggs and fills free incubators with the kind that the player chose, until she has no more of them.</summary>
public sealed class AutoHatcher : Singleton<AutoHatcher>
{
    private bool lackOfEgg;

    /// <summary>Who came this way since the battle began, and how many of each.</summary>
    public OrderedDictionary<int, int> AutoGetDragonDic { get; } = [];

    /// <summary>Those among them whom the player hasn't seen in the list yet.</summary>
    public List<int> NewDragonList { get; } = [];

    /// <summary>She hasn't switched it off herself: there were none left of the eggs that she chose.</summary>
    public bool HasRunOut { get; private set; }

    private static UserData Me => UserData.Instance;

    /// <summary>Chooses an egg; 0 switches it off.</summary>
    public void Choose(int eggId) => (Me.AutoHatchingEggID, Me.AutoHatching, HasRunOut) = (eggId, eggId != 0, false);

    public void ProcessAutoHatching()
    {
        if (!Me.AutoHatching) return;
        lackOfEgg = false;
        bool changed = false;
        foreach (var incubator in Hatchery.Incubators) changed |= AutoHatchSlot(incubator);
        if (lackOfEgg)
        {
            GameUtils.Say("자동 부화시킬 알이 부족합니다.");
            Choose(0);
            HasRunOut = true;
        }
        if (changed) Me.RefreshIncubationPage = true;
    }

    /// <summary>True when something in the incubator has changed.</summary>
    private bool AutoHatchSlot(Incubation incubator)
    {
        if (incubator.IsEmpty) return Refill();
        if (Hatchery.Hatch(incubator, EItemLogReason.D_AUTO_INCUBATE_EGG_END) is not { } dragon) return false;
        AutoGetDragonDic[dragon.Id] = AutoGetDragonDic.GetValueOrDefault(dragon.Id) + 1;
        if (!NewDragonList.Contains(dragon.Id)) NewDragonList.Add(dragon.Id);
        Refill();
        return true;
    }

    private bool Refill()
    {
        if (!ItemsData.Instance.ItemEggInfoDic.TryGetValue(Me.AutoHatchingEggID, out var egg) || GuideMission.KeepsIncubatorFrom(egg.id)) return false;
        if (Me.StartIncubate(egg.id, egg.HatchingStage)) return true;
        lackOfEgg |= Me.IsEmptyIncubation();
        return false;
    }
}
