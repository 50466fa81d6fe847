/*
 * Shows a piece of equipment and, as a button, the skill that it lends. SetInfo fills the upper
 * part, has LentSkill build a skill for display, and keeps that in a field which the button and
 * the skill's words share. Pressing the button opens the detail popup for the skill set last.
 */
namespace Emberwild.Game;

/// <summary>Everything about a piece of equipment: its picture, what it adds, and the skill it lends. 648 x 236.</summary>
public sealed class EquipmentInfoUI : Widget
{
    private readonly Glow light = new Glow("", 0.7f).Around(74, 76, 84, 78);
    private readonly Picture picture = new Picture().At(74, 72, 116), iconRank = new() { Box = Box.At(0, 0, 0, 34) };
    private readonly Label title = new("heading"), desc = new Label("body").At(156, 62, 0, 470);
    private readonly CharacterStatus status = new() { Box = Box.At(152, 80, 480, 56) };
    private readonly Button skillDetail = new("ListRow", "Skill") { Box = Box.At(16, 144, 616, 88) };
    private readonly RoundIcon skillIcon = new("", "SkillSlotGold") { Touchable = false, Box = Box.Around(46, 44, 74, 74) };
    private readonly Label skillName = new Label("label") { Colour = "goldLight" }.At(94, 20, 0, 330);
    private readonly Label skillDesc = new("caption") { Colour = "creamSoft", Wraps = true, LineHeight = 20, AlignDown = 0, Box = Box.At(94, 36, 508, 46) };
    private CharacterSkill? skill;

    public EquipmentInfoUI() : base(nameof(EquipmentInfoUI))
    {
        // The field is read at the moment of the press, so this one handler serves whichever piece
        // is shown. It is null until SetInfo has run, which therefore has to come before a press.
        skillDetail.Do = () => CharacterSkillDetailPopup.Open(skill!, skillIcon.Icon);
        skillDetail.Children.Add(
        [
            skillIcon, skillName, new Label("caption", T("UI/DragonEquipment_Skill")) { Colour = "muted" }.At(598, 20, 1, 170), skillDesc,
        ]);
        Children.Add(
        [
            light, picture, new Row { Gap = Space.Small, Box = Box.At(152, 14, 480, 36), Children = { iconRank, title } }, desc, status, skillDetail,
        ]);
    }

    /// <param name="wearer">whose strength the skill is told for; without one it tells only its own</param>
    public void SetInfo(Equipment piece, Character? wearer)
    {
        light.Colour = piece.GetRankColor();
        picture.Sprite = UISpriteName.GetItemIcon(piece.EquipmentInfo);
        iconRank.Sprite = UISpriteName.GetRankIcon(piece.Rank);
        title.Words = Words.From(piece.GetNameWithLevel);
        title.Colour = $"name{piece.Rank}";
        desc.Words = Words.From(piece.GetDesc);
        status.SetStatus(piece.Stat, separators: true);
        skill = LentSkill(piece, wearer);
        skillDetail.Active = !skill.Empty;
        // A piece without a skill only switches the button off; its icon and words keep their
        // former content until a piece with a skill comes.
        if (skill.Empty) return;
        skillIcon.Icon = $"{skill.SkId}";
        // Both functions read the field and not a local copy, so they tell the latest skill
        // whenever they are called.
        skillName.Words = Words.From(() => skill.Title);
        skillDesc.Words = Words.From(() => CharacterSkillDetailPopup.OnPanel(skill.Desc));
    }

    public static CharacterSkill LentSkill(Equipment piece, Character? wearer)
    {
        // A new skill object is made on each call, and its owner is in place before Set and Unlock
        // run. Without a wearer a dummy character takes that part.
        var skill = new CharacterSkill { OwnerCharacter = wearer ?? EquipmentsData.MakeDummyCharacter() };
        skill.Set(piece.SkillId, 1);
        skill.Unlock();
        return skill;
    }
}
