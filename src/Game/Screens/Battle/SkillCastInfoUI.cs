namespace Emberwild.Game;

/// <summary>Says for a moment which dragon uses which skill.</summary>
public sealed class SkillCastInfoUI : Widget
{
    private const float ShowTime = 1, Side = 62, Ends = 150;

    private readonly Panel banner = new("Toast") { Active = false };
    private readonly Medal dragon = new("", "SkillSlotGold", Side);
    private readonly Label skill = new("toast") { Colour = "goldLight" };
    private Tween? hiding;

    public SkillCastInfoUI()
    {
        banner.Children.Add([dragon, skill]);
        Children.Add(banner);
    }

    public void SetSkillInfo(Character caster, string skillNameKey)
    {
        dragon.Figure = caster.IconCharacter;
        skill.Text = LocalizeText.GetText(skillNameKey);
        float words = skill.Measure(0).X;
        banner.Box = Box.Centre(words + Ends, 52);
        dragon.Box = Box.Around(Ends / 2 - 18, 26, Side, Side);
        skill.Box = Box.At(Ends / 2 + 20, 0, words, 52);
        ShowSkillInfo();
    }

    /// <summary>A new skill has its full time again.</summary>
    public void ShowSkillInfo()
    {
        StopSkillInfo();
        banner.Active = true;
        banner.Play("toastIn");
        hiding = this.Delayed(ShowTime, StopSkillInfo);
    }

    public void StopSkillInfo()
    {
        hiding?.Stop();
        banner.Active = false;
    }
}
