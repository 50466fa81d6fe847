namespace Emberwild.Game;

/// <summary>A long text on paper, to be scrolled, and a button to leave it.</summary>
public sealed class DocumentPage : Widget
{
    private readonly PopupFrame frame;
    private readonly Label title, text;
    private readonly ScrollArea area;

    public DocumentPage(Action ok)
    {
        Children.Add(frame = new PopupFrame("", 560, 560)
        {
            Children =
            {
                new Panel("Paper") { Box = Box.At(28, 48, 492, 418) },
                (area = new ScrollArea
                {
                    Box = Box.At(34, 54, 502, 406), HasThumb = true,
                    Content = new Column
                    {
                        Gap = 6, Across = 0, Box = Box.At(14, 10, 452),
                        Children =
                        {
                            (title = new Label("paperTitle") { Box = Box.At(0, 0, 440) }),
                            (text = new Label("paperBody") { Wraps = true, AlignDown = 0, Components = { new ZelmarTMP() }, Box = Box.At(0, 0, 440) }),
                        },
                    },
                }),
                new ActionButton(Look.Gold, T("UI/Common_Ok"), name: "DocumentOk") { Do = ok, Box = Box.At(180, 482, 200, 56) },
            },
        });
    }

    /// <summary>The first line is the document's own title.</summary>
    public async Task Show(PolicyDocument document)
    {
        frame.Title = T(document.Title);
        string[] parts = ((await document.LoadAsync()) ?? "").ReplaceLineEndings("\n").Trim().Split('\n', 2);
        (title.Text, text.Text) = (parts[0], parts[^1].Trim());
        area.Offset = 0;
    }
}
