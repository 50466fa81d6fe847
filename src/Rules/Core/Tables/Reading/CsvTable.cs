using System.Collections;

namespace Emberwild.Game;

/// <summary>The rows of one table in file order. Cells are read from the text when they are asked for.</summary>
public sealed class CsvTable(string name, string text) : IReadOnlyList<CsvRow>
{
    private readonly List<CsvRow> rows = [];
    private readonly List<Range> cells = [];
    private readonly Dictionary<string, int> columns = [];
    private int width;

    public string Name => name;
    public int Count => rows.Count;
    public CsvRow this[int index] => rows[index];
    public IReadOnlyCollection<string> Columns => columns.Keys;

    /// <summary>
    /// Hears of each cell that a lenient reading couldn't use and replaced by its default.
    /// The game goes on with the default; the check of the tables wants to know.
    /// </summary>
    public Action<CsvException>? Ignored { get; set; }

    /// <summary>Collects the names of the columns that were asked for, when set.</summary>
    public ISet<string>? Asked { get; set; }

    internal void SetColumns(List<Range> names)
    {
        width = names.Count;
        for (int i = 0; i < width; i++) columns[text[names[i]]] = i;
    }

    internal void AddRow(int line, List<Range> fields)
    {
        int count = Math.Min(fields.Count, width);
        rows.Add(new CsvRow(this, line, cells.Count, count));
        for (int i = 0; i < count; i++) cells.Add(fields[i]);
    }

    internal int Find(string column)
    {
        Asked?.Add(column);
        return columns.GetValueOrDefault(column, int.MaxValue);
    }

    internal ReadOnlySpan<char> Cell(int index) => text.AsSpan()[cells[index]];

    public IEnumerator<CsvRow> GetEnumerator() => rows.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
