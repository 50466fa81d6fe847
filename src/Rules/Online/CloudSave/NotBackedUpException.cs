namespace Emberwild.Game;

/// <summary>The player's own adventure can't be backed up, so no other takes its place.</summary>
/// <param name="cause">why it can't</param>
public sealed class NotBackedUpException(Exception cause) : Exception(cause.Message, cause);
