namespace Emberwild.Game;

/// <summary>What a synergy says about itself.</summary>
public sealed partial class Synergy
{
    private static readonly (string Kind, string Sign)[] Signs = [("atk_up", "ATK"), ("def_up", "DEF"), ("hp_up", "HP"), ("all_stat_up", "ALL")];

    /// <summary>Which values of dragons it raises; empty when it does something else.</summary>
    private string Sign => Array.Find(Signs, one => $"{BuffType}".StartsWith(one.Kind)).Sign ?? "";

    /// <summary>What it brings now.</summary>
    public string GetBuffText() => BuffType switch
    {
        EBonusType.ingame_speed_up => string.Create(Numbers.Culture, $"{LocalizeText.GetText("UI/게임속도")} +{BuffValue:F2}%"),
        EBonusType.accel_wave_start => string.Create(Numbers.Culture, $"{LocalizeText.GetText("Buff/BUFF_NAME_401001")} +{BuffValue:F0}"),
        _ => StatText(BuffValue),
    };

    /// <summary>What one more level brings.</summary>
    public string GetIncreaseText() => StatText(row.buffIncValue);

    private string StatText(float value) => Sign is { Length: > 0 } sign ? string.Create(Numbers.Culture, $"{sign} +{value:F2}%") : "";

    /// <summary>For whom it is; empty when that is nobody in particular.</summary>
    public string GetTargetIconName()
    {
        if (Sign.Length == 0) return "";
        string kind = $"{BuffType}", whom = kind[(kind.LastIndexOf('_') + 1)..];
        return Enum.TryParse(whom, ignoreCase: true, out EAttr attr) ? UISpriteName.GetCardAttrIcon(attr)
            : Enum.TryParse(whom, ignoreCase: true, out ERole role) ? UISpriteName.GetCardRoleIcon(role)
            : UISpriteName.GetAllAttrIcon();
    }

    public string GetRankSpriteName() => UISpriteName.GetRankIcon((ERank)Rank);
}
