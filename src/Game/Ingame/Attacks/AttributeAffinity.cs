using static Emberwild.Game.EDamageType;

namespace Emberwild.Game;

/// <summary>Who is strong against whom, and by how much.</summary>
public sealed class AttributeAffinity : Singleton<AttributeAffinity>
{
    /// <summary>Attackers in rows, those they hit in columns: earth, water, fire, wind, light, dark.</summary>
    private static readonly EDamageType[,] AffinityTable =
    {
        { Normal, AttrStrong, Normal, AttrWeak, AttrStrong, AttrWeak },
        { AttrWeak, Normal, AttrStrong, Normal, AttrStrong, AttrWeak },
        { Normal, AttrWeak, Normal, AttrStrong, AttrStrong, AttrWeak },
        { AttrStrong, Normal, AttrWeak, Normal, AttrStrong, AttrWeak },
        { AttrWeak, AttrWeak, AttrWeak, AttrWeak, Normal, AttrSuperStrong },
        { AttrStrong, AttrStrong, AttrStrong, AttrStrong, AttrSuperWeak, Normal },
    };

    public float AttrStrongRate { get; private set; } = 0.2f;
    public float AttrSuperStrongRate { get; private set; } = 0.3f;

    /// <summary>For shots that follow somebody. None of them is weaker for it so far.</summary>
    public float HomingDamageRate { get; private set; } = 1;

    /// <summary>What a shot does that passes through those it hits.</summary>
    public float PenetrationDamageRate { get; private set; } = 1;

    /// <summary>Takes the rates over from the settings of the battle.</summary>
    public void SetRates(Json rates)
    {
        AttrStrongRate = rates["AttrStrongRate"].AsFloat;
        AttrSuperStrongRate = rates["AttrSuperStrongRate"].AsFloat;
        HomingDamageRate = rates["HomingDamageRate"].AsFloat;
        PenetrationDamageRate = rates["PenetrationDamageRate"].AsFloat;
    }

    /// <summary>Without an attribute nobody is strong or weak.</summary>
    public EDamageType GetAffinity(EAttr attacker, EAttr defender) =>
        attacker >= EAttr.None || defender >= EAttr.None ? Normal : AffinityTable[(int)attacker, (int)defender];

    public float GetDamageMultiplier(EDamageType type) => type switch
    {
        AttrWeak => 1 - AttrStrongRate,
        AttrStrong => 1 + AttrStrongRate,
        AttrSuperWeak => 1 - AttrSuperStrongRate,
        AttrSuperStrong => 1 + AttrSuperStrongRate,
        _ => 1,
    };
}
