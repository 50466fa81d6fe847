/*
 * Lists an event's quests below its banner and passes each Refresh on to their rows. The rows are
 * chosen once, in the constructor.
 */
namespace Emberwild.Game;

/// <summary>The quests of an event. The small dragon on its picture is alive.</summary>
public sealed class UITotalEvent_Quest : EventPage
{
    private readonly UIEventQuestGridItem[] cells;

    public UITotalEvent_Quest(TotalEventInfo row) : base(row)
    {
        // Ids without quest data give null, which OfType drops. A quest that expires later keeps
        // its row until the page is built again.
        cells = [.. row.quest_id.Select(static id => QuestsData.Instance.EventQuestInfoDic.GetValueOrDefault(id)).OfType<EventQuestInfo>()
            .Where(static quest => !quest.IsExpired).Select(static quest => new UIEventQuestGridItem(quest))];
        Children.Add(
        [
            new EventBanner(row.load_img, row.loc_name, row.loc_desc, row.EndTime, room: 280),
            new Glow("#07152A", 0.8f).Around(632, 272, 60, 9),
            new FigureView(row.EndTime == DateTime.MaxValue ? "haru_01" : "bandi_01") { Zoom = 0.78f, Box = Box.At(628, 274) },
            List(cells),
        ]);
    }

    public override void Refresh()
    {
        foreach (var cell in cells) cell.Refresh();
    }
}
