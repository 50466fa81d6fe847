using System.Numerics;

namespace Emberwild.Game;

/// <summary>The player's decks: the one in use, those that are kept, and one each for raids and rifts.</summary>
public sealed partial class DeckData : ZelmarData<DeckData>, IPermanentData
{
    private const int DeckCount = (int)EDeckType.CONTENTS_5 + 1;

    /// <summary>Where dragons fly unless the player moves them, by how many are there already.</summary>
    public static IReadOnlyList<Vector3> DeckPositions { get; } =
        [new(-3, 0, 0), new(-8, 5, 0), new(-8, -5, 0), new(-8, 0, 0), new(-3, 5, 0), new(-3, -5, 0), new(-13, 0, 0), new(-13, 5, 0), new(-13, -5, 0)];

    public override string SaveKey => "decks";

    public List<Deck> DeckList { get; } = NewDecks();

    /// <summary>These two last until the game is closed.</summary>
    public Deck RaidDeck { get; set; } = new();
    public Deck RiftDeck { get; set; } = new();

    public Deck CurrDeck => DeckList[0];

    /// <summary>
    /// Which of the kept decks fights in the main stages. The game may have ended while the player looked at an
    /// empty one: then the first that isn't.
    /// </summary>
    public static int SelectedDeckType
    {
        get
        {
            int chosen = World.Current.Find<Preferences>()?.GetInt(PrefsKeys.SelectedDeckType) ?? 0;
            int[] filled = [.. Enumerable.Range((int)EDeckType.Main, (int)EDeckType.KindCount).Where(static kind => Instance[kind] is { Count: > 0 })];
            return filled.Contains(chosen) ? chosen : filled.FirstOrDefault((int)EDeckType.Main);
        }
    }

    /// <summary>By its <see cref="EDeckType"/>, or 0 for the one in use.</summary>
    public Deck? this[int index] => (EDeckType)index switch
    {
        EDeckType.RAID_DECK => RaidDeck,
        EDeckType.RIFT_DECK => RiftDeck,
        _ => DeckList.ElementAtOrDefault(index),
    };

    private static List<Deck> NewDecks() => [.. Enumerable.Range(0, DeckCount).Select(static _ => new Deck())];

    /// <summary>A new player sets out with the first dragons.</summary>
    public override Task InitializeAsync()
    {
        DeckList.Clear();
        DeckList.AddRange(NewDecks());
        foreach (var dragon in DragonsData.Instance.AddStartingDragon()) AddDragonToCurrDeck(dragon);
        DeckList[(int)EDeckType.Main] = CurrDeck.Clone();
        SaveData();
        return Task.CompletedTask;
    }

    public override string JsonStr => Stored.List("Items", DeckList.Select(static deck => deck.ToJson()));

    /// <summary>Decks that older records lack are added, so that every kind of deck can be used.</summary>
    protected override void Read(Json stored)
    {
        if (Stored.Records(stored, "Items") is not { Count: > 0 } records) return;
        var decks = NewDecks();
        for (int i = 0; i < Math.Min(records.Count, DeckCount); i++) decks[i].FromJson(records[i]);
        DeckList.Clear();
        DeckList.AddRange(decks);
        if (CurrDeck.Count == 0) LoadDeck((EDeckType)SelectedDeckType);
        ShareCurrDeck();
    }

    /// <summary>Stored apart, the deck in use and the one it came from would each remember other places on the field.</summary>
    private void ShareCurrDeck()
    {
        if (this[SelectedDeckType] is { } kept && kept.Placed.Select(static place => place.Did)
            .SequenceEqual(CurrDeck.Placed.Select(static place => place.Did)))
            DeckList[SelectedDeckType] = CurrDeck.Clone();
    }

    /// <summary>After a part of the player's data was lost: dragons who are gone free their places, and the lord doesn't set out alone.</summary>
    public void LetLostGo()
    {
        foreach (var deck in DeckList)
            foreach (var place in deck.Placed.ToArray())
                if (DragonsData.Instance.FindDragonDataByUid(place.Did) is null) deck.RemoveDragon(place.Did);
        if (CurrDeck.Count > 0) return;
        foreach (var dragon in DragonsData.Instance.DragonObjectDic.Values.Take(2)) Place(CurrDeck, dragon.Uid);
        DeckList[(int)EDeckType.Main] = CurrDeck.Clone();
    }

    public void AddDragonToCurrDeck(Character dragon) => AddDragon(dragon.Uid);

    public void AddDragon(string uid)
    {
        Place(CurrDeck, uid);
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.dragon_use, 1);
    }

    public void AddDragon(int deckIndex, string uid) => Place(this[deckIndex], uid);
    public void AddRaidDragon(Deck deck, string uid) => Place(deck, uid);
    public void AddRiftDragon(Deck deck, string uid) => Place(deck, uid);

    private static void Place(Deck? deck, string uid) =>
        deck?.PlaceDragon(new DeckDragon { Did = uid, Pos = DeckPositions[deck.Count] });

    public void RemoveDragon(string uid) => CurrDeck.RemoveDragon(uid);
    public void RemoveDragon(int deckIndex, string uid) => this[deckIndex]?.RemoveDragon(uid);
    public void RemoveRaidDragon(string uid) => RaidDeck.RemoveDragon(uid);
    public void RemoveRiftDragon(string uid) => RiftDeck.RemoveDragon(uid);
    public void RemoveDeck() => CurrDeck.Clear();
    public void RemoveRaidDeck() => RaidDeck.Clear();
    public void RemoveRiftDeck() => RiftDeck.Clear();

    public bool ContainDragon(string uid) => CurrDeck.HasDragon(uid);
    public bool ContainDragon(int deckIndex, string uid) => this[deckIndex]?.HasDragon(uid) ?? false;
    public bool ContainRaidDragon(string uid) => RaidDeck.HasDragon(uid);
    public bool ContainRiftDragon(string uid) => RiftDeck.HasDragon(uid);
    public bool ContainSynergy(int id) => CurrDeck.HasSynergy(id);

    /// <summary>A dragon was dragged to another place on the field.</summary>
    public void UpdateDragon(string uid, Vector3 position) => UpdateSelectDeckDragon(0, uid, position);

    public void UpdateSelectDeckDragon(int deckIndex, string uid, Vector3 position)
    {
        if (this[deckIndex]?[uid] is not { } place) return;
        place.Pos = position;
        SaveData();
    }

    /// <summary>Puts a kept deck to use. Those for raids and rifts are never the one in use.</summary>
    public void LoadDeck(EDeckType kind)
    {
        if (DeckList.ElementAtOrDefault((int)kind) is not { } deck) return;
        SetCurrDeck(deck.Clone());
        // What it replaces may have been saved half changed.
        SaveData();
    }

    /// <summary>Keeps the deck in use as one of the kept ones.</summary>
    public void SaveDeck(EDeckType kind)
    {
        if ((int)kind >= DeckList.Count) return;
        DeckList[(int)kind] = CurrDeck.Clone();
        SaveData();
    }

    public void SetCurrDeck(Deck deck) => DeckList[0] = deck;
}
