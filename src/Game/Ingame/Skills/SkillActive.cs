namespace Emberwild.Game;

/// <summary>A skill that strikes by itself when its owner acts, or when the lord commands it.</summary>
public sealed class SkillActive(CharacterBehaviour owner, CharacterSkill skill) : Skill(owner, skill)
{
    /// <summary>Between the blows at one target and the next.</summary>
    private const float HitGap = 0.05f;

    /// <summary>Every skill looks like what it does.</summary>
    private readonly string vfx = $"Skill{skill.SkId}";

    /// <summary>Whoever is quick uses a skill again before its first blows have all fallen.</summary>
    private readonly List<Run> runs = [];

    private double lastRunTime = owner.RefSkillController.Time;

    private bool DealsDamage => Info.baseDamage > 0 || Info.damageAddRate > 0;

    /// <summary>Runs when it is ready and chance wills it.</summary>
    public void TryRun()
    {
        if (OwnerBh.RefSkillController.Time - lastRunTime < Info.cooldown) return;
        if (OwnerBh.World.Random.Share < Info.activeRate) RunWithVFX(vfx);
    }

    public void RunWithVFX(string vfx)
    {
        if (OwnerBh.Dead) return;
        if (OwnerBh.HaveBuff(EBuffType.silence))
        {
            Choke();
            return;
        }
        lastRunTime = OwnerBh.RefSkillController.Time;
        var targets = OwnerBh.RefGameManager.RefTargetManager.FindSkillTarget(Info.skillTarget, OwnerBh, Info.targetCount);
        var run = new Run(targets, CharSkill.Damage, vfx);
        if (DealsDamage) Strike(run);
        foreach (var line in Info.useBuffList) Inflict(line, run);
        if (DealsDamage) runs.Add(run);
        else targets?.Dispose();
        if (Info.skillCategory != ESkillCategory.Lord) OwnerBh.CastSkill(Info.name);
    }

    /// <summary>A silenced monster hurts itself when it tries, if the player has a bonus for that.</summary>
    private void Choke()
    {
        if (!OwnerBh.IsMonster) return;
        float harm = BonusManager.Instance.GetBonusValue(EBonusType.silence_dmg_skill) * OwnerBh.Atk;
        if (harm > 0) OwnerBh.RefDamageable.TakeDamageFromBuff(harm, OwnerBh);
    }

    public void GoOn()
    {
        for (int i = 0; i < runs.Count; i++)
        {
            var run = runs[i];
            Strike(run);
            if (run.Hits < run.Targets?.Count) continue;
            runs.RemoveAt(i--);
            run.Targets?.Dispose();
        }
    }

    /// <summary>Strikes the next target when it is time. Those who fell meanwhile cost no time.</summary>
    private void Strike(Run run)
    {
        while (run.Hits < run.Targets?.Count && OwnerBh.World.Clock.Now >= run.NextHit)
        {
            var target = run.Targets[run.Hits++];
            if (target.Dead || !target.Exists()) continue;
            run.NextHit = OwnerBh.World.Clock.Now + HitGap;
            target.RefDamageable.TakeDamageFromSkill(run.Damage, OwnerBh, run.Effect);
        }
    }

    private void Inflict(SkillBuff line, Run run)
    {
        using var receivers = OwnerBh.RefGameManager.RefTargetManager.FindBuffTarget(line.buffTarget, OwnerBh, null, run.Targets, line.buffTargetCount);
        for (int i = 0; i < receivers?.Count; i++)
        {
            if (!Holds(line.buffCondition, receivers[i])) continue;
            if (!DealsDamage) receivers[i].Show(run.Effect, OwnerBh.Attr);
            Give(line, receivers[i], default);
        }
    }

    private sealed class Run(TargetList? targets, float damage, string effect)
    {
        public readonly TargetList? Targets = targets;
        public readonly float Damage = damage;
        public readonly string Effect = effect;
        public int Hits;
        public double NextHit;
    }
}
