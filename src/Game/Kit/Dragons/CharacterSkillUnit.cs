namespace Emberwild.Game;

/// <summary>One skill: its picture, level and name, or what opens it. A tap tells more. 78 x 78, the name hangs below.</summary>
public sealed class CharacterSkillUnit : Button
{
    private const int EliteBetween = 3;

    private readonly Picture icon = new() { Box = Box.Around(39, 33, 0, 52) }, padlock = new("IconLock") { Box = Box.Around(39, 28, 0, 30) };
    private readonly Label level = new Label("hudSmall").At(39, 65, 0.5f, 74);
    private readonly Label title = new("labelSmall") { Wraps = true, LineHeight = 17.5f, Align = 0.5f, AlignDown = 0, Box = Box.At(-12, 82, 102, 40) };

    public CharacterSkillUnit(string name = "") : base("Slot", name)
    {
        Box = Box.At(0, 0, 78, 78);
        Children.Add([icon, padlock, level, title]);
        Do = HandleBtnShowDetailInfo;
    }

    /// <summary>The skill on show.</summary>
    public CharacterSkill? CharSkill { get; private set; }

    /// <summary>Skills open one after the other as the limit is broken.</summary>
    public static int UnlockElite(CharacterSkill skill) => EliteBetween * skill.Idx + 1;

    public void SetSkillInfo(CharacterSkill skill)
    {
        CharSkill = skill;
        Active = !skill.Empty;
        if (skill.Empty) return;
        icon.Sprite = $"{skill.SkId}";
        icon.Opacity = skill.Lock ? 0.3f : 1;
        padlock.Active = skill.Lock;
        level.Text = !skill.Lock ? skill.LvStr : $"+{UnlockElite(skill)}";
        level.Colour = skill.Lock ? "warn" : null;
        title.Words = Words.From(() => skill.Title);
        title.Colour = skill.Lock ? "faint" : null;
    }

    private void HandleBtnShowDetailInfo()
    {
        if (CharSkill is { Available: true }) CharacterSkillDetailPopup.Open(CharSkill, icon.Sprite);
        else if (CharSkill is { Empty: false }) GameUtils.ShowToast(LocalizeText.Format("UI/Skill_OpensAt", UnlockElite(CharSkill)));
    }
}
