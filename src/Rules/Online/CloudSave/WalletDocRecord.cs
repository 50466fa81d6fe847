namespace Emberwild.Game;

public sealed class WalletDocRecord
{
    public double Gold { get; set; }
    public double Diamond { get; set; }
    public double YellowStone { get; set; }

    public WalletDocRecord CopyFrom(Wallet wallet)
    {
        (Gold, Diamond, YellowStone) = (wallet[ECurrency.Gold], wallet[ECurrency.Diamond], wallet[ECurrency.YellowStone]);
        return this;
    }
}
