namespace Emberwild.Game;

/// <summary>A skill that strikes by itself when its owner acts, or when the lord commands it.</summary>
public sealed class SkillActive(CharacterBehaviour owner, CharacterSkill skill) : Skill(owner, skill)
{
    /// <summary>Between the blows at one target and the next.</summary>
    private const float HitGap = 0.05f;

    private const int Done = int.MaxValue;

    /// <summary>Every skill looks like what it does.</summary>
    private readonly string vfx = $"Skill{skill.SkId}";

    private double lastRunTime = owner.RefSkillController.Time, nextHit;
    private TargetList? targets;
    private int hits = Done;
    private float damage;
    private string effect = "";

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
        effect = vfx;
        targets?.Dispose();
        targets = OwnerBh.RefGameManager.RefTargetManager.FindSkillTarget(Info.skillTarget, OwnerBh, Info.targetCount);
        (hits, nextHit, damage) = (DealsDamage ? 0 : Done, 0, CharSkill.Damage);
        GoOn();
        foreach (var line in Info.useBuffList) Inflict(line);
        if (Info.skillCategory != ESkillCategory.Lord) OwnerBh.CastSkill(Info.name);
    }

    /// <summary>A silenced monster hurts itself when it tries, if the player has a bonus for that.</summary>
    private void Choke()
    {
        if (!OwnerBh.IsMonster) return;
        float harm = BonusManager.Instance.GetBonusValue(EBonusType.silence_dmg_skill) * OwnerBh.Atk;
        if (harm > 0) OwnerBh.RefDamageable.TakeDamageFromBuff(harm, OwnerBh);
    }

    /// <summary>Strikes the next target when it is time. Those who fell meanwhile cost no time.</summary>
    public void GoOn()
    {
        while (hits < targets?.Count && OwnerBh.World.Clock.Now >= nextHit)
        {
            var target = targets[hits++];
            if (target.Dead || !target.Exists()) continue;
            nextHit = OwnerBh.World.Clock.Now + HitGap;
            target.RefDamageable.TakeDamageFromSkill(damage, OwnerBh, effect);
        }
    }

    private void Inflict(SkillBuff line)
    {
        using var receivers = OwnerBh.RefGameManager.RefTargetManager.FindBuffTarget(line.buffTarget, OwnerBh, null, targets, line.buffTargetCount);
        for (int i = 0; i < receivers?.Count; i++)
        {
            if (!Holds(line.buffCondition, receivers[i])) continue;
            if (!DealsDamage) receivers[i].Show(effect, OwnerBh.Attr);
            Give(line, receivers[i], default);
        }
    }
}
