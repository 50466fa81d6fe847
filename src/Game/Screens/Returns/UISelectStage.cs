/*
 * Asks which land the next journey leads through. Choose opens the screen as a step that can be
 * awaited, and Build lays out one card per land. An open card calls HandleBtnSelect, which stores
 * the land, starts the story book and closes the screen.
 */
namespace Emberwild.Game;

/// <summary>Through which land does the next journey lead? There is no way back: one has to be chosen.</summary>
public sealed class UISelectStage : ZelmarUI
{
    public static readonly Template Template = new(nameof(UISelectStage), static () => new UISelectStage().Build());

    /// <summary>
    /// Order of the cards from left to right. They stand 206 apart, every second one 16 lower: the
    /// sixth is at x 28 + 5 * 206 = 1058 and y 136, and ends at 1252.
    /// </summary>
    private static readonly EAttr[] Regions = [EAttr.Water, EAttr.Fire, EAttr.Earth, EAttr.Wind, EAttr.Light, EAttr.Dark];

    private static DragonLord? Lord => DragonLordsData.Instance.CurrentDragonLord;

    private Widget Build() => new()
    {
        Components = { this }, Touchable = true,
        Children =
        {
            new Place("Calm"), new Panel("ShadeTop") { Opacity = 0.7f, Box = Box.Across(0, 130) },
            new Page
            {
                Children =
                {
                    new Label("display", T("UI/SelectStage_Title")).At(640, 46, 0.5f, 700),
                    new Label("hud", T("HIGHEST_STAGE_RECORD", Numbers.Whole(UserData.Instance.BestHighestStage))) { Colour = "goldLight" }
                        .At(640, 88, 0.5f, 500),
                    Regions.Select((attr, i) => new UISelectStageItem(attr, HandleBtnSelect) { Box = Box.At(28 + i * 206, 120 + i % 2 * 16, 194, 480) }),
                    new FigureView(Lord?.Code ?? "") { Animation = "fly", Zoom = 0.62f, Box = Box.At(112, 716) },
                    DeckData.Instance.CurrDeck.Dragons.Take(2).Select(static (dragon, i) =>
                        new FigureView(dragon.IconHatchCharacter) { Animation = "fly", Zoom = 0.6f, Box = Box.At(222 + i * 100, 716) }),
                    new Speech(T("UI/SelectStage_Hint")) { Box = Box.At(400, 636, 0, 50) },
                },
            },
        },
    };

    /// <summary>Asks the player, and is done once she has chosen.</summary>
    public static Steps Choose() => UIManager.AwaitChoice(Template);

    /// <summary>
    /// Does nothing, so that the player can't go back with CurrStageAttr still on the former land.
    /// </summary>
    public override void Back() { }

    private void HandleBtnSelect(EAttr attr)
    {
        // Set before the story book starts, so that whatever reads the land from then on gets the
        // new one.
        StagesData.Instance.CurrStageAttr = attr;
        StoryBookManager.Instance.StartStoryBook();
        Close();
    }
}
