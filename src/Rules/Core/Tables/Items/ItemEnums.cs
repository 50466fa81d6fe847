/*
 * Names the kinds that item, box and shop rows refer to. CsvRow.Enum matches cells by name and
 * falls back to the member numbered 0, so the first place in an enum read that way is also its
 * default.
 */
namespace Emberwild.Game;

public enum EItemType
{
    Common, Currency, Relic, Equipment, PowerStone, Ticket, Bundle, RankBox,
    ShopProduct, Dragon, Egg, AutoSpecial, EvolStone, DropItem, Consumable, Fake,
}

public enum ECurrency
{
    Gold, TimeStone, Diamond, Cash, YellowStone, StrongToken, SummonPoint, RiftStone, Medal, SummonMileage,
}

public enum EEggType { Egg_cb, Egg_ca, Egg_ba, Egg_n, Egg_s, Egg_ca_eggevent }

/// <summary>
/// An unknown item_type cell reads as Dragon and so draws by the dragon rates.
/// </summary>
public enum EBoxItemKind { Dragon, Equipment, Relic, AttrRelic, SpecialRelic }

public enum EProductType
{
    None, Diamond, Gold, DailyPack, WeeklyPack, MonthlyPack, DailySpecial, Summon, AutoSpecial, GameHelper,
    FreeEvent, levelupPack, EventShop, MedalShop, EventPack, AdventShop, IosReview,
}

/// <summary>The period over which purchases of a product are counted.</summary>
public enum EShopTerm { None, Daily, Weekly, Monthly, Once, loginreward }

public enum EAmountMode { NONE, USE_MIN_MAX }
