namespace Emberwild.Game;

public sealed partial class UIStoryBook
{
    public static readonly Template Template = new(nameof(UIStoryBook), static () => new UIStoryBook().Build());

    private const float RowStep = 99;

    private readonly FramedPicture MainIcon = new() { Frame = "#D9A95E", Box = Box.At(46, 44, 496, 278) };
    private readonly Label TMPBackGroundName = new Label("paperBody") { Colour = "paperLink" }.At(294, 354, 0.5f, 460);
    private readonly Label TMPTitle = new Label("paperTitle") { Zoom = 1.35f }.At(294, 388, 0.5f, 480);
    private readonly Label TMPDesc = new("paperBody") { Wraps = true, Align = 0.5f, AlignDown = 0, Box = Box.At(56, 414, 476, 100) };
    private readonly Label TMPProgress = new("paperTitle") { Zoom = 1.4f };
    private readonly InfinityScrollView<StoryMissionInfo> scrollView;

    private UIStoryBook() => scrollView = new(() => new UIStoryQuestItem(HandleClick), name: "Steps")
    {
        CellSize = new(504, 92), Spacing = new(0, RowStep - 92), Margin = new(8, 4), Box = Box.At(616, 30, 546, 592),
    };

    private PopupGround Build() => new(this, new Widget
    {
        Touchable = true, Box = Box.Centre(1192, 660, 0, 6),
        Children =
        {
            new Panel("BookPageLeft") { Box = Box.At(0, 0, 596, 660) }, new Panel("BookPageRight") { Box = Box.At(596, 0, 596, 660) },
            MainIcon, TMPBackGroundName, TMPTitle, TMPDesc,
            new Rays("#FFC63C", 0.25f).Around(294, 554, 90),
            new Row
            {
                Gap = Space.Small, Along = 0.5f, Box = Box.At(46, 531, 496, 46),
                Children = { new Picture("IconSave") { Box = Box.At(0, 0, 0, 46) }, TMPProgress },
            },
            scrollView, new CloseBtn(Close) { Box = Box.Around(1178, 14, 58, 58) },
        },
    });
}
