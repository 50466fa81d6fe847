namespace Emberwild.Game;

/// <summary>Stands in until bonuses are summed up: there are none.</summary>
public sealed class BonusManager : Singleton<BonusManager>
{
    public void RefreshAll() { }
    public float GetBonusValue(EBonusType type) => 0;
    public void ApplyBonus(ref int value, EBonusType type) { }
    public void ApplyGoldDiscount(ref int price, EBonusType type) { }
    public void AddRelicBonus(Relic relic) { }

    /// <summary>True when a new level or age of the dragon brought a bonus.</summary>
    public bool ActivateLevelBuffs(Dragon dragon) => false;
}
