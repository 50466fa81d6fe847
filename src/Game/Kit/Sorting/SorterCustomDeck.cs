namespace Emberwild.Game;

/// <summary>Sorts dragons for one of the kept decks.</summary>
public sealed class SorterCustomDeck(EDeckType selectDeckType) : SorterDragon
{
    protected override bool IsInDeck(Character dragon) => DeckData.Instance.ContainDragon((int)selectDeckType, dragon.Uid);
}
