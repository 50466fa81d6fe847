namespace Emberwild.Game;

/// <summary>How likely each rank from C to SS is, by the way something is drawn.</summary>
public static class RankRateTables
{
    public static ReadOnlySpan<float> DragonRankRates => [0.94f, 0.05f, 0.01f, 0, 0];
    public static ReadOnlySpan<float> SpecialEggRankRates => [0, 0.95f, 0.05f, 0, 0];
    public static ReadOnlySpan<float> EquipmentBoxRankRates => [0.5f, 0.25f, 0.15f, 0.077f, 0.023f];
    public static ReadOnlySpan<float> RelicRankRates => [0.6f, 0.295f, 0.07f, 0.03f, 0.004f];
    public static ReadOnlySpan<float> EventEggRankRates => [0.93f, 0.05f, 0.02f, 0, 0];

    /// <summary>An egg of a kind without a table hatches one certain dragon or none.</summary>
    public static ReadOnlySpan<float> Of(EEggType egg) => egg switch
    {
        EEggType.Egg_ca or EEggType.Egg_n => DragonRankRates,
        EEggType.Egg_ba => SpecialEggRankRates,
        EEggType.Egg_ca_eggevent => EventEggRankRates,
        _ => default,
    };

    public static ReadOnlySpan<float> Of(EBoxItemKind box) => box switch
    {
        EBoxItemKind.Dragon => DragonRankRates,
        EBoxItemKind.Equipment => EquipmentBoxRankRates,
        EBoxItemKind.AttrRelic or EBoxItemKind.SpecialRelic => RelicRankRates,
        _ => default,
    };
}
