/*
 * Works out what buffs add to a blow or take from it. CalculateAddDamage runs on the controller of
 * the victim, which is the owner here, while "theirs" is the controller of the attacker. It sums
 * fixed amounts, such as burn, armor and rage, and shares of the basic blow, most of them from a
 * helper of their own. It is no mere query: many buffs are used up on the way, so it must run once
 * for each blow. The log is optional and doesn't change the result.
 */
using System.Text;

namespace Emberwild.Game;

public sealed partial class BuffController
{
    /// <summary>An attacker with the first does more damage to somebody with the second.</summary>
    private static readonly (EBuffType Buff, EBuffType Victim)[] UpAgainst =
    [
        (EBuffType.damage_up_attack_burn, EBuffType.burn), (EBuffType.damage_up_attack_slow, EBuffType.slow),
        (EBuffType.damage_up_attack_shock, EBuffType.shock), (EBuffType.damage_up_attack_poison, EBuffType.poison),
        (EBuffType.damage_up_attack_sloth, EBuffType.sloth), (EBuffType.damage_up_attack_corrosion, EBuffType.corrosion),
        (EBuffType.damage_up_attack_blind, EBuffType.blind), (EBuffType.damage_up_attack_curse, EBuffType.curse),
        (EBuffType.damage_up_attack_delusion, EBuffType.delusion), (EBuffType.damage_up_attack_endurance, EBuffType.endurance),
        (EBuffType.damage_up_attack_fascination, EBuffType.fascination), (EBuffType.damage_up_attack_frostbite, EBuffType.frostbite),
        (EBuffType.damage_up_attack_paralysis, EBuffType.paralysis), (EBuffType.damage_up_attack_silence, EBuffType.silence),
    ];

    /// <summary>An attacker with both does more damage.</summary>
    private static readonly (EBuffType Buff, EBuffType Own)[] UpWith =
    [
        (EBuffType.damage_up_I_have_burn, EBuffType.burn), (EBuffType.damage_up_I_have_rage, EBuffType.rage),
        (EBuffType.damage_up_I_have_absortion, EBuffType.absortion), (EBuffType.damage_up_I_have_accel, EBuffType.accel),
        (EBuffType.damage_up_I_have_armor, EBuffType.armor),
    ];

    /// <summary>Who has the first takes less damage from an attacker with the second.</summary>
    private static readonly (EBuffType Buff, EBuffType Attacker)[] DownFrom =
    [
        (EBuffType.damage_reduce_taken_burn, EBuffType.burn), (EBuffType.damage_reduce_taken_slow, EBuffType.slow),
        (EBuffType.damage_reduce_taken_delusion, EBuffType.delusion), (EBuffType.damage_reduce_taken_frostbite, EBuffType.frostbite),
        (EBuffType.damage_reduce_taken_poison, EBuffType.poison), (EBuffType.damage_reduce_taken_shock, EBuffType.shock),
        (EBuffType.damage_reduce_taken_sloth, EBuffType.sloth),
    ];

    /// <summary>Who has both takes less damage.</summary>
    private static readonly (EBuffType Buff, EBuffType Own)[] DownWith =
        [(EBuffType.damage_reduce_I_have_thorn, EBuffType.thorn), (EBuffType.damage_reduce_I_have_armor, EBuffType.armor)];

    /// <summary>What the buffs of both sides add to a blow that hits the owner. May be negative.</summary>
    /// <param name="basic">The blow without them.</param>
    public float CalculateAddDamage(CharacterBehaviour attacker, EDamageType type, float basic, StringBuilder? log)
    {
        var theirs = attacker.RefBuffController;
        // Burn and armor count with their own value, however strong the blow is. Armoured returns
        // what it holds back as a positive number, hence the minus.
        float added = Burning(log) - Armoured(log);
        if (GetBuff(EBuffType.poison) is { } poison) added += Note(log, "poison add damage :", poison.Info.buffValue * basic);
        added += Raging(theirs, log);
        if (theirs.GetBuff(EBuffType.focus) is { } focus) added += Note(log, "attacker focus add damage :", FocusRate(focus) * basic);
        if (theirs.GetBuff(EBuffType.beyond) is { } beyond)
        {
            // Adds the whole blow once more, and uses up a charge of the attacker's buff.
            added += Note(log, "beyond add damage :", basic);
            beyond.ReduceOnInvoke();
        }
        added += BerserkTaken(basic, log) + BerserkDealt(theirs, basic, log);
        if (type == EDamageType.Skill && GetBuff(EBuffType.frostbite) is { } frostbite)
        {
            // A blow of 100 gains 200, and more if the victim is a slowed monster and the bonus is
            // there: with 0.5 it gains 250. Only skills set this off and use up the buff.
            float more = owner.IsMonster && HaveBuff(EBuffType.slow) ? Bonus(EBonusType.frostbite_dmg_up_slow) : 0;
            added += Note(log, "frostbite add damage:", (2 + more) * basic);
            frostbite.ReduceOnInvoke();
        }
        if (owner.IsMonster) added += WeakMonster(theirs, type) * basic;
        else AddAnonymousBuff(EBuffType.regeneration, basic * 0.5f * Bonus(EBonusType.regeneration_add_used_shield));

        // The rates of the tables don't count for Dot, but the two status rates after them do.
        // Those are factors around 1, and only their distance from 1 is added: 1.2 and 0.9 give
        // 0.2 - 0.1, so a blow of 100 gains 10. Rates sees the buffs as the steps above have left
        // them, so the order matters.
        float rate = type == EDamageType.Dot ? 0 : Rates(theirs);
        added += (rate + (attacker.BuffStatusRate.DamageRate - 1) + (owner.BuffStatusRate.DamageTakeRate - 1)) * basic;
        GetBuff(EBuffType.protect)?.ReduceOnInvoke();
        GetBuff(EBuffType.shield)?.ReduceOnInvoke();
        // Only for the log: this share is already in the sum.
        Note(log, "damage taken rate add damage:", (owner.BuffStatusRate.DamageTakeRate - 1) * basic);
        return Note(log, "[Add Damage] :", added);
    }

    /// <summary>
    /// The value is read before anything is used up. If there is ignite, it pays with a charge and
    /// burn keeps its own.
    /// </summary>
    private float Burning(StringBuilder? log)
    {
        if (GetBuff(EBuffType.burn) is not { } burn) return 0;
        float added = Note(log, "burn add damage :", burn.Value);
        (GetBuff(EBuffType.ignite) ?? burn).ReduceOnInvoke();
        return added;
    }

    private float Armoured(StringBuilder? log)
    {
        if (GetBuff(EBuffType.armor) is not { } armor) return 0;
        float held = Note(log, "armor reduce damage :", armor.Value);
        // The number that ReduceOnInvoke returns decides how much thorn the owner gets, unless the
        // owner is a monster.
        int used = armor.ReduceOnInvoke();
        if (!owner.IsMonster) AddAnonymousBuff(EBuffType.thorn, Bonus(EBonusType.thorn_add_used_armor) * used);
        return held;
    }

    private float Raging(BuffController theirs, StringBuilder? log)
    {
        if (theirs.GetBuff(EBuffType.rage) is not { } rage) return 0;
        float added = rage.Value;
        // Both extras are taken from the plain value of rage, not from each other. With a rage of
        // 40 and a sloth bonus of 0.25, a blow can gain 40 + 10 + 20 = 70. The second bonus is a
        // chance, drawn anew for each blow.
        if (owner.IsMonster)
        {
            if (HaveBuff(EBuffType.sloth)) added += Bonus(EBonusType.rage_dmg_up_sloth) * rage.Value;
            if (Bonus(EBonusType.rage_dmg_up_150) > World.Random.Share) added += 0.5f * rage.Value;
        }
        rage.ReduceOnInvoke();
        return Note(log, "attacker rage add damage :", added);
    }

    /// <summary>
    /// The bonus counts while the victim has at least 80% of its health: 0.3 from the buff and 0.1
    /// from the bonus make 0.4 of the blow.
    /// </summary>
    private float FocusRate(BuffInstance focus) =>
        focus.Info.buffValue + (owner.HpRate >= 0.8f ? Bonus(EBonusType.focus_dmg_up_hp_80) : 0);

    /// <summary>The price of fury: who rages is hurt more, unless focus prevents it.</summary>
    private float BerserkTaken(float basic, StringBuilder? log)
    {
        if (GetBuff(EBuffType.berserk) is not { } berserk) return 0;
        // The value counts in hundredths. With 20 and a blow of 100, fury is 2000 and the victim
        // takes 20 more. With focus and berserk_reverse it takes 40 less, with focus and the
        // immunity nothing more, and with focus alone still 20. The reverse is asked first, so it
        // wins over the immunity.
        float fury = berserk.Value * basic;
        if (!HaveBuff(EBuffType.focus)) return Note(log, "if berserk addDamage :", 0.01f * fury);
        if (HaveBuff(EBuffType.berserk_reverse)) return Note(log, "if forcus, berserk and berserk_reverse addDamage :", -0.02f * fury);
        if (!HaveBuff(EBuffType.berserk_immune_I_have_focus)) return Note(log, "if forcus, berserk and berserk_immune_I_have_focus addDamage :", 0.01f * fury);
        log?.Append("\n if forcus, berserk and berserk_immune_I_have_focus : apply not adddamage");
        return 0;
    }

    /// <summary>
    /// The attacker's side of berserk, at twice the rate: a value of 20 adds 40 to a blow of 100.
    /// With focus and berserk_reverse it costs 20 instead. With focus and a RateValue of 0.5 from
    /// the last buff, the rate is 0.005 + 0.02, which adds 50.
    /// </summary>
    private static float BerserkDealt(BuffController theirs, float basic, StringBuilder? log)
    {
        if (theirs.GetBuff(EBuffType.berserk) is not { } berserk) return 0;
        float fury = berserk.Value * basic;
        if (!theirs.HaveBuff(EBuffType.focus)) return Note(log, "if Attacker berserk addDamage :", 0.02f * fury);
        if (theirs.HaveBuff(EBuffType.berserk_reverse)) return Note(log, "if Attacker forcus, berserk and berserk_reverse addDamage :", -0.01f * fury);
        if (theirs.GetBuff(EBuffType.berserk_damage_up_I_have_focus) is not { } more) return Note(log, "if Attacker forcus, berserk addDamage :", 0.02f * fury);
        float rate = Note(log, "if Attacker forcus, berserk and berserk_damage_up_I_have_focus addrateValue :", 0.01f * more.RateValue);
        return Note(log, "if Attacker forcus, berserk and berserk_damage_up_I_have_focus addDamage :", (rate + 0.02f) * fury);
    }

    /// <summary>What slowness and blindness cost a monster, as a share of the blow.</summary>
    private float WeakMonster(BuffController theirs, EDamageType type)
    {
        float share = 0;
        // Slowness alone adds a whole blow, and the bonus comes on top only if the attacker has
        // accel.
        if (HaveBuff(EBuffType.slow)) share += theirs.HaveBuff(EBuffType.accel) ? 1 + Bonus(EBonusType.accel_dmg_up_slow) : 1;
        // "Skill or Dot" is one pattern, so blindness is needed for both types.
        if (HaveBuff(EBuffType.blind) && type is EDamageType.Skill or EDamageType.Dot) share += Bonus(EBonusType.blind_skill_dmg_up);
        return share;
    }

    /// <summary>
    /// Sums up the four tables: what the attacker's buffs add, less what the victim's buffs take
    /// away. Rates of 0.3 and 0.2 against 0.1 make 0.4 of the blow. The loops test only the
    /// condition of each pair, since RateOf gives 0 for a buff that isn't there. The result may be
    /// negative.
    /// </summary>
    private float Rates(BuffController theirs)
    {
        float rate = 0;
        foreach (var (buff, victim) in UpAgainst) if (HaveBuff(victim)) rate += theirs.RateOf(buff);
        foreach (var (buff, own) in UpWith) if (theirs.HaveBuff(own)) rate += theirs.RateOf(buff);
        foreach (var (buff, attacker) in DownFrom) if (theirs.HaveBuff(attacker)) rate -= RateOf(buff);
        foreach (var (buff, own) in DownWith) if (HaveBuff(own)) rate -= RateOf(buff);
        return rate;
    }

    private float RateOf(EBuffType type) => GetBuff(type)?.RateValue ?? 0;

    /// <summary>
    /// Hands the value back, so that a term can be logged within the sum. Without a log, no text is
    /// formatted.
    /// </summary>
    private static float Note(StringBuilder? log, string what, float value)
    {
        log?.Append(Numbers.Culture, $"\n {what} {value}");
        return value;
    }
}
