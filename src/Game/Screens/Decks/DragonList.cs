namespace Emberwild.Game;

/// <summary>Every dragon there is: those of the player, and the shadows of those she hasn't met. 1232 x 392.</summary>
public sealed partial class DragonList : Picture
{
    private readonly SorterDragon sorter;
    private readonly FilterDragon filter = new();
    private readonly List<Character> allDragons = [];
    private int owned;
    private DateTime day;

    /// <summary>What the list shows, in its order. Pages of single dragons turn over the same list.</summary>
    public List<Character> DataList => filter.FilteredList;

    /// <summary>A dragon was tapped.</summary>
    public Action<Character>? ClickItemCB { get; set; }

    public bool IsEditMode { get; private set; }

    /// <summary>What a tap does; off while something else is being said there.</summary>
    public bool HasHint { set => paper.Active = value; }
    public bool IsPowerShown { get; private set; }

    /// <summary>Once, before it is shown.</summary>
    public void Initialize()
    {
        allDragons.AddRange(DragonsData.Instance.DragonInfoDic.Values.Select(ShadowOf));
        TakeOwned();
        scrollView.OnClickItem += dragon => ClickItemCB?.Invoke(dragon);
        sorter.DataList = DataList!;
        sorter.Initialize();
        sorter.OnClick = () =>
        {
            scrollView.Area!.Offset = 0;
            ShowList();
        };
        filter.OnFilter = sorter.Sort;
        filter.Initialize(allDragons);
        scrollView.SetItems(DataList);
        sorter.HandleClick();
        int whom = Ways.Whom;
        scrollView.BringIntoView(dragon => dragon.Id == whom);
        Add(new Watch(this));
    }

    private static Dragon ShadowOf(DragonInfo row)
    {
        var dragon = new Dragon(row) { Elite = 0 };
        dragon.UpdateStats();
        return dragon;
    }

    /// <summary>Shows what has changed about the dragons. Nobody changes places.</summary>
    public void Refresh()
    {
        float place = scrollView.Area!.Offset;
        if (TakeOwned()) filter.HandleDoFilter();
        else ShowList();
        scrollView.Area.Offset = place;
    }

    /// <summary>Sorts anew: another deck leads.</summary>
    public void Sort() => sorter.Sort();

    /// <summary>The player may have got a dragon since: its record takes the place of the shadow. True when that happened.</summary>
    private bool TakeOwned()
    {
        var dragons = DragonsData.Instance;
        if (owned == dragons.DragonObjectDic.Count) return false;
        owned = dragons.DragonObjectDic.Count;
        for (int i = 0; i < allDragons.Count; i++) allDragons[i] = dragons.FindDragonDataById(allDragons[i].Id) ?? allDragons[i];
        met.Text = LocalizeText.Format("UI/Common_OfTotal", owned, allDragons.Count);
        return true;
    }

    private void ShowList()
    {
        day = ServerTime.Now.Date;
        ShowHint();
        sort.Text = Words.From(() => EnumUtils.ToLocalizedString(sorter.CurrentSorting.type));
        nobody.Active = DataList.Count == 0;
        scrollView.Refresh();
    }

    public void OnEditStart() => SetEditMode(true);
    public void OnEditEnd() => SetEditMode(false);

    private void SetEditMode(bool on)
    {
        IsEditMode = on;
        foreach (var item in items) item.SetActiveCheckBox(on);
        ShowHint();
    }

    private void ShowHint() =>
        hint.Words = T(!IsEditMode
            ? AnyRests ? "UI/DragonList_RestHint" : "UI/DragonList_Hint"
            : AllAreIn ? "UI/DragonList_AllInHint" : "UI/DragonList_EditHint");

    /// <summary>Whoever has won a room of a rift.</summary>
    private bool AnyRests => deck == EDeckType.RIFT_DECK && DragonsData.Instance.DragonObjectDic.Keys.Any(DeckData.Instance.ContainRiftUsedList);

    private bool AllAreIn =>
        deck == EDeckType.Main && DragonsData.Instance.DragonObjectDic.Values.All(static dragon => DeckData.Instance.ContainDragon(dragon.Uid));

    public void HandleClickPowerBtn()
    {
        IsPowerShown = !IsPowerShown;
        foreach (var item in items) item.ShowsPower = IsPowerShown;
    }

    /// <summary>Its place in a deck changed.</summary>
    public void UpdateItem(Character dragon)
    {
        (scrollView.FindItemView(dragon) as UIDragonManagementItem)?.UpdateScrollViewItem(dragon, selected: false);
        ShowHint();
    }

    /// <summary>Eggs may hatch while the list is open, and at midnight those who rest wake up.</summary>
    private sealed class Watch(DragonList list) : Component
    {
        protected override void WhenEnabled() => Run(Look());

        private Steps Look()
        {
            while (true)
            {
                yield return GameUtils.GetCachedWait(1);
                if (list.owned != DragonsData.Instance.DragonObjectDic.Count || list.day != ServerTime.Now.Date) list.Refresh();
            }
        }
    }
}
