/*
 * Checks how decks are edited, saved, switched and abandoned, on the dragon list screen and on
 * deck widgets placed alone on a canvas. Two states matter throughout: CurrDeck, which changes
 * with each accepted tap, and the stored deck of a kind, which Kept reads and which changes on
 * saving. Most of the tests note the stored ids first, act through Visit, and then compare both.
 * The raid deck and the synergies have their own tests, since they follow further rules about
 * counts and payment.
 */
using static Emberwild.Game.Tests.Visit;

namespace Emberwild.Game.Tests;

public sealed class DeckScreenTests : IDisposable
{
    private const int Newcomer = 101001, Stranger = 105001;

    private readonly Visit visit = new();

    public void Dispose() => visit.Dispose();

    private static DeckData Decks => DeckData.Instance;
    /// <summary>
    /// Reads the deck stored under its kind, not the one being edited, so it shows what has really
    /// been saved.
    /// </summary>
    private static IEnumerable<int> Kept(EDeckType kind) => Decks[(int)kind]!.GetDragonIds();
    private DragonList List => (DragonList)visit.Player.Await(nameof(DragonList));
    private DragonDeck Deck => (DragonDeck)visit.Player.Await(nameof(DragonDeck));

    private static void Meet(int id)
    {
        DragonsData.Instance.AddDragon(id, 1);
        UserData.UserStat.UpdateHighestStage(EAttr.Water, 12);
    }

    [Fact]
    public void A_dragon_is_put_into_the_deck_and_stays_once_that_is_saved()
    {
        Meet(Newcomer);
        var before = Kept(EDeckType.Main).ToArray();
        visit.Open<UIDragonList>(UIDragonList.Template);
        visit.Tap("BtnEdit");
        visit.TapCard(Newcomer);
        // The tap has changed only the deck in hand; the stored one waits for the save.
        Assert.Equal(before, Kept(EDeckType.Main));
        visit.Tap("BtnSave");
        Assert.Equal([.. before, Newcomer], Kept(EDeckType.Main));
        // NeedReload tells that the saved deck differs from the one in the fight.
        Assert.Equal((false, true), (Deck.IsEditMode, Deck.NeedReload));

        visit.Tap("BtnEdit");
        // A tap on a dragon that is already in the deck takes it out again.
        visit.TapCard(Newcomer);
        visit.Tap("BtnSave");
        Assert.Equal(before, Kept(EDeckType.Main));
    }

    [Fact]
    public void A_deck_that_is_saved_among_the_kept_ones_fights_from_then_on()
    {
        Meet(Newcomer);
        visit.Open<UIDragonList>(UIDragonList.Template);
        visit.Tap("BtnEdit");
        visit.TapCard(Newcomer);
        // Saving into a preset ends the editing and stores the main deck as well, with no tap on
        // BtnSave.
        visit.Tap("Presets", "SaveHere", "Ok");
        Assert.Contains(Newcomer, Kept(EDeckType.Main));
        Assert.Equal((false, false, true), (Deck.IsEditMode, Deck.IsDeckEdited, Deck.NeedReload));
    }

    [Theory]
    [InlineData("Ok", false, 3, 3)]
    [InlineData("Cancel", true, 2, 2)]
    [InlineData("", true, 2, 3)]
    public void Leaving_a_changed_deck_with_the_back_key_asks_first(string answer, bool stays, int kept, int shown)
    {
        Meet(Newcomer);
        visit.Open<UIDragonList>(UIDragonList.Template);
        visit.Tap("BtnEdit");
        visit.TapCard(Newcomer);
        visit.Player.Press(Key.Escape);
        visit.Player.Seconds(0.6f);
        Assert.Equal((1, true), (visit.Popups, visit.IsOpen(UIDragonList.Template)));
        if (answer.Length > 0) visit.Tap(answer);
        else visit.Player.Press(Key.Escape);
        visit.Player.Seconds(0.6f);
        Assert.Equal((stays, kept, shown), (visit.IsOpen(UIDragonList.Template), Kept(EDeckType.Main).Count(), Decks.CurrDeck.Count));
    }

    [Fact]
    public void A_change_that_was_undone_is_undone_in_the_save_too()
    {
        var before = Kept(EDeckType.Main).ToArray();
        visit.Open<UIDragonList>(UIDragonList.Template);
        visit.Tap("BtnEdit");
        visit.TapCard(before[0]);
        // Takes the save while the change is still open, as a save in the middle of editing would.
        string saved = Decks.TakeText();
        visit.Tap("Back", "Cancel");
        // A new text is taken only if the undoing marked the data as modified. Were the change in
        // the first text and the mark missing, the old text would be loaded and the dragon would
        // stay lost.
        if (Decks.Modified) saved = Decks.TakeText();
        Decks.LoadPermanentDataFromServer(saved);
        Assert.Equal(before, Decks.CurrDeck.GetDragonIds());
    }

    [Fact]
    public void Another_deck_is_looked_at_only_after_the_first_was_saved()
    {
        Meet(Newcomer);
        visit.Open<UIDragonList>(UIDragonList.Template);
        visit.Tap("BtnEdit");
        visit.TapCard(Newcomer);
        visit.Tap("Deck2");
        // Escape closes the question without an answer, so the main deck stays chosen, its switch
        // stays on and its change stays unsaved.
        visit.Player.Press(Key.Escape);
        visit.Player.Seconds(0.6f);
        Assert.Equal((EDeckType.Main, true, true), (Deck.EditDeckType, Deck.IsDeckEdited, ((SwitchButton)visit.Player.Await("Deck1")).IsOn));
        visit.Tap("Deck2", "Ok");
        Assert.Contains(Newcomer, Kept(EDeckType.Main));
        Assert.Equal((EDeckType.CUSTOM_2, 0), (Deck.EditDeckType, Decks.CurrDeck.Count));
        // The choice is kept in the preferences as a number: 2 for CUSTOM_2.
        Assert.Equal(2, visit.Player.World.Get<Preferences>().GetInt(PrefsKeys.SelectedDeckType));

        // Loading a preset leaves the synergies and starts editing, because the loaded dragons
        // still have to be saved into the second deck.
        visit.Tap("SynergyOpen", "Presets", "Load");
        Assert.Equal((false, true), (Deck.IsSynergyMode, Deck.IsEditMode));
        visit.Tap("BtnSave");
        Assert.Equal(Kept(EDeckType.Main), Kept(EDeckType.CUSTOM_2));
    }

    [Fact]
    public void A_deck_without_dragons_is_kept_nowhere()
    {
        var before = Kept(EDeckType.Main).ToArray();
        visit.Open<UIDragonList>(UIDragonList.Template);
        visit.Tap("BtnEdit");
        // The copy is needed because each tap removes a dragon from the list that would otherwise
        // be enumerated.
        foreach (var dragon in Decks.CurrDeck.Dragons.ToArray()) visit.TapCard(dragon.Id);
        Assert.Equal(0, Decks.CurrDeck.Count);
        visit.Tap("BtnSave");
        Assert.Equal(before, Kept(EDeckType.Main));
        // Saving an empty deck puts the stored dragons back into the deck in hand, and as nothing
        // changed there is no reload.
        Assert.Equal(before, Decks.CurrDeck.GetDragonIds());
        Assert.False(Deck.NeedReload);

        // The third deck is empty, so storing it as a preset opens no question and leaves the main
        // deck alone.
        visit.Tap("Deck3", "Presets");
        visit.Tap("SaveHere");
        Assert.Equal(0, visit.Popups);
        Assert.Equal(before, Kept(EDeckType.Main));
    }

    [Fact]
    public void Whoever_only_looks_at_an_empty_deck_keeps_her_dragons()
    {
        var before = Kept(EDeckType.Main).ToArray();
        visit.Open<UIDragonList>(UIDragonList.Template);
        visit.Tap("Deck3");
        Assert.Equal(0, Decks.CurrDeck.Count);
        visit.Tap("Back");
        Assert.Equal((false, before.Length), (visit.IsOpen(UIDragonList.Template), Decks.CurrDeck.Count));
        // Leaving on an empty deck puts the choice back to 1, so the next start doesn't begin with
        // a deck of nobody.
        Assert.Equal(1, visit.Player.World.Get<Preferences>().GetInt(PrefsKeys.SelectedDeckType));
    }

    [Fact]
    public void Whoever_ended_the_game_before_an_empty_deck_finds_her_dragons_again()
    {
        var before = Kept(EDeckType.Main).ToArray();
        // Builds the state of a game that ended on the empty third deck, and then loads its own
        // save again.
        visit.Player.World.Get<Preferences>().Set(PrefsKeys.SelectedDeckType, 3);
        Decks.LoadDeck(EDeckType.CUSTOM_3);
        Decks.LoadPermanentDataFromServer(Decks.JsonStr);
        Assert.Equal(before, Decks.CurrDeck.GetDragonIds());

        visit.Open<UIDragonList>(UIDragonList.Template);
        Assert.Equal((EDeckType.Main, false), (Deck.EditDeckType, Deck.NeedReload));
        visit.Tap("Back");
        Assert.Equal(before, Decks.CurrDeck.GetDragonIds());
    }

    [Fact]
    public void A_dragon_that_hatches_while_the_list_is_open_can_come_along()
    {
        visit.Open<UIDragonList>(UIDragonList.Template);
        visit.Tap("BtnEdit");
        // The list also holds dragons the player hasn't met; those have an Elite of 0.
        Assert.DoesNotContain(List.DataList, static dragon => dragon.Id == Newcomer && dragon.Elite > 0);
        visit.Tap("Filter", "Water", "Apply");
        // A tap on a dragon who isn't hatched yet must not put it into the deck.
        visit.TapCard(Newcomer);
        Assert.DoesNotContain(Newcomer, Decks.CurrDeck.GetDragonIds());

        Meet(Newcomer);
        visit.TapCard(Newcomer);
        Assert.Contains(Newcomer, Decks.CurrDeck.GetDragonIds());
        visit.Player.Seconds(1);
        // The same object is required, not an equal one: the entry that stood for the unmet dragon
        // must give way to the player's own.
        Assert.Same(DragonsData.Instance.FindDragonDataById(Newcomer), List.DataList.First(static dragon => dragon.Id == Newcomer));
    }

    [Fact]
    public void A_filter_shows_whom_the_player_wants_and_can_leave_nobody()
    {
        visit.Open<UIDragonList>(UIDragonList.Template);
        visit.Tap("Filter", "Fire", "Water", "Tanker", "SortLv", "SortLv", "Apply");
        Assert.All(List.DataList, static dragon => Assert.True(dragon is { Attr: EAttr.Fire or EAttr.Water, Role: ERole.Tanker }));
        int some = List.DataList.Count;
        // A second tap on each choice takes it back, so the whole list returns.
        visit.Tap("Filter", "Fire", "Water", "Tanker", "Apply");
        // The filter must have left somebody and also hidden somebody, or the check above would
        // prove little.
        Assert.InRange(some, 1, List.DataList.Count - 1);
        Assert.Equal(DragonsData.Instance.DragonInfoDic.Count, List.DataList.Count);

        visit.Tap("Filter", "U", "Fire", "Supporter", "Apply");
        if (List.DataList.Count == 0) Assert.True(visit.Player.Await("Nobody").Active);
    }

    [Theory]
    [InlineData("Ok", 910007)]
    [InlineData("Cancel", 0)]
    public void Chosen_synergies_are_saved_or_put_back(string answer, int kept)
    {
        var deck = new DragonDeck(hasSynergies: true);
        visit.Player.World.Root.Children.Add(new Canvas("Test", DrawOrder.Overlay) { Children = { deck } });
        // The deck is put into the tree before it is initialised, without the list screen around
        // it.
        deck.Initialize(EDeckType.Main);
        visit.Tap("SynergyOpen");
        deck.OnClickSynergy(new Synergy(SynergyData.Instance.SynergyInfoDic[910007]));
        Assert.Equal((true, true), (deck.IsSynergyMode, deck.IsSynergyEdited));
        visit.Tap("BtnEdit", answer);
        // Either answer ends the choosing of synergies, but only Ok goes on to the editing that
        // BtnEdit asked for.
        Assert.Equal((false, false, answer == "Ok"), (deck.IsSynergyMode, deck.IsSynergyEdited, deck.IsEditMode));
        // An empty place holds 0, so after Cancel the first place is 0 again.
        Assert.Equal(kept, Decks[(int)EDeckType.Main]!.GetSynergyIds()[0]);
    }

    [Fact]
    public void A_synergy_is_opened_for_diamonds_and_chosen_below_the_deck()
    {
        const int dearest = 910060;
        UserData.Instance.SetEdit(ECurrency.Diamond, 3500);
        visit.Open<UIDragonList>(UIDragonList.Template);
        visit.Tap("SynergyOpen", "Filter", "U", "Apply");
        // Finds the card anew for each use and lays the list out first, so no card from before a
        // change is held.
        UISynergyItem Card()
        {
            ((Widget)visit.Player.Await(nameof(SynergyList))).EnsureLayout();
            return visit.Player.World.Root.All<UISynergyItem>().First(static card => card.Active && card.ItemData?.id == dearest);
        }
        // A synergy that isn't bought yet can't be put into the deck by a tap.
        visit.Tap(Card().Name);
        Assert.False(Decks.ContainSynergy(dearest));

        ((Button)Card().FindBelow("Buy")!).Press();
        visit.Player.Seconds(0.5f);
        visit.Tap("Ok");
        // 500 of the 3500 diamonds are left, so the price is 3000.
        Assert.Equal((true, 500), (SynergyData.Instance.ContainSynergy(dearest), UserData.Instance.Diamond));
        visit.Tap(Card().Name);
        Assert.Equal((true, "CheckOn"), (Decks.ContainSynergy(dearest), Card().All<Picture>().First(static mark => mark.Sprite.StartsWith("Check")).Sprite));
        visit.Tap("SynergyClose");
        // Closing the synergies stores the choice in the main deck, without a separate save.
        Assert.True(Decks[(int)EDeckType.Main]!.HasSynergy(dearest));
    }

    [Fact]
    public void A_raid_admits_so_many_and_forgets_the_deck_when_it_is_undone()
    {
        foreach (int id in DragonsData.Instance.DragonInfoDic.Keys.Take(5)) DragonsData.Instance.AddDragon(id, 1);
        Dragon[] dragons = [.. DragonsData.Instance.DragonObjectDic.Values];
        var deck = new RaidDragonDeck { USE_DRAGON_COUNT = 3 };
        visit.Player.World.Root.Children.Add(new Canvas("Test", DrawOrder.Overlay) { Children = { deck } });
        deck.Initialize();
        // Outside of editing a dragon is refused even though there is room.
        Assert.False(deck.AddDragon(dragons[0]));
        deck.HandleBtnEdit();
        // Three places are admitted, so the fourth dragon is refused.
        Assert.Equal([true, true, true, false], dragons.Take(4).Select(deck.AddDragon));
        Assert.True(deck.RemoveDragon(dragons[1]));
        deck.SetEditMode(false);
        visit.Tap("Cancel");
        // Undoing empties the raid deck, though two dragons were still in it after the removal.
        Assert.Equal((0, false, false), (Decks.RaidDeck.Count, deck.IsEditMode, deck.IsDeckEdited));
    }
}
