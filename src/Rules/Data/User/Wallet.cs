/*
 * Keeps one amount per currency in an array indexed by the enum's number. ToJson and FromJson go
 * through the indexer as well, so its rules also hold for loaded amounts.
 */
namespace Emberwild.Game;

/// <summary>The player's currencies. Cash is never held here: it always reads as plenty.</summary>
public sealed class Wallet
{
    public const double MaxGold = ItemsData.MAX_GOLD_VALID;
    private const double AnyCash = 999999;

    private static readonly ECurrency[] Held = [.. Enum.GetValues<ECurrency>().Where(static c => c != ECurrency.Cash)];

    /// <summary>
    /// SummonMileage has to stay the highest value of the enum: a currency above it would pass
    /// Holds and overrun the array.
    /// </summary>
    private readonly double[] amounts = new double[(int)ECurrency.SummonMileage + 1];

    public double this[ECurrency currency]
    {
        get => currency == ECurrency.Cash ? AnyCash : Holds(currency) ? amounts[(int)currency] : 0;
        set
        {
            // Only gold is capped; writes to Cash or to an undefined value are dropped.
            if (Holds(currency)) amounts[(int)currency] = currency == ECurrency.Gold ? Math.Min(value, MaxGold) : value;
        }
    }

    private static bool Holds(ECurrency currency) => currency != ECurrency.Cash && Enum.IsDefined(currency);

    public Json ToJson()
    {
        var json = Json.Object();
        foreach (var currency in Held) json[currency.ToString()] = Stored.Text(this[currency]);
        return json;
    }

    public void FromJson(Json json)
    {
        foreach (var currency in Held) this[currency] = json[currency.ToString()].AsDouble;
    }
}
