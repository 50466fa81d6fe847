/*
 * Loads the item tables and holds what the player owns: one stack for each item id, a separate set
 * of stacks for eggs, and the purchase records. InitializeAsync fills the tables and starts with
 * nothing owned; Read replaces the holdings with stored ones, refilled through AddItem, AddEggItem
 * and Remember, and JsonStr writes the same three arrays. Adding and using change a stack first
 * and call SaveData after it. UseItem and GetItemCount look among the items first and turn to the
 * eggs only when the id has no item stack.
 */
using System.Collections.Frozen;

namespace Emberwild.Game;

/// <summary>What the player owns in numbers, and the tables of everything that can be owned.</summary>
public sealed partial class ItemsData : ZelmarData<ItemsData>, IPermanentData
{
    /// <summary>
    /// ITEM_ID_GOLD is also the base of the keys in CurrencyDic: a currency with the enum value 2
    /// is found under 700003. These ids and the values of ECurrency have to move together.
    /// </summary>
    public const int
        ITEM_ID_GOLD = 700001, ITEM_ID_TIMESTONE = 700002, ITEM_ID_DIAMOND = 700003, ITEM_ID_CASH = 700004,
        ITEM_ID_YELLOWSTONE = 700005, ITEM_ID_STRONG_TOKEN = 700006, ITEM_ID_SUMMON_POINT = 700007,
        ITEM_ID_RIFT_STONE = 700008, ITEM_ID_MEDAL = 700009, ITEM_ID_SUMMON_MILEAGE = 700010,
        ITEM_ID_EVOL_STONE_1 = 706001, ITEM_ID_EVOL_STONE_2 = 706002, ITEM_ID_EVOL_STONE_3 = 706003,
        ITEM_ID_GAME_SPEED = 788887, ITEM_ID_AUTO_ATTACK = 788888, TUTORIAL_EGG_ID = 762011, ITEM_ID_EGG_A = 763001;

    public const double MAX_GOLD_VALID = 5_000_000_000;

    private const int FirstPowerStone = 705001;

    public override string SaveKey => "items";

    /// <summary>The currency of an item id. Time stones can't pay for anything, so they are missing.</summary>
    public static FrozenDictionary<int, ECurrency> CurrencyDic { get; } = Enum.GetValues<ECurrency>()
        .Where(static currency => currency != ECurrency.TimeStone)
        .ToFrozenDictionary(static currency => ITEM_ID_GOLD + (int)currency);

    /// <summary>Everything that can be owned, whatever its table.</summary>
    public Dictionary<int, ItemInfo> ItemInfoDic { get; private set; } = [];

    public OrderedDictionary<int, ItemBundleInfo> ItemBundleInfoDic { get; private set; } = [];
    public OrderedDictionary<int, RankBoxItemInfo> ItemRankBoxInfoDic { get; private set; } = [];
    public OrderedDictionary<int, ShopProductInfo> ItemShopProductInfoDic { get; private set; } = [];
    public OrderedDictionary<int, EggItemInfo> ItemEggInfoDic { get; private set; } = [];
    public OrderedDictionary<int, EggBoostItemInfo> ItemEggBoostInfoDic { get; private set; } = [];
    /// <summary>
    /// The order of rows matters: of several open tabs with one TabPriority, GetCurrentShopList
    /// keeps the first.
    /// </summary>
    public OrderedDictionary<int, ShopListInfo> ShopListTemplateDic { get; private set; } = [];
    /// <summary>
    /// The order matters here too, since GetSoloPromotion returns the first match.
    /// </summary>
    public OrderedDictionary<int, PromotionInfo> PromotionTemplateDic { get; private set; } = [];

    public OrderedDictionary<int, Item> OwnedItemDic { get; private set; } = [];
    public OrderedDictionary<int, DragonEgg> OwnedEggItemDic { get; private set; } = [];

    /// <summary>Ids of eggs the player hasn't looked at yet.</summary>
    public List<string> NewEggIdList { get; } = [];

    /// <summary>Relics and dragons are items too, so their tables come first.</summary>
    public override async Task InitializeAsync()
    {
        // RelicsData and DragonsData must have loaded before this runs. Their rows are copied into
        // ItemInfoDic below, and rows that come later would be missing there.
        ItemBundleInfoDic = await TableShelf.LoadAsync("TableItemBundle", static row => new ItemBundleInfo(row), static item => item.id);
        ItemRankBoxInfoDic = await TableShelf.LoadAsync("TableItemRankBox", static row => new RankBoxItemInfo(row), static item => item.id);
        ItemEggInfoDic = await TableShelf.LoadAsync("TableItemEgg", static row => new EggItemInfo(row), static item => item.id);
        ItemEggBoostInfoDic = await TableShelf.LoadAsync("TableItemEggBoost", static row => new EggBoostItemInfo(row), static item => item.id);
        ItemShopProductInfoDic = await TableShelf.LoadAsync("TableItemShopProduct", static row => new ShopProductInfo(row), static item => item.id);
        // These rows get no dictionary of their own and are reached through ItemInfoDic.
        var plain = await TableShelf.LoadAsync("TableItem", static row => new PlainItemInfo(row));
        // All eight sources share one range of ids; ToDictionary throws when an id occurs twice,
        // even in different tables.
        ItemInfoDic = new IEnumerable<ItemInfo>[]
        {
            plain, ItemBundleInfoDic.Values, ItemRankBoxInfoDic.Values, ItemEggInfoDic.Values, ItemEggBoostInfoDic.Values,
            ItemShopProductInfoDic.Values, RelicsData.Instance.RelicInfoDic.Values, DragonsData.Instance.DragonInfoDic.Values,
        }.SelectMany(static items => items).ToDictionary(static item => item.id);
        ShopListTemplateDic = await TableShelf.LoadAsync("TableShopList", static row => new ShopListInfo(row), static tab => tab.ListId);
        PromotionTemplateDic = await TableShelf.LoadAsync("TablePromotionList",
            static row => new PromotionInfo(row), static promotion => promotion.PromotionId);
        Clear();
        SaveData();
    }

    /// <summary>
    /// The dictionaries are replaced, not emptied, so a reference taken earlier goes on showing the
    /// old holdings. The list has no setter and is emptied in place.
    /// </summary>
    private void Clear()
    {
        OwnedItemDic = [];
        OwnedEggItemDic = [];
        NewEggIdList.Clear();
        PurchaseRecordDic = [];
    }

    /// <summary>
    /// The three keys must match those in Read. NewEggIdList isn't written, so its marks don't
    /// outlast a Clear.
    /// </summary>
    public override string JsonStr
    {
        get
        {
            var json = Json.Object();
            json["itemArray"] = Json.Array(OwnedItemDic.Values.Select(static item => item.ToJson()));
            json["eggitemArray"] = Json.Array(OwnedEggItemDic.Values.Select(static egg => egg.ToJson()));
            // The days are flattened into one list; Remember finds each day again from the
            // record's own date.
            json["recordArray"] = Json.Array(PurchaseRecordDic.Values.SelectMany(static day => day).Select(static record => record.ToJson()));
            return json.ToString();
        }
    }

    /// <summary>Eggs that don't exist any more are left out.</summary>
    protected override void Read(Json stored)
    {
        // Fetched before Clear, so an exception thrown here leaves the present holdings as they
        // were. A missing array counts as an empty one below.
        var (items, eggs, records) = (Stored.Records(stored, "itemArray"), Stored.Records(stored, "eggitemArray"), Stored.Records(stored, "recordArray"));
        Clear();
        foreach (var json in items ?? Json.Array())
        {
            var item = new Item();
            item.FromJson(json);
            // Records that repeat an id end in one stack. Unlike eggs, items aren't checked
            // against the tables.
            AddItem(item);
        }
        foreach (var json in eggs ?? Json.Array())
        {
            var egg = new DragonEgg();
            egg.FromJson(json);
            if (ItemEggInfoDic.GetValueOrDefault(egg.Id) is not { } row) continue;
            // The row has to be set before the egg is added, because GetShowInventoryEggList reads
            // the attribute from it.
            egg.TableInfo = row;
            AddEggItem(egg);
        }
        foreach (var json in records ?? Json.Array()) Remember(Stored.To<PurchaseRecord>(json));
    }

    public ItemInfo? FindItemInfo(int id) => ItemInfoDic.GetValueOrDefault(id);
    public string GetItemName(int id) => FindItemInfo(id) is { } row ? LocalizeText.GetText(row.name) : "";
    /// <summary>
    /// Throws when the table has no gold row, where FindItemInfo would give null.
    /// </summary>
    public ItemInfo GoldInfo() => ItemInfoDic[ITEM_ID_GOLD];
    public ItemInfo RiftStoneInfo() => ItemInfoDic[ITEM_ID_RIFT_STONE];

    public void AddItem(int id, int count) => AddItem(new Item(id, count));

    /// <summary>
    /// For a new id the passed object itself becomes the stack, so a caller who keeps it and
    /// changes it changes what is owned. Otherwise it is only added to the existing stack.
    /// </summary>
    public void AddItem(Item item)
    {
        if (OwnedItemDic.GetValueOrDefault(item.Id) is { } stack) stack.Add(item);
        else OwnedItemDic.Add(item.Id, item);
        SaveData();
    }

    /// <summary>Takes items or eggs away; false, and nothing taken, when there are too few.</summary>
    public bool UseItem(int id, int count)
    {
        // The entry decides, not its count: an item stack with Cnt 0 makes the use fail or succeed
        // by itself, and the eggs aren't asked.
        if (!OwnedItemDic.TryGetValue(id, out var stack)) return UseEgg(id, count);
        if (!stack.Use(count)) return false;
        SaveData();
        return true;
    }

    /// <summary>Of items or eggs.</summary>
    public int GetItemCount(int id) => OwnedItemDic.GetValueOrDefault(id)?.Cnt ?? GetEggItemCount(id);

    /// <summary>Eggs don't count.</summary>
    public bool HasItem(int id) => OwnedItemDic.GetValueOrDefault(id) is { Cnt: > 0 };

    public void AddEggItem(int id, int count) => AddEggItem(new DragonEgg(id, count));

    public void AddEggItem(DragonEgg egg)
    {
        if (OwnedEggItemDic.GetValueOrDefault(egg.Id) is { } stack) stack.Add(egg);
        else OwnedEggItemDic.Add(egg.Id, egg);
        SaveData();
    }

    public bool UseEgg(int id, int count)
    {
        if (OwnedEggItemDic.GetValueOrDefault(id) is not { } stack || !stack.Use(count)) return false;
        SaveData();
        return true;
    }

    /// <summary>
    /// The list holds ids as text, so both methods must format the number in the same way as
    /// whoever adds to it.
    /// </summary>
    public bool IsNewEgg(int id) => NewEggIdList.Contains(id.ToString(Numbers.Culture));
    public void BecomeOldEgg(int id) => NewEggIdList.Remove(id.ToString(Numbers.Culture));

    public int GetEggItemCount(int id) => OwnedEggItemDic.GetValueOrDefault(id)?.Cnt ?? 0;

    /// <summary>The eggs in the bag, of one attribute or of all.</summary>
    public List<DragonEgg> GetShowInventoryEggList(EAttr attr) =>
        [.. OwnedEggItemDic.Values.Where(egg => egg.Cnt > 0 && (attr == EAttr.None || egg.TableInfo.Attr == attr))];

    /// <summary>
    /// Ids follow the numbers of EAttr: the value 2 gives 705001 + 2 = 705003, and the method below
    /// turns 705003 back into 2.
    /// </summary>
    public static int MakePowerStoneID(EAttr attr) => FirstPowerStone + (int)attr;
    /// <summary>
    /// The cast checks no range, so the id must be one that MakePowerStoneID can give.
    /// </summary>
    public static EAttr GetAttrByParsePowerStoneId(int id) => (EAttr)(id - FirstPowerStone);
    public static PowerStone MakePowerStone(int id, int count) => new(id, count);
}
