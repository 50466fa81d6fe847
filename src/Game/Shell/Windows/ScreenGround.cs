namespace Emberwild.Game;

/// <summary>The root of every full screen, as <see cref="PopupGround"/> is that of popups: a place, what lies on it, and the header.</summary>
public sealed class ScreenGround : Widget
{
    private readonly Header header;
    private readonly Fill evening = new("#0B1F3A33") { Active = false };

    public ScreenGround(ZelmarUI screen, Words title, Page page, string place = "Calm")
    {
        Touchable = true;
        Add(screen);
        Children.Add([Land = new Place(place), evening, page, header = new Header(title, screen.Back)]);
    }

    public Words Title { set => header.Title = value; }

    public EContents Help { init => header.Help = value; }

    public Place Land { get; }

    /// <summary>The land of an attribute, in the evening: whoever stands there shines.</summary>
    public void ShowLand(EAttr attr) => (Land.Shows, evening.Active) = ($"AttrStage{attr}", true);
}
