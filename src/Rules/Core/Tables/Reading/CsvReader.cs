namespace Emberwild.Game;

/// <summary>Reads comma-separated texts whose first line names the columns.</summary>
public static class CsvReader
{
    /// <summary>Loads a table of the game by name. A table that is missing or incomplete fails, since nothing works without it.</summary>
    public static async Task<CsvTable> LoadAsync(string table)
    {
        string? text = await AssetLoader.LoadTextAssetAsync(table);
        if (text is not null && !text.EndsWith('\n')) throw new InvalidDataException($"The table {table} was cut off: a whole one ends with a line break.");
        return ParseTextAsset(text, table);
    }

    public static CsvTable ParseTextAsset(string? text, string table) =>
        Parse(text ?? throw new FileNotFoundException($"The table {table} is missing."), table);

    public static CsvTable ParseFile(string path) => Parse(File.ReadAllText(path), Path.GetFileNameWithoutExtension(path));

    /// <summary>
    /// Lines without a first cell are left out, cells beyond the named columns dropped.
    /// The name only serves messages about wrong cells.
    /// </summary>
    public static CsvTable Parse(string text, string name = "")
    {
        var fields = new List<Range>();
        var table = new CsvTable(name, text);
        int line = 0;
        for (int start = text.StartsWith('\uFEFF') ? 1 : 0; start <= text.Length;)
        {
            int length = text.AsSpan(start).IndexOfAny('\r', '\n');
            int end = length < 0 ? text.Length : start + length;
            Split(text, start, end, fields);
            if (++line == 1) table.SetColumns(fields);
            else if (!fields[0].Start.Equals(fields[0].End)) table.AddRow(line, fields);
            start = end + (IsPair(text, end) ? 2 : 1);
        }
        return table;
    }

    /// <summary>Both orders of the two characters end one line.</summary>
    private static bool IsPair(string text, int end) =>
        end + 1 < text.Length && text[end + 1] is '\r' or '\n' && text[end + 1] != text[end];

    /// <summary>A comma parts two fields when an even number of quotes follows it.</summary>
    private static void Split(string text, int start, int end, List<Range> fields)
    {
        fields.Clear();
        int quotes = text.AsSpan(start, end - start).Count('"'), from = start;
        for (int at = start; at < end; at++)
        {
            // Searching is much faster than looking at each character, above all before the code is warm.
            int step = quotes == 0 ? text.AsSpan(at, end - at).IndexOf(',') : text.AsSpan(at, end - at).IndexOfAny(',', '"');
            if (step < 0) break;
            at += step;
            if (text[at] == '"') quotes--;
            else if (quotes % 2 == 0)
            {
                fields.Add(from..at);
                from = at + 1;
            }
        }
        fields.Add(from..end);
    }
}
