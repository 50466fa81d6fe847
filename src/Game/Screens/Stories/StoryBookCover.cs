namespace Emberwild.Game;

/// <summary>A story book on the shelf, with a bookmark where the reader is. 276 x 530.</summary>
public sealed class StoryBookCover : Button, IScrollViewItem<StoryMission>
{
    private const float Text = 210;

    private readonly Panel cover = new(""), shade = new("CardShade") { Opacity = 0.8f, Box = Box.Fill(2, 2, 2, 2) };
    private readonly FramedPicture picture = new() { Box = Box.At(44, 18, 214, 186) };
    private readonly Label place = new("hudSmall") { Colour = "goldLight" },
        title = new("hud") { Wraps = true, Align = 0.5f, LineHeight = 27, Box = Box.At(0, 0, Text) };
    private readonly Label summary = new("caption") { Wraps = true, Align = 0.5f, Colour = "cream", LineHeight = 21, Box = Box.At(0, 0, Text) };
    private readonly Picture mark = new Picture("IconSave").At(24, 28, 30);
    private readonly Label count = new Label("labelSmall").At(196, 16, 1);
    private readonly ProgressBar bar = new() { Box = Box.At(44, 32, 150, 12) };
    private readonly RedDot ready = new();
    private readonly Label condition = new("hudSmall") { Wraps = true, Align = 0.5f, Colour = "warn", LineHeight = 22, Box = Box.At(44, 372, 214, 72) };
    private readonly Widget locked;

    public StoryBookCover() : base(name: "Book")
    {
        Sink = -8;
        locked = new Widget
        {
            Children =
            {
                shade, new Picture("IconLock").At(151, 112, 84),
                condition,
            },
        };
        Children.Add(
        [
            new Panel("BookBlock") { Box = Box.Fill(12, 10, -12, -10) }, cover,
            new Panel("BookSpine") { Box = new(default, new(0, 1), default, new(3, 3), new(30, -6)) },
            picture, new Column { Gap = 4, Box = Box.At(48, 216, Text, 230), Children = { place, title, summary } },
            new Panel("SubTab")
            {
                Opacity = 0.9f, Box = Box.At(46, 452, 210, 56),
                Children = { mark, new Label("caption", T("UI/StoryBook_Progress")) { Colour = "creamSoft" }.At(44, 16, 0, 80), count, bar },
            },
            locked, ready,
        ]);
    }

    public void UpdateScrollViewItem(StoryMission book, bool selected)
    {
        var steps = QuestsData.Instance.StoryMissionInfoDic[book.Id];
        var (front, last) = (steps[0], steps.Count - 1);
        bool finished = book.TableInfo is null;
        cover.Sprite = $"FrameStage{front.AttrText}";
        picture.Sprite = (book.TableInfo ?? steps[last]).Icon;
        (place.Words, title.Words, summary.Words) = (Named(front.PlaceKey), Named(front.MainTitleKey), Named(front.MainSummaryKey));
        condition.Words = Named(front.DescKey);
        mark.Sprite = finished ? "IconCheck" : "IconSave";
        count.Text = $"[{Math.Min(book.CurrLv, last)} / {last}]";
        count.Colour = finished ? "good" : "goldLight";
        bar.SetColor(finished);
        bar.Show((float)book.CurrLv / last);
        (locked.Active, ready.Active) = (book.CurrLv == 0, book.HaveReward);
    }
}
