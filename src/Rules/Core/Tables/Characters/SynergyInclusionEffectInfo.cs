/*
 * Describes a reward for the number of fully raised synergies. The row holds the threshold and the
 * bonus, while the count comes from SynergyData, so whether it applies can change during play.
 */
namespace Emberwild.Game;

/// <summary>A bonus for having raised so many synergies to their highest level.</summary>
public sealed class SynergyInclusionEffectInfo(CsvRow row)
{
    public readonly int id = row.Int("id");
    public readonly int needValue = row.Optional("need_value", row.Int);
    public readonly string desc = row.TextOrEmpty("loc_desc");

    /// <summary>Percent.</summary>
    public readonly float buffValue = row.Optional("buff_value", row.FloatOr0);

    public readonly ESynergyInclusionBuffType buffType = row.Optional("buff_type", row.Enum<ESynergyInclusionBuffType>);

    /// <summary>
    /// As a fraction for calculating: 15 becomes 0.15.
    /// </summary>
    public float RealBuffValue => buffValue / 100;
    /// <summary>
    /// Counted anew at every reading; reaching needValue exactly is enough.
    /// </summary>
    public bool isActived => SynergyData.Instance.GetMaxSynergyCount() >= needValue;
    public string DESC => LocalizeText.GetText(desc);
}
