namespace Emberwild.Game;

/// <summary>
/// Before a stage aside of the way: the deck for it above, everybody below. Each kind of stage has its own screen, which fills the deck,
/// calls <see cref="InitSetting"/> and sets off.
/// </summary>
public abstract class UIDeckSetting<TDeck>(TDeck deck, DragonList list) : ZelmarUI where TDeck : SideStageDeck
{
    private readonly SynergyList synergies = new() { Box = Box.At(24, 312, 1232, 392) };

    protected TDeck RefDragonDeck => deck;

    protected ScreenGround Build()
    {
        (deck.Box, list.Box) = (Box.At(24, 80, 1232, 222), Box.At(24, 312, 1232, 392));
        return new(this, T("UI/DeckSetting_Title"), new Page { Children = { list, synergies, deck } });
    }

    /// <summary>Once, when the stage is known.</summary>
    protected void InitSetting()
    {
        deck.Initialize();
        deck.EditStartCB += list.OnEditStart;
        deck.EditEndCB += list.OnEditEnd;
        deck.DragonClickCB += OnClickItem;
        deck.UndoCB += list.Refresh;
        deck.Advised += advised => list.HasHint = !advised;
        synergies.Follow(deck, list);
        deck.SwitchCB += OnSwitch;
        list.ClickItemCB = OnClickItem;
        list.Initialize();
    }

    private void OnSwitch(bool dragons)
    {
        ((ScreenGround)Root).Title = T(dragons ? "UI/DeckSetting_Title" : "UI/SynergyList_Title");
        if (dragons) list.Refresh();
    }

    private void OnClickItem(Character dragon)
    {
        if (DragonsData.Instance.FindDragonDataById(dragon.Id) is not { } owned) GameUtils.Say("NOT_HAVE_DRAGON");
        else if (!deck.IsEditMode) UIDragonManagement.Open(list.DataList, owned, RefreshListAndDeck);
        else
        {
            deck.Switch(owned);
            list.UpdateItem(owned);
        }
    }

    private void RefreshListAndDeck()
    {
        list.Refresh();
        deck.Refresh();
    }

    public override void Back() => deck.OnClickClose();

    /// <summary>Synergies were weighed for this deck; those on the way fight with their own, and so do those aside of it.</summary>
    public override void OnDestroy()
    {
        if (World.Root.Exists() && GameManager.Instance.SideStage is null) BonusManager.Instance.RefreshDeckSynergyBonus(0, true);
        base.OnDestroy();
    }

    /// <summary>The fight begins: nothing that is open stays.</summary>
    protected static void SetOff(SideStage stage)
    {
        if (GameManager.Instance.EnterSideStage(stage)) UIManager.CloseAll();
    }
}
