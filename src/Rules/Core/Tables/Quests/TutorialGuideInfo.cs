/*
 * Reads one guide page, with its picture, text, step and arrow position.
 */
namespace Emberwild.Game;

/// <summary>One page of the guide to a feature.</summary>
public sealed class TutorialGuideInfo(CsvRow row)
{
    /// <summary>
    /// Id and Contents come from the same cell; a name outside EContents stays in Id but gives None
    /// in Contents.
    /// </summary>
    public readonly string Id = row.Text("id");
    public readonly EContents Contents = row.Enum<EContents>("id");
    public readonly string Img = row.Text("img");
    public readonly int Step = row.Int("step");
    public readonly string DescKey = row.Text("loc_desc");
    public readonly int Arrow = row.IntOr0("arrow");
    public readonly float PosX = row.FloatOr0("posx");
    public readonly float PosY = row.FloatOr0("posy");
}
