/*
 * Draws one skill as a row with picture, title, level and description, and opens the skill's
 * detail popup on a tap. SetSkillInfo fills the row and has to run before a tap, because the tap
 * handler reads the stored skill. Arrange places the parts from the row's own size, so a page
 * chooses just the height and the contents follow.
 */
namespace Emberwild.Game;

/// <summary>A skill in a row of the book, as high as there is room. A tap tells every detail.</summary>
public sealed class BookSkill : Button
{
    private readonly Panel slot = new("SkillSlot");
    private readonly Picture icon = new();
    private readonly Label title = new("label"), level = new("labelSmall") { Colour = "goldLight", Align = 1 };
    private readonly Label desc = new("caption") { Colour = "creamSoft", Wraps = true, LineHeight = 20, AlignDown = 0 };
    private CharacterSkill? skill;

    public BookSkill(string name = "Skill") : base("ListRow", name)
    {
        Children.Add([slot, icon, title, level, desc]);
        Do = () => CharacterSkillDetailPopup.Open(skill!, icon.Sprite);
    }

    /// <summary>An empty place hides.</summary>
    public void SetSkillInfo(CharacterSkill shown)
    {
        skill = shown;
        Active = !shown.Empty;
        // The old picture and words stay in an emptied row, unseen while it is inactive.
        if (shown.Empty) return;
        icon.Sprite = PictureOf(shown);
        slot.Sprite = shown.Idx == 0 ? "SkillSlotGold" : "SkillSlot";
        title.Words = Words.From(() => shown.Title);
        level.Text = shown.LvStr;
        desc.Words = Words.From(() => CharacterSkillDetailPopup.OnPanel(shown.Desc));
    }

    /// <summary>Monsters' skills have no pictures of their own: they show the status that they bring.</summary>
    private static string PictureOf(CharacterSkill skill)
    {
        if (skill.OwnerCharacter is not Monster) return $"{skill.SkId}";
        // Takes the first buff in table order that is marked for display; a null from the lookup
        // fails the pattern as well.
        var status = skill.TableInfo.buffList.Select(static effect => SkillsData.Instance.FindBuffInfo(effect.buffType))
            .FirstOrDefault(static buff => buff is { display: true });
        return status is null ? "IconStatAtk" : $"{status.id}";
    }

    protected override void Arrange()
    {
        base.Arrange();
        // A row 80 high gives side 68 and top 6; one 138 high stops at side 96 and starts its text
        // at 27, near the middle.
        float side = Math.Min(Height - 12, 96), left = side + 20, top = Math.Max(6, Height / 2 - 42);
        slot.Put(8, (Height - side) / 2, side, side);
        icon.Put(8 + side * 0.16f, (Height - side * 0.68f) / 2 - 1, side * 0.68f, side * 0.68f);
        bool tall = Height > 110;
        title.Zoom = tall ? 1.1f : 1;
        (desc.Style, desc.LineHeight) = tall ? ("body", 24) : ("caption", 20);
        title.Put(left, top, Width - left - 80, 26);
        level.Put(Width - 88, top, 70, 26);
        desc.Put(left, top + 28, Width - left - 16, Height - top - 30);
    }
}
