/*
 * SetSkillInfo turns the card into one of three forms: hidden for an empty place, dimmed with a
 * padlock and the condition for a locked skill, or open with its level and the details button. It
 * keeps the skill in CharSkill, where the button finds it. The text runs through the popup's
 * OnPanel, and the condition comes from CharacterSkillUnit, so both views of a skill name the same
 * number.
 */
namespace Emberwild.Game;

/// <summary>A skill as a card: what it does, or what opens it, and a button that tells everything. 648 x 140.</summary>
public sealed partial class CharacterSkillDetail : Picture
{
    private readonly RoundIcon icon = new("", "SkillSlotGold") { Touchable = false, Box = Box.At(20, 16, 92, 92) };
    private readonly Picture padlock = new Picture("IconLock").At(66, 62, 46);
    private readonly Label level = new Label("hudSmall").At(66, 118, 0.5f, 90), title = new Label("heading").At(132, 46, 0, 300);
    private readonly Label desc = new("body") { AlignDown = 0, Box = Box.At(132, 62, 490, 70) };
    private readonly Label unlockInfo = new("labelSmall") { Colour = "warn", Align = 0.5f, Box = Box.Fill(10, 0, 10) };
    private readonly Panel closed = new("SubTab") { Box = Box.Pinned(1, 0, -16, 14, 154, 38) };
    private readonly RoundIcon details = new("IconInfo", "BtnRound", "Details") { Box = Box.Pinned(1, 0, -16, 22, 44, 44) };

    public CharacterSkillDetail() : base("ListRow")
    {
        closed.Children.Add(unlockInfo);
        // Skill and icon are read at the click, so this one handler serves whichever skill was set
        // last.
        details.Do = () => CharacterSkillDetailPopup.Open(CharSkill!, icon.Icon);
        Children.Add([icon, padlock, level, title, desc, closed, details]);
    }

    public CharacterSkill? CharSkill { get; private set; }

    /// <summary>An empty place hides.</summary>
    public void SetSkillInfo(CharacterSkill skill)
    {
        CharSkill = skill;
        Active = !skill.Empty;
        // CharSkill is already the empty one here, while the hidden children keep what they showed
        // before.
        if (skill.Empty) return;
        Sprite = skill.Lock ? "ListRowDone" : "ListRow";
        icon.Icon = $"{skill.SkId}";
        icon.Opacity = skill.Lock ? 0.45f : 1;
        // The condition and the details button share the upper right corner, so only one of them
        // may be active.
        padlock.Active = closed.Active = skill.Lock;
        level.Active = details.Active = !skill.Lock;
        level.Text = skill.LvStr;
        title.Words = Words.From(() => skill.Title);
        desc.Words = Words.From(() => CharacterSkillDetailPopup.OnPanel(skill.Desc));
        title.Colour = desc.Colour = skill.Lock ? "muted" : null;
        // The number is 3 * Idx + 1, so places 0, 1 and 2 open at +1, +4 and +7. It is set for
        // open skills too, whose panel is hidden.
        unlockInfo.Words = T("강화 +{0}", CharacterSkillUnit.UnlockElite(skill));
    }
}
