/*
 * Puts a row of dragon cards above the question of the usual message popup, whose own Build makes
 * the rest; AddCharacterItem adds one card per call.
 */
namespace Emberwild.Game;

/// <summary>A question about certain dragons, who are shown with it.</summary>
public sealed class PopupMessageWithItem : PopupMessage
{
    public static readonly Template Template = new(nameof(PopupMessageWithItem), static () => new PopupMessageWithItem().Build());

    private readonly Row cards = new() { Gap = Space.Small, Along = 0.5f, Box = Box.Across(44, 140, 24, 24) };

    public void AddCharacterItem(CardFace character) => cards.Children.Add(new DragonCard(character) { Box = Box.At(0, 0, 116, 140) });

    private PopupGround Build()
    {
        var popup = Build(660, 400);
        // The cards end at 44 + 140 = 184, so the text begins at 190.
        TMPMessage.Box = Box.Fill(30, 190, 30, 88);
        Frame.Children.Add(cards);
        return popup;
    }
}
