namespace Emberwild.Game;

public sealed partial class UserData
{
    private Wallet Wallet => ThisUser.UserWallet;

    /// <summary>Hears of every currency that came in or went out, and how much of it: less than 0 for what was spent.</summary>
    public event Action<ECurrency, double>? WalletChanged;

    public double Gold => Wallet[ECurrency.Gold];
    public double TimeStone => Wallet[ECurrency.TimeStone];
    public double Diamond => Wallet[ECurrency.Diamond];
    public double YellowStone => Wallet[ECurrency.YellowStone];
    public double StrongToken => Wallet[ECurrency.StrongToken];
    public double SummonPoint => Wallet[ECurrency.SummonPoint];
    public double RiftStone => Wallet[ECurrency.RiftStone];
    public double Medal => Wallet[ECurrency.Medal];
    public double SummonMileage => Wallet[ECurrency.SummonMileage];

    public double Currency(ECurrency currency) => Wallet[currency];
    public bool Spendable(ECurrency currency, int amount) => amount >= 0 && Wallet[currency] >= amount;

    public void Income(ECurrency currency, int amount)
    {
        Change(currency, amount);
        SaveData();
        AnalyticsClient.LogEvent(currency.ToString(), "income", amount);
    }

    /// <summary>For gold that drops all the time: it waits for the next save that something else asks for.</summary>
    public void AddGoldFrequently(int amount) => Change(ECurrency.Gold, amount);

    public void AddSummonMileage(int amount) => Income(ECurrency.SummonMileage, amount);

    /// <summary>Without enough, tells the player so and takes nothing.</summary>
    public bool Spend(ECurrency currency, int amount)
    {
        if (!Spendable(currency, amount))
        {
            GameUtils.Say(currency == ECurrency.StrongToken
                ? "재화가 부족합니다. 속성던전을 클리어 해보세요."
                : "재화가 부족합니다.");
            return false;
        }
        Change(currency, -amount);
        SaveData();
        AnalyticsClient.LogEvent(currency.ToString(), "spend", amount);
        return true;
    }

    /// <summary>For developers.</summary>
    public void SetEdit(ECurrency currency, double value) => Change(currency, Math.Truncate(value) - Wallet[currency]);

    private void Change(ECurrency currency, double amount)
    {
        Wallet[currency] += amount;
        WalletChanged?.Invoke(currency, amount);
    }
}
