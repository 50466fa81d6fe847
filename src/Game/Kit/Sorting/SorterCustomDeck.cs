namespace Emberwild.Game;

/// <summary>Sorts dragons for another deck than the one in use.</summary>
public sealed class SorterCustomDeck(EDeckType selectDeckType) : SorterDragon
{
    protected override bool IsInDeck(Character dragon) => DeckData.Instance.ContainDragon((int)selectDeckType, dragon.Uid);
}
