/*
 * Supplies the lords of the table as records at the book's level, while sorting, list and page
 * opening come from the base classes.
 */
namespace Emberwild.Game;

/// <summary>The three who can lead.</summary>
public sealed class UIDictionaryLord() : UIDictionarySorted(nameof(UIDictionaryLord),
    T("UI/Dictionary_Lords"), static () => new UIDictionaryDragonItem(), UIDictionaryLordDetail.Template)
{
    protected override IEnumerable<Character> Records => DragonLordsData.Instance.DragonLordInfoDic.Values.Select(static row =>
    {
        var lord = new DragonLord(row, ShownLv);
        // Bonuses are skipped in these values.
        StatCalculator.CalcStats(lord, ShownLv, skipBonus: true);
        return lord;
    });
}
