namespace Emberwild.Game;

public sealed partial class UIDeckManagement
{
    private static readonly Template Template = new(nameof(UIDeckManagement), static () => new UIDeckManagement().Build());

    private const float RowHigh = 104;

    private readonly UIDeckDisplayItem[] rows = new UIDeckDisplayItem[(int)EDeckType.KindCount];

    private PopupGround Build()
    {
        for (int i = 0; i < rows.Length; i++)
            rows[i] = new UIDeckDisplayItem(i + 1, HandleBtnDeckLoad, HandleBtnSaveDeck) { Box = Box.At(28, 48 + i * (RowHigh + Space.Small), 704, RowHigh) };
        return new(this, new PopupFrame(T("UI/DeckManagement_Title"), 760, 626, Close) { Box = Box.Centre(760, 626, 0, 22), Children = { rows } });
    }
}
