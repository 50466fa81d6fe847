using System.Text.Json;
using System.Text.Json.Serialization;

namespace Emberwild.Game;

/// <summary>How often the goods at one place of a shop were bought.</summary>
public sealed class ShopBuyRecord
{
    public int SHOP_INDEX { get; set; }
    public int BUY_COUNT { get; set; }
    public string SHOP_ITEM_NAME { get; set; } = "";
}

/// <summary>What was bought in a shop, by the place of the goods, from 1 on.</summary>
[JsonConverter(typeof(StoredPurchases))]
public sealed class ShopBuyRecords : OrderedDictionary<int, ShopBuyRecord>
{
    public int CountAt(int place) => this.GetValueOrDefault(place)?.BUY_COUNT ?? 0;

    public void AddBuyCount(int place, int count)
    {
        if (this.GetValueOrDefault(place) is { } record) record.BUY_COUNT += count;
        else Add(place, new() { SHOP_INDEX = place, BUY_COUNT = count });
    }
}

/// <summary>A list, as it is stored. Of two records for a place the first counts.</summary>
internal sealed class StoredPurchases : JsonConverter<ShopBuyRecords>
{
    public override ShopBuyRecords Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        var records = new ShopBuyRecords();
        foreach (var record in JsonSerializer.Deserialize(ref reader, StoredRecords.Default.ShopBuyRecordArray)!) records.TryAdd(record.SHOP_INDEX, record);
        return records;
    }

    public override void Write(Utf8JsonWriter writer, ShopBuyRecords records, JsonSerializerOptions options) =>
        JsonSerializer.Serialize(writer, [.. records.Values], StoredRecords.Default.ShopBuyRecordArray);
}
