namespace Emberwild.Game;

/// <summary>Who goes into a room of a rift. Whoever has won one there rests until midnight.</summary>
public sealed class RiftDungeonDragonDeck() : SideStageDeck(nameof(RiftDungeonDragonDeck), EDeckType.RIFT_DECK, hasSynergies: true)
{
    public override Deck EditDeck => DeckData.Instance.RiftDeck;

    protected override bool Admits(Character dragon) => DeckData.Instance.IsRiftDeckAvailable(dragon) && base.Admits(dragon);
    protected override void Add(Character dragon) => DeckData.Instance.AddRiftDragon(EditDeck, dragon.Uid);
}
