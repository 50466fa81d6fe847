namespace Emberwild.Game;

/// <summary>The five kept decks: the deck in use can be put into any of them, or be filled from it.</summary>
public sealed partial class UIDeckManagement : ZelmarUI
{
    private Action? loadDeckCb, saveDeckCb;
    private EDeckType inUse;

    /// <param name="inUse">The one that the player is looking at.</param>
    /// <param name="loaded">The deck in use is another one now. Nothing is saved yet.</param>
    /// <param name="saved">The player has saved it where it belongs.</param>
    public static void Open(EDeckType inUse, Action loaded, Action saved)
    {
        if (UIManager.Open<UIDeckManagement>(Template) is not { } popup) return;
        popup.inUse = inUse;
        popup.loadDeckCb = loaded;
        popup.saveDeckCb = saved;
        popup.Refresh();
    }

    private void Refresh()
    {
        foreach (var row in rows) row.SetSavedDeckInfo(DeckData.Instance[row.DeckIndex]!, row.DeckIndex == (int)inUse);
    }

    private void HandleBtnDeckLoad(int index)
    {
        if (DeckData.Instance[index] is not { Count: > 0 })
        {
            GameUtils.Say("LOAD_EMPTY_DECK");
            return;
        }
        DeckData.Instance.LoadDeck((EDeckType)index);
        Close();
        loadDeckCb?.Invoke();
    }

    private void HandleBtnSaveDeck(int index)
    {
        if (DeckData.Instance.CurrDeck.Count == 0) GameUtils.Refuse("UI/DragonDeck_Nobody");
        else GameUtils.Ask(LocalizeText.Format("CONFIRM_SAVE_DECK", index), () =>
        {
            if (index == (int)inUse) saveDeckCb?.Invoke();
            DeckData.Instance.SaveDeck((EDeckType)index);
            Refresh();
        });
    }
}
