using System.Collections.Immutable;
using System.Globalization;

namespace Emberwild.Game;

/// <summary>One page of the events screen.</summary>
public sealed class TotalEventInfo(CsvRow row) : ITimedRow
{
    public readonly string id = row.Text("id");
    public readonly ETotalEventType event_type = row.Enum<ETotalEventType>("event_type");
    public readonly string loc_name = row.Text("loc_name");
    public readonly string loc_desc = row.Text("loc_desc");
    public DateTime StartTime { get; } = row.Start("start_time");
    public DateTime EndTime { get; } = row.End("end_time");

    /// <summary>Percentage points added to the chance that a summoned egg hatches at once.</summary>
    public readonly float ratevalue = row.Optional("ratevalue", row.FloatOr0);

    /// <summary>The screen that a page of the kind shortcut opens, and the shop tab it selects there.</summary>
    public readonly EContents shortcutcontent = row.Enum<EContents>("shortcutcontent");
    public readonly EProductType subtab = row.Enum<EProductType>("subtab");

    public readonly int drop_event_id = row.IntOr0("drop_event_id");
    public readonly ImmutableArray<int> shop_product_id = Ids(row, "shop_product_id");
    public readonly ImmutableArray<int> quest_id = Ids(row, "quest_id");

    /// <summary>The login-reward board of the kind attend.</summary>
    public readonly string attend_id = row.AnyText("attend_id");

    /// <summary>Id of the event's currency.</summary>
    public readonly int cost_id = row.IntOr0("cost_id");
    public readonly int roulette_cost_count = row.IntOr0("roulette_cost_count");
    public readonly int roulette_max_count = row.IntOr0("roulette_max_count");
    public readonly int roulette_refresh_cost = row.IntOr0("roulette_refresh_cost");
    public readonly ImmutableArray<ItemAmount> roulette_items = row.Many("roulette_item_{0:D2}", 1, 8, row.Reward).RemoveAll(r => r.Id == 0);

    public readonly string load_img = row.AnyText("load_img");

    public string GetName() => LocalizeText.GetText(loc_name);
    public string GetLocDesc() => LocalizeText.GetText(loc_desc);

    /// <summary>Of the calendar alone. Gifts that were all taken are still shown for a day, and a letter until its numbers are fetched.</summary>
    public bool IsInPeriod => ServerTime.IsBetween(StartTime, EndTime) && !(event_type == ETotalEventType.attend && IsAttendFinished);

    private bool IsAttendFinished =>
        RewardSystemsData.Instance.GetLoginReward(attend_id) is not { LOGIN_REWARD_TEMPLATE: { } board } record || board.GetRewardSet() is not { } gifts
        || record.CURRENT_REWARD_DAY > gifts.RewardsByDay.Count && !record.HoldsNumber
            && ServerTime.Now.Date.Ticks >= record.GET_TICK + 2 * TimeSpan.TicksPerDay;

    /// <summary>Every quest of it is over. True for an event of quests without any.</summary>
    public bool IsAllQuestsDone => event_type == ETotalEventType.quest
        && quest_id.All(static id => QuestsData.Instance.EventQuestInfoDic.GetValueOrDefault(id) is not { IsExpired: false });

    /// <summary>Something waits to be collected: today's gift, or what was won.</summary>
    public bool HasReward => event_type switch
    {
        ETotalEventType.attend => RewardSystemsData.Instance.GetLoginReward(attend_id) is { LOGIN_REWARD_TEMPLATE.AutoGet: 0 } gifts && gifts.CanReceiveToday(),
        ETotalEventType.quest => quest_id.Any(static id => QuestsData.Instance.EventQuestDic.GetValueOrDefault(id) is { IsReady: true }),
        ETotalEventType.bingo => new BingoBoard(this).HasReward,
        _ => false,
    };

    /// <summary>What monsters drop for it.</summary>
    public DropEventInfo? GetDropEventInfo() => DropEventsData.Instance.GetDropEventTemplate(drop_event_id);

    private static ImmutableArray<int> Ids(CsvRow row, string column)
    {
        string[] parts = row.AnyText(column).Split(';', StringSplitOptions.RemoveEmptyEntries);
        return [.. parts.Select(part => int.TryParse(part, NumberStyles.None, CultureInfo.InvariantCulture, out int id)
            ? id
            : throw row.Wrong(column, $"\"{part}\" is no id"))];
    }
}
