/*
 * Builds the reward popup and fits it to the number of rewards. Build makes the fixed pieces:
 * mailbox and letters, a scrolling grid, the button, and a layer called air for what flies.
 * Arrange, called by SetRewardInfo once goods is set, then sizes frame and list and adds one empty
 * slot per reward, in the order of goods, by which PlaceOf finds them.
 */
namespace Emberwild.Game;

public sealed partial class UIAcquisition
{
    public static readonly Template Template = new(nameof(UIAcquisition), static () => new UIAcquisition().Build());

    private const int Columns = 5;
    /// <summary>
    /// Across and Down reach from one place to the next: 104 less a cell of 90 leaves a gap of 14.
    /// FewCell, FewAcross and FewHigh are for the large places.
    /// </summary>
    private const float Wide = 640, Least = 188, Top = 85, Cell = 90, Across = 104, Down = 106, FewCell = 116, FewAcross = 126, FewHigh = 330;

    /// <summary>They flutter around a full mailbox.</summary>
    private static readonly (float X, float Y, float Size, float Angle)[] Letters =
        [(-20, -70, 54, -18), (132, -102, 42, 12), (522, -114, 46, -10), (718, -50, 58, 20), (792, 120, 44, -14), (-124, 120, 48, 16)];

    private readonly Grid places = new("Places") { Columns = Columns, Cell = new(Cell), Gap = new(Across - Cell, Down - Cell) };
    private readonly Widget air = new("Air"), post = new("Letters") { Active = false };
    private readonly Label opened = new Label("label") { Colour = "creamSoft" }.At(Wide / 2, 56, 0.5f, 300);
    private readonly Picture mailbox = new Picture("MailboxYawn") { Rotation = -7 }.At(22, 4, 178);
    private PopupFrame frame = null!;
    private ScrollArea list = null!;

    private PopupGround Build()
    {
        post.Children.Add(
        [
            mailbox, opened, .. Letters.Select(static one =>
                new Picture("IconMenuMail") { Rotation = one.Angle, Components = { new Floating { Duration = 1.2f + one.Size / 60, PosY = 9 } } }
                    .At(one.X, one.Y, one.Size)),
        ]);
        frame = new PopupFrame(T("UI/Acquisition_Title"), Wide)
        {
            Children =
            {
                post,
                new Glow("#FFC63C", 0.5f) { Box = Box.Centre(600, 260) },
                (list = new ScrollArea { Content = places }),
                new ActionButton(Look.Gold, T("UI/Common_Ok"), name: "Ok") { Do = Back, Box = Box.Pinned(0.5f, 1, 0, -22, 220, 60) },
                air,
            },
        };
        return new(this, new Widget { Children = { Skipper, new Rays("#FFE39A", 0.5f) { Box = Box.Centre(1240, 1240) }, frame } });
    }

    /// <summary>A few things are shown large; of many, two rows can be seen and the others come by scrolling.</summary>
    private void Arrange(int letters)
    {
        // Rounds up to whole rows, at least one and at most two: 7 rewards need (7 + 4) / 5 = 2,
        // while 23 would need 5 and get 2.
        int count = goods.Length, rows = Math.Clamp((count + Columns - 1) / Columns, 1, Seen / Columns);
        bool few = count <= Few;
        if (few) (places.Cell, places.Gap) = (new(FewCell), new(FewAcross - FewCell));
        // Three large places are 116 + 2 * 126 = 368 wide and start at (640 - 368) / 2 = 136.
        float wide = places.Cell.X + (Math.Min(count, Columns) - 1) * (places.Cell.X + places.Gap.X), left = (Wide - wide) / 2;
        frame.Box = Box.Centre(Wide, few ? FewHigh : Least + rows * Down, 0, 24);
        // Frames and their shadows reach a little beyond the places.
        list.Box = Box.At(left - 8, Top - 8, wide + 40, few ? FewCell + 20 : rows * Down + 4);
        // Gives back the 8 by which the list was moved left and up.
        places.Box = Box.At(8, 8, wide);
        list.HasThumb = count > Seen;
        post.Active = letters > 0;
        opened.Words = T("UI/Post_Opened", letters);
        foreach (var _ in goods) places.Children.Add(new Widget { Children = { new Panel("Slot") { Opacity = 0.6f } } });
    }
}
