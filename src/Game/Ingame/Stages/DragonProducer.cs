using System.Numerics;

namespace Emberwild.Game;

/// <summary>Brings the dragons of a deck and the lord onto the field.</summary>
public sealed partial class DragonProducer : Component
{
    /// <summary>Wherever the window ends, the lord stands here.</summary>
    public static readonly Vector2 LordPlace = new(-14.5f, 0);

    private int loads;

    /// <summary>All who fight for the player, in the order of their places in the deck, the lord last.</summary>
    public List<CharacterBehaviour> CharacterBhList { get; } = [];

    /// <summary>Dragons to look at. They have no part in the fight.</summary>
    public List<CharacterBehaviour> SimulationCharacterBhList { get; } = [];

    public DragonLordBehaviour? CurrentDragonLord => Game.RefTargetManager.Lord;

    private static GameManager Game => GameManager.Instance;

    /// <summary>The deck in use.</summary>
    public Task LoadDragon() => Load(DeckData.Instance.CurrDeck);
    public Task LoadRaidDragon() => Load(DeckData.Instance.RaidDeck);
    public Task LoadRiftDragon() => Load(DeckData.Instance.RiftDeck);
    public Task LoadSelectDeckDragon(int deckIndex) => Load(DeckData.Instance[deckIndex] ?? new Deck());

    /// <summary>Everybody takes their place at once, whoever's figure comes first. Always completes.</summary>
    private async Task Load(Deck deck)
    {
        ClearDragon();
        int load = ++loads;
        var figures = new List<Task>();
        if (Game.IsTestMode && TestDragonArray.Count > 0) figures.AddRange(TestDragonArray.Select(MakeTestDragon));
        else
        {
            foreach (var (place, at) in Formation(deck))
                if (DragonsData.Instance.FindDragonDataByUid(place.Did) is { } dragon) figures.Add(MakeDragon(dragon, at));
        }
        if (DragonLordsData.Instance.CurrentDragonLord is { } lord)
        {
            if (Game.IsTestMode && TestDragonLordLv > 0) lord.Lv = TestDragonLordLv;
            lord.UpdateStats();
            figures.Add(MakeLord(lord));
        }
        await Task.WhenAll(figures);
        if (load == loads && Game.RecordDamageInfo) BattleStatsRecorder.Instance.StartRecording(CharacterBhList);
    }

    /// <summary>
    /// Whoever joined a deck after somebody had left it may have been given a place that is taken. On the field it finds
    /// a free one. Newcomers fill the first gap of the deck, so those behind them were there before.
    /// </summary>
    private static List<(DeckDragon Dragon, Vector2 Place)> Formation(Deck deck)
    {
        var wanted = deck.Placed.Select(static dragon => dragon.Pos.AsVector2()).ToHashSet();
        var free = new Queue<Vector2>(DeckData.DeckPositions.Select(static place => place.AsVector2()).Where(place => !wanted.Contains(place)));
        List<(DeckDragon, Vector2)> formation = [.. deck.Placed.Reverse()
            .Select(dragon => (dragon, wanted.Remove(dragon.Pos.AsVector2()) ? dragon.Pos.AsVector2() : free.Dequeue()))];
        formation.Reverse();
        return formation;
    }

    public Task<DragonBehaviour?> MakeDragon(Dragon dragon, Vector2 place) => Make(CharacterBhList, dragon, place);
    public Task<DragonBehaviour?> AddSimulationDragon(Dragon dragon, Vector2 place) => Make(SimulationCharacterBhList, dragon, place);

    /// <summary>A dragon of the player, somewhere in the middle.</summary>
    public Task<DragonBehaviour?> AddDragon(string uid) => Add(CharacterBhList, uid);
    public Task<DragonBehaviour?> AddSimulationDragon(string uid) => Add(SimulationCharacterBhList, uid);

    private Task<DragonBehaviour?> Add(List<CharacterBehaviour> side, string uid) =>
        DragonsData.Instance.FindDragonDataByUid(uid) is { } dragon
            ? Make(side, dragon, new Vector2(World.Random.Range(0, 2f)))
            : Task.FromResult<DragonBehaviour?>(null);

    private Task<DragonBehaviour?> Make(List<CharacterBehaviour> side, Dragon dragon, Vector2 place) =>
        Make<DragonBehaviour>(side, DragonBehaviour.Template, place, dragon, one =>
        {
            one.InitData(dragon);
            one.RefCollider.Enabled = side == CharacterBhList;
            return one.InitSpine();
        });

    public Task<DragonLordBehaviour?> MakeLord(DragonLord lord) =>
        Make<DragonLordBehaviour>(CharacterBhList, DragonLordBehaviour.Template, LordPlace, lord, one =>
        {
            one.InitData(lord);
            return one.InitSpine();
        });

    /// <summary>One whose figure is missing fights unseen; one that can't fight at all stays away.</summary>
    private async Task<T?> Make<T>(List<CharacterBehaviour> side, Template template, Vector2 place, Character who, Func<T, Task<bool>> init)
        where T : CharacterBehaviour
    {
        var made = template.Make(Game.Ground.DragonGround).Get<T>()!;
        made.Node.Position = place;
        made.RefGameManager = Game;
        side.Add(made);
        try
        {
            var figure = init(made);
            made.InitStatusUI();
            made.ChangeState(ECharacterState.Entry);
            if (Game.IsTestMode && TestDragonInvincible) made.RefDamageable.EnableInvulnerability();
            if (!await figure) World.Log.Warn($"{who.Code} has no figure and fights unseen");
            return made;
        }
        catch (Exception e)
        {
            World.Log.Error($"{who.Code} can't fight", e);
            Remove(side, made);
            return null;
        }
    }

    public void ClearDragon()
    {
        loads++;
        Clear(CharacterBhList);
        Game.RefSelectDragonManager.ClearSelectInfo();
        Game.StopDialogue();
    }

    public void ClearSimulationDragon() => Clear(SimulationCharacterBhList);

    private static void Clear(List<CharacterBehaviour> side)
    {
        while (side.Count > 0) Remove(side, side[^1]);
    }

    public void RemoveDragon(CharacterBehaviour? actor) => Remove(CharacterBhList, actor);
    public void RemoveSimulationDragon(CharacterBehaviour? actor) => Remove(SimulationCharacterBhList, actor);

    private static void Remove(List<CharacterBehaviour> side, CharacterBehaviour? actor)
    {
        if (actor is null || !side.Remove(actor)) return;
        actor.CharStatUI?.ReturnToPool();
        actor.ClearBulletPool();
        actor.Node.Destroy();
    }

    /// <summary>Has somebody fight along who was made elsewhere, or no longer.</summary>
    public void IncludeDragon(CharacterBehaviour dragon) => CharacterBhList.Add(dragon);
    public void ExcludeDragon(CharacterBehaviour dragon) => CharacterBhList.Remove(dragon);

    /// <summary>The lord can be found here too.</summary>
    public CharacterBehaviour? FindDragon(string uid) => Find(CharacterBhList, uid);
    public CharacterBehaviour? FindSimulationDragon(string uid) => Find(SimulationCharacterBhList, uid);

    private static CharacterBehaviour? Find(List<CharacterBehaviour> side, string uid) => side.Find(one => one.CharData?.Uid == uid);
}
