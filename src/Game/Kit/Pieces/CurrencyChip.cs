namespace Emberwild.Game;

/// <summary>One purse of the wallet. The plus leads to where it can be bought.</summary>
public sealed class CurrencyChip : Widget
{
    private readonly Label amount;
    private readonly Picture icon;

    public CurrencyChip(string icon, Words amount = default, Action? buy = null, string name = "") : base(name)
    {
        Box = Box.At(0, 0, 164, 40);
        Children.Add(new Picture("CurrencyChip") { Box = Box.Fill(14) });
        Children.Add(this.icon = new Picture(icon).At(18, 20, 40));
        Children.Add(this.amount = new Label("number", amount) { Align = 1, Box = Box.Fill(48, 0, buy is null ? 16 : 40) });
        if (buy is not null) Children.Add(new Button("BtnPlus") { Do = buy, Box = Box.AroundPin(1, 0.5f, -18, 0, 0, 32) });
    }

    public string Icon { get => icon.Sprite; set => icon.Sprite = value; }
    public Words Amount { set => amount.Words = value; }

    /// <summary>The picture itself: what the player gains flies there.</summary>
    public Widget Sign => icon;
}
