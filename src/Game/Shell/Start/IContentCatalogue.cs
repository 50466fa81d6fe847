namespace Emberwild.Game;

/// <summary>
/// Pictures, tables and waves that are delivered apart from the program. Whoever installs the game without them would provide it,
/// to fetch them from a server of downloads. A world without one brought everything along.
/// </summary>
public interface IContentCatalogue
{
    /// <summary>Bytes of a label that are still to be downloaded.</summary>
    Task<long> GetDownloadSizeAsync(string label);

    /// <summary>Faults when not all of it has arrived.</summary>
    /// <param name="progress">from 0 to 1</param>
    Task DownloadAsync(string label, Action<float> progress);
}
