namespace Emberwild.Game;

/// <summary>One of the kept decks with those who are in it. 704 x 104.</summary>
public sealed class UIDeckDisplayItem : Picture
{
    private const float Step = 78;

    private readonly Medal[] dragons =
        [.. Enumerable.Range(0, Deck.Size).Select(static i => new Medal("", size: 74) { Box = Box.At(112 + i * Step, 15, 74, 74) })];
    private readonly Label empty = new Label("caption", T("UI/DeckManagement_Empty")).At(116, 52, 0, 380);
    private readonly ActionButton load;

    public UIDeckDisplayItem(int index, Action<int> load, Action<int> save) : base("ListRow", $"Deck{index}")
    {
        DeckIndex = index;
        this.load = new(Look.Blue, T("UI/DeckManagement_Load"), "IconCheck", "Load")
        {
            Do = () => load(index), Refuse = () => load(index), Box = Box.At(524, 8, 164, 42),
        };
        Children.Add(
        [
            new Label("heading", T("UI/DragonList_Deck", index)).At(22, 52, 0, 88), empty, .. dragons, this.load,
            new ActionButton(Look.Blue, T("UI/DeckManagement_Save"), "IconSave", "SaveHere") { Do = () => save(index), Box = Box.At(524, 54, 164, 42) },
        ]);
    }

    public int DeckIndex { get; }

    public void SetSavedDeckInfo(Deck deck, bool inUse)
    {
        Sprite = inUse ? "ListRowSelected" : "ListRow";
        for (int i = 0; i < dragons.Length; i++)
        {
            var dragon = DragonsData.Instance.FindDragonDataByUid(deck[i]?.Did);
            dragons[i].Active = dragon is not null;
            if (dragon is not null) dragons[i].Figure = dragon.IconCharacter;
        }
        empty.Active = load.Disabled = deck.Count == 0;
    }
}
