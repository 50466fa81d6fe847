using System.Numerics;

namespace Emberwild.Game;

/// <summary>Brings the dragons of a deck and the lord onto the field.</summary>
public sealed class DragonProducer : Component
{
    /// <summary>Wherever the window ends, the lord stands here.</summary>
    public static readonly Vector2 LordPlace = new(-14.5f, 0);

    private int loads;

    /// <summary>All who fight for the player, in the order of their places in the deck, the lord last.</summary>
    public List<CharacterBehaviour> CharacterBhList { get; } = [];

    public DragonLordBehaviour? CurrentDragonLord { get; private set; }

    private static GameManager Game => GameManager.Instance;

    /// <summary>The deck in use.</summary>
    public Task LoadDragon() => Load(DeckData.Instance.CurrDeck);
    public Task LoadSelectDeckDragon(int deckIndex) => Load(DeckData.Instance[deckIndex] ?? new Deck());
    public Task LoadRaidDragon() => Load(DeckData.Instance.RaidDeck);
    public Task LoadRiftDragon() => Load(DeckData.Instance.RiftDeck);

    /// <summary>
    /// Everybody takes their place at once, whoever's figure comes first. Always completes: one whose figure is missing fights unseen.
    /// </summary>
    private async Task Load(Deck deck)
    {
        ClearDragon();
        int load = ++loads;
        var figures = new List<Task>();
        foreach (var place in deck.Placed.ToArray())
            if (DragonsData.Instance.FindDragonDataByUid(place.Did) is { } dragon)
                figures.Add(Guarded(dragon, () => MakeDragon(dragon, new Vector2(place.Pos.X, place.Pos.Y))));
        if (DragonLordsData.Instance.CurrentDragonLord is { } lord) figures.Add(Guarded(lord, () => MakeLord(lord)));
        await Task.WhenAll(figures);
        if (load != loads) return;
        foreach (var one in CharacterBhList) one.ChangeState(ECharacterState.Entry);
        if (Game.RecordDamageInfo) BattleStatsRecorder.Instance.StartRecording(CharacterBhList);
    }

    private Task<bool> MakeDragon(Dragon dragon, Vector2 place)
    {
        var made = Put<DragonBehaviour>(DragonBehaviour.Template, place);
        made.InitData(dragon);
        made.InitStatusUI();
        return made.InitSpine();
    }

    private Task<bool> MakeLord(DragonLord lord)
    {
        var made = CurrentDragonLord = Put<DragonLordBehaviour>(DragonLordBehaviour.Template, LordPlace);
        lord.UpdateStats();
        made.InitData(lord);
        made.InitStatusUI();
        return made.InitSpine();
    }

    private T Put<T>(Template template, Vector2 place) where T : CharacterBehaviour
    {
        var made = template.Make(Game.Ground.DragonGround).Get<T>()!;
        made.Node.Position = place;
        made.RefGameManager = Game;
        CharacterBhList.Add(made);
        return made;
    }

    private async Task Guarded(Character who, Func<Task<bool>> make)
    {
        try { if (!await make()) World.Log.Warn($"{who.Code} has no figure and fights unseen"); }
        catch (Exception e) { World.Log.Error($"{who.Code} can't fight", e); }
    }

    public void ClearDragon()
    {
        loads++;
        foreach (var actor in CharacterBhList)
        {
            actor.CharStatUI?.ReturnToPool();
            actor.ClearBulletPool();
            actor.Node.Destroy();
        }
        CharacterBhList.Clear();
        CurrentDragonLord = null;
        Game.StopDialogue();
    }

    /// <summary>The lord can be found here too.</summary>
    public CharacterBehaviour? FindDragon(string uid) => CharacterBhList.Find(one => one.CharData?.Uid == uid);
}
