using System.Text.Json;

namespace Emberwild.Game;

/// <summary>Arrays of plain records as JSON: an object with the single member Items.</summary>
public static class JsonArrayHelper
{
    private static readonly JsonSerializerOptions Plain = new() { IncludeFields = true };
    private static readonly JsonSerializerOptions Indented = new(Plain) { WriteIndented = true };

    private sealed record Wrapper<T>(T[] Items);

    public static string ToJson<T>(T[] items, bool prettyPrint = false) =>
        JsonSerializer.Serialize(new Wrapper<T>(items), prettyPrint ? Indented : Plain);

    public static T[] FromJson<T>(string text) => JsonSerializer.Deserialize<Wrapper<T>>(text, Plain)?.Items ?? [];
}
