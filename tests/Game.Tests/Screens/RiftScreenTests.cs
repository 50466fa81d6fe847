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

    /// <summary>With the first dragon in the list that doesn't rest.</summary>
    private void SetOff(int room)
    {
        player.Until(static () => UIManager.IsExistUI(UIRiftDungeon.Template), "the rift");
        player.Seconds(1);
        player.Tap(((Widget)player.Await($"Room{room}").FindBelow("Enter")!).CentreOnScreen);
        player.Seconds(1);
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
            SetOff(room);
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
        SetOff(1);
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
