/*
 * Holds two kinds of rows: the lords themselves, and the skills that fill their slots. A skill row
 * names its lord by dragonLordId and its skill by lordSkillId, so the lord object carries no list
 * of skills and whoever needs one has to match the ids.
 */
namespace Emberwild.Game;

public sealed class DragonLordInfo(CsvRow row)
{
    public readonly int id = row.Int("id");
    public readonly string name = row.Text("loc_name");
    public readonly string code = row.Text("code");
    public readonly string attrStr = row.Text("attr");
    public readonly EAttr attr = row.Attr("attr");
    public readonly string roleStr = row.Text("role");
    public readonly ERole role = row.Role("role");
    public readonly StatBlock orgStatus = row.Stats();
}

/// <summary>A skill in one of the lord's slots.</summary>
public sealed class DragonLordSkillInfo(CsvRow row)
{
    public readonly int dragonLordId = row.Int("lord_id");
    public readonly int lordSkillId = row.Int("lord_skill_id");
    public readonly int lordSkillSlot = row.Int("lord_skill_slot");
    public readonly int mana = row.Int("mana");
    public readonly int openLv = row.Int("open_lv");
}
