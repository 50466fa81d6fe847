namespace Emberwild.Game;

public sealed partial class UILogin
{
    public static readonly Template Template = new(nameof(UILogin), static () => new UILogin().Build());

    private readonly Label ServerName = new Label("label").At(54, 26, 0, 120);
    private Widget SelectLoginGroup = null!;
    private Panel SelectGroup = null!;
    private Button Elsewhere = null!;
    private Dictionary<EServerRegion, ListRow> Servers = null!;

    private Widget Build()
    {
        Servers = new[] { EServerRegion.GLOBAL, EServerRegion.KOR }.ToDictionary(static server => server, server =>
            new ListRow("", T($"UI/Server_{server}"), name: $"{server}") { Do = () => OnClickConfirmSelectServer(server), Box = Box.At(0, 0, 204, 42) });
        return new Widget
        {
            Components = { this },
            Children =
            {
                (SelectLoginGroup = new Widget
                {
                    Box = Box.Pinned(0.5f, 1, 0, 0, 1280, 160),
                    Children =
                    {
                        new ActionButton(Look.Gold, T("UI/Login_Start"), "IconMenuDragon", "SetOff") { Do = OnClickLoginGooglePlay, Box = Box.At(462, 26, 356, 66) },
                        new Label("hudSmall", T("UI/Login_Here")) { Colour = "cream" }.At(640, 120, 0.5f, 620),
                    },
                }),
                new Button("ListRow", "Server")
                {
                    Do = OnClickSelectServer, Box = Box.Pinned(1, 1, -24, -72, 224, 52),
                    Children =
                    {
                        new Picture("IconGlobe").At(30, 26, 32),
                        ServerName,
                        new Picture("IconArrowDown").At(200, 26, 20),
                    },
                },
                (Elsewhere = new Button { Active = false, Do = OnClickSelectServer, Sound = "", Box = Box.Fill() }),
                (SelectGroup = new Panel
                {
                    Box = Box.Pinned(1, 1, -24, -138, 224, 106), Touchable = true,
                    Children = { new Column { Padding = 10, Gap = 2, Children = { Servers.Values } } },
                }),
            },
        };
    }
}
