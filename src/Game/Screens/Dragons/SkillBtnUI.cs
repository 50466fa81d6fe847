/*
 * Shows a dragon's Elite value as a number and as steps, above four skill icons that SetSkillInfo
 * updates for the dragon it is given.
 */
namespace Emberwild.Game;

/// <summary>How often a dragon's limit was broken, and the skills that this has opened. 314 x 136.</summary>
public sealed class SkillBtnUI : Door
{
    private readonly Label skillLv = new Label("numberBig").At(20, 65);
    private readonly StepsBar steps = new() { Box = Box.At(78, 56, 214, 18) };
    private readonly Picture[] skills = [.. Enumerable.Range(0, 4).Select(static i => new Picture().At(36 + i * 44, 108, 36))];

    public SkillBtnUI() : base(T("UI/DragonManagement_LimitBreak"), nameof(SkillBtnUI)) => Children.Add([skillLv, steps, .. skills]);

    public void SetSkillInfo(Dragon dragon)
    {
        skillLv.Text = $"{dragon.Elite:00}";
        // Gold starts at 11; at 10 no colour is set yet.
        skillLv.Colour = dragon.Elite > 10 ? "gold" : null;
        steps.Step = dragon.Elite;
        for (int i = 0; i < skills.Length; i++)
        {
            // The bucket must hold at least four slots. An empty one hides its icon, a locked one
            // dims it to 0.35.
            var skill = dragon.SkBucket.Skills[i];
            skills[i].Active = !skill.Empty;
            if (!skill.Empty) (skills[i].Sprite, skills[i].Opacity) = ($"{skill.SkId}", skill.Lock ? 0.35f : 1);
        }
    }
}
