namespace Emberwild.Game;

/// <summary>No folder takes a backup of the player's own adventure, so no other takes its place.</summary>
public sealed class NotBackedUpException(BackupOutcome outcome) : Exception("No folder takes a backup")
{
    public BackupOutcome Outcome => outcome;

    /// <summary>Why the open folder doesn't.</summary>
    public ServiceError Error => outcome.Places.FirstOrDefault().Refusal ?? ServiceError.Unavailable;
}
