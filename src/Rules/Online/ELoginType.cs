namespace Emberwild.Game;

/// <summary>How the player signs in. The names are kept in the preferences.</summary>
public enum ELoginType { None, Google, Apple, GooglePlayGames, Guest, Debug }
