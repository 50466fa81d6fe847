namespace Emberwild.Game;

/// <summary>The player's decks above all dragons. A tap on a dragon opens its page, or puts it into the deck while that is being changed.</summary>
public sealed partial class UIDragonList : ZelmarUI
{
    private UITab refTab = null!;

    private static Preferences Preferences => World.Current.Get<Preferences>();

    /// <summary>Fills itself before it is seen.</summary>
    public override void OnPush()
    {
        int kind = DeckData.SelectedDeckType;
        Preferences.Set(PrefsKeys.SelectedDeckType, kind);
        refTab = new UITab([.. tabs.Select(static tab => (tab, (Node?)null))]);
        refTab.ActiveTab(kind - 1);
        refTab.Selected += index => ShowDeck((EDeckType)(index + 1));

        deck.Initialize((EDeckType)kind);
        deck.EditStartCB += list.OnEditStart;
        deck.EditEndCB += list.OnEditEnd;
        deck.DragonClickCB += OnClickItem;
        deck.UndoCB += list.Refresh;
        synergies.Follow(deck, list);
        deck.SwitchCB += dragons => header.Title = T(dragons ? "UI/DragonList_Title" : "UI/SynergyList_Title");
        list.ClickItemCB = OnClickItem;
        list.Initialize();
    }

    private void ShowDeck(EDeckType kind)
    {
        if (kind != deck.EditDeckType) deck.WhenSaved(() => RefreshDeckList(kind), stay: () => refTab.ActiveTab((int)deck.EditDeckType - 1));
    }

    private void RefreshDeckList(EDeckType kind)
    {
        Preferences.Set(PrefsKeys.SelectedDeckType, (int)kind);
        deck.Initialize(kind);
        list.Sort();
        if (deck.IsSynergyMode) synergies.Initialize((int)kind);
    }

    private void OnClickItem(Character dragon)
    {
        // An egg may have hatched since the card was made.
        var owned = DragonsData.Instance.FindDragonDataById(dragon.Id);
        if (!deck.IsEditMode) OpenManagement(owned ?? dragon);
        else if (owned is null) GameUtils.Say("NOT_HAVE_DRAGON");
        else
        {
            deck.Switch(owned);
            list.UpdateItem(owned);
        }
    }

    private void OpenManagement(Character dragon)
    {
        list.Refresh();
        UIDragonManagement.Open(list.DataList, dragon, OnManagementClosed);
    }

    private void OnManagementClosed()
    {
        list.Refresh();
        deck.Refresh();
    }

    public override void Back() => deck.OnClickClose();

    public override void OnDestroy()
    {
        if (World.Root.Exists())
        {
            deck.OnEditorClosed();
            Preferences.Set(PrefsKeys.SelectedDeckType, (int)deck.EditDeckType);
        }
        base.OnDestroy();
    }
}
