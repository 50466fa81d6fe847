namespace Emberwild.Game;

public sealed partial class UIDragonList
{
    public static readonly Template Template = new(nameof(UIDragonList), Build);

    private readonly DragonDeck deck = new() { Box = Box.At(24, 118, 1232, 190) };
    private readonly DragonList list = new() { Box = Box.At(24, 312, 1232, 392) };
    private readonly TabBtnText[] tabs = [.. Enumerable.Range(0, (int)EDeckType.KindCount).Select(static i => new TabBtnText(T("UI/DragonList_Deck", i + 1), $"Deck{i + 1}") { Box = Box.At(50 + i * 112, 76, 104, 46) })];

    private static Node Build()
    {
        var ui = new UIDragonList();
        return new Widget
        {
            Components = { ui }, Touchable = true,
            Children =
            {
                new Place("Calm"), new Header(T("UI/DragonList_Title"), ui.Back),
                new Page { Children = { ui.tabs, ui.deck, ui.list } },
            },
        };
    }
}
