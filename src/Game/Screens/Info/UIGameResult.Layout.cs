namespace Emberwild.Game;

public sealed partial class UIGameResult
{
    private static readonly Template Template = new(nameof(UIGameResult), static () => new UIGameResult().Build());

    /// <summary>Seconds of the fall after which it stops.</summary>
    private const float StillFalling = 0.62f;

    private readonly Row rewards = new() { Gap = 14, Along = 0.5f, Box = Box.At(28, 278, 504, 98) };
    private PopupFrame frame = null!;
    private Widget winLayer = null!, loseLayer = null!;

    private PopupGround Build() => new(this, frame = new PopupFrame("", 560, 470)
    {
        Box = Box.Centre(560, 470, 0, 48),
        Children =
        {
            (winLayer = new Widget
            {
                Active = false,
                Children =
                {
                    new Glow("#FFE39A").Around(280, 190, 270, 190), new Rays("#FFF3C8", 0.45f).Around(280, 196, 184),
                    Winner("terrabel_03", 144, 258, 0.86f), Winner("rowan", 418, 252, 1.02f, flipped: true), Winner("pangpang_01", 284, 262, 0.84f),
                    rewards,
                    new ActionButton(Look.Gold, T("UI/Common_Ok"), name: "Ok") { Do = Close, Box = Box.At(180, 392, 200, 58) },
                },
            }),
            (loseLayer = new Widget
            {
                Active = false,
                Children =
                {
                    new Glow("#8FA8FF", 0.35f).Around(280, 180, 260, 150),
                    Loser("vulkarin_03", 142, 258, 0.86f), Loser("candelle_03", 412, 262, 0.84f, flipped: true), Loser("tori_01", 278, 266, 0.84f),
                    new Label("heading", T("ATDG_FAIL_TITLE")) { Colour = "goldLight" }.At(280, 306, 0.5f, 480),
                    new Label("body", T("ATDG_FAIL")) { Align = 0.5f, AlignDown = 0, Box = Box.At(50, 326, 460, 56) },
                    new ActionButton(Look.Blue, T("UI/Common_Ok"), name: "Rest") { Do = Close, Box = Box.At(180, 392, 200, 58) },
                },
            }),
        },
    });

    private static FigureView Winner(string figure, float x, float y, float zoom, bool flipped = false) =>
        new(figure) { Animation = "pose", Zoom = zoom, Flipped = flipped, Box = Box.At(x, y) };

    private static FigureView Loser(string dragon, float x, float y, float zoom, bool flipped = false)
    {
        var view = new FigureView(dragon) { Zoom = zoom, Flipped = flipped, Box = Box.At(x, y) };
        view.Loaded += static figure => figure.Freeze("dying", StillFalling);
        return view;
    }
}
