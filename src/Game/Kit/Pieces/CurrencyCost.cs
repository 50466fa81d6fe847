/*
 * Sets a picture and an amount side by side from the left edge. The Set methods turn a currency,
 * an item or plain words into Icon and Amount, whose setters ask for a new layout because either
 * can change the width.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>A price: the picture of what is paid, and how much of it.</summary>
public sealed class CurrencyCost : Widget
{
    private const float Gap = 7;

    private readonly Picture icon;
    private readonly Label amount;

    public CurrencyCost(string icon = "IconSmallGold01", Words text = default, string style = "number")
    {
        Children.Add(this.icon = new Picture(icon));
        Children.Add(amount = new Label(style, text));
    }

    public string Icon { get => icon.Sprite; set { icon.Sprite = value; Relayout(); } }
    public Words Amount { set { amount.Words = value; Relayout(); } }
    public string Style { set => amount.Style = value; }
    public float Zoom { set => amount.Zoom = value; }

    /// <summary>Of the amount.</summary>
    public Colour Colour { set => amount.Colour = value; }

    /// <summary>How high the picture is; 0 fills the height.</summary>
    public float IconHeight { get; set; }

    /// <summary>
    /// An empty icon takes no room. Otherwise a set IconHeight comes first, then the height from
    /// the layout, and before there is one the height of Box, so that Measure can already answer.
    /// </summary>
    private float IconSize => Icon.Length == 0 ? 0 : IconHeight > 0 ? IconHeight : Height > 0 ? Height : Box.Size.Y;

    /// <summary>What the picture takes.</summary>
    public float BeforeAmount => Icon.Length == 0 ? 0 : IconSize + Gap;

    public void SetCurrencyCost(ECurrency currency, double cost)
    {
        Icon = UISpriteName.GetCurrencyIcon(currency, small: true);
        Amount = Numbers.Whole(cost);
    }

    public void SetItemCount(int itemId, int count) => SetItemCount(itemId, Numbers.Whole(count));

    public void SetItemCount(int itemId, string text)
    {
        // An id that isn't found leaves the picture empty, and the amount moves to the left edge.
        Icon = ItemsData.Instance.FindItemInfo(itemId) is { } row ? UISpriteName.GetItemIcon(row) : "";
        Amount = text;
    }

    /// <summary>A price in words.</summary>
    public void SetCountText(Words text)
    {
        // Clears the picture of an earlier price, which would otherwise stay beside the words.
        Icon = "";
        Amount = text;
    }

    public void SetColor(bool affordable) => Colour = affordable ? null : "bad";

    /// <summary>
    /// The height is taken from Box, so whoever relies on this must set it. A picture of 30 and an
    /// amount of 50 give 30 + 7 + 50 = 87.
    /// </summary>
    public override Vector2 Measure(float widest) => new(BeforeAmount + amount.Measure(0).X, Box.Size.Y);

    protected override void Arrange()
    {
        // Centred in the height, as IconHeight may be less than that.
        icon.Put(0, (Height - IconSize) / 2, IconSize, IconSize);
        amount.Put(BeforeAmount, 0, Width - BeforeAmount, Height);
    }
}
