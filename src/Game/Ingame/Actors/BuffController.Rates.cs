/*
 * Rebuilds the owner's shared BuffStatusRate from its starting values, so a buff that goes never
 * has to take its own share back. RefreshRates resets the rates, has Rate add the share of each
 * listed buff, and adds the bonus that counts protect buffs last. AddBuff, Update and
 * RemoveBuffAll call it after the list has changed.
 */
namespace Emberwild.Game;

// What buffs do to the owner's values as long as they last.
public sealed partial class BuffController
{
    private void RefreshRates()
    {
        var rates = owner.BuffStatusRate;
        rates.Initialize();
        for (int i = 0; i < BuffList.Count; i++) Rate(BuffList[i], rates);
        float protection = owner.IsMonster ? 0 : Bonus(EBonusType.protection_dragon_atk_up);
        // A bonus of 0.1 and a count of 3 raise AtkRate by 0.3.
        if (protection > 0) rates.AtkRate += protection * owner.RefGameManager.RefTargetManager.GetCountOfHaveBuff(EBuffType.protect, ofMonsters: false);
    }

    private void Rate(BuffInstance buff, StatRates rates)
    {
        if (buff.Info.category != EBuffCategory.status)
        {
            if (buff.BuffType == EBuffType.evasion && !owner.IsMonster) rates.DamageRate += Math.Max(0, Bonus(EBonusType.dmg_up_evasion));
            return;
        }
        // Fixed by the buff's data however much has piled up; the cases with RateValue or Value
        // follow the instance instead.
        float value = buff.Info.buffValue;
        switch (buff.BuffType)
        {
            case EBuffType.accel: rates.AspdRate += owner.IsMonster ? value : value + Bonus(EBonusType.accel_up); break;
            case EBuffType.slow or EBuffType.beyond: rates.AspdRate += value; break;
            case EBuffType.corrosion: rates.AtkRate += value; break;
            // On a monster a bonus of 0.5 makes this 1.5 times the value; on others the factor is
            // 1.
            case EBuffType.sloth: rates.DefRate += Worse(EBonusType.sloth_def_down) * value; break;
            case EBuffType.delusion: rates.DamageTakeRate += Worse(EBonusType.delusion_dmg_up) * value; break;
            case EBuffType.shield or EBuffType.protect: rates.DamageTakeRate += value; break;
            // Counts only beside sloth: a Value of 20 takes 0.2 off DefRate.
            case EBuffType.neglect: if (HaveBuff(EBuffType.sloth)) rates.DefRate -= buff.Value * 0.01f; break;
            case EBuffType.damage_up: rates.DamageRate += buff.RateValue; break;
            case EBuffType.damage_reduce: rates.DamageTakeRate -= buff.RateValue; break;
            case EBuffType.heal_up: rates.HealRate += buff.RateValue; break;
            case EBuffType.heal_up_I_have_shield: if (HaveBuff(EBuffType.armor)) rates.HealRate += buff.RateValue; break;
            case EBuffType.atk_up: rates.AtkRate += buff.RateValue; break;
            case EBuffType.def_up: rates.DefRate += buff.RateValue; break;
        }
    }

    /// <summary>Some bonuses of the player make statuses harder on monsters.</summary>
    private float Worse(EBonusType bonus) => owner.IsMonster ? 1 + Bonus(bonus) : 1;
}
