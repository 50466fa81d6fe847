namespace Emberwild.Game;

public sealed class FirestoreItemsDoc : FirestoreDataBase
{
    private static ItemsData Items => ItemsData.Instance;

    public Dictionary<string, ItemDocument> OwnedItems { get; set; } = Map(Items.OwnedItemDic, static one => new ItemDocument().CopyFrom(one));
    public FirestoreShopBuyRecord[] ShopBuyRecords { get; set; } =
        [.. Items.PurchaseRecordDic.Values.SelectMany(static day => day).Select(static one => new FirestoreShopBuyRecord().CopyFrom(one))];
    public Dictionary<string, ItemDocument> OwnedEggs { get; set; } = Map(Items.OwnedEggItemDic, static one => new ItemDocument().CopyFrom(one));
    public string[] NewKeys { get; set; } = [.. Items.NewEggIdList];
}

public sealed class ItemDocument
{
    public int Cnt { get; set; }

    public ItemDocument CopyFrom(Item item)
    {
        Cnt = item.Cnt;
        return this;
    }
}

public sealed class FirestoreShopBuyRecord
{
    public long Date { get; set; }
    public int ProductId { get; set; }

    public FirestoreShopBuyRecord CopyFrom(PurchaseRecord purchase)
    {
        (Date, ProductId) = (purchase.date, purchase.productId);
        return this;
    }
}
