/*
 * Starts a game with a loaded player and puts the interface into it, so that tests can open
 * screens and tap on them. The constructor's order matters: texts come before the player's data,
 * and quests and dragon figures are worked out from that data afterwards. Open and Tap let 0.6
 * seconds pass after each action, so that a transition is over when the test looks.
 */
namespace Emberwild.Game.Tests;

/// <summary>Screens with a player's real data, but without a battle below them.</summary>
internal sealed class Visit : IDisposable
{
    private readonly World.Entry entered;

    public Visit()
    {
        Player = NewGame.Start(fill: static world => GameAssets.Serve(world, GameFiles.Find()));
        entered = Player.World.Enter();
        Player.World.Provide(NewGame.Shelf);
        Player.World.Provide(Player.World.Finish(Localization.LoadAsync));
        Player.World.Do(NewGame.LoadPlayer);
        QuestTracker.Instance.Initialize();
        DragonsData.Instance.CalculateStatusAll();
        UIManager.Template.Make(Player.World.Root);
        Player.World.Root.Children.Add(new Node { Components = { new ApplicationManager() } });
        Player.Frames(1);
        // The back key closes nothing until this is set.
        ApplicationManager.Init = true;
    }

    public Player Player { get; }

    public static Dragon First => DragonsData.Instance.DragonObjectDic.GetAt(0).Value;

    public T Open<T>(Template template) where T : class
    {
        var screen = UIManager.Open<T>(template)!;
        Player.Seconds(0.6f);
        return screen;
    }

    public void Tap(params string[] names)
    {
        foreach (string name in names)
        {
            Player.Tap(name);
            Player.Seconds(0.6f);
        }
    }

    /// <summary>Taps the card of a dragon in the list.</summary>
    public void TapCard(int dragonId)
    {
        ((Widget)Player.Await(nameof(DragonList))).EnsureLayout();
        // Looks the card up by its dragon and taps it by name; First throws if no active card
        // fits.
        Tap(Player.World.Root.All<UIDragonManagementItem>().First(card => card.Name.StartsWith("Card") && card.Active && card.CharacterData?.Id == dragonId).Name);
    }

    public bool IsOpen(Template template) => UIManager.IsExistUI(template);
    public int Popups => Player.World.Root.All<PopupMessage>().Count();

    public void Dispose()
    {
        // Leaves the world before the player who owns it is disposed of, the reverse of the
        // constructor.
        entered.Dispose();
        Player.Dispose();
    }
}
