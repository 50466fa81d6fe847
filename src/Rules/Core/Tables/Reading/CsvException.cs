namespace Emberwild.Game;

/// <summary>A cell that can't be what its column needs.</summary>
public sealed class CsvException(string table, int line, string column, string problem)
    : FormatException($"{table}:{line}:{column}: {problem}")
{
    public string Table => table;
    public int Line => line;
    public string Column => column;
}
