using Emberwild.Engine;
using Emberwild.Game;

namespace Emberwild.Rig;

/// <summary>
/// The real battle without a window and without screens: <c>new BattleArena(seed: 7, stage: 30, (101001, 20), (102003, 20))</c>
/// fights at once. Time is that of the world, so the same seed and the same actions give the same fight.
/// </summary>
public sealed class BattleArena : IDisposable
{
    private static readonly DateTimeOffset Start = new(2026, 3, 18, 10, 0, 0, TimeSpan.Zero);

    private readonly World.Entry entered;
    private readonly Player player;

    /// <param name="deck">Kinds of dragons and their levels. Without any, the player sets out with her first ones.</param>
    public BattleArena(ulong seed = 1, int stage = 1, params (int Dragon, int Level)[] deck) : this(new World(seed), false, stage, deck) { }

    /// <summary>The same fight with all its pictures and the whole screen around it.</summary>
    public static BattleArena Shown(ulong seed = 1, int stage = 1, params (int Dragon, int Level)[] deck) => new(new World(seed), true, stage, deck);

    /// <param name="world">as empty as it was made, or with preferences</param>
    public BattleArena(World world, bool shown, int stage, (int Dragon, int Level)[] deck)
    {
        World = world;
        player = new Player(World);
        GameAssets.Serve(World, GameFiles.Find());
        World.Provide(NewGame.Shelf);
        if (World.Find<Preferences>() is null) World.Provide(new Preferences());
        entered = World.Enter();
        World.SystemTime = () => Start.AddSeconds(World.Clock.Now);
        var tables = LoadData();
        player.Until(() => tables.IsCompleted, "the tables");
        tables.GetAwaiter().GetResult();
        QuestTracker.Instance.Initialize();
        DropEventManager.Instance.Initialize();
        StagesData.Instance.CurrStage = stage;
        if (deck.Length > 0) Choose(deck);
        DragonsData.Instance.CalculateStatusAll();
        DragonLordsData.Instance.CalculateStatusAll();
        if (shown) Show();
        Game.InitGame();
        player.Until(() => Game.RefGameDirector.DirectingDone || Game is IngameAnalyserGamePlayer { CurrWave: > 0 }, "the first wave");
    }

    public World World { get; }
    public GameManager Game => GameManager.Instance;
    public StagesData Stages => StagesData.Instance;

    /// <summary>The player, for pictures and touches.</summary>
    public Player Player => player;

    private void Show()
    {
        World.Root.Children.Add(new Node("MainView") { Children = { UIManager.Template.Make(), UITopBar.Template.Make(), UIMenu.Template.Make() } });
        UIManager.Instance.TopBar = World.Root.GetBelow<UITopBar>();
        BattleView.Template.Make(World.Root);
        UIGame.Template.Make(World.Root);
    }

    private static async Task LoadData()
    {
        await Localization.LoadAsync();
        await NewGame.LoadPlayer();
    }

    private static void Choose((int Dragon, int Level)[] deck)
    {
        DeckData.Instance.RemoveDeck();
        foreach (var (id, level) in deck)
        {
            var dragon = DragonsData.Instance.AddDragon(id, 1);
            dragon.Lv = level;
            DeckData.Instance.AddDragonToCurrDeck(dragon);
        }
        DeckData.Instance.SaveDeck(EDeckType.Main);
    }

    public void Seconds(float seconds) => player.Seconds(seconds);

    /// <summary>Fights on until it is so, or fails after so many seconds of the game.</summary>
    public void Until(Func<bool> met, string what, float seconds = 60) => player.Until(met, what, seconds);

    public void Dispose()
    {
        entered.Dispose();
        World.Dispose();
    }
}
