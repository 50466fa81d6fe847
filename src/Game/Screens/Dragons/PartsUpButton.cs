namespace Emberwild.Game;

/// <summary>Trains one part of a dragon with power stones: level by level, or up to a hundred at once.</summary>
public sealed class PartsUpButton(int slot) : StepButton("", $"BuyPart{slot}", Look.Blue)
{
    private Dragon? dragon;

    /// <summary>It rose; the levels are paid.</summary>
    public Action? OnLevelUp { get; set; }

    /// <summary>How many levels the next press brings.</summary>
    public int Levels => dragon is null ? 0 : Math.Clamp(MaxLv - dragon.GetPartsLevel(slot), 0, Wanted);

    private int MaxLv => DragonsData.Instance.FindDragonPartsInfo(slot + 1, dragon!.Evol)?.maxLv ?? 0;

    public void SetInfo(Dragon shown)
    {
        dragon = shown;
        Refresh();
    }

    public override void Refresh()
    {
        if (dragon is null) return;
        if (Levels > 0) SetCost(ItemsData.MakePowerStoneID(dragon.Attr), DragonsData.Instance.StonesForTraining(dragon, slot, Levels));
        else if (dragon.MaxEvolution) SetMax(T("MAX_LV_WORD"));
        else SetLock(EnumUtils.ToLocalizedString(dragon.Evol + 1));
    }

    protected override PlayableCharacter? BuyStep()
    {
        if (dragon is null || !Growth.TrainPart(dragon, slot, Levels)) return null;
        OnLevelUp?.Invoke();
        return dragon;
    }
}
