namespace Emberwild.Game;

/// <summary>By what the buffs on somebody multiply the values of the fight. 1 changes nothing.</summary>
public sealed class StatRates
{
    public float AtkRate { get; set; } = 1;
    public float DefRate { get; set; } = 1;
    public float HpRate { get; set; } = 1;

    /// <summary>Of the pause between two shots, so less is faster.</summary>
    public float AspdRate { get; set; } = 1;

    /// <summary>Of the health it gains.</summary>
    public float HealRate { get; set; } = 1;

    public float DamageRate { get; set; } = 1;
    public float DamageTakeRate { get; set; } = 1;

    public void Initialize() => AtkRate = DefRate = HpRate = AspdRate = HealRate = DamageRate = DamageTakeRate = 1;

    public override string ToString() => string.Create(Numbers.Culture,
        $"\nAtkRate : {AtkRate}\nDefRate : {DefRate}\nHpRate : {HpRate}\nAspdRate : {AspdRate}\nHealRate : {HealRate}"
        + $"\nDamageRate : {DamageRate}\nDamageTakeRate : {DamageTakeRate}");
}
