/*
 * Lays out the battle deck in one of two forms, chosen once in the constructor. The places stand
 * at the left, power and perhaps synergies in the middle, and the buttons in a column at 1000. The
 * base class adds the places with edit and save; this half adds the rest.
 */
namespace Emberwild.Game;

public sealed partial class DragonDeck
{
    private readonly ActionButton btnPresets = new(Look.Blue, T("UI/DragonDeck_Presets"), "IconMenuDeck", "Presets");

    /// <param name="hasSynergies">Dragons that suit each other can be chosen to help; without it, there is only the power to read.</param>
    public DragonDeck(bool hasSynergies = false) : base(nameof(DragonDeck), 133, Box.At(22, 16, 124, 158))
    {
        BtnSynergyOpen.Box = BtnSynergyClose.Box = Box.At(1000, 16, 212, 48);
        // Edit and save share one box because SetEditMode shows them in turn.
        BtnEdit.Box = BtnSave.Box = hasSynergies ? Box.At(1000, 121, 212, 54) : Box.At(1000, 102, 212, 64);
        btnPresets.Do = OpenPresets;
        btnPresets.Box = hasSynergies ? Box.At(1000, 68, 212, 48) : Box.At(1000, 28, 212, 54);
        Children.Add(btnPresets);
        Children.Add(hasSynergies ? WithSynergies() : PowerOnly());
    }

    /// <summary>
    /// Leaves out both synergy buttons and the label, so in this form they have no parent.
    /// </summary>
    private Node[] PowerOnly() =>
    [
        new Panel("PanelDeep") { Box = Box.At(704, 28, 270, 138) },
        new Label("label", T("UI/DragonDeck_Power")) { Colour = "muted" }.At(839, 62, 0.5f, 250),
        new Row { Gap = 4, Along = 0.5f, Box = Box.At(704, 84, 270, 52), Children = { new Picture("IconPower") { Box = Box.At(0, 0, 0, 42) }, TMPTotalPower } },
    ];

    private Node[] WithSynergies()
    {
        TMPTotalPower.At(736, 55);
        return
        [
            new Label("labelSmall", T("UI/DragonDeck_Power")) { Colour = "muted" }.At(734, 28, 0, 250), new Picture("IconPower").At(714, 52, 38), TMPTotalPower,
            new Label("labelSmall", T("UI/DragonDeck_Synergies")) { Colour = "muted" }.At(698, 90, 0, 250),
            new Panel("Paper") { Box = Box.At(696, 104, 286, 66), Children = { SynergyLabel } }, BtnSynergyOpen, BtnSynergyClose,
        ];
    }
}
