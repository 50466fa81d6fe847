namespace Emberwild.Game;

public static class RelicList
{
    /// <summary>Shows all relics of the player, the best first. The one that was chosen stays so.</summary>
    /// <param name="page">about the chosen one</param>
    /// <param name="none">instead of the page while there are no relics</param>
    /// <param name="wanted">The first such one is chosen when none was yet.</param>
    public static void Fill(InfinityScrollView<Relic> list, Widget page, Widget none, Action<Relic> show, Predicate<Relic>? wanted = null)
    {
        list.SetItems([.. RelicsData.Instance.RelicObjectDic.Values.Order(Comparer<Relic>.Create(SortComparers.CompareRelicByRankDesc))]);
        bool any = list.DataList.Count > 0;
        (page.Active, none.Active) = (any, !any);
        if (list.SelectedItemData is { } chosen) show(chosen);
        else list.ClickItemAt(wanted is null ? 0 : Math.Max(0, list.DataList.FindIndex(wanted)));
    }

    /// <summary>The player looks at it: it is no longer new.</summary>
    public static void Meet(InfinityScrollView<Relic> list, Relic relic)
    {
        string id = relic.Id.ToString(Numbers.Culture);
        if (!RelicsData.Instance.NewIdList.Contains(id)) return;
        RelicsData.Instance.BecomeOldRelic(id);
        list.Refresh();
    }
}
