/*
 * Ties a feature to a stage, a lord level and a tutorial step, each a required whole number.
 */
namespace Emberwild.Game;

/// <summary>What opens a feature.</summary>
public sealed class ContentsUnlockInfo(CsvRow row)
{
    public readonly EContents Contents = row.Enum<EContents>("contents");
    public readonly int Stage = row.Int("stage");
    public readonly int LordLv = row.Int("lord_lv");
    public readonly int TutorialStep = row.Int("tutorial_step");
}
