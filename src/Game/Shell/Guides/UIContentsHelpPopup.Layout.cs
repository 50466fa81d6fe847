namespace Emberwild.Game;

public sealed partial class UIContentsHelpPopup
{
    public static readonly Template Template = new(nameof(UIContentsHelpPopup), static () => new UIContentsHelpPopup().Build());

    private const float Wide = 600, Narrow = 236, Margin = 20, MiddleX = 410, MiddleY = 248;

    private readonly FramedPicture picture = new() { Box = Box.At(30, 48, 760, 400) };
    private readonly Picture arrow = new("TipArrow");
    private readonly Label words = new("paperBody") { Wraps = true, Align = 0.5f, Box = Box.Fill(Margin, 8, Margin, 8) };
    private readonly Row dots = new() { Gap = 6, Along = 0.5f, Box = Box.At(280, 498, 260, 20) };
    private Panel bubble = null!;
    private Button left = null!, right = null!, done = null!;

    private PopupGround Build() => new(this, new PopupFrame(T("UI/ContentsHelp_Title"), 820, 560)
    {
        Box = Box.Centre(820, 560, 50, 24), Components = { new SwipeHandler { OnEndSwipe = OnSwipe } },
        Children =
        {
            picture,
            (bubble = new Panel("Paper") { Children = { words } }),
            arrow, dots,
            (left = new RoundIcon("IconArrowLeft", "BtnRound", "Left") { Do = OnClickLeft, Box = Box.Around(64, 506, 64, 64) }),
            (right = new RoundIcon("IconArrowRight", "BtnRoundGold", "Right") { Do = OnClickRight, Box = Box.Around(756, 506, 64, 64) }),
            (done = new ActionButton(Look.Gold, T("UI/ContentsHelp_Done"), name: "Done") { Do = Close, Box = Box.At(600, 476, 180, 60) }),
            new FigureView("inkwell") { Animation = "idle", Zoom = 0.98f, Box = Box.At(-120, 586) },
        },
    });

    /// <summary>Puts the bubble where the table wants it, seen from the middle of the picture, y upwards, and the arrow on its side.</summary>
    private void Place(TutorialGuideInfo page)
    {
        words.Words = Named(page.DescKey);
        float width = page.PosX == 0 ? Wide : Narrow, height = words.Measure(width - 2 * Margin).Y + 34;
        float x = MiddleX + page.PosX, y = MiddleY - page.PosY;
        bubble.Box = Box.Around(x, y, width, height);
        arrow.Active = page.Arrow is >= 1 and <= 4;
        var (side, down) = page.Arrow switch { 1 => (0, -1), 2 => (1, 0), 3 => (0, 1), _ => (-1, 0) };
        arrow.At(x + side * (width / 2 + 9), y + down * (height / 2 + 9), 34);
        arrow.Rotation = 90 * (page.Arrow - 1);
    }
}
