namespace Emberwild.Game;

/// <summary>What somebody wears now, and the skill that comes with it. 532 x 144.</summary>
public sealed class WornEquipment : Panel
{
    private readonly UIEquipmentItem item = new() { Box = Box.At(20, 20, 104, 104) };
    private readonly Picture rank = new() { Box = Box.At(0, 0, 0, 30) };
    private readonly Label title = new("heading"), skillName = new("label");
    private readonly Label skillDesc = new("caption") { Colour = "creamSoft", Wraps = true, LineHeight = 20, AlignDown = 0, Box = Box.At(142, 84, 372, 44) };
    private readonly Row heading;

    public WornEquipment() => Children.Add([item, heading = new Row { Gap = Space.Small, Children = { rank, title } }, skillName, skillDesc]);

    /// <summary>The player wants to know more about it.</summary>
    public Action Click { set => item.Do = value; }

    public void SetInfo(PlayableCharacter character)
    {
        var piece = character.Equipment;
        item.SetItemInfo(piece);
        rank.Active = skillDesc.Active = piece is not null;
        title.Colour = piece is null ? null : $"name{piece.Rank}";
        title.Words = Words.From(piece is null ? () => character.Name : piece.GetName);
        skillName.Colour = piece is null ? "muted" : "goldLight";
        skillName.Words = T("UI/DragonManagement_NoEquipment");
        Lay(piece is null ? 16 : 0);
        if (piece is null) return;
        var skill = EquipmentInfoUI.LentSkill(piece, character);
        rank.Sprite = UISpriteName.GetRankIcon(piece.Rank);
        skillName.Words = skill.Empty ? "" : Words.From(() => skill.Title);
        skillDesc.Words = skill.Empty ? "" : Words.From(() => CharacterSkillDetailPopup.OnPanel(skill.Desc));
        if (skill.Empty) Lay(34);
    }

    /// <param name="down">what is less to say stands in the middle</param>
    private void Lay(float down)
    {
        heading.Box = Box.At(142, 22 + down, 372, 32);
        skillName.At(142, 70 + down, 0, 370);
    }
}
