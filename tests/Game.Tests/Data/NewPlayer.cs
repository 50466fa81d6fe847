namespace Emberwild.Game.Tests;

/// <summary>Somebody who has just begun to play, with the real tables, in a world without a window.</summary>
internal sealed class NewPlayer : IMessages, IRunningGame, IDisposable
{
    private readonly World.Entry entered;

    public NewPlayer(ulong seed = 1)
    {
        World = Content.NewWorld(seed);
        World.Provide(NewGame.Shelf);
        World.Provide<IMessages>(this);
        World.Provide<IRunningGame>(this);
        World.Provide(new Preferences());
        entered = World.Enter();
        ServerTime.Follow(() => Now);
        World.Do(NewGame.LoadPlayer);
        QuestTracker.Instance.Initialize();
        DragonsData.Instance.CalculateStatusAll();
        DragonLordsData.Instance.CalculateStatusAll();
    }

    public World World { get; }

    /// <summary>The server's clock. A Wednesday.</summary>
    public DateTime Now { get; set; } = new(2026, 3, 18, 10, 0, 0);

    /// <summary>Keys of the texts shown, the latest last.</summary>
    public List<string> Toasts { get; } = [];
    public List<string> Popups { get; } = [];

    /// <summary>What the player answers to questions.</summary>
    public bool Agrees { get; set; } = true;

    /// <summary>What was shown as won or bought.</summary>
    public List<ItemAmount> Gains { get; } = [];
    public int Saves { get; private set; }

    /// <summary>Looks at what each save takes.</summary>
    public Action? Saving { get; set; }

    public static UserData Me => UserData.Instance;
    public static DragonsData Dragons => DragonsData.Instance;
    public static DragonLordsData Lords => DragonLordsData.Instance;
    public static ItemsData Items => ItemsData.Instance;
    public static RelicsData Relics => RelicsData.Instance;
    public static EquipmentsData Equipments => EquipmentsData.Instance;
    public static DeckData Decks => DeckData.Instance;

    /// <summary>The first dragon the player got.</summary>
    public static Dragon First => Dragons.DragonObjectDic.GetAt(0).Value;

    public static IEnumerable<IPermanentData> Stores => PlayerDomains.All.Select(static domain => domain()).OfType<IPermanentData>();

    /// <summary>All that is stored of the player. From here on only what changes is marked for the next save.</summary>
    public static Dictionary<string, string> Save() => Stores.ToDictionary(static store => store.SaveKey, static store => store.TakeText());

    /// <summary>How many stores something changes. The next save must take all of them.</summary>
    public static int SavedChanges(Action happening)
    {
        var before = Save();
        happening();
        var marked = Stores.Where(static store => store.Modified).Select(static store => store.SaveKey).ToHashSet();
        var changed = Save().Where(store => store.Value != before[store.Key]).Select(static store => store.Key).ToHashSet();
        Assert.Subset(marked, changed);
        return changed.Count;
    }

    public int Count(QuestBehaviour kind) => QuestsData.Instance.BehaviourDic.GetValueOrDefault(kind);

    void IMessages.ShowToast(string text) => Toasts.Add(text.Replace("Script/", ""));
    void IMessages.ShowOverlapToast(string text) => Toasts.Add(text);
    void IMessages.ShowToastNoAlphaBackGround(string text) => Toasts.Add(text);
    Routine IMessages.After(float seconds, Action action) => throw new NotSupportedException();

    void IMessages.ShowPopupMessage(string text, Action? ok, Action? cancel)
    {
        Popups.Add(text.Replace("Script/", ""));
        (Agrees ? ok : cancel)?.Invoke();
    }

    void IRunningGame.AddPurchaseCallBack(IReadOnlyList<ItemAmount> gains, Action? callback) => Gains.AddRange(gains);
    void IRunningGame.RefreshMonthlyReward() { }
    void IRunningGame.SaveStep() => ((IRunningGame)this).ForceSave();
    void IRunningGame.Tell(NoticeKind kind, string detail) { }
    void IMessages.ShowNotice(bool shown, string text) { }
    void IMessages.OpenUIDisConnectNetwork(string text, Action? closeAction) => Popups.Add(text);

    Task IRunningGame.ForceSave()
    {
        Saves++;
        Saving?.Invoke();
        return Task.CompletedTask;
    }

    public void Dispose()
    {
        entered.Dispose();
        World.Dispose();
    }
}
