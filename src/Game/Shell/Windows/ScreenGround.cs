namespace Emberwild.Game;

/// <summary>The root of every full screen, as <see cref="PopupGround"/> is that of popups: a place, what lies on it, and the header.</summary>
public sealed class ScreenGround : Widget
{
    public ScreenGround(ZelmarUI screen, Words title, Page page, string place = "Calm")
    {
        Touchable = true;
        Add(screen);
        Children.Add([Land = new Place(place), page, new Header(title, screen.Back)]);
    }

    public Place Land { get; }
}
