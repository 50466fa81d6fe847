namespace Emberwild.Services;

/// <summary>
/// Keeps texts in a folder of the player's choice, a file for each name. Any
/// folder will do, also one that is kept in step between computers.
/// </summary>
public interface IBackups
{
    /// <summary>All that lies there, whoever made it. Faults when it can't be looked into; without such a folder the service is unavailable.</summary>
    Task<IReadOnlyList<Backup>> ReadAsync(string folder);

    /// <summary>
    /// Completes once the file is safe on the disk. Until then, and after a fault, the one before stays whole. A missing
    /// folder is made.
    /// </summary>
    Task WriteAsync(string folder, string name, string text);

    /// <summary>One place under two names: what is put into one lies in the other. Not where that can't be tried.</summary>
    Task<bool> AreOneAsync(string folder, string other);
}

/// <param name="Text">null when the file isn't what was once written</param>
public sealed record Backup(string Name, string? Text);
