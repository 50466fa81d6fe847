namespace Emberwild.Game;

public sealed partial class UIDragonList
{
    public static readonly Template Template = new(nameof(UIDragonList), static () => new UIDragonList().Build());

    private readonly DragonDeck deck = new(hasSynergies: true) { Box = Box.At(24, 118, 1232, 190) };
    private readonly DragonList list = new() { Box = Box.At(24, 312, 1232, 392) };
    private readonly SynergyList synergies = new() { Box = Box.At(24, 312, 1232, 392) };
    private readonly Header header;
    private readonly TabBtnText[] tabs = [.. Enumerable.Range(1, (int)EDeckType.KindCount)
        .Select(static kind => new TabBtnText(T("UI/DragonList_Deck", kind), $"Deck{kind}") { Box = Box.At(kind * 112 - 62, 76, 104, 46) })];

    private UIDragonList() => header = new(T("UI/DragonList_Title"), Back) { Help = EContents.DragonDeck };

    private Widget Build() => new()
    {
        Components = { this }, Touchable = true,
        Children =
        {
            new Place("Calm"), header,
            new Page { Children = { tabs, deck, list, synergies } },
        },
    };
}
