namespace Emberwild.Game;

public sealed partial class UIContentsOpenNotiPopup
{
    public static readonly Template Template = new(nameof(UIContentsOpenNotiPopup), static () => new UIContentsOpenNotiPopup().Build());

    private readonly Picture picture = new Picture().At(280, 150, 168);
    private readonly Label name = new Label("display") { Colour = "goldLight" }.At(280, 278, 0.5f, 460);

    private PopupGround Build() => new(this, new PopupFrame(T("UI/ContentsOpen_Title"), 560, 440)
    {
        Children =
        {
            new Glow("#FFC63C", 0.8f).Around(280, 150, 170, 130),
            Enumerable.Range(0, 9).Select(static i => new Picture("IconStar") { Rotation = i * 23 }.At(
                280 + MathF.Cos(i * 0.7f + 0.35f) * (150 + i % 3 * 26), 154 + MathF.Sin(i * 0.7f + 0.35f) * (100 + i % 2 * 18), 16 + i % 3 * 7)),
            picture, name,
            new ActionButton(Look.Blue, T("UI/ContentsOpen_Later"), name: "Later") { Do = Close, Box = Box.At(76, 346, 172, 62) },
            new ActionButton(Look.Gold, T("UI/ContentsOpen_Go"), "IconArrowRight", "Go") { Do = OnClickMove, Box = Box.At(266, 346, 222, 62) },
            new FigureView("juno") { Animation = "pose", Zoom = 1.02f, Box = Box.At(-122, 474) },
            new FigureView("mindle_01") { Animation = "pose", Zoom = 0.9f, Box = Box.At(650, 464) },
        },
    }) { Behind = new Rays("#FFE39A") { Box = Box.Centre(1640, 1640, 0, -30) } };
}
