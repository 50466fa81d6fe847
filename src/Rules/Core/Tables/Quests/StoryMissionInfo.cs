/*
 * Adds a story's level, texts, place and shortcut to the goal and reward that QuestInfo reads from
 * the same row.
 */
namespace Emberwild.Game;

/// <summary>One mission of a story book. Its <see cref="QuestInfo.Id"/> names the book.</summary>
public sealed class StoryMissionInfo(CsvRow row) : QuestInfo(row)
{
    public readonly int Lv = row.Int("lv");
    public readonly string MainTitleKey = row.Text("loc_maintitle");
    public readonly string MainSummaryKey = row.Text("loc_mainsummary");
    public readonly string Icon = row.Text("icon");
    public readonly string PlaceKey = row.Text("loc_place");
    /// <summary>
    /// Attr and AttrText share one cell: Attr ignores letter case, AttrText keeps the spelling. A
    /// number there throws.
    /// </summary>
    public readonly EAttr Attr = row.Attr("attr");
    public readonly string AttrText = row.Text("attr");
    public readonly int DialogueId = row.IntOr0("dialogeid");
    public readonly int UseDrop = row.IntOr0("usedrop");
    public readonly EContents Shortcut = row.Enum<EContents>("shortcut");
}
