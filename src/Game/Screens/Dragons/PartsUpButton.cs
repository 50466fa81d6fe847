namespace Emberwild.Game;

/// <summary>Trains one part of a dragon with power stones: level by level, or up to a hundred at once.</summary>
public sealed class PartsUpButton(int slot) : StepButton("", $"BuyPart{slot}", Look.Blue)
{
    private const int Many = 100;

    private Dragon? dragon;
    private int wantedLevels = 1;

    /// <summary>It rose; the levels are paid.</summary>
    public Action? OnLevelUp { get; set; }

    /// <summary>How many levels the next press brings.</summary>
    public int Levels => dragon is null ? 0 : Math.Clamp(MaxLv - dragon.GetPartsLevel(slot), 0, wantedLevels);

    protected override bool Repeats => wantedLevels == 1;

    private int MaxLv => DragonsData.Instance.FindDragonPartsInfo(slot + 1, dragon!.Evol)?.maxLv ?? 0;

    public void SetInfo(Dragon shown)
    {
        dragon = shown;
        Refresh();
    }

    /// <param name="mode">0 buys single levels, 1 as many as are open.</param>
    public void SelectMode(int mode)
    {
        wantedLevels = mode == 0 ? 1 : Many;
        Refresh();
    }

    private void Refresh()
    {
        if (dragon is null) return;
        if (Levels > 0) SetCost(ItemsData.MakePowerStoneID(dragon.Attr), DragonsData.Instance.GetDragonPartsMaterialCount(dragon.GetPartsLevel(slot), Levels));
        else if (dragon.MaxEvolution) SetMax(T("MAX_LV_WORD"));
        else SetLock(EnumUtils.ToLocalizedString(dragon.Evol + 1));
    }

    protected override bool BuyStep()
    {
        if (dragon is null || !Growth.TrainPart(dragon, slot, Levels)) return false;
        OnLevelUp?.Invoke();
        return true;
    }
}
