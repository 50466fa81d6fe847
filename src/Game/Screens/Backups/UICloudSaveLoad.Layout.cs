/*
 * Lays out the backup screen: a standing figure at the left and, at the right, a panel with the
 * backup, the folder, a status line and two buttons. The widgets that change later are fields,
 * which the other half of the class fills and switches. Build joins the buttons to the handlers
 * there.
 */
namespace Emberwild.Game;

public sealed partial class UICloudSaveLoad
{
    public static readonly Template Template = new(nameof(UICloudSaveLoad), static () => new UICloudSaveLoad().Build());

    private readonly SaveGameData DataForLoad = new(600, 178, 44) { Box = Box.At(28, 24, 600, 370) };
    private readonly Label TMPStatus = new Label("label").At(328, 492, 0.5f, 600), folder = new Label("label").At(58, 39, 0, 390);
    /// <summary>
    /// Disabled from the start, because there is nothing to load until ShowSummary has been given a
    /// summary.
    /// </summary>
    private readonly ActionButton load = new(Look.Blue, T("UI/CloudSave_Load"), "IconRefresh", "Load") { Disabled = true, Box = Box.At(32, 522, 254, 66) };

    private ScreenGround Build()
    {
        // Set here because a field initializer can't refer to a method of the instance.
        load.Do = HandleBtnLoad;
        return new(this, T("UI/CloudSave_Title"), new Page
        {
            Children =
            {
                // Five thousand years in one spot: nobody keeps things safer.
                new Glow("#BFE3C8", 0.4f).Around(288, 400, 300, 260), new Glow("#07152A", 0.8f).Around(288, 604, 210, 26),
                new FigureView("dolmen_03") { Zoom = 1.95f, Box = Box.At(292, 606) },
                new Panel
                {
                    Box = Box.At(600, 80, 656, 620),
                    Children =
                    {
                        DataForLoad, Folder(), TMPStatus, load,
                        new ActionButton(Look.Gold, T("UI/CloudSave_Save"), "IconSave", "Save") { Do = HandleBtnSave, Box = Box.At(302, 522, 322, 66) },
                    },
                },
            },
        });
    }

    /// <summary>
    /// The folder's name may take 390 from x = 58, so it ends at 448, short of the button at 474.
    /// </summary>
    private Panel Folder() => new("PanelDeep")
    {
        Box = Box.At(24, 404, 608, 58),
        Children =
        {
            new Picture("IconMenuBag").At(30, 29, 36), new Label("labelSmall", T("UI/CloudSave_Folder")) { Colour = "muted" }.At(58, 17, 0, 300), folder,
            new ActionButton(Look.Blue, T("UI/CloudSave_FolderChange"), name: "Folder") { Do = HandleBtnFolder, Box = Box.At(474, 7, 124, 44) },
        },
    };
}
