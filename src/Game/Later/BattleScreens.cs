namespace Emberwild.Game;

/// <summary>Offers for somebody who has just come in.</summary>
public static class UIPromotion
{
    public static void Greet() { }
}
