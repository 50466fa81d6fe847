namespace Emberwild.Game;

/// <summary>The games service of the platform, which can vouch for the player.</summary>
public static class PlatformGameService
{
    public static IGamesService Instance => World.Current.Get<IServices>().Games;
}
