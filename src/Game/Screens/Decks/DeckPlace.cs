/*
 * Holds three widgets on top of each other, of which Choose leaves one active. DeckEditor calls
 * Show for a dragon, and its ShowEmpty decides between ShowFree and ShowClosed. Nothing is chosen
 * in the constructor, so one of the three has to be called before the place is shown.
 */
namespace Emberwild.Game;

/// <summary>One of the five places of a deck: somebody, nobody yet, or still closed.</summary>
public sealed class DeckPlace : Widget
{
    private readonly Button free = new("SlotAdd", "Free"), closed = new("SlotLocked", "Closed");
    private readonly Lock padlock = new(default);

    public DeckPlace(string name, Action<Character> tapped, Action add) : base(name)
    {
        // A card without a dragon ignores the tap, so the callback never gets null.
        Card.Do = () => { if (Card.CharacterData is { } dragon) tapped(dragon); };
        // DeckEditor passes HandleBtnEdit here: a tap on a free place starts editing and puts
        // nobody in yet.
        free.Do = add;
        free.Children.Add(
        [
            new Picture("IconPlus") { Box = Box.Centre(0, 34, 0, -16) },
            new Label("labelSmall", T("UI/DragonDeck_Add"))
            {
                Colour = "creamSoft", Align = 0.5f, Box = new(new(0, 0.5f), new(1, 0.5f), new(0, 0.5f), new(7, 26), new(-14, 24)),
            },
        ]);
        closed.Children.Add(padlock);
        Children.Add([Card, free, closed]);
    }

    public UIDragonManagementItem Card { get; } = new() { IsPlain = true, Box = Box.Fill() };

    /// <summary>A closed place was tapped: the moment to say what opens it.</summary>
    public Action Refuse { set => closed.Do = value; }

    public void Show(Dragon dragon)
    {
        Card.SetDragonInfo(dragon);
        Choose(Card);
    }

    public void ShowFree() => Choose(free);

    public void ShowClosed(Words condition)
    {
        padlock.Condition = condition;
        Choose(closed);
    }

    private void Choose(Widget shown)
    {
        // Goes through all children, so anything added to this widget later would be switched off
        // here as well.
        foreach (var child in Children) child.Active = child == shown;
    }
}
