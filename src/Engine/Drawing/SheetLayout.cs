/*
 * Keeps named cells and turns them into a marked binary file and back. Save writes the count and
 * then each name with its cell, and Load reads in that same order, so the two must change
 * together.
 */
namespace Emberwild.Engine;

/// <summary>The cells of a set of sheets by name.</summary>
public sealed class SheetLayout(IReadOnlyDictionary<string, Cell> cells)
{
    private const int Mark = 0x4C574531;     // "1EWL"

    public IReadOnlyDictionary<string, Cell> Cells { get; } = cells;

    public void Save(string path) => CookedFile.Write(path, Mark, to =>
    {
        to.Write(Cells.Count);
        // Sorted by ordinal name, so the entries land in the file in the same order however the
        // dictionary was filled.
        foreach (var (name, cell) in Cells.OrderBy(c => c.Key, StringComparer.Ordinal))
        {
            to.Write(name);
            cell.Write(to);
        }
    });

    /// <exception cref="InvalidDataException">The file is missing or damaged.</exception>
    public static SheetLayout Load(string path) => CookedFile.Read(path, Mark, from =>
    {
        var cells = new Dictionary<string, Cell>();
        for (int count = from.ReadInt32(); count > 0; count--) cells[from.ReadString()] = Cell.Read(from);
        return new SheetLayout(cells);
    });
}
