namespace Emberwild.Game;

/// <summary>Currencies, stones, coins and everything else that needs no columns of its own.</summary>
public sealed class PlainItemInfo(CsvRow row) : ItemInfo(row);
