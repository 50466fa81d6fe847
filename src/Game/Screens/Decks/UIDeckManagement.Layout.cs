namespace Emberwild.Game;

public sealed partial class UIDeckManagement
{
    private static readonly Template Template = new(nameof(UIDeckManagement), Build);

    private const float RowHigh = 104;

    private readonly UIDeckDisplayItem[] rows = new UIDeckDisplayItem[(int)EDeckType.KindCount];

    private static PopupGround Build()
    {
        var ui = new UIDeckManagement();
        for (int i = 0; i < ui.rows.Length; i++)
            ui.rows[i] = new UIDeckDisplayItem(i + 1, ui.HandleBtnDeckLoad, ui.HandleBtnSaveDeck) { Box = Box.At(28, 48 + i * (RowHigh + Space.Small), 704, RowHigh) };
        return new(ui, new PopupFrame(T("UI/DeckManagement_Title"), 760, 626, ui.Close) { Box = Box.Centre(760, 626, 0, 22), Children = { ui.rows } });
    }
}
