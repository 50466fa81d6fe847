namespace Emberwild.Game;

/// <summary>What ties this game to the player's adventure. It stores something only while that is firm, and once lost it never comes back.</summary>
public enum Hold
{
    /// <summary>Nothing is loaded yet, or another adventure has taken the place of what is.</summary>
    None,
    Firm,
    /// <summary>For developers: whatever happens now never reaches the adventure.</summary>
    Trial,
    /// <summary>Another device has taken over: what this one knows is old.</summary>
    PlaysElsewhere,
    /// <summary>She had to go, and all is stored: soon the server wouldn't take any more.</summary>
    HasLeft,
    /// <summary>The friend's server has gone back to a day before what is known here. Together the two would be neither.</summary>
    WorldIsOlder,
}
