/*
 * Builds the layers that cover the screen as one node tree: the title on its own canvas, the
 * loading and fader covers on another. Template's factory makes a ScreenFader and calls Build,
 * which enters that same object as the component and keeps the widgets in its fields.
 * FadeSceneOut, FadeSceneIn and EndTitle later work on those widgets.
 */
namespace Emberwild.Game;

public sealed partial class ScreenFader
{
    public static readonly Template Template = new(nameof(ScreenFader), static () => new ScreenFader().Build());

    private readonly TitleView view = new();
    private readonly LoadingPanel start = new() { Active = false };
    private readonly LoadingPanel progress = new();
    /// <summary>
    /// Null until Build has run; its initializers assign them while the tree is made.
    /// </summary>
    private Widget title = null!, fader = null!, loading = null!;

    private Node Build() => new()
    {
        Components = { this },
        Children =
        {
            new Canvas("Title", DrawOrder.Title)
            {
                Children =
                {
                    (title = new Widget("TitleLayer")
                    {
                        Active = false, Touchable = true, FadesAsOne = true,
                        Children =
                        {
                            view,
                            new Picture("ShadeBottom") { Stretches = true, Opacity = 0.8f, Box = Box.AcrossFoot(0, 180, -30, -30) },
                            start,
                            new Label("hudSmall", Words.From(static () => "v" + World.Current.Find<SystemInfo>()?.Version)) { Box = Box.Pinned(0, 1, 24, -12) },
                        },
                    }),
                },
            },
            new Canvas("Fade", DrawOrder.Fade)
            {
                Children =
                {
                    (loading = Cover(progress)),
                    (fader = Cover(new FigureView("tori_01") { Animation = "fly", Zoom = 0.6f, Box = Box.Pinned(1, 1, -90, -40) })),
                },
            },
        },
    };

    /// <summary>
    /// Starts inactive and at 0, so Covers is false until a fade. From there Fade to 1 runs at 1 /
    /// 0.4 = 2.5 per second.
    /// </summary>
    private static Widget Cover(Widget sign) => new() { Active = false, Opacity = 0, Children = { new Fill("night"), sign } };
}
