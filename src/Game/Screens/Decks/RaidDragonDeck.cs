namespace Emberwild.Game;

/// <summary>Who goes on a raid.</summary>
public sealed class RaidDragonDeck() : SideStageDeck(nameof(RaidDragonDeck), EDeckType.RAID_DECK, hasSynergies: false)
{
    /// <summary>Nobody fights twice in the player's own raid.</summary>
    public bool MyRaid { get; set; }

    public override Deck EditDeck => DeckData.Instance.RaidDeck;

    protected override bool Admits(Character dragon) => base.Admits(dragon) && (!MyRaid || DeckData.Instance.IsRaidDeckAvailable(dragon));
    protected override void Add(Character dragon) => DeckData.Instance.AddRaidDragon(EditDeck, dragon.Uid);
}
