namespace Emberwild.Game;

/// <summary>A condition on the player's progress that opens products, promotions, expeditions and synergies.</summary>
public sealed class UserConditionInfo(CsvRow row)
{
    public readonly int Id = row.Int("id");
    public readonly UserConditionType ConditionType = row.Enum<UserConditionType>("conditiontype");
    public readonly string ConditionTypeText = row.Text("conditiontype");
    public readonly int Value = row.Int("value");
    public readonly string DescKey = row.TextOrEmpty("loc_desc");
}
