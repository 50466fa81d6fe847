namespace Emberwild.Game;

/// <summary>The skills of somebody on the field, and what wakes them.</summary>
public sealed class SkillController(CharacterBehaviour owner) : Component, IUpdate
{
    private readonly List<SkillActive> activeSkills = [];
    private readonly List<SkillPassive> passiveSkills = [];

    /// <summary>By slot; none where the skill is still locked.</summary>
    private readonly SkillActive?[] lordSkills = new SkillActive?[4];

    /// <summary>Seconds of the fight, at its own speed. Skills rest by it.</summary>
    public double Time { get; private set; }

    public void InitSkill(CharacterSkillBucket bucket)
    {
        RemoveSkillAll();
        foreach (var slot in bucket.Skills)
        {
            try { if (slot.Available) AddSkill(slot); }
            catch (Exception e) { Report(slot, e); }
        }
        if (owner.CharData is PlayableCharacter { Equipment.SkillId: > 0 } wearer) AddSkill(wearer.Equipment.SkillId, 1);
    }

    /// <summary>One it has already stays as it is.</summary>
    public void AddSkill(CharacterSkill slot)
    {
        if (HaveSkill(slot.SkId)) return;
        if (slot.TableInfo.skillType == ESkillType.passive) passiveSkills.Add(new SkillPassive(owner, slot));
        else activeSkills.Add(new SkillActive(owner, slot));
    }

    public void AddSkill(int skillId, int level)
    {
        var slot = new CharacterSkill { OwnerCharacter = owner.CharData };
        slot.Set(skillId, level);
        AddSkill(slot);
    }

    public void RemoveSkill(int skillId)
    {
        activeSkills.RemoveAll(skill => skill.CharSkill.SkId == skillId);
        passiveSkills.RemoveAll(skill => skill.CharSkill.SkId == skillId);
    }

    public void RemoveSkillAll()
    {
        activeSkills.Clear();
        passiveSkills.Clear();
        Array.Clear(lordSkills);
    }

    public bool HaveSkill(int skillId)
    {
        foreach (var skill in activeSkills) if (skill.CharSkill.SkId == skillId) return true;
        foreach (var skill in passiveSkills) if (skill.CharSkill.SkId == skillId) return true;
        return false;
    }

    public void AddLordSkill(LordDragonic dragonic)
    {
        if (!dragonic.Lock) lordSkills[dragonic.CharSkill.Idx] ??= new SkillActive(owner, dragonic.CharSkill);
    }

    public SkillActive? GetLordSkill(int slot) => lordSkills[slot];

    /// <summary>Its owner acted.</summary>
    public void OnAct()
    {
        for (int i = 0; i < activeSkills.Count; i++) activeSkills[i].TryRun();
    }

    /// <summary>Tries one of the skills; a number beyond the last stands for any.</summary>
    public void Run(int index)
    {
        if (activeSkills.Count == 0) return;
        activeSkills[index < activeSkills.Count ? index : World.Random.Range(0, activeSkills.Count)].TryRun();
    }

    public void Invoke(ESkillCondition happened)
    {
        for (int i = 0; i < passiveSkills.Count; i++)
        {
            try { passiveSkills[i].TryInvoke(happened); }
            catch (Exception e) { Report(passiveSkills[i].CharSkill, e); }
        }
    }

    public void InvokeTrigger(ESkillCondition happened, HitInfo hit)
    {
        for (int i = 0; i < passiveSkills.Count; i++) passiveSkills[i].TryInvokeTrigger(happened, hit);
    }

    public void InvokeAppear(CharacterBehaviour appeared)
    {
        for (int i = 0; i < passiveSkills.Count; i++)
        {
            try { passiveSkills[i].TryAppear(appeared); }
            catch (Exception e) { Report(passiveSkills[i].CharSkill, e); }
        }
    }

    private void Report(CharacterSkill skill, Exception e) => World.Log.Error($"Skill {skill.SkId} of {owner.CharData?.Code} failed", e);

    public void Update()
    {
        Time += World.Clock.Delta * owner.RefGameManager.GameSpeed;
        for (int i = 0; i < activeSkills.Count; i++) activeSkills[i].GoOn();
        foreach (var skill in lordSkills) skill?.GoOn();
    }
}
