/*
 * A door that shows a dragon's Elite as a number and as steps on a bar, above pictures of its
 * first four skills.
 */
namespace Emberwild.Game;

/// <summary>The skills of a dragon, and how often its limit was broken, which opens them. 314 x 136.</summary>
public sealed class SkillBtnUI : Door
{
    private readonly Label skillLv = new Label("numberBig").At(20, 65);
    private readonly StepsBar steps = new() { Box = Box.At(78, 56, 214, 18) };
    private readonly Picture[] skills = [.. Enumerable.Range(0, 4).Select(static i => new Picture().At(36 + i * 44, 108, 36))];

    public SkillBtnUI() : base(T("UI/DragonManagement_LimitBreak"), "LimitBreak") => Children.Add([skillLv, steps, .. skills]);

    public void SetSkillInfo(Dragon dragon)
    {
        skillLv.Text = $"{dragon.Elite:00}";
        // The number turns gold only past the bar's count, not on reaching it; null takes the gold
        // away again for the next dragon.
        skillLv.Colour = dragon.Elite > StepsBar.Count ? "gold" : null;
        steps.Step = dragon.Elite;
        for (int i = 0; i < skills.Length; i++) Show(skills[i], dragon.SkBucket.Skills[i]);
    }

    private static void Show(Picture picture, CharacterSkill skill)
    {
        // Set both ways, so that a picture hidden for one dragon returns for another.
        picture.Active = !skill.Empty;
        if (skill.Empty) return;
        picture.Sprite = $"{skill.SkId}";
        picture.Opacity = skill.Lock ? 0.35f : 1;
    }
}
