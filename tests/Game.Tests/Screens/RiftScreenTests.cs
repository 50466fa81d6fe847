/*
 * Plays rifts and expeditions through their screens, including closing the game in the middle and
 * crossing midnight. A rift runs from OpenRift through ChooseDeck and SetOff for each room, in
 * that order, because each step waits for or taps what the one before has opened. The properties
 * read the current instance on each use, as a restart replaces the game's data. Stones, tired
 * dragons and cleared rooms tell what a step has cost or changed.
 */
namespace Emberwild.Game.Tests;

/// <summary>Rifts and expeditions as somebody at the mouse plays them.</summary>
public sealed class RiftScreenTests : Returning
{
    /// <summary>
    /// The base constructor has already started the game and signed in, so the user data exist by
    /// now.
    /// </summary>
    public RiftScreenTests() => UserData.Instance.SetEdit(ECurrency.RiftStone, 100);

    private static RiftDungeon Rift => RiftDungeonData.Instance.mySelectedRiftDungeonInstanceData!;
    private static double Stones => UserData.Instance.Currency(ECurrency.RiftStone);

    private void OpenRift()
    {
        Open(EContents.RiftDungeon);
        Player.Tap("DrawRewards");
        Player.Tap("OpenDoor");
    }

    private void ChooseDeck(int room)
    {
        // After a won fight the game returns to the rift by itself, so this waits for the screen
        // instead of opening it.
        Player.Until(static () => UIManager.IsExistUI(UIRiftDungeon.Template), "the rift");
        Player.Seconds(1);
        Player.Tap(((Widget)Player.Await($"Room{room}").FindBelow("Enter")!).CentreOnScreen);
        Player.Seconds(1);
    }

    /// <summary>With the first dragon in the list that doesn't rest.</summary>
    private void SetOff()
    {
        // Start stays disabled while the deck is empty; its change after saving shows that the
        // choice arrived.
        Assert.True(((Button)Player.Await("Start")).Disabled);
        Player.Tap("BtnEdit");
        // Dragons on the used list can't fight again, so the first card not on it is tapped, which
        // gives another dragon for each room of the same day.
        Player.Tap(Player.World.Root.All<UIDragonManagementItem>().First(static one => one.Name.StartsWith("Card") && one.Active && !DeckData.Instance.ContainRiftUsedList(one.CharacterData!.Id)).Name);
        Player.Tap("BtnSave");
        Assert.False(((Button)Player.Await("Start")).Disabled);
        Player.Tap("Start");
        Player.Until(static () => Game.PlayRift && Game.RefGameDirector.DirectingDone, "the fight");
    }

    [Fact]
    public void A_rift_is_played_from_the_first_draw_to_the_last_reward()
    {
        OpenRift();
        for (int room = 0; room < 3; room++)
        {
            ChooseDeck(room);
            SetOff();
            Player.Until(() => Rift.LIST_STAGE_INFO[room].IsCleared, "sleep", 100);
        }
        Player.Until(static () => UIManager.IsExistUI(UIRiftDungeon.Template), "the way back");
        Player.Seconds(1);
        // Of 100 stones, 47 are left after three rooms and 49 after one in the next test: 50 for
        // the rift and 1 for each room entered.
        Assert.Equal((47, 3, true), (Stones, Rift.LIST_USED_DRAGON.Count, Features.RiftDungeon.Waits()));
        Player.Tap("Claim");
        Player.Seconds(1);
        Player.Tap("Ok");
        Player.Await(nameof(UIAcquisition));
        Assert.Equal((1, false, false), (Rift.CLEAR_COUNT, Rift.IsOpen, Features.RiftDungeon.Waits()));
        UIManager.CloseAll();
        AwaitMainStage();
    }

    [Fact]
    public void A_game_closed_in_the_middle_of_a_rift_finds_its_rooms_again()
    {
        OpenRift();
        ChooseDeck(1);
        SetOff();
        // Both lists are copied now, because Rift leads to other data after the restart.
        var (rooms, rewards) = (Rift.LIST_STAGE_INFO.Select(static room => room.STAGE_TEMPLATE_ID).ToArray(), Rift.LIST_FIXED_REWARD.ToArray());
        ComeBackAfter(TimeSpan.Zero);
        Open(EContents.RiftDungeon);
        // The stone for the broken-off fight stays spent, but no dragon is tired and no room
        // cleared.
        Assert.Equal((49, 0, false), (Stones, Rift.LIST_USED_DRAGON.Count, Rift.LIST_STAGE_INFO.Exists(static room => room.IsCleared)));
        Assert.Equal(rooms, Rift.LIST_STAGE_INFO.Select(static room => room.STAGE_TEMPLATE_ID));
        Assert.Equal(rewards, Rift.LIST_FIXED_REWARD);
        Player.Tap("GiveUp");
        Player.Seconds(0.6f);
        Player.Tap("Ok");
        Player.Await("DrawRewards");
        // Giving up empties the rift and returns no stones.
        Assert.Equal((49, 0), (Stones, Rift.LIST_STAGE_INFO.Count));
    }

    [Fact]
    public void At_midnight_the_winner_of_a_room_wakes_up_before_the_players_eyes()
    {
        OpenRift();
        Player.Seconds(1);
        // The time left until midnight less 90 seconds; at 10:00 that is 13:58:30. The first fight
        // has to end within those 90 seconds, and the wait for midnight must not run out.
        var untilEvening = ServerTime.Now.Date.AddHours(24) - ServerTime.Now - TimeSpan.FromSeconds(90);
        ComeBackAfter(untilEvening);
        Open(EContents.RiftDungeon);
        ChooseDeck(0);
        SetOff();
        Player.Until(static () => Rift.LIST_STAGE_INFO[0].IsCleared, "sleep", 100);
        ChooseDeck(1);
        int winner = Assert.Single(Rift.LIST_USED_DRAGON);
        // Looked up on each call, since the list may show this dragon in another cell once the day
        // has changed.
        UIDragonManagementItem Card() => Player.World.Root.All<UIDragonManagementItem>().First(one => one.Name.StartsWith("Card") && one.Active && one.CharacterData!.Id == winner);
        int today = ServerTime.Now.Day;
        Assert.True(Card().Rests);
        Player.Until(() => ServerTime.Now.Day != today, "midnight", 100);
        // The open screen gets a moment to notice the new day; it must not be reopened, as that
        // would refresh it anyway.
        Player.Seconds(1.1f);
        ((Widget)Player.Await(nameof(DragonList))).EnsureLayout();
        Assert.False(Card().Rests);
        SetOff();
        Player.Until(static () => Rift.LIST_STAGE_INFO[1].IsCleared, "sleep", 100);
        // The winner is awake again and so can be chosen a second time. It stands in the list
        // once, which shows that yesterday's entry was cleared.
        Assert.Equal([winner], Rift.LIST_USED_DRAGON);
    }

    [Fact]
    public void An_expedition_comes_home_while_the_game_is_closed()
    {
        var expeditions = ExpeditionData.Instance;
        Open(EContents.Expedition);
        Player.Tap(((Widget)Player.Await("Offer1")).CentreOnScreen);
        // A tap on an offer only selects it; nobody leaves before Send.
        Assert.False(expeditions.IsAway);
        Player.Tap("Send");
        Assert.True(expeditions.IsAway);
        Player.Tap("Meet");
        // Meet must not bring the expedition home before its time.
        Assert.True(expeditions.IsAway);
        Player.Seconds(1);
        ComeBackAfter(TimeSpan.FromHours(9));
        Open(EContents.Expedition);
        Player.Tap("Collect");
        Player.Await(nameof(UIExpeditionResultPopup));
        // The local variable belongs to the game that was closed, so the instance is fetched anew.
        // Three fresh offers stand ready after collecting.
        Assert.Equal((false, 3, 1), (ExpeditionData.Instance.IsAway, ExpeditionData.Instance.LIST_EXPEDITION_TEMPLATE_ID.Count, ExpeditionData.Instance.TOTAL_SEND_COUNT));
    }

    [Fact]
    public void A_double_click_pays_for_other_places_once()
    {
        Open(EContents.Expedition);
        double diamonds = UserData.Instance.Diamond;
        // Each pair holds the pause before a tap and the number of payments so far: the tap 0.1
        // seconds after the first is ignored, the one a second later pays again.
        foreach (var (pause, paid) in ((float, int)[])[(0, 1), (0.1f, 1), (1, 2)])
        {
            Player.Seconds(pause);
            Player.Tap("Refresh");
            Assert.Equal(paid * ExpeditionData.RefreshCost, diamonds - UserData.Instance.Diamond);
        }
    }
}
