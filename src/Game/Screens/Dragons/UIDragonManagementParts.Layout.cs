/*
 * Builds the training page for a dragon's parts: the stage with a mark for each part, a panel with
 * the total level and a hint, and a panel with one row per part below a switch for the training
 * mode. Marks and rows are both made from the slots 0 up to Dragon.PartsCount, so one index means
 * the same part in either array. Build calls Connect to join them before it returns the tree.
 */
namespace Emberwild.Game;

public sealed partial class UIDragonManagementParts
{
    public static readonly Template Template = new(nameof(UIDragonManagementParts), static () => new UIDragonManagementParts().Build());

    private readonly CharacterStage stage = new() { Box = Box.At(306, 548) };
    private readonly PartMark[] marks = [.. Enumerable.Range(0, Dragon.PartsCount).Select(static slot => new PartMark(slot))];
    /// <summary>
    /// The rows are 101 high and begin 108 apart, which leaves a gap of 7: slot 1 begins at 178.
    /// </summary>
    private readonly DragonPartsUnit[] partsArray =
        [.. Enumerable.Range(0, Dragon.PartsCount).Select(static slot => new DragonPartsUnit(slot) { Box = Box.At(16, 70 + slot * 108, 648, 101) })];
    private readonly Label totalLv = new Label("numberBig") { Colour = "good" }.At(24, 64);

    private readonly Label hint = new("caption") { Colour = "creamSoft", Wraps = true, Box = Box.At(192, 8, 320, 92) };

    private ScreenGround Build()
    {
        // Runs before a dragon is set, so that the handler for the stage's Arrived is in place by
        // the time SetInfo calls Show.
        Connect();
        // The widget around the marks has the same box as the stage, so the two share an origin.
        return new(this, T("UI/DragonParts_Title"), new Page
        {
            Children =
            {
                stage, new Widget { Box = Box.At(306, 548), Children = { marks } },
                new Panel
                {
                    Box = Box.At(24, 592, 532, 108),
                    Children =
                    {
                        new Label("labelSmall", T("UI/DragonParts_Total")) { Colour = "muted" }.At(24, 28, 0, 150), totalLv,
                        hint,
                    },
                },
                new Panel
                {
                    Box = Box.At(576, 80, 680, 620),
                    Children =
                    {
                        new RadioButton(T("UI/DragonParts_One"), T("UI/DragonParts_Hundred")) { OnSwitch = SelectLevelUpButton, Box = Box.At(20, 14, 400, 46) },
                        partsArray,
                    },
                },
            },
        }) { Help = EContents.DragonManagement_PowerUp };
    }
}
