using System.Numerics;

namespace Emberwild.Game;

/// <summary>
/// Five places for dragons, to look at or to change. While it is being changed, a tap on a dragon puts it in or takes it out.
/// What was changed has to be saved, or is undone.
/// </summary>
public abstract class DeckEditor : Picture
{
    protected DeckEditor(string name, float step, Box first, Look edit = Look.Gold) : base("Panel", name)
    {
        Places = [.. Enumerable.Range(0, Deck.Size).Select(slot => new DeckPlace($"Place{slot}", OnClickDeckDragon, HandleBtnEdit)
        {
            Refuse = () => SayWhatOpens(slot), Box = first with { Offset = first.Offset + new Vector2(slot * step, 0) },
        })];
        BtnEdit = new(edit, T("UI/DragonDeck_Edit"), "IconEdit", nameof(BtnEdit)) { Do = HandleBtnEdit };
        BtnSave = new(Look.Gold, T("UI/DragonDeck_Save"), "IconSave", nameof(BtnSave)) { Do = HandleBtnSave, Active = false };
        Children.Add([.. Places, BtnEdit, BtnSave]);
    }

    protected DeckPlace[] Places { get; }
    public ActionButton BtnEdit { get; }
    public ActionButton BtnSave { get; }
    protected Label TMPTotalPower { get; } = new("numberBig");

    /// <summary>Of all who are in it, with what its synergies add.</summary>
    protected long TotalPower { get; private set; }

    public event Action? EditStartCB, EditEndCB;

    /// <summary>Other dragons are in the deck than before, all at once.</summary>
    public event Action? UndoCB;

    /// <summary>While the deck is being changed, one of its dragons was tapped.</summary>
    public event Action<Character>? DragonClickCB;

    /// <summary>Who fills it may be asked to by a quest.</summary>
    protected virtual bool CountsForQuests => true;

    public EDeckType EditDeckType { get; protected set; }
    public abstract Deck EditDeck { get; }

    /// <summary>Somebody was put in or taken out, or at least tried to.</summary>
    public bool IsDeckEdited { get; protected set; }

    /// <summary>The battle has to fetch the dragons anew.</summary>
    public bool NeedReload { get; protected set; }
    public bool IsEditMode { get; private set; }

    public bool ContainDragon(Character dragon) => EditDeck.HasDragon(dragon.Uid);

    public virtual void Refresh()
    {
        for (int slot = 0; slot < Places.Length; slot++)
        {
            if (DragonsData.Instance.FindDragonDataByUid(EditDeck[slot]?.Did) is { } dragon)
                Places[slot].Show(dragon);
            else ShowEmpty(slot);
        }
        TotalPower = BonusManager.Instance.PowerOf(EditDeck);
        TMPTotalPower.Text = Numbers.Whole(TotalPower);
    }

    protected abstract void ShowEmpty(int slot);
    protected virtual void SayWhatOpens(int slot) { }

    public bool AddDragon(Character dragon) => Change(dragon, Admits, Add);
    public bool RemoveDragon(Character dragon) => Change(dragon, ContainDragon, Remove);

    /// <summary>Puts it in, or takes it out.</summary>
    public bool Switch(Character dragon) => ContainDragon(dragon) ? RemoveDragon(dragon) : AddDragon(dragon);

    private bool Change(Character dragon, Func<Character, bool> isAllowed, Action<Character> change)
    {
        if (!IsEditMode) return false;
        IsDeckEdited = true;
        if (!isAllowed(dragon)) return false;
        change(dragon);
        Refresh();
        return true;
    }

    /// <summary>Says why not, if not.</summary>
    protected abstract bool Admits(Character dragon);
    protected abstract void Add(Character dragon);
    protected virtual void Remove(Character dragon) => EditDeck.RemoveDragon(dragon.Uid);

    protected virtual void OnClickDeckDragon(Character dragon)
    {
        if (IsEditMode) DragonClickCB?.Invoke(dragon);
        else SetEditMode(true);
    }

    public virtual void HandleBtnEdit() => SetEditMode(true);

    public void HandleBtnSave()
    {
        Save();
        SetEditMode(false);
    }

    /// <summary>Ends with a question if something isn't saved.</summary>
    public void SetEditMode(bool on)
    {
        if (on == IsEditMode) return;
        if (!on && IsDeckEdited)
        {
            AskToSave(HandleBtnSave, UndoEdit);
            return;
        }
        IsEditMode = on;
        BtnEdit.Active = !on;
        BtnSave.Active = on;
        (on ? EditStartCB : EditEndCB)?.Invoke();
    }

    /// <summary>Keeps what was changed.</summary>
    protected virtual void Save()
    {
        if (!IsDeckEdited) return;
        Keep();
        if (CountsForQuests) QuestTracker.Instance.SetQuestCount(QuestBehaviour.dragon_use_count, EditDeck.Count);
        IsDeckEdited = false;
        NeedReload = true;
    }

    protected abstract void Keep();
    protected abstract void Restore();

    public void UndoEdit()
    {
        Restore();
        IsDeckEdited = false;
        Refresh();
        SetEditMode(false);
        DeckReplaced();
    }

    protected void DeckReplaced() => UndoCB?.Invoke();

    /// <summary>Goes on once nothing is left to save.</summary>
    /// <param name="stay">The player would rather go on with this deck.</param>
    public virtual void WhenSaved(Action then, Action? stay = null)
    {
        if (IsDeckEdited) AskToSave(() => { HandleBtnSave(); then(); }, () => { UndoEdit(); then(); }, stay: stay);
        else then();
    }

    /// <summary>The player wants to leave the screen.</summary>
    public virtual void OnClickClose()
    {
        if (IsDeckEdited) AskToSave(ForceSaveAndRestart, UndoEdit);
        else GetAbove<ZelmarUI>()?.Close();
    }

    protected void ForceSaveAndRestart()
    {
        HandleBtnSave();
        GetAbove<ZelmarUI>()?.Close();
    }

    protected static void AskToSave(Action save, Action undo, string question = "CONFIRM_NEED_SAVE_DECK", Action? stay = null) =>
        UIManager.Instance.AskToSave(LocalizeText.Translate(question), save, undo, stay);
}
