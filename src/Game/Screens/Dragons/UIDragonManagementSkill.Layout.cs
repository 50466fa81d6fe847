/*
 * Builds the skill page: the dragon with its tier, the copies needed and the button that pays on
 * one side, and four skill cards on the other. The widgets start without a dragon, and Refresh
 * fills them once one is set. Build connects the button to HandleBtnEliteUp before it puts the
 * tree together.
 */
namespace Emberwild.Game;

public sealed partial class UIDragonManagementSkill
{
    public static readonly Template Template = new(nameof(UIDragonManagementSkill), static () => new UIDragonManagementSkill().Build());

    private readonly CharacterStage stage = new(0.84f) { Box = Box.At(306, 470) };
    private readonly CharacterProperty property = new() { Box = Box.At(28, 84, 180, 130) };
    private readonly Label eliteTier = new Label("display").At(22, 66);
    private readonly StepsBar steps = new() { Box = Box.At(98, 52, 210, 26) };
    /// <summary>
    /// Shows which dragon is needed and, through SetCost in RefreshEliteUp, how many copies. It is
    /// there to be read and takes no touch.
    /// </summary>
    private readonly UIDragonStackItem itemDragon = new() { Touchable = false, CountBox = Box.At(90, 58, 100, 30), Box = Box.At(326, 14, 84, 104) };
    private readonly PayableButton eliteUp = new(T("UI/DragonSkill_Button"), "BuyLimit") { Box = Box.At(20, 132, 492, 64) };
    /// <summary>
    /// Four cards, 140 high and 148 apart; the last runs from 462 to 602 and so fits the panel of
    /// 620. Refresh reads one entry of Skills for each card, so the dragon's bucket must hold at
    /// least as many as there are cards.
    /// </summary>
    private readonly CharacterSkillDetail[] skillDetailArray =
        [.. Enumerable.Range(0, 4).Select(static i => new CharacterSkillDetail { Box = Box.At(16, 18 + i * 148, 648, 140) })];

    private ScreenGround Build()
    {
        eliteUp.Buy = HandleBtnEliteUp;
        // Boxes inside a Panel count from that panel's corner, so moving a panel takes its
        // contents along.
        return new(this, T("UI/DragonSkill_Title"), new Page
        {
            Children =
            {
                stage, property,
                new Panel
                {
                    Box = Box.At(24, 486, 532, 214),
                    Children =
                    {
                        new Label("labelSmall", T("UI/DragonSkill_Tier")) { Colour = "muted" }.At(22, 26, 0, 130), eliteTier, steps,
                        new Label("caption", T("UI/DragonSkill_Hint")) { Colour = "creamSoft", LineHeight = 19, Wraps = true, Box = Box.At(22, 86, 296, 42) },
                        itemDragon,
                        new Label("labelSmall", T("UI/DragonSkill_Needed"))
                        {
                            Colour = "muted", Align = 0.5f, LineHeight = 20, Wraps = true, Box = Box.At(416, 22, 100, 44),
                        },
                        eliteUp,
                    },
                },
                new Panel { Box = Box.At(576, 80, 680, 620), Children = { skillDetailArray } },
            },
        });
    }
}
