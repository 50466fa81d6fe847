namespace Emberwild.Game;

public sealed class EggItemInfo(CsvRow row)
    : RankedItemInfo(row, EItemType.Egg, RankRateTables.Of(row.Enum<EEggType>("egg_type")))
{
    public readonly EEggType EggType = row.Enum<EEggType>("egg_type");
    public readonly ERank EggGrade = row.Enum<ERank>("egg_grade");
    public readonly ERole Role = row.Role("role");
    public readonly string RoleText = row.Text("role");

    /// <summary>Stages to clear until it hatches.</summary>
    public readonly int HatchingStage = row.Int("hatching_stage");

    public readonly string InfoKey = row.TextOrEmpty("loc_info");

    /// <summary>Who may hatch, told by the very weights that decide it.</summary>
    public string Odds => LocalizeText.GetTextFormat(InfoKey, string.Join(", ", Ranks.Zip(Weights, (rank, weight) =>
        string.Create(Numbers.Culture, $"{rank} {(TotalWeight > 0 ? weight / TotalWeight : 1):0.#%}"))));

    public readonly string Code = row.TextOrEmpty("code");
    public readonly string Icon = row.Text("icon");

    /// <summary>For where an egg is looked at closely.</summary>
    public string LargeIcon => Icon + "Large";

    /// <summary>The dragon that an egg of the kind Egg_s hatches.</summary>
    public readonly int SpecificId = row.IntOr0("specificId");
}
