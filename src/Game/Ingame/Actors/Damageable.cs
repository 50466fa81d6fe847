/*
 * Keeps the current health of one character and turns blows into lost health, events and skill
 * triggers. Harm enters through Take, which asks CanBeHit, gets the loss from CalculateDamage or,
 * for statuses, straight from LoseHealth, and lets AfterDamage react. CalculateDamage spends buffs
 * of both sides and may hurt others, who may hurt the owner in turn, so death is checked again
 * afterwards. OnDie is raised here, but the Dead flag is set by the owner, which listens to it.
 */
using System.Numerics;
using System.Text;

namespace Emberwild.Game;

/// <summary>The health of somebody on the field. Everything that hurts or heals goes through here.</summary>
public sealed class Damageable(CharacterBehaviour owner) : Component
{
    /// <summary>
    /// A floor for the basic damage only; what statuses do doesn't pass through it.
    /// </summary>
    private const float LeastDamage = 8;

    /// <summary>From this share of somebody's health on a heal is worth a show.</summary>
    private const float BigHeal = 0.2f;

    private const int ManyHits = 150000, HitsAfterMany = 15;

    private static readonly ESkillCondition[] HitConditions =
    [
        ESkillCondition.damaged, ESkillCondition.damaged2, ESkillCondition.damaged3, ESkillCondition.damaged4,
        ESkillCondition.damaged5, ESkillCondition.damaged10, ESkillCondition.damaged15,
    ];

    public CharacterBehaviour RefCharacterBh => owner;

    /// <summary>Its health was set or changed.</summary>
    public event Action<Damageable>? OnHealthSet;
    /// <summary>
    /// Raised when the health is already lowered but before death is handled, so listeners can tell
    /// from CurrentHp whether the blow was deadly.
    /// </summary>
    public event Action<float, Damageable>? OnTakeDamage;
    /// <summary>
    /// Raised whenever a blow finds or leaves no health while the owner isn't Dead; Fall ignores
    /// repeats.
    /// </summary>
    public event Action<Damageable>? OnDie;
    /// <summary>
    /// Carries the amount before HealRate and the maximum are applied.
    /// </summary>
    public event Action<float, Damageable>? OnGainHealth;

    /// <summary>May fall below 0, but never rises above the maximum.</summary>
    public float CurrentHp { get; private set; }
    public float MaxHp => owner.Hp;
    public float HpRatio => CurrentHp / owner.Hp;
    public bool Invulnerable { get; private set; }

    /// <summary>How many blows have hurt it. Begins anew after very many, so that every 2nd to 15th stays the same one.</summary>
    public int DamagedCnt { get; set; }

    private BuffController Buffs => owner.RefBuffController;
    private TargetManager Targets => owner.RefGameManager.RefTargetManager;
    private static float Bonus(EBonusType type) => BonusManager.Instance.GetBonusValue(type);

    protected override void WhenEnabled()
    {
        Invulnerable = false;
        if (owner.CharData is null) return;
        CurrentHp = owner.Hp;
        OnHealthSet?.Invoke(this);
    }

    public void SetCharData(Character? data)
    {
        // The argument is only tested for null; the value comes from owner.Hp, so the owner must
        // hold its character already. No event is raised.
        if (data is not null) CurrentHp = owner.Hp;
    }

    public void SetHealth(float value)
    {
        // There is no lower limit, and 0 doesn't kill here: the next blow finds it in CanBeHit and
        // raises OnDie.
        CurrentHp = Math.Min(owner.Hp, value);
        OnHealthSet?.Invoke(this);
    }

    public void SetHealthMax()
    {
        // Must come before the filling, or nobody would seem to have been healed.
        if (CurrentHp < owner.Hp) owner.Show(BattleFieldConst.HealBig);
        CurrentHp = owner.Hp;
        OnHealthSet?.Invoke(this);
    }

    public void EnableInvulnerability() => Invulnerable = true;
    public void DisableInvulnerability() => Invulnerable = false;

    public void GainHealth(float amount)
    {
        // Only the health is scaled: at a HealRate of 1.5 an amount of 20 gives up to 30, while
        // event, text and record carry 20.
        CurrentHp = Math.Min(owner.Hp, CurrentHp + owner.BuffStatusRate.HealRate * amount);
        OnHealthSet?.Invoke(this);
        OnGainHealth?.Invoke(amount, this);
        owner.Show(amount < BigHeal * owner.Hp ? BattleFieldConst.Heal : BattleFieldConst.HealBig);
        owner.View?.PrintDamageText(owner.Position, amount, EDamageType.Heal, owner, null);
        if (!owner.IsMonster) owner.RefGameManager.Recorder?.AddRecord(EDamageRecordKind.Heal, owner, amount);
    }

    /// <summary>A shot met it.</summary>
    public void TakeDamage(Bullet shot, Vector2 point) =>
        Take(shot.Damage, shot.OwnerBh, AttributeAffinity.Instance.GetAffinity(shot.OwnerBh.Attr, owner.Attr), point, "");

    /// <summary>The lord strikes it.</summary>
    public void TakeDamageFromDirectAttack(float amount, CharacterBehaviour attacker, string effect) =>
        Take(amount, attacker, AttributeAffinity.Instance.GetAffinity(attacker.Attr, owner.Attr), owner.Position, effect);

    public void TakeDamageFromSkill(float amount, CharacterBehaviour attacker, string effect) =>
        Take(amount, attacker, EDamageType.Skill, owner.Position, effect);

    /// <summary>What statuses do to it: nothing protects from that.</summary>
    public void TakeDamageFromBuff(float amount, CharacterBehaviour? attacker, string effect = "")
    {
        // A bonus of 0.5 makes it 1.5 times the amount; a negative bonus counts as 0.
        if (owner.IsMonster && owner.HaveBuff(EBuffType.blind)) amount *= 1 + Math.Max(0, Bonus(EBonusType.blind_skill_dmg_up));
        Take(amount, attacker, EDamageType.Dot, owner.Position, effect);
    }

    private void Take(float amount, CharacterBehaviour? attacker, EDamageType type, Vector2 position, string effect)
    {
        if (!CanBeHit()) return;
        // An exception anywhere in the blow ends in GiveUp, which logs it and fells the owner.
        try
        {
            // Only Dot may come without an attacker; CalculateDamage needs one.
            float damage = type == EDamageType.Dot ? LoseHealth(amount, attacker, null) : CalculateDamage(amount, attacker!, type);
            // If the calculation felled the owner, its fall is already handled, so no effect, text
            // or trigger follows.
            if (owner.Dead) return;
            owner.Show(effect, attacker?.Attr);
            AfterDamage(damage, position, attacker, type);
        }
        catch (Exception e) { owner.GiveUp(e); }
    }

    private bool CanBeHit()
    {
        if (owner.Dead) return false;
        // Invulnerability counts only while there is health left; without any, OnDie is raised all
        // the same.
        if (CurrentHp > 0) return !Invulnerable;
        OnDie?.Invoke(this);
        return false;
    }

    private float LoseHealth(float amount, CharacterBehaviour? attacker, StringBuilder? log)
    {
        // Death isn't handled here but in AfterDamage, so that endurance can step in first.
        CurrentHp = Math.Min(owner.Hp, CurrentHp - amount);
        // Without a recorder the arguments aren't evaluated, which spares building these texts for
        // each blow.
        owner.RefGameManager.Recorder?.AddDamageInfo(new DamageInfo(log?.ToString() ?? "",
            attacker?.CharData?.Code ?? "", attacker?.RefBuffController.PrintBuffInfo() ?? "", attacker?.PrintStatus() ?? "",
            owner.CharData?.Code ?? "", Buffs.PrintBuffInfo(), owner.PrintStatus(), amount));
        return amount;
    }

    /// <summary>Takes the health that a blow costs and returns it; 0 when it is avoided or heals.</summary>
    private float CalculateDamage(float amount, CharacterBehaviour attacker, EDamageType type)
    {
        // Comes first, so an evaded blow spends no thorn, vampire or shock. A blinded attacker
        // still costs a charge of evasion.
        if (Buffs.GetBuff(EBuffType.evasion) is { } evasion)
        {
            evasion.ReduceOnInvoke();
            return 0;
        }
        if (attacker.HaveBuff(EBuffType.blind)) return 0;
        if (Buffs.GetBuff(EBuffType.thorn) is { } thorn)
        {
            // Goes in as Dot, which skips CalculateDamage, so two owners of thorn can't answer
            // each other without end.
            attacker.RefDamageable.TakeDamageFromBuff(thorn.Value, owner);
            thorn.ReduceOnInvoke();
        }
        if (attacker.RefBuffController.GetBuff(EBuffType.vampire) is { } vampire) Drink(attacker, vampire);
        // A neighbour that dies of this may burn the owner to death in turn, hence the check that
        // follows.
        if (Buffs.GetBuff(EBuffType.shock) is { } shock) Spread(shock);
        // Nobody is slain twice.
        if (owner.Dead) return 0;
        // Heals before the blow lands, in addition to the regeneration on each act.
        if (!owner.IsMonster && Bonus(EBonusType.regeneration_upgrade) > 0) Buffs.InvokeRegeneration();

        float rate = AttributeAffinity.Instance.GetDamageMultiplier(type);
        float defence = Buffs.HaveBuff(EBuffType.burn) ? owner.Def * 0.9f : owner.Def;
        // With rate 1.5, amount 40 and defence 30 this is 30; burn lowers the defence to 27 and
        // makes it 33. With defence 60 it is 8, the least.
        float basic = Math.Max(LeastDamage, rate * amount - defence);
        var log = owner.RefGameManager.Recorder is null ? null : new StringBuilder();
        log?.Append(Numbers.Culture, $"damage : {amount}\nattrRate : {rate}\ndefence : {defence}\n[Basic Damage] : {basic}");
        float total = basic + Buffs.CalculateAddDamage(attacker, type, basic, log);

        // Otherwise no health is lost: the total heals the owner, and returning 0 keeps
        // AfterDamage from counting a hit.
        if (!attacker.HaveBuff(EBuffType.fascination)) return LoseHealth(total, attacker, log);
        // The charmed heal whom they mean to hurt.
        GainHealth(attacker.IsMonster ? total * (1 + Math.Max(0, Bonus(EBonusType.fascination_heal_up))) : total);
        return 0;
    }

    private void Drink(CharacterBehaviour attacker, BuffInstance vampire)
    {
        float heal = vampire.Value;
        // A Value of 20 with a RateValue of 0.5 heals 30.
        if (attacker.RefBuffController.GetBuff(EBuffType.heal_up_vampire) is { } more) heal += more.RateValue * heal;
        attacker.RefDamageable.GainHealth(heal);
        int used = vampire.ReduceOnInvoke();
        float share = attacker.IsMonster ? 0 : Bonus(EBonusType.vampire_heal_low_hp);
        if (share <= 0) return;
        using var weakest = Targets.FindSkillTarget(ESkillTargetSelect.ally_hp_low, attacker, 1);
        // The weakest gets a share of what vampire used up, not of the heal above.
        if (weakest?.Count > 0) weakest[0].RefDamageable.GainHealth(share * used);
    }

    private void Spread(BuffInstance shock)
    {
        using var near = Targets.FindSkillTarget(ESkillTargetSelect.ally_closest, owner, 3);
        // With no list the comparison with null is false, so the loop doesn't run.
        for (int i = 0; i < near?.Count; i++) near[i].RefDamageable.TakeDamageFromBuff(shock.Value, shock.Caster, BattleFieldConst.Shock);
        // Only on a monster can the bonus spare the charge, by chance; others pay each time.
        if (!owner.IsMonster || Bonus(EBonusType.shock_no_cost) <= World.Random.Share) shock.ReduceOnInvoke();
    }

    private void AfterDamage(float damage, Vector2 position, CharacterBehaviour? attacker, EDamageType type)
    {
        if (Buffs.GetBuff(EBuffType.absortion) is { } absorption) Absorb(absorption, damage);
        // Must come before the check for death. It also lifts health between 0 and 1, such as 0.4,
        // to 1.
        if (CurrentHp < 1 && Buffs.GetBuff(EBuffType.endurance) is { } endurance) Endure(endurance);
        if (damage <= 0) return;

        owner.View?.PrintDamageText(position, damage, type, owner, attacker);
        OnTakeDamage?.Invoke(damage, this);
        OnHealthSet?.Invoke(this);
        var hit = new HitInfo(attacker, damage);
        // 149999 is the highest count; the blow after it sets 15.
        DamagedCnt = DamagedCnt + 1 < ManyHits ? DamagedCnt + 1 : HitsAfterMany;
        foreach (var condition in HitConditions) owner.RefSkillController.InvokeTrigger(condition, hit);
        // The listeners and skills above may have felled the owner already, so Dead is checked
        // again.
        if (CurrentHp <= 0 && !owner.Dead)
        {
            // Skills for dying run while the owner isn't Dead yet; those of the attacker follow
            // after the fall.
            owner.RefSkillController.InvokeTrigger(ESkillCondition.died, hit);
            OnDie?.Invoke(this);
            attacker?.RefSkillController.InvokeTrigger(ESkillCondition.target_hit_dead, default);
        }
        if (!owner.IsMonster) owner.View?.RefreshBuffInfo(owner);
        if (owner.RefGameManager.Recorder is { } recorder) Record(recorder, damage, attacker, type);
    }

    private void Absorb(BuffInstance absorption, float damage)
    {
        float share = owner.IsMonster ? 0.5f : (1 + Math.Max(0, Bonus(EBonusType.absortion_conversion_up))) * 0.5f;
        // A monster turns half of 50 damage into 25; others with a bonus of 0.2 get 0.6 of it, 30.
        // It is at least 1, even for a blow of 0.
        int value = Math.Max(1, (int)MathF.Round(share * damage));
        Buffs.AddAnonymousBuff(EBuffType.regeneration, value);
        Buffs.AddAnonymousBuff(EBuffType.rage, value);
        absorption.ReduceOnInvoke();
    }

    private void Endure(BuffInstance endurance)
    {
        CurrentHp = 1;
        endurance.ReduceOnInvoke();
        // A bonus of 0.5 at an Atk of 40 gives 20 rage; less than 1 after rounding gives none.
        if (!owner.IsMonster) Buffs.AddAnonymousBuff(EBuffType.rage, Bonus(EBonusType.rage_add_endurance) * owner.Atk);
    }

    private void Record(BattleStatsRecorder recorder, float damage, CharacterBehaviour? attacker, EDamageType type)
    {
        if (attacker is null) return;
        if (attacker.IsMonster)
        {
            // A monster's blow is booked on the one who suffered it, other blows on the one who
            // dealt them.
            recorder.AddRecord(EDamageRecordKind.TakenDamage, owner, damage);
            return;
        }
        recorder.AddDamage(damage);
        recorder.AddRecord(type is EDamageType.Skill or EDamageType.Dot ? EDamageRecordKind.SkillDamage : EDamageRecordKind.NormalDamage, attacker, damage);
    }
}
