namespace Emberwild.Game;

/// <summary>Reads comma-separated texts whose first line names the columns.</summary>
public static class CsvReader
{
    /// <summary>Loads a table of the game by name. A table that is missing fails, since nothing works without it.</summary>
    public static async Task<CsvTable> LoadAsync(string table)
    {
        string? text = await AssetLoader.LoadTextAssetAsync(table);
        return Parse(text ?? throw new FileNotFoundException($"The table {table} is missing."), table);
    }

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
        foreach (var range in Lines(text))
        {
            fields.Clear();
            Split(text, range, fields);
            if (++line == 1) table.SetColumns(fields);
            else if (!fields[0].Start.Equals(fields[0].End)) table.AddRow(line, fields);
        }
        return table;
    }

    private static IEnumerable<Range> Lines(string text)
    {
        int start = text.StartsWith('\uFEFF') ? 1 : 0;
        for (int i = start; i < text.Length; i++)
        {
            if (text[i] is not ('\r' or '\n')) continue;
            yield return start..i;
            if (i + 1 < text.Length && text[i + 1] is '\r' or '\n' && text[i + 1] != text[i]) i++;
            start = i + 1;
        }
        yield return start..text.Length;
    }

    /// <summary>A comma parts two fields when an even number of quotes follows it.</summary>
    private static void Split(string text, Range line, List<Range> fields)
    {
        int start = line.Start.Value, end = line.End.Value;
        bool quoted = text.AsSpan(start, end - start).Count('"') % 2 != 0;
        for (int i = start; i < end; i++)
        {
            if (text[i] == '"') quoted = !quoted;
            else if (text[i] == ',' && !quoted)
            {
                fields.Add(start..i);
                start = i + 1;
            }
        }
        fields.Add(start..end);
    }
}
