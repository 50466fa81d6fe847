namespace Emberwild.Game;

/// <summary>A skill that answers to what happens in the fight.</summary>
public sealed class SkillPassive(CharacterBehaviour owner, CharacterSkill skill) : Skill(owner, skill)
{
    private bool answering;

    /// <summary>A stage or a wave began, or its owner came onto the field.</summary>
    public void TryInvoke(ESkillCondition happened)
    {
        using var targets = FindTargets();
        foreach (var line in Info.useBuffList)
        {
            var when = line.buffCondition is ESkillCondition.start_wave or ESkillCondition.appear ? line.buffCondition : ESkillCondition.start_stage;
            if (when == happened) Apply(line, targets, default, asksState: true);
        }
    }

    /// <summary>Its owner was hit, fell, or brought somebody down. What that leads to can't wake the same skill again.</summary>
    public void TryInvokeTrigger(ESkillCondition happened, HitInfo hit)
    {
        if (answering || !Passes(happened)) return;
        answering = true;
        try
        {
            TargetList? targets = null;
            foreach (var line in Info.useBuffList)
                if (line.buffCondition == happened) Apply(line, targets ??= FindTargets(), hit, asksState: false);
            targets?.Dispose();
        }
        finally { answering = false; }
    }

    /// <summary>An enemy came onto the field.</summary>
    public void TryAppear(CharacterBehaviour appeared)
    {
        foreach (var line in Info.useBuffList)
            if (line.buffTarget == ESkillTarget.enemy_appear) Give(line, appeared, default);
    }

    private TargetList? FindTargets() => OwnerBh.RefGameManager.RefTargetManager.FindSkillTarget(Info.skillTarget, OwnerBh, Info.targetCount);

    private bool Passes(ESkillCondition happened)
    {
        int every = happened switch
        {
            ESkillCondition.damaged or ESkillCondition.target_hit_dead or ESkillCondition.died => 1,
            ESkillCondition.damaged2 => 2,
            ESkillCondition.damaged3 => 3,
            ESkillCondition.damaged4 => 4,
            ESkillCondition.damaged5 => 5,
            ESkillCondition.damaged10 => 10,
            ESkillCondition.damaged15 => 15,
            _ => 0,
        };
        return every > 0 && OwnerBh.RefDamageable.DamagedCnt % every == 0;
    }

    private void Apply(SkillBuff line, TargetList? targets, HitInfo hit, bool asksState)
    {
        if (line.buffTarget == ESkillTarget.enemy_appear) return;
        using var receivers = OwnerBh.RefGameManager.RefTargetManager.FindBuffTarget(line.buffTarget, OwnerBh, hit.Attacker, targets, line.buffTargetCount);
        for (int i = 0; i < receivers?.Count; i++)
            if (!receivers[i].Dead && (!asksState || HoldsAtStart(line.buffCondition, receivers[i]))) Give(line, receivers[i], hit);
    }

    private static bool HoldsAtStart(ESkillCondition condition, CharacterBehaviour of) =>
        condition is ESkillCondition.start_wave or ESkillCondition.start_stage or ESkillCondition.appear || Holds(condition, of);
}
