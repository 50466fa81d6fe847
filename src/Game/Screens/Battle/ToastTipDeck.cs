namespace Emberwild.Game;

/// <summary>A place in the deck is empty although somebody could take it.</summary>
public sealed class ToastTipDeck() : TipBanner("IconMenuDragon", "UI/TipDeck_Text", "UI/TipDeck_Go", EContents.DragonDeck, nameof(ToastTipDeck))
{
    public static bool Check()
    {
        int inside = DeckData.Instance.CurrDeck.Dragons.Count();
        return DeckData.Instance.IsDeckSlotOpen(inside) && DragonsData.Instance.DragonObjectDic.Count > inside;
    }
}
