namespace Emberwild.Game;

/// <summary>What became of a backup.</summary>
/// <param name="Places">The folders to which it was offered, the open one first.</param>
/// <param name="Files">All that lies now in the first that has taken it, the new one last.</param>
public sealed record BackupOutcome(IReadOnlyList<BackupPlace> Places, IReadOnlyList<(string Name, SavedAdventure? Content)> Files)
{
    public bool OpenRefused => Places is [{ HasIt: false }, ..];

    /// <summary>Where it lies: outside of the open folder if it can be, for that may be a friend's.</summary>
    public string Keeper => Places.Skip(1).Concat(Places).FirstOrDefault(static place => place.HasIt).Folder ?? "";

    /// <param name="backingUp">has ended, and may have failed</param>
    public static BackupOutcome Of(Task<BackupOutcome> backingUp) => backingUp.IsCompletedSuccessfully ? backingUp.Result : Of(backingUp.Exception?.InnerException);

    public static BackupOutcome Of(Exception? failure) => failure is NotBackedUpException refused ? refused.Outcome : new([], []);
}

/// <param name="Refusal">The disk is full, the folder can't be written, or it isn't there.</param>
public readonly record struct BackupPlace(string Folder, ServiceError? Refusal)
{
    public bool HasIt => Refusal is null;
}
