/*
 * Adds values, a skill and a level limit to an artifact's rank and attribute.
 */
namespace Emberwild.Game;

public sealed class EquipmentInfo(CsvRow row) : ArtifactInfo(row, EItemType.Equipment)
{
    public readonly StatBlock status = row.Stats();
    public readonly int skillId = row.IntOr0("skill_id");
    /// <summary>
    /// Not from the row: the same for all equipment.
    /// </summary>
    public readonly int maxLv = 100;
}
