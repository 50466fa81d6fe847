namespace Emberwild.Game;

/// <summary>The festivals that take place now, a tab for each. While it is open they come and go by the server's clock.</summary>
public sealed partial class UITotalEvent : ZelmarUI
{
    private List<TotalEventInfo> running = [];
    private SideTabs? tabs;
    private EventPage? page;
    private DateTime day;

    /// <summary>The id of the event on whose page it opens.</summary>
    public string Force_Select { get; set; } = "";

    /// <summary>Shops show their money themselves.</summary>
    public override int DealsInItem => page is UITotalEvent_Roulette wheel ? wheel.TOTAL_EVENT_TEMPLATE.cost_id : 0;

    private static List<TotalEventInfo> WithSomethingToDo => [.. TotalEventsData.Instance.GetCurrentTotalEventList().Where(static row => !row.IsAllQuestsDone)];

    public override void OnStart()
    {
        InitPage();
        Repeat(0.5f, Follow);
    }

    /// <summary>Nothing changes under the player's hands: not while a popup lies over it, nor while the wheel turns.</summary>
    private void Follow()
    {
        if (!Active || !World.Input.Enabled) return;
        // A festival's gifts come with the rest of it.
        if (day != ServerTime.Now.Date) RewardSystemsData.Instance.CheckNewRewardInstance();
        if (day != ServerTime.Now.Date || !running.SequenceEqual(WithSomethingToDo)) InitPage();
        else page?.Refresh();
        RefreshRedPoint();
    }

    public void InitPage()
    {
        string wanted = Force_Select.Length > 0 ? Force_Select : page?.TOTAL_EVENT_TEMPLATE.id ?? "";
        (running, day, Force_Select) = (WithSomethingToDo, ServerTime.Now.Date, "");
        UIUtils.DestroyChildren(tabColumn);
        RefEmptyContent.Active = running.Count == 0;
        tabs = new([.. running.Select(static row => (IconOf(row), Named(row.loc_name), (Node?)null))]);
        tabColumn.Children.Add(tabs);
        tabs.Pages.Selected += index => RefreshListByEventType(running[index]);
        if (running.Count == 0) RefreshListByEventType(null);
        else tabs.Pages.ActiveTab(running.FindIndex(row => row.id == wanted) is >= 0 and var same ? same : Math.Max(0, running.FindIndex(IsLikeShown)));
        RefreshRedPoint();
    }

    /// <summary>Whoever stands at a stall when the next festival begins stands at its stall then.</summary>
    private bool IsLikeShown(TotalEventInfo row) => row.event_type == page?.TOTAL_EVENT_TEMPLATE.event_type;

    private void RefreshListByEventType(TotalEventInfo? row)
    {
        UIUtils.DestroyChildren(content);
        page = row is null ? null : PageOf(row, RefreshRedPoint);
        if (page is not null) content.Children.Add(page);
        UIManager.Instance.ShowPurses();
    }

    public void RefreshRedPoint()
    {
        for (int i = 0; i < running.Count; i++) tabs!.Mark(i, running[i].HasReward);
    }
}
