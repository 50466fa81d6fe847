/*
 * Builds the lord screen and connects its panels to the logic in the rest of the class. Template
 * creates the screen and runs Build, which wires the actions before it returns the ground that
 * OnPush later draws on. The panels hold no lord list of their own: their actions come back here,
 * and RefreshPanels brings them up to date.
 */
namespace Emberwild.Game;

public sealed partial class UILordManagement
{
    public static readonly Template Template = new(nameof(UILordManagement), static () => new UILordManagement().Build());

    private readonly CharacterStage stage = new() { Box = Box.At(290, 520) };
    private readonly CharacterProperty property = new() { Box = Box.At(28, 84, 180, 130) };
    private readonly LevelUpLight light = new() { Box = Box.At(290, 380) };
    private readonly LevelUpBtnUI levelUp = new() { Box = Box.At(24, 556, 532, 144) };
    private readonly LordInfoUI info = new() { Box = Box.At(16, 16, 648, 384) };
    private readonly ManaBowl mana = new() { Box = Box.At(16, 414, 648, 190) };
    /// <summary>
    /// Set by Build, which has to run before Turn uses it.
    /// </summary>
    private ScreenGround ground = null!;

    private ScreenGround Build()
    {
        levelUp.OnChangeCharacter = RefreshPanels;
        levelUp.Gained = light.Show;
        // The lord is looked up at the press, so the action follows the arrows. RefreshPanels goes
        // along to redraw the panels from the equipment screen.
        info.ClickEquipment = () => UIDragonTabBase.Open(UIDragonTabEquipment.Template, lordList[lordIndex], RefreshPanels);
        info.ClickSkills = () => UILordManagementDragonic.Open(lordList[lordIndex]);
        mana.Buy = OnClickManaPlus;
        return ground = new(this, T("UI/LordManagement_Title"), new Page
        {
            Children =
            {
                stage, light, property, levelUp,
                new Label("hudSmall", T("UI/LordManagement_Choice")).At(290, 536, 0.5f, 532),
                new RoundIcon("IconArrowLeft", "BtnRound", "Previous") { Do = () => Turn(-1), Box = Box.Around(50, 350, 60, 60) },
                new RoundIcon("IconArrowRight", "BtnRound", "Next") { Do = () => Turn(1), Box = Box.Around(534, 350, 60, 60) },
                new Panel { Box = Box.At(576, 80, 680, 620), Children = { info, mana } },
            },
        }) { Help = EContents.LordManagement };
    }
}
