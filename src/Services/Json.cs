/*
 * Holds a JSON value as a tree of nodes that can be read, built by hand, changed and written out
 * again. Parse walks the tokens of a UTF-8 reader recursively into nodes, the indexers and As
 * properties look things up and convert them, and ToUtf8 walks the tree back into bytes. Scalars
 * can't change once made, so one node may stand in several trees; arrays and objects can change,
 * and Copy separates them. An object may keep places with a null value where members were taken
 * away: Members, Keys and Count leave them out, and code that goes through the dictionary itself
 * has to skip them.
 */
using System.Buffers;
using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Emberwild.Services;

/// <summary>
/// Integer is a whole number held exactly in 64 bits, Number a double.
/// </summary>
public enum JsonKind { Null, Bool, Integer, Number, Text, Array, Object }

/// <summary>
/// One value of a JSON document. Members keep their order; numbers are read from numbers and from texts;
/// what is missing reads as 0, empty or false, so readers of old documents need no special cases.
/// </summary>
public sealed class Json : IEnumerable<Json>
{
    /// <summary>
    /// How many places at the end of an object Remove is willing to shift; further from the end it
    /// leaves a gap.
    /// </summary>
    private const int Few = 16;

    private static readonly JsonWriterOptions Writing = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    /// <summary>
    /// Deeper nesting makes the reader throw, which also bounds the recursion of Read.
    /// </summary>
    private static readonly JsonReaderOptions Reading = new() { MaxDepth = 128 };

    /// <summary>
    /// Also holds a Bool, as 1 or 0.
    /// </summary>
    private readonly long integer;
    private readonly double number;
    private readonly string? text;
    private readonly List<Json>? items;
    /// <summary>
    /// Replaced as a whole when Remove clears out the gaps. A null value marks a gap; a JSON null
    /// is the Null node.
    /// </summary>
    private OrderedDictionary<string, Json>? members;

    /// <summary>Places of members that were taken away.</summary>
    private int gaps;

    /// <summary>
    /// Items exist just for an Array and members just for an Object, so other methods test these
    /// fields instead of the kind.
    /// </summary>
    private Json(JsonKind kind, long integer = 0, double number = 0, string? text = null)
    {
        Kind = kind;
        this.integer = integer;
        this.number = number;
        this.text = text;
        if (kind == JsonKind.Array) items = [];
        if (kind == JsonKind.Object) members = [];
    }

    public JsonKind Kind { get; }

    /// <summary>
    /// One shared node. It has neither items nor members, so nobody can change it for the others.
    /// </summary>
    public static Json Null { get; } = new(JsonKind.Null);
    public static Json Object() => new(JsonKind.Object);
    public static Json Array() => new(JsonKind.Array);
    public static Json Array(IEnumerable<Json> values)
    {
        var array = Array();
        array.items!.AddRange(values);
        return array;
    }

    public static implicit operator Json(string? value) => value is null ? Null : new(JsonKind.Text, text: value);
    public static implicit operator Json(bool value) => new(JsonKind.Bool, value ? 1 : 0);
    public static implicit operator Json(int value) => new(JsonKind.Integer, value);
    public static implicit operator Json(long value) => new(JsonKind.Integer, value);
    public static implicit operator Json(double value) => new(JsonKind.Number, number: value);

    /// <summary>Keeps the short form: 0.1f is written as 0.1 and not as 0.10000000149011612.</summary>
    public static implicit operator Json(float value) =>
        new(JsonKind.Number, number: double.Parse(value.ToString("R", CultureInfo.InvariantCulture), CultureInfo.InvariantCulture));

    public bool IsNull => Kind == JsonKind.Null;
    /// <summary>
    /// Minus binds tighter than ??, so 40 places with 3 gaps count 37, and a scalar counts 0.
    /// </summary>
    public int Count => items?.Count ?? members?.Count - gaps ?? 0;
    public IEnumerable<string> Keys => Members.Select(static member => member.Key);
    public IEnumerable<KeyValuePair<string, Json>> Members =>
        members is null ? [] : gaps == 0 ? members : members.Where(static member => member.Value is not null);

    /// <summary>
    /// True also for a member whose value is JSON null, which the indexer alone can't tell from a
    /// missing one.
    /// </summary>
    public bool Has(string key) => members?.ContainsKey(key) ?? false;

    public Json this[string key]
    {
        get => members is not null && members.TryGetValue(key, out var value) ? value : Null;
        // A null reference becomes the Null node, or it would pass for a gap. A key that exists
        // keeps its place; a new one goes to the end.
        set => (members ?? throw new InvalidOperationException($"A JSON {Kind} has no member \"{key}\"."))[key] = value ?? Null;
    }

    /// <summary>
    /// As uint a negative index becomes huge, so one comparison covers both ends.
    /// </summary>
    public Json this[int index] => items is not null && (uint)index < (uint)items.Count ? items[index] : Null;

    public void Add(Json value) => (items ?? throw new InvalidOperationException($"A JSON {Kind} holds no items.")).Add(value);

    /// <summary>Of a long record those behind it stay where they are, or taking away a hundred would take longer than writing all of it.</summary>
    public bool Remove(string key)
    {
        // Fails for a missing key, where the place is -1, and for anything but an object, where it
        // is null.
        if (members?.IndexOf(key) is not (>= 0 and var place)) return false;
        // Of 100 places, 84 and later are really removed; 83 has 17 from itself to the end and
        // becomes a gap.
        if (members.Count - place <= Few)
        {
            members.RemoveAt(place);
            return true;
        }
        // No text that can be read holds half a letter.
        members.SetAt(place, $"\ud800{gaps++}", null!);
        // Once over half the places are gaps, the rest move to a new dictionary: of 40 places, the
        // 21st gap leaves 19 members. The right side is evaluated first, so Members still sees the
        // old gap count and filters.
        if (gaps > members.Count / 2) (members, gaps) = (new OrderedDictionary<string, Json>(Members), 0);
        return true;
    }

    /// <summary>
    /// Text is tried as a whole number first, because a double would round "9007199254740993".
    /// "12.7" takes the way through the double and gives 12.
    /// </summary>
    public long AsLong => Kind switch
    {
        JsonKind.Integer or JsonKind.Bool => integer,
        JsonKind.Number => ToLong(number),
        JsonKind.Text when long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out long value) => value,
        JsonKind.Text => ToLong(AsDouble),
        _ => 0,
    };

    public double AsDouble => Kind switch
    {
        JsonKind.Integer or JsonKind.Bool => integer,
        JsonKind.Number => number,
        JsonKind.Text when double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double value) => value,
        _ => 0,
    };

    /// <summary>
    /// Clamped rather than wrapped: 3000000000 reads as 2147483647.
    /// </summary>
    public int AsInt => (int)Math.Clamp(AsLong, int.MinValue, int.MaxValue);
    public float AsFloat => (float)AsDouble;
    /// <summary>
    /// Text counts by these spellings alone, so "2" is false while the number 2 is true. Arrays and
    /// objects are false, even filled ones.
    /// </summary>
    public bool AsBool => Kind == JsonKind.Text ? text is "true" or "True" or "1" : AsDouble != 0;

    /// <summary>The text itself, a number in its shortest form, or the empty text.</summary>
    public string AsText => Kind switch
    {
        JsonKind.Text => text!,
        JsonKind.Integer => integer.ToString(CultureInfo.InvariantCulture),
        JsonKind.Number => number.ToString("R", CultureInfo.InvariantCulture),
        JsonKind.Bool => integer != 0 ? "true" : "false",
        _ => "",
    };

    /// <summary>One that can be changed without changing this one.</summary>
    public Json Copy()
    {
        if (items is not null) return Array(items.Select(static item => item.Copy()));
        // Scalars can't change, so they are shared instead of copied.
        if (members is null) return this;
        var copy = Object();
        foreach (var (key, value) in members)
            if (value is not null) copy[key] = value.Copy();
        return copy;
    }

    /// <summary>
    /// NaN would pass through Clamp unchanged, so it is answered first. Fractions are cut towards
    /// zero.
    /// </summary>
    private static long ToLong(double value) => double.IsNaN(value) ? 0 : (long)Math.Clamp(value, long.MinValue, long.MaxValue);

    public IEnumerator<Json> GetEnumerator() => (items ?? Members.Select(static member => member.Value)).GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Reads a document. Throws <see cref="FormatException"/> when the text isn't one whole JSON value.</summary>
    public static Json Parse(string text) => Parse(Encoding.UTF8.GetBytes(text));

    public static Json Parse(ReadOnlySpan<byte> utf8)
    {
        int left = int.MaxValue;
        return Parse(utf8, ref left);
    }

    /// <param name="left">values that it may hold: each takes much more room than in the text</param>
    public static Json Parse(ReadOnlySpan<byte> utf8, ref int left)
    {
        try
        {
            var reader = new Utf8JsonReader(utf8, Reading);
            reader.Read();
            var value = Read(ref reader, ref left);
            // Reading on to the end makes the reader throw on whatever follows the value, as in
            // "{} x".
            while (reader.Read()) { }
            return value;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or ArgumentException)
        {
            throw new FormatException("Not a JSON document: " + e.Message, e);
        }
    }

    /// <summary>
    /// The text "null" succeeds with the Null node; blank or broken text gives the same node but
    /// false.
    /// </summary>
    public static bool TryParse(string? text, out Json value)
    {
        value = Null;
        if (string.IsNullOrWhiteSpace(text)) return false;
        try { value = Parse(text); }
        catch (FormatException) { return false; }
        return true;
    }

    private static Json Read(ref Utf8JsonReader reader, ref int left)
    {
        // Containers count as well, names don't: with 3 left, [1,2] just fits and [1,2,3] fails.
        // The count runs on in the caller's variable, which thus tells how many were used.
        if (left-- <= 0) throw new FormatException("Not one of the documents that are taken here: it holds too many values");
        switch (reader.TokenType)
        {
            case JsonTokenType.StartObject:
                var record = Object();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
                {
                    string key = reader.GetString()!;
                    reader.Read();
                    // A repeated key overwrites: {"a":1,"b":2,"a":3} gives a = 3, still ahead of
                    // b.
                    record[key] = Read(ref reader, ref left);
                }
                return record;
            case JsonTokenType.StartArray:
                var list = Array();
                while (reader.Read() && reader.TokenType != JsonTokenType.EndArray) list.Add(Read(ref reader, ref left));
                return list;
            case JsonTokenType.String: return reader.GetString();
            case JsonTokenType.True: return true;
            case JsonTokenType.False: return false;
            // Without the cast both branches would become double, and large whole numbers would
            // lose digits. 1.0, 1e3 and whatever exceeds 64 bits become a Number.
            case JsonTokenType.Number: return reader.TryGetInt64(out long whole) ? (Json)whole : reader.GetDouble();
            default: return Null;
        }
    }

    public override string ToString() => Encoding.UTF8.GetString(ToUtf8().Span);

    public ReadOnlyMemory<byte> ToUtf8()
    {
        var buffer = new ArrayBufferWriter<byte>();
        // The writer must be disposed before the buffer is read, since that flushes its last
        // bytes.
        using (var writer = new Utf8JsonWriter(buffer, Writing)) Write(writer);
        return buffer.WrittenMemory;
    }

    private void Write(Utf8JsonWriter writer)
    {
        switch (Kind)
        {
            case JsonKind.Null: writer.WriteNullValue(); break;
            case JsonKind.Bool: writer.WriteBooleanValue(integer != 0); break;
            case JsonKind.Integer: writer.WriteNumberValue(integer); break;
            // A whole double such as 5.0 is written as 5 and comes back as an Integer.
            case JsonKind.Number when double.IsFinite(number): writer.WriteNumberValue(number); break;
            // JSON has no NaN or infinity, and the writer would throw on them.
            case JsonKind.Number: writer.WriteNumberValue(0); break;
            case JsonKind.Text: writer.WriteStringValue(text); break;
            case JsonKind.Array:
                writer.WriteStartArray();
                foreach (var item in items!) item.Write(writer);
                writer.WriteEndArray();
                break;
            case JsonKind.Object:
                writer.WriteStartObject();
                foreach (var (key, value) in members!)
                {
                    // Gaps are skipped before the name is written, or their made-up keys would get
                    // into the document.
                    if (value is null) continue;
                    writer.WritePropertyName(key);
                    value.Write(writer);
                }
                writer.WriteEndObject();
                break;
        }
    }
}
