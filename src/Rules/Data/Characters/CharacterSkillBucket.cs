/*
 * Holds a character's skill slots. Allocate comes first and makes them empty and locked; SetOwner
 * must follow, since the skills read their owner's values through it. UnlockSkillCnt goes into the
 * character's Power.
 */
namespace Emberwild.Game;

public sealed class CharacterSkillBucket
{
    public CharacterSkill[] Skills { get; private set; } = [];

    /// <summary>Open slots, whether they hold a skill or not.</summary>
    public int UnlockSkillCnt => Skills.Count(static skill => !skill.Lock);

    /// <summary>
    /// Replaces all slots, so skills, locks and owner are lost.
    /// </summary>
    public void Allocate(int count) => Skills = [.. Enumerable.Range(0, count).Select(static _ => new CharacterSkill())];

    public void SetOwner(Character owner)
    {
        for (int i = 0; i < Skills.Length; i++)
        {
            Skills[i].OwnerCharacter = owner;
            Skills[i].Idx = i;
        }
    }

    public void UnlockAll()
    {
        foreach (var skill in Skills) skill.Unlock();
    }

    /// <summary>The copy belongs to nobody yet.</summary>
    public CharacterSkillBucket Copy()
    {
        var copy = new CharacterSkillBucket();
        copy.Allocate(Skills.Length);
        for (int i = 0; i < Skills.Length; i++) copy.Skills[i].Copy(Skills[i]);
        return copy;
    }

    /// <summary>Fills the first empty slot, locked or not.</summary>
    public bool AddSkill(int id, int level) => id != 0 && Replace(0, id, level);

    /// <summary>
    /// The slot keeps its lock state and can be filled again.
    /// </summary>
    public bool RemoveSkill(int id) => id != 0 && Replace(id, 0, 0);

    /// <summary>
    /// Id 0 stands for an empty slot, which is why both callers refuse it: adding 0 would report
    /// success without adding anything. False means that no slot matched.
    /// </summary>
    private bool Replace(int old, int id, int level)
    {
        var slot = Array.Find(Skills, skill => skill.SkId == old);
        slot?.Set(id, level);
        return slot is not null;
    }
}
