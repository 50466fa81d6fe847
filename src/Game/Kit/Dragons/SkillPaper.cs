namespace Emberwild.Game;

public static class SkillPaper
{
    /// <summary>What a lord's skill does and costs; below that how to use it, or what opens it.</summary>
    public static Explanation Of(LordDragonic skill, Words use = default) =>
        new(skill.CharSkill.Title, skill.SkillDesc, skill.Lock ? T("UI/LordSkill_OpensAt", skill.OpenLv) : use, Cost(skill))
        {
            Widest = skill.Lock ? 330 : 440, FootColour = skill.Lock ? "paperLink" : "paperInkSoft",
        };

    private static Widget Cost(LordDragonic skill) => new()
    {
        Children =
        {
            new Picture("IconMana") { Box = Box.AroundPin(1, 0.5f, -14, 0, 36, 36) },
            new Label("hudSmall", $"{skill.ManaCost}") { Align = 0.5f, Box = Box.AroundPin(1, 0.5f, -14, 4, 36, 20) },
        },
    };
}
