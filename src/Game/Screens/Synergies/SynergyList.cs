namespace Emberwild.Game;

/// <summary>All synergies for one deck: those in it first, then the player's others, then those still to open. 1232 x 392.</summary>
public sealed partial class SynergyList : Picture
{
    private readonly FilterSynergy filter = new();
    private int deckIndex;
    private Action? tried;

    /// <summary>The player wants one in the deck, or out of it.</summary>
    public Action<Synergy>? ClickItemCB { get; set; }

    /// <summary>Takes the place of the dragons while the deck's synergies are chosen.</summary>
    public void Follow(SynergyDeckEditor deck, Widget dragons)
    {
        ClickItemCB = deck.OnClickSynergy;
        tried = deck.Refresh;
        deck.SwitchCB += showsDragons =>
        {
            (dragons.Active, Active) = (showsDragons, !showsDragons);
            if (Active) Initialize((int)deck.EditDeckType);
        };
    }

    private Deck? Deck => DeckData.Instance[deckIndex];

    /// <summary>Each time it is opened, or another deck is looked at.</summary>
    public void Initialize(int deckIndex)
    {
        this.deckIndex = deckIndex;
        SynergyData.Instance.OpenEarned();
        filter.OnFilter = () => ShowFiltered(fromStart: true);
        synergies.OnClickItem -= OnClickItem;
        synergies.OnClickItem += OnClickItem;
        Rebuild(fromStart: true);
    }

    private void Rebuild(bool fromStart)
    {
        var (data, rows) = (SynergyData.Instance, SynergyData.Instance.SynergyInfoDic.Values);
        foreach (var synergy in data.SynergyObjectDic.Values) synergy.CheckActiveConditions(deckIndex);
        filter.Initialize([.. rows.Select(row => data.FindSynergyByID(row.id) ?? new Synergy(row))]);
        ShowFiltered(fromStart);
        ShowCount();
    }

    /// <summary>A try can change the deck's power, and the chances of all others.</summary>
    private void OnTried()
    {
        synergies.Refresh();
        tried?.Invoke();
    }

    private void ShowFiltered(bool fromStart)
    {
        filter.FilteredList.Sort(SortComparers.CompareSynergy);
        synergies.SetItems(filter.FilteredList, fromStart);
    }

    private void ShowCount()
    {
        var data = SynergyData.Instance;
        title.Words = T(inclusionInfo.Active ? "UI/SynergyList_Max" : "UI/SynergyList_Owned");
        int reached = inclusionInfo.Active ? data.GetMaxSynergyCount() : data.SynergyObjectDic.Count;
        count.Text = $"[{Tinted(reached, "#00C1FF")}/{data.SynergyInfoDic.Count}]";
    }

    private void OnClickItem(Synergy synergy)
    {
        if (!SynergyData.Instance.ContainSynergy(synergy.id)) return;
        ClickItemCB?.Invoke(synergy);
        // Another one may have had to make room.
        synergies.Refresh();
    }

    private void OnClickInclusionEffectBtn(bool shown)
    {
        inclusionInfo.Active = note.Active = shown;
        synergies.Active = filterBtn.Active = !shown;
        inclusionWords.Style = shown ? "buttonSmallGold" : "buttonSmall";
        inclusionBtn.Box = Box.At(shown ? 1032 : 876, 10, 180, 44);
        if (shown) ShowSetBonuses();
        ShowCount();
    }
}
