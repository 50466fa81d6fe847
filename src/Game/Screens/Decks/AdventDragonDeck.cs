namespace Emberwild.Game;

/// <summary>Who goes to the visitor. This deck is kept.</summary>
public sealed class AdventDragonDeck : SideStageDeck
{
    private const int Kind = (int)EDeckType.CONTENTS_1;

    public AdventDragonDeck() : base(nameof(AdventDragonDeck), EDeckType.CONTENTS_1, hasSynergies: true) => USE_DRAGON_COUNT = Deck.Size;

    public override Deck EditDeck => DeckData.Instance[Kind]!;

    /// <summary>A visitor stays awake longer than anybody in a rift.</summary>
    protected override float LeastShare => 0.85f;

    /// <summary>All its places are open long before those of the deck that fights in the battle.</summary>
    protected override bool CountsForQuests => false;

    protected override void Clear() { }
    protected override bool Admits(Character dragon) => base.Admits(dragon) && DeckData.Instance.IsDeckAvailable(Kind, dragon);
    protected override void Add(Character dragon) => DeckData.Instance.AddDragon(Kind, dragon.Uid);
    protected override void Keep() => DeckData.Instance.SaveData();

    /// <summary>A save in between may have taken what is undone now.</summary>
    protected override void Restore()
    {
        base.Restore();
        Keep();
    }
}
