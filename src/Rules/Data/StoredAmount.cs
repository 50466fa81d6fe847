/*
 * Carries rewards through the serializer of StoredRecords in ItemAmount's own Json form, which
 * goes by text in both directions.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Emberwild.Game;

/// <summary>Rewards within stored records: an object with id and count.</summary>
internal sealed class StoredAmount : JsonConverter<ItemAmount>
{
    public override ItemAmount Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        using var document = JsonDocument.ParseValue(ref reader);
        // A number, a text or a list here throws, which makes reading the whole surrounding record
        // fail.
        return document.RootElement.ValueKind == JsonValueKind.Object
            ? new(Json.Parse(document.RootElement.GetRawText()))
            : throw new JsonException("A reward is no record.");
    }

    public override void Write(Utf8JsonWriter writer, ItemAmount amount, JsonSerializerOptions options) => writer.WriteRawValue(amount.ToJson().ToString());
}
