/*
 * Lays out the level panel and wires its one button to two ways of buying: Buy goes to
 * OnClickLevelup, while holding the button calls LevelUpWhileHeld. The tabs above it switch the
 * mode through SelectMode.
 */
namespace Emberwild.Game;

public sealed partial class LevelUpBtnUI
{
    private readonly Label level = new("numberBig"), limit = new("labelSmall") { Colour = "muted" }, spares = new("labelSmall");
    private readonly Picture grade = new() { Box = Box.At(0, 0, 0, 34) };
    private readonly PayableButton button = new(T("DRAGON_LEVELUP"), "BuyLevel") { Sound = "", Box = Box.At(202, 68, 312, 60) };

    public LevelUpBtnUI() : base("Panel", nameof(LevelUpBtnUI))
    {
        var hold = new HoldPress(LevelUpWhileHeld) { First = 0.55f };
        // Holding passes a flag; only false, when the button is let go, leads to
        // HandleBtnLevelUpFinish.
        hold.Holding += held => { if (!held) HandleBtnLevelUpFinish(); };
        button.Add(hold);
        button.Buy = OnClickLevelup;
        Children.Add(
        [
            new Label("labelSmall", T("레벨")) { Colour = "muted" }.At(24, 26),
            new Row { Gap = 6, Box = Box.At(24, 36, 172, 40), Children = { level, limit } },
            new Row { Gap = Space.Small, Box = Box.At(22, 88, 172, 36), Children = { grade, spares } },
            new SubTabs(T("UI/DragonManagement_OneLevel"), T("UI/DragonManagement_HundredLevels")) { OnSwitch = SelectMode, Box = Box.At(202, 14, 312, 42) },
            button,
        ]);
    }
}
