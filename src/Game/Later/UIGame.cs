namespace Emberwild.Game;

// Stands in until monthly deliveries and helping keepers have their places on the battle screen.
public sealed partial class UIGame
{
    public void RefreshMonthlyReward() { }
    public void ShowAdventHelper(bool on) { }
}
