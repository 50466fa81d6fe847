/*
 * Changes the synergies of the deck and keeps that apart from changing its dragons. OnClickSynergy
 * writes straight into EditDeck, while firstEnterSynergy holds the ids to go back to.
 * SaveSynergies makes the present choice the new starting point, and RestoreSynergies puts the old
 * one back. Before one kind of editing begins, the other is saved or undone, so the two modes do
 * not overlap.
 */
using System.Text;

namespace Emberwild.Game;

/// <summary>The synergies that the player has chosen for the deck.</summary>
public sealed partial class DragonDeck
{
    private const string Missing = "<color=#FF1300>", Met = "<color=#006BFF>";

    private int[] firstEnterSynergy = [];

    /// <summary>The list below shows dragons again, or synergies.</summary>
    public event Action<bool>? SwitchCB;

    public bool IsSynergyMode { get; private set; }
    public bool IsSynergyEdited { get; private set; }

    public void OnClickSynergy(Synergy synergy)
    {
        if (EditDeck.HasSynergy(synergy.id)) EditDeck.RemoveSynergy(synergy.id);
        else EditDeck.AddSynergy(synergy.id);
        IsSynergyEdited = IsSynergyChanged();
        RefreshSynergyLabel();
    }

    /// <summary>Others than at the beginning, in whatever order.</summary>
    private bool IsSynergyChanged() => !EditDeck.GetSynergyIds().Order().SequenceEqual(firstEnterSynergy.Order());

    public void HandleBtnSynergyOpen()
    {
        // Undoing restores the dragons and stays with them; only saving goes on to the synergies.
        if (IsDeckEdited) AskToSave(SaveDeckAndOpenSynergy, UndoEdit);
        else SaveDeckAndOpenSynergy();

        void SaveDeckAndOpenSynergy()
        {
            HandleBtnSave();
            SetSynergyMode(true);
        }
    }

    public override void HandleBtnEdit()
    {
        if (IsSynergyEdited) AskToSave(SaveSynergyAndEdit, UndoSynergy);
        else SaveSynergyAndEdit();

        void SaveSynergyAndEdit()
        {
            // Closing saves the synergies and shows the dragons again, which has to happen before
            // editing starts.
            if (IsSynergyMode) HandleBtnSynergyClose();
            base.HandleBtnEdit();
        }
    }

    protected override void OnClickDeckDragon(Character dragon)
    {
        // The base would call SetEditMode directly and so pass by the question in HandleBtnEdit.
        if (!IsSynergyMode) base.OnClickDeckDragon(dragon);
    }

    public override void OnClickClose()
    {
        // Saving here also closes the screen; undoing takes the choice back and leaves it open.
        if (IsSynergyEdited && !IsDeckEdited) AskToSave(ForceSaveAndRestart, UndoSynergy, "CONFIRM_NEED_SAVE_SYNERGY");
        else base.OnClickClose();
    }

    public override void WhenSaved(Action then, Action? stay = null)
    {
        // Both answers go on with then; the mode stays as it is, unlike with UndoSynergy.
        if (IsSynergyEdited) AskToSave(() => { SaveSynergies(); then(); }, () => { RestoreSynergies(); then(); }, "CONFIRM_NEED_SAVE_SYNERGY", stay);
        else base.WhenSaved(then, stay);
    }

    protected override void Save()
    {
        // An empty deck is not kept: the refusal loads the former dragons and clears IsDeckEdited.
        // The synergies are saved in either case.
        if (IsDeckEdited && EditDeck.Count == 0) RefuseEmptyDeck();
        else base.Save();
        SaveSynergies();
    }

    public void HandleBtnSynergyClose()
    {
        SaveSynergies();
        SetSynergyMode(false);
    }

    private void SetSynergyMode(bool on)
    {
        IsSynergyMode = on;
        btnSynergyOpen.Active = !on;
        btnSynergyClose.Active = on;
        btnPresets.Active = !on;
        // The event tells whether dragons are shown, hence the opposite of on.
        SwitchCB?.Invoke(!on);
    }

    private void SaveSynergies()
    {
        // Without this, merely closing the list would set NeedReload, and OnEditorClosed would
        // restart the stage for nothing.
        if (!IsSynergyEdited) return;
        DeckData.Instance.SaveDeck(EditDeckType);
        SynergyData.Instance.SaveData();
        firstEnterSynergy = EditDeck.GetSynergyIds();
        IsSynergyEdited = false;
        NeedReload = true;
    }

    private void UndoSynergy()
    {
        RestoreSynergies();
        Refresh();
        SetSynergyMode(false);
    }

    private void RestoreSynergies()
    {
        // Cleared first, so that ids chosen since the last save do not remain beside the old ones.
        EditDeck.ClearSynergies();
        foreach (int id in firstEnterSynergy) EditDeck.AddSynergy(id);
        IsSynergyEdited = false;
    }

    private void RefreshSynergyLabel()
    {
        var text = new StringBuilder();
        foreach (int id in EditDeck.GetSynergyIds())
        {
            if (SynergyData.Instance.FindSynergyByID(id) is not { } synergy) continue;
            // Has to run before the count is read. With 2 of 3 conditions active the name gets the
            // Missing colour, with 3 the Met one.
            synergy.SimulateConditions(EditDeck);
            bool met = synergy.SimiulationActiveConditionList.Count >= synergy.SynergyConditionList.Count;
            // Goes by the text and not by the index, so an id that was skipped leaves no stray
            // slash at the front.
            text.Append(text.Length > 0 ? " / " : "").Append(met ? Met : Missing).Append(synergy.Name).Append("</color>");
        }
        if (text.Length > 0) synergyLabel.Text = text.ToString();
        else synergyLabel.Words = T("UI/DragonDeck_NoSynergy");
        synergyLabel.Colour = text.Length > 0 ? null : "paperInkSoft";
    }
}
