using System.Diagnostics.CodeAnalysis;
using Emberwild.Backend;

namespace Emberwild.Game.Tests;

/// <summary>Rifts and expeditions as somebody at the mouse plays them.</summary>
public sealed class RiftScreenTests : IDisposable
{
    private readonly LocalBackend backend = NewGame.Services();
    private readonly Preferences computer = NewGame.KnownComputer();
    private Player player;
    private World.Entry entered;

    public RiftScreenTests()
    {
        backend.Connect(static answer => answer()).Accounts.SignInAnonymouslyAsync();
        Start();
        Veteran.Begin();
        UserData.Instance.SetEdit(ECurrency.RiftStone, 100);
    }

    private static RiftDungeon Rift => RiftDungeonData.Instance.mySelectedRiftDungeonInstanceData!;
    private static double Stones => UserData.Instance.Currency(ECurrency.RiftStone);
    private static GameManager Game => GameManager.Instance;

    [MemberNotNull(nameof(player), nameof(entered))]
    private void Start()
    {
        player = NewGame.Start(backend, computer);
        entered = player.World.Enter();
        player.AwaitBattle();
        AwaitMainStage();
    }

    private void Stop()
    {
        entered.Dispose();
        player.Dispose();
    }

    public void Dispose()
    {
        Stop();
        backend.Dispose();
    }

    private void AwaitMainStage() => player.Until(static () => Game is { SideStage: null, RefGameDirector.DirectingDone: true }, "the main stage");

    private void Open(EContents feature)
    {
        ShortcutManager.Instance.GotoContents(feature);
        player.Seconds(1);
    }

    private void OpenRift()
    {
        Open(EContents.RiftDungeon);
        player.Tap("DrawRewards");
        player.Tap("OpenDoor");
    }

    private void ChooseDeck(int room)
    {
        player.Until(static () => UIManager.IsExistUI(UIRiftDungeon.Template), "the rift");
        player.Seconds(1);
        player.Tap(((Widget)player.Await($"Room{room}").FindBelow("Enter")!).CentreOnScreen);
        player.Seconds(1);
    }

    /// <summary>With the first dragon in the list that doesn't rest.</summary>
    private void SetOff()
    {
        player.Tap("BtnEdit");
        player.Tap(player.World.Root.All<UIDragonManagementItem>().First(static one => one.Name.StartsWith("Card") && one.Active && !DeckData.Instance.ContainRiftUsedList(one.CharacterData!.Id)).Name);
        player.Tap("BtnSave");
        player.Tap("Start");
        player.Until(static () => Game.PlayRift && Game.RefGameDirector.DirectingDone, "the fight");
    }

    [Fact]
    public void A_rift_is_played_from_the_first_draw_to_the_last_reward()
    {
        OpenRift();
        for (int room = 0; room < 3; room++)
        {
            ChooseDeck(room);
            SetOff();
            player.Until(() => Rift.LIST_STAGE_INFO[room].IsCleared, "sleep", 100);
        }
        player.Until(static () => UIManager.IsExistUI(UIRiftDungeon.Template), "the way back");
        player.Seconds(1);
        Assert.Equal((47, 3), (Stones, Rift.LIST_USED_DRAGON.Count));
        player.Tap("Claim");
        player.Seconds(1);
        player.Tap("Ok");
        player.Await(nameof(UIAcquisition));
        Assert.Equal((1, false), (Rift.CLEAR_COUNT, Rift.IsOpen));
        UIManager.CloseAll();
        AwaitMainStage();
    }

    [Fact]
    public void A_game_closed_in_the_middle_of_a_rift_finds_its_rooms_again()
    {
        OpenRift();
        ChooseDeck(1);
        SetOff();
        var (rooms, rewards) = (Rift.LIST_STAGE_INFO.Select(static room => room.STAGE_TEMPLATE_ID).ToArray(), Rift.LIST_FIXED_REWARD.ToArray());
        Stop();
        Start();
        Open(EContents.RiftDungeon);
        Assert.Equal((49, 0, false), (Stones, Rift.LIST_USED_DRAGON.Count, Rift.LIST_STAGE_INFO.Exists(static room => room.IsCleared)));
        Assert.Equal(rooms, Rift.LIST_STAGE_INFO.Select(static room => room.STAGE_TEMPLATE_ID));
        Assert.Equal(rewards, Rift.LIST_FIXED_REWARD);
        player.Tap("GiveUp");
        player.Seconds(0.6f);
        player.Tap("Ok");
        player.Await("DrawRewards");
        Assert.Equal((49, 0), (Stones, Rift.LIST_STAGE_INFO.Count));
    }

    [Fact]
    public void At_midnight_the_winner_of_a_room_wakes_up_before_the_players_eyes()
    {
        OpenRift();
        player.Seconds(1);
        var untilEvening = ServerTime.Now.Date.AddHours(24) - ServerTime.Now - TimeSpan.FromSeconds(90);
        Stop();
        ((ManualTime)backend.Time).Advance(untilEvening);
        Start();
        UIManager.CloseAll();
        player.Seconds(1);
        Open(EContents.RiftDungeon);
        ChooseDeck(0);
        SetOff();
        player.Until(static () => Rift.LIST_STAGE_INFO[0].IsCleared, "sleep", 100);
        ChooseDeck(1);
        int winner = Assert.Single(Rift.LIST_USED_DRAGON);
        UIDragonManagementItem Card() => player.World.Root.All<UIDragonManagementItem>().First(one => one.Name.StartsWith("Card") && one.Active && one.CharacterData!.Id == winner);
        int today = ServerTime.Now.Day;
        Assert.True(Card().Rests);
        player.Until(() => ServerTime.Now.Day != today, "midnight", 100);
        player.Seconds(1.1f);
        ((Widget)player.Await(nameof(DragonList))).EnsureLayout();
        Assert.False(Card().Rests);
        SetOff();
        player.Until(static () => Rift.LIST_STAGE_INFO[1].IsCleared, "sleep", 100);
        Assert.Equal([winner], Rift.LIST_USED_DRAGON);
    }

    [Fact]
    public void An_expedition_comes_home_while_the_game_is_closed()
    {
        var expeditions = ExpeditionData.Instance;
        Open(EContents.Expedition);
        player.Tap("Offer1");
        Assert.True(expeditions.IsAway);
        player.Tap("Meet");
        Assert.True(expeditions.IsAway);
        player.Seconds(1);
        Stop();
        ((ManualTime)backend.Time).Advance(TimeSpan.FromHours(9));
        Start();
        UIManager.CloseAll();
        player.Seconds(1);
        Open(EContents.Expedition);
        player.Tap("Collect");
        player.Await(nameof(UIExpeditionResultPopup));
        Assert.Equal((false, 3, 1), (ExpeditionData.Instance.IsAway, ExpeditionData.Instance.LIST_EXPEDITION_TEMPLATE_ID.Count, ExpeditionData.Instance.TOTAL_SEND_COUNT));
    }
}
