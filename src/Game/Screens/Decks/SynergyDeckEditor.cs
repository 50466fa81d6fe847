using System.Text;

namespace Emberwild.Game;

/// <summary>A deck with the synergies that the player has chosen for it.</summary>
public abstract class SynergyDeckEditor : DeckEditor
{
    private const string Missing = "<color=#FF1300>", Met = "<color=#006BFF>";

    private int[] firstEnterSynergy = [];

    protected SynergyDeckEditor(string name, float step, Box first, Look edit = Look.Gold) : base(name, step, first, edit) =>
        (BtnSynergyOpen.Do, BtnSynergyClose.Do) = (HandleBtnSynergyOpen, HandleBtnSynergyClose);

    protected ActionButton BtnSynergyOpen { get; } = new(Look.Blue, T("UI/DragonDeck_SynergyOpen"), "IconMenuSynergy", "SynergyOpen");
    protected ActionButton BtnSynergyClose { get; } = new(Look.Blue, T("UI/DragonDeck_SynergyClose"), "IconMenuDragon", "SynergyClose") { Active = false };
    protected Label SynergyLabel { get; } = new("paperBody") { Align = 0.5f, Box = Box.Fill(16, 0, 16) };

    /// <summary>The list below shows dragons again, or synergies.</summary>
    public event Action<bool>? SwitchCB;

    public bool IsSynergyMode { get; private set; }
    public bool IsSynergyEdited { get; private set; }

    /// <summary>Those from now on are what an undone choice goes back to.</summary>
    protected void BeginSynergies()
    {
        firstEnterSynergy = EditDeck.GetSynergyIds();
        IsSynergyEdited = false;
    }

    public override void Refresh()
    {
        base.Refresh();
        RefreshSynergyLabel();
    }

    public void OnClickSynergy(Synergy synergy)
    {
        if (EditDeck.HasSynergy(synergy.id)) EditDeck.RemoveSynergy(synergy.id);
        else EditDeck.AddSynergy(synergy.id);
        IsSynergyEdited = IsSynergyChanged();
        Refresh();
    }

    /// <summary>Others than at the beginning, in whatever order.</summary>
    private bool IsSynergyChanged() => !EditDeck.GetSynergyIds().Order().SequenceEqual(firstEnterSynergy.Order());

    public void HandleBtnSynergyOpen()
    {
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
            if (IsSynergyMode) HandleBtnSynergyClose();
            base.HandleBtnEdit();
        }
    }

    protected override void OnClickDeckDragon(Character dragon)
    {
        if (!IsSynergyMode) base.OnClickDeckDragon(dragon);
    }

    public override void OnClickClose()
    {
        if (IsSynergyEdited && !IsDeckEdited) AskToSave(ForceSaveAndRestart, UndoSynergy, "CONFIRM_NEED_SAVE_SYNERGY");
        else base.OnClickClose();
    }

    public override void WhenSaved(Action then, Action? stay = null)
    {
        if (IsSynergyEdited) AskToSave(() => { SaveSynergies(); then(); }, () => { RestoreSynergies(); then(); }, "CONFIRM_NEED_SAVE_SYNERGY", stay);
        else base.WhenSaved(then, stay);
    }

    protected override void Save()
    {
        base.Save();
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
        BtnSynergyOpen.Active = !on;
        BtnSynergyClose.Active = on;
        SwitchCB?.Invoke(!on);
    }

    private void SaveSynergies()
    {
        if (!IsSynergyEdited) return;
        Keep();
        SynergyData.Instance.SaveData();
        BeginSynergies();
        NeedReload = true;
    }

    private void UndoSynergy()
    {
        RestoreSynergies();
        Refresh();
        SetSynergyMode(false);
    }

    protected void RestoreSynergies()
    {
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
            text.Append(text.Length > 0 ? " / " : "").Append(synergy.SuitsDeck(EditDeck) ? Met : Missing).Append(synergy.Name).Append("</color>");
        }
        if (text.Length > 0) SynergyLabel.Text = text.ToString();
        else SynergyLabel.Words = T("UI/DragonDeck_NoSynergy");
        SynergyLabel.Colour = text.Length > 0 ? null : "paperInkSoft";
    }
}
