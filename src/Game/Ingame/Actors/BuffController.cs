/*
 * Holds the buffs on one character in two views that must agree: BuffList keeps the order of
 * arrival, byType finds a buff by its type. AddBuff lets immunity, instant effects, curse and
 * purify swallow a newcomer first, then merges it into one of the same type or enters it.
 * RemoveBuff only queues; Update takes queued buffs out later, so loops over BuffList may call it.
 * OnAct, InvokeRegeneration and OnDie let the buffs work when the owner acts, is hit or falls.
 */
namespace Emberwild.Game;

/// <summary>The buffs and statuses on somebody, and what they do to it.</summary>
public sealed partial class BuffController(CharacterBehaviour owner) : Component, IUpdate
{
    /// <summary>The square of how far burning and poison spread.</summary>
    private const float Near = 50;

    private const float RemovalDelay = 0.1f;

    /// <summary>
    /// Indexed by the number of the type, so the values of EBuffType must run from 0 without gaps.
    /// </summary>
    private readonly BuffInstance?[] byType = new BuffInstance?[Enum.GetValues<EBuffType>().Length];
    /// <summary>
    /// Shared by all removals, last in first out: an entry in removals isn't tied to the buff that
    /// was queued with it.
    /// </summary>
    private readonly Stack<BuffInstance> removeStack = [];

    /// <summary>When each of the removals under way may begin. Each takes one buff a frame.</summary>
    private readonly List<double> removals = [];

    private static float Bonus(EBonusType type) => BonusManager.Instance.GetBonusValue(type);

    /// <summary>In the order in which they came. Of each type there is one at most.</summary>
    public List<BuffInstance> BuffList { get; } = [];
    public bool IsEmptyBuff => BuffList.Count == 0;

    public BuffInstance? GetBuff(EBuffType type) => byType[(int)type];
    public bool HaveBuff(EBuffType type) => byType[(int)type] is not null;

    public void AddBuff(BuffInstance buff)
    {
        // Recorded before the checks below, so a buff counts even if it is then refused.
        if (buff.Caster is { IsMonster: false } caster) owner.RefGameManager.Recorder?.AddBuffCount(caster, buff.BuffType, buff.Value);
        // The order matters: instant effects come before IsStopped, so a heal or damage doesn't
        // use up a curse or purification.
        if (IsImmune(buff.BuffType) || WorksAtOnce(buff) || IsStopped(buff)) return;
        if (GetBuff(buff.BuffType) is { } same)
        {
            // The newcomer is dropped; the first instance keeps its caster and its place, and just
            // one of its two amounts grows.
            if (buff.Info.useRateValue) same.RateValue += buff.RateValue;
            else same.Value += buff.Value;
            return;
        }
        BuffList.Add(buff);
        byType[(int)buff.BuffType] = buff;
        RefreshIcons();
        RefreshRates();
    }

    /// <summary>One that it gives itself.</summary>
    public bool AddAnonymousBuff(EBuffType type, float value) => AddAnonymousBuff(type, (int)MathF.Round(value));

    public bool AddAnonymousBuff(EBuffType type, int value)
    {
        // The float overload rounds halves to the even number, so 0.5 becomes 0 and adds nothing,
        // while 1.5 becomes 2. True means handed to AddBuff, which may still refuse it.
        if (value < 1) return false;
        AddBuff(new BuffInstance(type, value, owner, owner));
        return true;
    }

    private bool IsImmune(EBuffType type) => type switch
    {
        EBuffType.paralysis => HaveBuff(EBuffType.immune_paralysis),
        EBuffType.silence => HaveBuff(EBuffType.immune_silence),
        EBuffType.stun => HaveBuff(EBuffType.immune_stun),
        EBuffType.blind => HaveBuff(EBuffType.immune_blind),
        _ => false,
    };

    /// <summary>
    /// True means the buff has had its effect and must not enter the list, even if Ignite found
    /// nothing burning.
    /// </summary>
    private bool WorksAtOnce(BuffInstance buff)
    {
        switch (buff.BuffType)
        {
            case EBuffType.heal: owner.RefDamageable.GainHealth(buff.Value); return true;
            case EBuffType.damage: owner.RefDamageable.TakeDamageFromBuff(buff.Value, buff.Caster, buff.Caster?.VFXSkill ?? ""); return true;
            case EBuffType.emberlord_skill_3: Ignite(buff); return true;
            default: return false;
        }
    }

    /// <summary>All the burning at once, and more on those who are tired.</summary>
    private void Ignite(BuffInstance spark)
    {
        if (GetBuff(EBuffType.burn) is not { } burn) return;
        float more = 0;
        // This only queues the buff, so burn.Value can still be read below; the same holds for
        // sloth.
        RemoveBuff(burn);
        if (GetBuff(EBuffType.sloth) is { } sloth)
        {
            more = 0.1f * sloth.Value;
            RemoveBuff(sloth);
        }
        // With sloth 5, a RateValue of 1.5 and burn 40 this is (0.5 + 1.5) * 40 = 80.
        owner.RefDamageable.TakeDamageFromSkill((more + spark.RateValue) * burn.Value, spark.Caster ?? owner, BattleFieldConst.LordSkillFire03);
    }

    /// <summary>A curse eats what is good, a purification what is bad.</summary>
    private bool IsStopped(BuffInstance buff)
    {
        if (buff.IsBuff && GetBuff(EBuffType.curse) is { } curse)
        {
            curse.ReduceOnInvoke();
            return true;
        }
        if (!buff.IsBuff && GetBuff(EBuffType.purify) is { } purify)
        {
            // The charge of purify is spent below whether or not the debuff is thrown back.
            if (!owner.IsMonster && Bonus(EBonusType.purify_relfect_debuff) > World.Random.Share) Reflect(buff);
            purify.ReduceOnInvoke();
            return true;
        }
        if (buff.BuffType != EBuffType.instant_purify) return false;
        // Removing inside the loop works because RemoveBuff leaves BuffList alone until Update.
        foreach (var one in BuffList) if (!one.IsBuff) RemoveBuff(one);
        return true;
    }

    private void Reflect(BuffInstance buff)
    {
        using var enemy = owner.RefGameManager.RefTargetManager.FindSkillTarget(ESkillTargetSelect.enemy_random, owner, 1);
        if (enemy is not { Count: > 0 }) return;
        // The same instance moves on with its old Caster, and the new owner's AddBuff applies its
        // own immunities, curse and purify.
        buff.Owner = enemy[0];
        enemy[0].RefBuffController.AddBuff(buff);
    }

    /// <summary>Turns a share of one buff into another.</summary>
    public bool Conversion(SkillBuff line)
    {
        var from = EnumUtils.ParseOrDefault<EBuffType>(line.addStat.ToString());
        var to = EnumUtils.ParseOrDefault<EBuffType>(line.buffEtc as string);
        if (GetBuff(from) is not { } old) return false;
        // A rate of 0.5 on a Value of 9 gives 4.5, rounded to 4. The old buff goes entirely; if
        // the share rounds to 0, nothing changes.
        int value = (int)MathF.Round(line.addRate * old.Value);
        if (value <= 0) return false;
        RemoveBuff(old);
        AddBuff(new BuffInstance(to, value, owner, owner));
        return true;
    }

    /// <summary>It goes on working for a moment.</summary>
    public void RemoveBuff(BuffInstance buff)
    {
        removeStack.Push(buff);
        // Until then the buff stays in BuffList and byType, so HaveBuff still finds it.
        removals.Add(World.Clock.Now + RemovalDelay);
    }

    public void RemoveBuffAll()
    {
        foreach (var buff in BuffList) owner.CharStatUI?.RemoveBuffIcon(buff);
        BuffList.Clear();
        Array.Clear(byType);
        removeStack.Clear();
        // Times left behind would let a buff queued later go before its own delay is over.
        removals.Clear();
        RefreshIcons();
        RefreshRates();
    }

    /// <summary>
    /// Each entry that is due takes one buff a frame. With a single buff queued, the first due
    /// frame takes it out; the next finds the stack empty, drops the entry and refreshes icons and
    /// rates.
    /// </summary>
    public void Update()
    {
        bool done = false;
        for (int i = 0; i < removals.Count; i++)
        {
            if (World.Clock.Now < removals[i]) continue;
            if (removeStack.TryPop(out var buff)) TakeOut(buff);
            else
            {
                // Stepping back keeps the entry that slides into this place from being skipped.
                removals.RemoveAt(i--);
                done = true;
            }
        }
        if (!done) return;
        RefreshIcons();
        RefreshRates();
    }

    private void TakeOut(BuffInstance buff)
    {
        // A buff queued twice is no longer in the list the second time, so it can't clear the slot
        // of a newer one of its type.
        if (BuffList.Remove(buff)) byType[(int)buff.BuffType] = null;
        owner.CharStatUI?.RemoveBuffIcon(buff);
    }

    private void RefreshIcons()
    {
        for (int i = 0; i < BuffList.Count; i++)
        {
            var buff = BuffList[i];
            if (buff.Info.display) owner.CharStatUI?.RefreshBuffIcon(buff);
            // Spent buffs are found here and queued, which leaves the list unchanged during the
            // loop.
            if (buff.Value == 0) RemoveBuff(buff);
        }
        if (BuffList.Count > 0) owner.CharStatUI?.SetVisible();
        if (!owner.IsMonster) owner.View?.RefreshBuffInfo(owner);
    }

    public void InvokeRegeneration()
    {
        if (GetBuff(EBuffType.regeneration) is not { } regeneration) return;
        float more = owner.IsMonster ? 0 : Bonus(EBonusType.regeneration_upgrade);
        // A Value of 10 with a bonus of 0.2 heals 12. The amount is fixed before the charge is
        // reduced, and the armor below is a share of it.
        int amount = more > 0 ? (int)MathF.Round((1 + more) * regeneration.Value) : regeneration.Value;
        owner.RefDamageable.GainHealth(amount);
        regeneration.ReduceOnInvoke();
        if (!owner.IsMonster) AddAnonymousBuff(EBuffType.armor, Bonus(EBonusType.armor_add_used_regeneration) * amount);
    }

    /// <summary>The owner acted: statuses work and wear off.</summary>
    public void OnAct()
    {
        // Runs for the whole list first, so the effects below work with whatever Values it leaves.
        for (int i = 0; i < BuffList.Count; i++) BuffList[i].ReduceOnAct();
        if (GetBuff(EBuffType.poison) is { } poison) Work(poison);
        if (GetBuff(EBuffType.bleeding) is { } bleeding)
        {
            // A share of full health, not of what is left: 200 at 0.05 costs 10, whatever the
            // buff's Value.
            owner.RefDamageable.TakeDamageFromBuff(owner.Hp * bleeding.Info.buffValue, bleeding.Caster);
            bleeding.ReduceOnInvoke();
        }
        InvokeRegeneration();
    }

    private void Work(BuffInstance poison)
    {
        owner.RefDamageable.TakeDamageFromBuff(poison.Value, poison.Caster, BattleFieldConst.Poison);
        int used = poison.ReduceOnInvoke();
        float share = owner.IsMonster ? Bonus(EBonusType.poison_aoe_dmg) : 0;
        // Neighbours suffer a share of the amount used up, not of the damage dealt: 0.5 of 8 used
        // is 4.
        if (share > 0) HurtOthers(share * used, poison.Caster, BattleFieldConst.PoisonAoEDmg);
    }

    /// <summary>The fire of those who fall burning leaps over.</summary>
    public void OnDie()
    {
        // Neighbours who die of this may pass their own fire on. The chain ends because Fall sets
        // Dead before it calls this, and the dead take no damage.
        if (HaveBuff(EBuffType.ignite) && GetBuff(EBuffType.burn) is { } burn) HurtOthers(2 * burn.Value, burn.Caster, BattleFieldConst.Ignite);
    }

    private void HurtOthers(float amount, CharacterBehaviour? caster, string effect)
    {
        using var others = owner.RefGameManager.RefTargetManager.FindAroundTarget(Near, owner);
        for (int i = 0; i < others.Count; i++) others[i].RefDamageable.TakeDamageFromBuff(amount, caster, effect);
    }

    /// <summary>Those that players see. Others only work inside.</summary>
    public BuffInstance[] Displayed => [.. BuffList.Where(static buff => buff.Info.display)];

    public string GetBuffInfoString() => string.Concat(Displayed.Select(static buff => $"{buff.Info.Name} : {buff.Value}\n"));

    /// <summary>
    /// Includes buffs that aren't displayed; LoseHealth puts it into the damage records for both
    /// sides.
    /// </summary>
    public string PrintBuffInfo() => $"Buff Info - {owner.Node.Name}" + string.Concat(BuffList.Select(static buff => $"\n{buff.BuffType} : {buff.Value}"));
}
