/*
 * Puts a character's first four skills into four cells and its Elite level into the label above
 * them. The overload that takes a bare list fills the cells only and leaves the label as it was.
 */
namespace Emberwild.Game;

/// <summary>The skills of somebody in a row, below the level that they share. 382 x 120.</summary>
public sealed class CharacterSkills : Widget
{
    private const int SlotCount = 4;
    private const float Step = 101;

    private readonly Label level = new Label("heading").At(0, 12, 0, 380);
    private readonly CharacterSkillUnit[] units =
        [.. Enumerable.Range(0, SlotCount).Select(static i => new CharacterSkillUnit($"Skill{i}") { Box = Box.At(2 + i * Step, 28, 78, 78) })];

    public CharacterSkills() : base("Skills") => Children.Add([level, .. units]);

    public void SetSkillInfo(Character character)
    {
        SetSkillInfo(character.SkBucket.Skills);
        level.Words = T(character.Elite < 1 ? "스킬" : $"스킬 Lv.{character.Elite}");
    }

    public void SetSkillInfo(IReadOnlyList<CharacterSkill> skills)
    {
        // The list must hold at least SlotCount entries; later ones are not shown.
        for (int i = 0; i < SlotCount; i++) units[i].SetSkillInfo(skills[i]);
    }
}
