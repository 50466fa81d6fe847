using System.Text.Json.Serialization;

namespace Emberwild.Game;

/// <summary>
/// Records whose members are stored as they are declared, numbers as texts. A new one costs a line here;
/// <see cref="Stored.From"/> and <see cref="Stored.To"/> do the rest. Those with numbers as numbers say so:
/// [JsonNumberHandling(JsonNumberHandling.AllowReadingFromString)].
/// </summary>
[JsonSourceGenerationOptions(
    NumberHandling = JsonNumberHandling.WriteAsString | JsonNumberHandling.AllowReadingFromString,
    IgnoreReadOnlyProperties = true, RespectNullableAnnotations = true, Converters = [typeof(StoredAmount)])]
[JsonSerializable(typeof(Post))]
[JsonSerializable(typeof(SideStageId))]
[JsonSerializable(typeof(RiftDungeon))]
[JsonSerializable(typeof(Expedition))]
[JsonSerializable(typeof(ShopBuyRecord[]))]
[JsonSerializable(typeof(ShopBuyRecords))]
[JsonSerializable(typeof(TotalEvent))]
[JsonSerializable(typeof(PurchaseRecord))]
[JsonSerializable(typeof(AdventDungeon))]
[JsonSerializable(typeof(LoginReward))]
internal sealed partial class StoredRecords : JsonSerializerContext;
