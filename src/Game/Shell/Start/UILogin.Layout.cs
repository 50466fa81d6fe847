/*
 * Builds the sign-in screen and holds the helpers that fill it while it is open. Build makes the
 * start buttons, the server and invitation buttons at the lower right, and the list of choices
 * above them. Rows come from AddRow, and FitList sizes the panel afterwards, because it measures
 * what the list holds by then. ShowLetter fills a layer that stays inactive until it is called
 * and, as the first child, lies beneath the rest.
 */
namespace Emberwild.Game;

public sealed partial class UILogin
{
    public static readonly Template Template = new(nameof(UILogin), static () => new UILogin().Build());

    private const float Wide = 246, RowHeight = 46, NotedRowHeight = 56, HighestList = 560;
    private const string AdventureIcon = "IconMenuDragon";

    private readonly Picture serverIcon = new Picture().At(32, 26, 32);
    private readonly Label serverName = new Label("label").At(58, 26, 0, 144);
    private readonly Label hint = new Label("hudSmall").At(640, 120, 0.5f, 620);
    /// <summary>
    /// Alone it sits in the middle of the 1280 wide group: 462 + 356 / 2 = 640. It ends at 818
    /// while the code button begins at 688, so the two have room side by side only when this one
    /// gives way.
    /// </summary>
    private readonly ActionButton setOff = new(Look.Gold, T("UI/Login_Start"), "IconMenuDragon", "SetOff") { Box = Box.At(462, 28, 356, 66) };
    private readonly ActionButton code = new(Look.Blue, T("UI/Login_Code"), "IconLink", "HasCode") { Active = false, Box = Box.At(688, 28, 270, 66) };
    private readonly Column list = new() { Gap = 2, Box = Box.At(10, 0, Wide - 20) };
    private readonly ScrollArea listArea = new() { Box = Box.Fill(0, 10, 0, 10) };
    private Widget SelectLoginGroup = null!, letter = null!;
    private Panel SelectGroup = null!;
    /// <summary>
    /// Fills the screen just beneath the list panel when active, so a click beside the list runs
    /// the same handler as the server button.
    /// </summary>
    private Button Elsewhere = null!;

    /// <summary>
    /// Field initializers can't refer to instance methods, so the handlers of the buttons made
    /// above are set here.
    /// </summary>
    private Widget Build()
    {
        (setOff.Do, code.Do, listArea.Content) = (OnClickLoginGooglePlay, OnClickCode, list);
        return new Widget
        {
            Components = { this },
            Children =
            {
                (letter = new Widget { Active = false, Box = Box.Fill() }),
                (SelectLoginGroup = new Widget { Box = Box.Pinned(0.5f, 1, 0, 0, 1280, 160), Children = { setOff, code, hint } }),
                new Button("ListRow", "Server")
                {
                    Do = OnClickSelectServer, Box = Box.Pinned(1, 1, -24, -72, Wide, 52),
                    Children = { serverIcon, serverName, new Picture("IconArrowDown").At(222, 26, 20) },
                },
                new Button("ListRow", "Invited")
                {
                    Do = OnClickInvited, Box = Box.Pinned(1, 1, -24, -18, Wide, 48),
                    Children = { new Picture("IconMenuMail").At(32, 24, 32), new Label("label", T("UI/Login_HasInvitation")).At(58, 24, 0, 170) },
                },
                (Elsewhere = new Button { Active = false, Do = OnClickSelectServer, Sound = "", Box = Box.Fill() }),
                (SelectGroup = new Panel { Touchable = true, Children = { listArea } }),
            },
        };
    }

    /// <summary>Home is this computer.</summary>
    private static string IconOf(bool friends) => friends ? "IconUser" : "IconHome";

    /// <summary>
    /// Appends below the rows already there and leaves the panel's size alone: FitList has to
    /// follow the last row.
    /// </summary>
    private void AddRow(string name, string icon, Words words, Words note, bool chosen, Action choose)
    {
        float height = note.ToString().Length > 0 ? NotedRowHeight : RowHeight;
        var row = new ListRow(icon, words, note, name)
        {
            Do = choose, Right = chosen ? 34 : 10, LineHeight = 18, State = chosen ? RowState.Selected : RowState.Open,
            Box = Box.At(0, 0, Wide - 20, height),
        };
        // The row is 246 - 20 = 226 wide. The tick, 22 wide around 208, covers 197 to 219, and the
        // 34 kept free on the right end the words at 192.
        if (chosen) row.Children.Add(new Picture("IconCheck").At(208, height / 2, 22));
        list.Children.Add(row);
    }

    /// <summary>It grows upwards. What has no room below the top of the window comes by scrolling.</summary>
    private void FitList()
    {
        // The 20 are the margins of 10 above and below that listArea leaves. Three rows without
        // notes give 3 * 46 + 2 * 2 + 20 = 162; twelve give 594, which is cut to 560 and gets a
        // thumb.
        float height = list.Measure(Wide).Y + 20;
        // The lower edge stays at -134, 10 above the server button, which is 52 high and ends at
        // -72, so a longer list only moves the upper edge.
        SelectGroup.Box = Box.Pinned(1, 1, -24, -134, Wide, Math.Min(height, HighestList));
        listArea.HasThumb = height > HighestList;
    }

    /// <summary>The letter that brought the player here.</summary>
    private void ShowLetter(string host)
    {
        // Each call adds its children to those already there, so one call for each screen is
        // enough; a second would lay another letter over the first.
        letter.Active = true;
        letter.Children.Add(
        [
            new Widget
            {
                Rotation = -5, Box = Box.Pinned(0, 1, 38, -194, 316, 244),
                Children =
                {
                    new Glow("#07152A").Around(158, 132, 220, 170),
                    new Picture("Paper") { Box = Box.Fill() }, new Picture("IconMenuMail").At(158, 0, 74),
                    new Label("paperTitle", T("UI/Login_Invited")) { Zoom = 1.1f }.At(158, 62, 0.5f, 280),
                    new Label("paperBody", T("UI/Login_InvitedText")) { Wraps = true, Align = 0.5f, AlignDown = 0, Box = Box.At(24, 84, 268, 60) },
                    new Picture("PortraitKeeper").At(92, 188, 72),
                    new Label("paperTitle", host) { Plain = true, Wraps = true, LineHeight = 22, Box = Box.At(136, 158, 156, 60) },
                },
            },
            new FigureView("sylvette_03") { Animation = "fly", Zoom = 0.95f, Flipped = true, Box = Box.Pinned(0.5f, 0.5f, 306, 86) },
            new FigureView("tori_01") { Animation = "pose", Zoom = 0.84f, Box = Box.Pinned(0, 1, 98, -58) },
        ]);
    }
}
