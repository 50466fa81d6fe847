using System.Collections.Immutable;
using System.Globalization;
using System.Runtime.InteropServices;

namespace Emberwild.Game;

/// <summary>
/// One line of a table. A cell that looks like a number is one, quoted or not; everything else is text.
/// What a column needs is said by the call: <see cref="Int"/> and <see cref="Text"/> fail on anything else,
/// the others fall back to a default. A column that isn't there always fails: say <see cref="Optional"/> where it may be missing.
/// </summary>
public sealed class CsvRow
{
    private static readonly string[] TimeForms = ["yyyy-MM-dd HH:mm:ss", "yyyy-MM-dd HH:mm", "yyyy-MM-dd"];

    private readonly CsvTable table;
    private readonly int first, count;

    internal CsvRow(CsvTable table, int line, int first, int count)
    {
        this.table = table;
        Line = line;
        this.first = first;
        this.count = count;
    }

    public int Line { get; }

    public bool Has(string column) => table.Find(column) < count;

    public int Int(string column)
    {
        var cell = Cell(column);
        return TryInt(cell, out int value) ? value : throw Wrong(column, $"\"{cell}\" is not a whole number");
    }

    public bool Flag(string column) => Int(column) == 1;

    /// <summary>Text that doesn't look like a number.</summary>
    public string Text(string column)
    {
        var cell = Cell(column);
        return !IsNumber(cell) ? cell.ToString() : throw Wrong(column, $"{cell} is a number where text is needed");
    }

    /// <summary>The cell as it was written, whatever it looks like.</summary>
    public string Raw(string column) => Cell(column).ToString();

    /// <summary>Any cell as text; a number in its shortest form.</summary>
    public string AnyText(string column)
    {
        var cell = Cell(column);
        return IsNumber(cell) ? Convert.ToString(Value(column), CultureInfo.InvariantCulture)! : cell.ToString();
    }

    /// <summary>As <see cref="AnyText"/>, and empty where the column may be missing.</summary>
    public string TextOrEmpty(string column) => Has(column) ? AnyText(column) : "";

    public int IntOr0(string column)
    {
        var cell = Cell(column);
        if (TryInt(cell, out int value)) return value;
        if (cell.Length > 0) Ignore(Wrong(column, $"\"{cell}\" is not a whole number and reads as 0"));
        return 0;
    }

    public float FloatOr0(string column)
    {
        var cell = Cell(column);
        if (TryFloat(cell, out float value)) return value;
        if (cell.Length > 0) Ignore(Wrong(column, $"\"{cell}\" is not a number and reads as 0"));
        return 0;
    }

    public double DoubleOr0(string column)
    {
        var cell = Cell(column);
        if (IsNumber(cell)) return double.Parse(cell, NumberStyles.Float, CultureInfo.InvariantCulture);
        if (cell.Length > 0) Ignore(Wrong(column, $"\"{cell}\" is not a number and reads as 0"));
        return 0;
    }

    /// <summary>The value of that exact name, or the one numbered 0. Numbers are no names: they would come to mean something else.</summary>
    public T Enum<T>(string column) where T : struct, Enum
    {
        var cell = Cell(column);
        if (!IsNumber(cell) && EnumUtils.TryParse(cell, out T value)) return value;
        if (cell.Length > 0) Ignore(Wrong(column, $"\"{cell}\" is no {typeof(T).Name} and reads as {default(T)}"));
        return default;
    }

    /// <summary>An attribute in any letter case.</summary>
    public EAttr Attr(string column)
    {
        string cell = Text(column);
        var value = EnumUtils.ParseAttr(cell);
        CheckName(column, cell, value);
        return value;
    }

    /// <summary>A role in any letter case.</summary>
    public ERole Role(string column)
    {
        string cell = Text(column);
        var value = EnumUtils.ParseRole(cell);
        CheckName(column, cell, value);
        return value;
    }

    /// <summary>The cell of a column that may be missing: then 0, none or nothing.</summary>
    public T? Optional<T>(string column, Func<string, T> read) => Has(column) ? read(column) : default;

    /// <summary>The cells of numbered columns, such as reward_{0} from 1 on.</summary>
    public ImmutableArray<T> Many<T>(string columns, int first, int count, Func<string, T> read)
    {
        var cells = new T[count];
        for (int i = 0; i < count; i++) cells[i] = read(string.Format(columns, first + i));
        return ImmutableCollectionsMarshal.AsImmutableArray(cells);
    }

    /// <summary>The columns atk, def and hp.</summary>
    public StatBlock Stats() => new(Int("atk"), Int("def"), Int("hp"));

    public ItemAmount Reward(string column)
    {
        string cell = Text(column);
        return ItemAmount.TryParse(cell, out var amount) ? amount : throw Wrong(column, $"\"{cell}\" is no reward: id;count or id;min;max");
    }

    /// <summary>A moment of server time; an empty cell is the beginning of time.</summary>
    public DateTime Start(string column) => Time(column, DateTime.MinValue);

    /// <summary>A moment of server time; an empty cell is the end of time.</summary>
    public DateTime End(string column) => Time(column, DateTime.MaxValue);

    /// <summary>The cell as it is: an int, a float or a string.</summary>
    public object Value(string column)
    {
        var cell = Cell(column);
        if (TryInt(cell, out int whole)) return whole;
        return TryFloat(cell, out float number) ? number : cell.ToString();
    }

    public CsvException Wrong(string column, string problem) => new(table.Name, Line, column, problem);

    private void CheckName<T>(string column, string cell, T value) where T : struct, Enum
    {
        if (!cell.Equals(value.ToString(), StringComparison.OrdinalIgnoreCase))
            Ignore(Wrong(column, $"\"{cell}\" is no {typeof(T).Name} and reads as {value}"));
    }

    /// <summary>Tells whoever checks the table that something in this row was passed over.</summary>
    public void Ignore(CsvException problem) => table.Ignored?.Invoke(problem);

    private DateTime Time(string column, DateTime empty)
    {
        var cell = Cell(column);
        if (cell.Length == 0) return empty;
        return DateTime.TryParseExact(cell, TimeForms, CultureInfo.InvariantCulture, DateTimeStyles.None, out var time)
            ? time
            : throw Wrong(column, $"\"{cell}\" is no time like 2026-01-31 00:00:00");
    }

    private ReadOnlySpan<char> Cell(string column)
    {
        int index = table.Find(column);
        if (index >= count) throw Wrong(column, "the column is missing");
        var cell = table.Cell(first + index).Trim('"');
        return cell.Contains('\\') ? cell.ToString().Replace("\\n", "\n").Replace("\\", "") : cell;
    }

    private static bool TryInt(ReadOnlySpan<char> cell, out int value) =>
        int.TryParse(cell, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);

    /// <summary>The names of infinity and "not a number" stay text.</summary>
    private static bool TryFloat(ReadOnlySpan<char> cell, out float value) =>
        float.TryParse(cell, NumberStyles.Float, CultureInfo.InvariantCulture, out value) && float.IsFinite(value);

    private static bool IsNumber(ReadOnlySpan<char> cell) =>
        cell.Length > 0 && cell[0] <= '9' && (TryInt(cell, out _) || TryFloat(cell, out _));
}
