namespace Emberwild.Game;

public sealed partial class UserData
{
    private bool autoHatching;

    private IReadOnlyList<Incubation> Incubators => ThisUser.UserDragonIncubation.Slots;

    public Incubation Incubation_1 => Incubators[0];
    public Incubation Incubation_2 => Incubators[1];
    public Incubation Incubation_3 => Incubators[2];

    /// <summary>The egg that is put into every free incubator; 0 for none. Lasts until the game is closed, like the switch.</summary>
    public int AutoHatchingEggID { get; set; }

    public bool AutoHatching
    {
        get => autoHatching && AutoHatchingEggID != 0;
        set => autoHatching = value;
    }

    /// <summary>The page of the incubators should be drawn anew.</summary>
    public bool RefreshIncubationPage { get; set; }

    public bool IsEmptyIncubation() => Incubators.Any(static slot => slot.IsEmpty);
    public bool IsProgressIncubation() => Incubators.Any(static slot => !slot.IsEmpty);
    public bool IsFinishIncubate() => Incubators.Any(static slot => slot.ReadyToIncubate);

    /// <summary>Puts an egg out of the bag into the first free incubator.</summary>
    public bool StartIncubate(int eggId, int remainStages)
    {
        if (Incubators.FirstOrDefault(static slot => slot.IsEmpty) is not { } free || !ItemsData.Instance.UseEgg(eggId, 1)) return false;
        LogManager.Instance.UseItemLog(eggId, 1, EItemLogReason.D_INCUBATE_EGG_START);
        free.StartIncubation(eggId, remainStages);
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.position_egg, 1);
        SaveStep();
        return true;
    }

    public void ProgressIncubation(EDragonIncubation slot, int stages) => ThisUser.UserDragonIncubation[slot]?.ReduceRemainStage(stages);
    public void ClearIncubation(EDragonIncubation slot) => ThisUser.UserDragonIncubation[slot]?.Clear();

    public void ProgressIncubationAll(int stages)
    {
        foreach (var slot in Incubators) slot.ReduceRemainStage(stages);
    }
}
