namespace Emberwild.Game;

/// <summary>The skills of a dragon or a lord, and how often a dragon's limit was broken, which opens them. 314 x 136.</summary>
public sealed class SkillBtnUI : Door
{
    private readonly Label skillLv = new Label("numberBig").At(20, 65);
    private readonly StepsBar steps = new() { Box = Box.At(78, 56, 214, 18) };
    private readonly Picture[] skills = [.. Enumerable.Range(0, 4).Select(static i => new Picture().At(36 + i * 44, 108, 36))];

    public SkillBtnUI() : base(T("UI/DragonManagement_LimitBreak"), "LimitBreak")
    {
        Children.Add([skillLv, steps, .. skills]);
        SetEmpty();
    }

    public void SetSkillInfo(Dragon dragon)
    {
        ShowElite($"{dragon.Elite:00}", dragon.Elite);
        for (int i = 0; i < skills.Length; i++) Show(skills[i], dragon.SkBucket.Skills[i], $"{dragon.SkBucket.Skills[i].SkId}");
    }

    public void SetSkillInfo(DragonLord lord)
    {
        ShowElite("", 0);
        for (int i = 0; i < skills.Length; i++)
            if (lord.DragonLordSkillArray[i] is { } skill) Show(skills[i], skill.CharSkill, skill.IconDragonic);
            else skills[i].Active = false;
    }

    /// <summary>Nobody is chosen.</summary>
    public void SetEmpty()
    {
        ShowElite("0", 0);
        foreach (var skill in skills) skill.Active = false;
    }

    private void ShowElite(string text, int elite)
    {
        skillLv.Text = text;
        skillLv.Colour = elite > StepsBar.Count ? "gold" : null;
        steps.Step = elite;
        steps.Active = text.Length > 0;
    }

    private static void Show(Picture picture, CharacterSkill skill, string sprite)
    {
        picture.Active = !skill.Empty;
        if (skill.Empty) return;
        picture.Sprite = sprite;
        picture.Opacity = skill.Lock ? 0.35f : 1;
    }
}
