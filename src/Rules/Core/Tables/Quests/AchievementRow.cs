namespace Emberwild.Game;

public sealed class AchievementRow(CsvRow row) : QuestInfo(row)
{
    /// <summary>The achievement's id at the games service.</summary>
    public readonly string GoogleId = row.Text("google_id");

    public readonly int MaxLevel = row.IntOr0("max_level");
}
