/*
 * Builds the widgets of the page that shows one dragon: the stage with its light, the properties,
 * the level-up button and the two arrows on one side, and a panel with the info and four more
 * buttons on the other. Template makes a new page object and runs Build on it. The fields declared
 * here get their handlers in Open and OpenDoors, and their contents from SetInfo and RefreshPanels
 * whenever another dragon is shown or this one has changed.
 */
namespace Emberwild.Game;

public sealed partial class UIDragonManagement
{
    public static readonly Template Template = new(nameof(UIDragonManagement), static () => new UIDragonManagement().Build());

    private readonly CharacterStage stage = new() { Box = Box.At(306, 530) };
    private readonly CharacterProperty property = new() { Box = Box.At(28, 84, 180, 130) };
    private readonly CharacterInfoUI info = new() { Box = Box.At(20, 18, 640, 296) };
    private readonly LevelUpBtnUI levelUp = new() { Box = Box.At(24, 556, 532, 144) };
    private readonly SkillBtnUI skills = new() { Explains = "UI/DragonManagement_LimitBreakHint", Box = Box.At(22, 324, 314, 136) };
    private readonly DragonPartsBtnUI parts = new() { Explains = "UI/DragonManagement_PartsHint", Box = Box.At(346, 324, 314, 136) };
    private readonly DragonEvolBtnUI evolution = new() { Box = Box.At(22, 470, 314, 136) };
    private readonly DragonLevelBuffBtnUI levelBuffs = new() { Box = Box.At(346, 470, 314, 136) };
    private readonly LevelUpLight light = new() { Box = Box.At(306, 390) };
    /// <summary>
    /// Both stay null until Build makes them inside the tree, so Build must have run before Open
    /// sets their Active. Open hides the pair when the list holds fewer than two.
    /// </summary>
    private Button left = null!, right = null!;

    /// <summary>
    /// The page puts itself among the Components of its root, and Open gets hold of it there
    /// through Get.
    /// </summary>
    private Widget Build() => new()
    {
        Components = { this }, Touchable = true,
        Children =
        {
            new Place("Calm"), light.Dim,
            new Page
            {
                Children =
                {
                    stage, light, property, levelUp,
                    (left = new RoundIcon("IconArrowLeft", "BtnRound", "Previous") { Do = HandleBtnNaviLeft, Box = Box.Around(50, 350, 60, 60) }),
                    (right = new RoundIcon("IconArrowRight", "BtnRound", "Next") { Do = HandleBtnNaviRight, Box = Box.Around(534, 350, 60, 60) }),
                    new Panel { Box = Box.At(576, 80, 680, 620), Children = { info, skills, parts, evolution, levelBuffs } },
                },
            },
            new Header(T("UI/DragonManagement_Title"), Back) { Help = EContents.DragonManagement },
        },
    };
}
