/*
 * Lays out the popup that asks about a download and then shows its progress. Two groups take turns
 * in the lower part of the frame: the buttons at first, then the bar with its figures, once
 * OnClickDownLoad has swapped them.
 */
namespace Emberwild.Game;

public sealed partial class UIAssetDownLoadPopup
{
    public static readonly Template Template = new(nameof(UIAssetDownLoadPopup), static () => new UIAssetDownLoadPopup().Build());

    private readonly Label TMPDownLoadSize = new("body") { Align = 0.5f, Box = Box.At(40, 180, 460, 60) };
    private readonly Label TMPCurrDownLoadSize = new Label("caption").At(270, 48, 0.5f, 420);
    private readonly ProgressBar bar = new() { Box = Box.At(60, 0, 420, 26) };
    /// <summary>
    /// Build assigns both within its initializer, and Template runs Build on every new popup, so
    /// the click handlers find them set.
    /// </summary>
    private Widget ButtonObject = null!, SizeInfoObject = null!;

    /// <summary>
    /// The groups overlap, one from 270 to 330 and the other from 260 to 330, so only one may be
    /// active.
    /// </summary>
    private PopupGround Build() => new(this, new PopupFrame(T("UI/AssetDownload_Title"), 540, 360)
    {
        Children =
        {
            new FigureView("tori_01") { Zoom = 0.9f, Box = Box.At(270, 170) },
            TMPDownLoadSize,
            (ButtonObject = new Widget
            {
                Box = Box.At(0, 270, 540, 60),
                Children =
                {
                    new ActionButton(Look.Blue, T("UI/AssetDownload_Quit"), name: "Quit") { Do = OnClickClose, Box = Box.At(60, 0, 190, 58) },
                    new ActionButton(Look.Gold, T("UI/AssetDownload_Download"), name: "Download") { Do = OnClickDownLoad, Box = Box.At(266, 0, 214, 58) },
                },
            }),
            (SizeInfoObject = new Widget
            {
                Active = false, Box = Box.At(0, 260, 540, 70),
                Children = { bar, TMPCurrDownLoadSize },
            }),
        },
    });
}
