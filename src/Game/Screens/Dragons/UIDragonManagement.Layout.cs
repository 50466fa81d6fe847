namespace Emberwild.Game;

public sealed partial class UIDragonManagement
{
    public static readonly Template Template = new(nameof(UIDragonManagement), Build);

    private readonly SpineForUI dragonSpine = new() { Room = new(290, 432), Box = Box.At(306, 530) };
    private readonly CharacterProperty property = new() { Box = Box.At(28, 84, 180, 130) };
    private readonly CharacterInfoUI info = new() { Box = Box.At(20, 18, 640, 296) };
    private readonly LevelUpBtnUI levelUp = new() { Box = Box.At(24, 556, 532, 144) };
    private readonly SkillBtnUI skills = new() { Explains = "UI/DragonManagement_LimitBreakHint", Box = Box.At(22, 324, 314, 136) };
    private readonly DragonPartsBtnUI parts = new() { Explains = "UI/DragonManagement_PartsHint", Box = Box.At(346, 324, 314, 136) };
    private readonly DragonEvolBtnUI evolution = new() { Explains = "UI/DragonManagement_EvolutionHint", Box = Box.At(22, 470, 314, 136) };
    private readonly DragonLevelBuffBtnUI levelBuffs = new() { Explains = "UI/DragonManagement_LevelBuffHint", Box = Box.At(346, 470, 314, 136) };
    private readonly Fill dim = new("#00000080");
    private readonly LevelUpLight light;
    private readonly Button left = new RoundIcon("IconArrowLeft", "BtnRound", "Previous") { Box = Box.Around(50, 350, 60, 60) };
    private readonly Button right = new RoundIcon("IconArrowRight", "BtnRound", "Next") { Box = Box.Around(534, 350, 60, 60) };

    private UIDragonManagement()
    {
        light = new(dim) { Box = Box.At(306, 390) };
        left.Do = HandleBtnNaviLeft;
        right.Do = HandleBtnNaviRight;
    }

    private static Node Build()
    {
        var ui = new UIDragonManagement();
        return new Widget
        {
            Components = { ui }, Touchable = true,
            Children =
            {
                new Place("Calm"), ui.dim,
                new Page
                {
                    Children =
                    {
                        new Glow("#FFB060").Around(300, 330, 300, 280), new Glow("#07152A", 0.8f).Around(300, 524, 190, 30),
                        ui.dragonSpine, ui.light, ui.property, ui.left, ui.right, ui.levelUp,
                        new Panel { Box = Box.At(576, 80, 680, 620), Children = { ui.info, ui.skills, ui.parts, ui.evolution, ui.levelBuffs } },
                    },
                },
                new Header(T("UI/DragonManagement_Title"), ui.Back),
            },
        };
    }
}
