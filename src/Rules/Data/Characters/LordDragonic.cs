/*
 * Ties a lord's skill row to a CharacterSkill at level 1 and keeps its mana cost and opening
 * level; the lock state is read from that skill.
 */
namespace Emberwild.Game;

/// <summary>A skill of a lord, paid with mana and opened by the lord's level.</summary>
public sealed class LordDragonic
{
    public LordDragonic(DragonLord lord, DragonLordSkillInfo row)
    {
        ManaCost = row.mana;
        OpenLv = row.openLv;
        CharSkill = new CharacterSkill { OwnerCharacter = lord, Idx = row.lordSkillSlot };
        CharSkill.Set(row.lordSkillId, 1);
        // Skills are rebuilt when a lord is loaded, so those already reached open here, without
        // SkillOpenCb.
        if (lord.Lv >= OpenLv) CharSkill.Unlock();
    }

    public CharacterSkill CharSkill { get; }
    public int ManaCost { get; }
    public int OpenLv { get; }

    public bool Lock => CharSkill.Lock;
    public int SkId => CharSkill.SkId;
    public string SkillDesc => CharSkill.Desc;
    public string IconDragonic => UISpriteName.GetDragonicIcon(SkId);

    public override string ToString() => $"{SkId};{Lock}";
}
