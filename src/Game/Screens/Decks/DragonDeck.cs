namespace Emberwild.Game;

/// <summary>The deck that fights in the battle, and the five that are kept for it.</summary>
public sealed partial class DragonDeck : SynergyDeckEditor
{
    private const float BeforeRestart = 1;

    private EDeckType firstEnterType;

    public override Deck EditDeck => DeckData.Instance.CurrDeck;

    /// <summary>Puts one of the kept decks to use.</summary>
    public void Initialize(EDeckType kind)
    {
        var fighting = EditDeck.GetDragonIds();
        bool isFirst = EditDeckType == 0;
        EditDeckType = kind;
        DeckData.Instance.LoadDeck(kind);
        if (isFirst)
        {
            firstEnterType = kind;
            NeedReload = !EditDeck.GetDragonIds().SequenceEqual(fighting);
        }
        BeginSynergies();
        Refresh();
    }

    protected override void ShowEmpty(int slot)
    {
        var decks = DeckData.Instance;
        if (decks.IsDeckSlotOpen(slot)) Places[slot].ShowFree();
        else Places[slot].ShowClosed(T("LOCK_OPEN_TOOLTIP", decks.GetLockConditionInt(slot)));
    }

    protected override void SayWhatOpens(int slot) =>
        GameUtils.ShowToast(LocalizeText.Format("SHORTCUT_NEED_STAGE", DeckData.Instance.GetLockConditionInt(slot)));

    protected override bool Admits(Character dragon) => DeckData.Instance.IsDeckAvailable(dragon);

    protected override void Add(Character dragon)
    {
        DeckData.Instance.AddDragonToCurrDeck(dragon);
        AudioController.Instance.PlaySound(ESound.deckin);
    }

    protected override void Remove(Character dragon)
    {
        base.Remove(dragon);
        AudioController.Instance.PlaySound(ESound.deckout);
    }

    protected override void Keep() => DeckData.Instance.SaveDeck(EditDeckType);

    protected override void Save()
    {
        if (IsDeckEdited && EditDeck.Count == 0) RefuseEmptyDeck();
        base.Save();
    }

    /// <summary>Without any dragon the lord would fight alone: those from before stay.</summary>
    private void RefuseEmptyDeck()
    {
        GameUtils.Refuse("UI/DragonDeck_Nobody");
        Restore();
        IsDeckEdited = false;
        Refresh();
        DeckReplaced();
    }

    protected override void Restore() => DeckData.Instance.LoadDeck(EditDeckType);

    private void OpenPresets()
    {
        if (IsSynergyMode) HandleBtnSynergyClose();
        UIDeckManagement.Open(EditDeckType, TakePreset, HandleBtnSave);
    }

    /// <summary>The deck was filled from another one. That is a change like any other.</summary>
    private void TakePreset()
    {
        SetEditMode(true);
        IsDeckEdited = true;
        Refresh();
        DeckReplaced();
    }

    /// <summary>Whoever has only looked at an empty deck keeps her dragons.</summary>
    private void LeaveEmptyDeck()
    {
        if (EditDeckType == firstEnterType) return;
        EditDeckType = firstEnterType;
        Restore();
        GameUtils.Say("LOAD_EMPTY_DECK");
    }

    /// <summary>A deck that changed begins the stage anew; meanwhile nothing can be touched.</summary>
    public void OnEditorClosed()
    {
        // Somebody closed all screens without asking.
        if (IsDeckEdited) Restore();
        if (IsSynergyEdited) RestoreSynergies();
        if (EditDeck.Count == 0) LeaveEmptyDeck();
        // Aside of the way another deck may be fighting. The way back counts anew.
        if (GameManager.Instance.SideStage is null) BonusManager.Instance.RefreshDeckSynergyBonus((int)EditDeckType, true);
        if (!NeedReload && EditDeckType == firstEnterType) return;
        DeckData.Instance.SaveData();
        UIManager.BlockTouch(false);
        GameUtils.ShowToast(LocalizeText.Translate("RESTART_STAGE"), static () =>
        {
            GameManager.Instance.ReloadDragonAndRestartStage();
            UIManager.BlockTouch(true);
        }, BeforeRestart);
    }
}
