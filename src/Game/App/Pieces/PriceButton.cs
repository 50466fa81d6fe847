/*
 * Lays out an optional verb, the currency and the amount as one centred group. Arrange picks the
 * styles by Short, measures the texts and places the pieces from left to right. Picture and amount
 * share a widget of their own, so a refused press shakes the price and leaves the verb still.
 */
namespace Emberwild.Game;

/// <summary>A button that costs something: a verb where it isn't obvious, the picture of the currency and the amount.</summary>
public sealed class PriceButton : KitButton
{
    private const float Gap = 7, VerbGap = 18, Margin = 12;

    private readonly Label verb, amount;
    private readonly Picture currency;
    private readonly Widget cost = new();

    public PriceButton(string currency, Words amount, Words verb = default, string name = "") : base(Look.Gold, name)
    {
        Children.Add(this.verb = new Label("buttonGold", verb));
        Children.Add(cost);
        cost.Children.Add(this.currency = new Picture(currency));
        cost.Children.Add(this.amount = new Label("buttonGold", amount));
        Refused += () => cost.Play("shortage");
    }

    public string Currency { get => currency.Sprite; set => currency.Sprite = value; }
    public Words Amount { set => amount.Words = value; }

    /// <summary>Too little money: the amount turns red, and a press shakes it.</summary>
    public bool Short { get => Disabled; set => Disabled = value; }

    protected override void Arrange()
    {
        verb.Style = Short ? "buttonOff" : "buttonGold";
        amount.Style = Short ? "button" : "buttonGold";
        amount.Colour = Short ? "bad" : null;
        verb.Zoom = amount.Zoom = IsSmall ? 0.86f : 1;
        // At 200 by 50 the picture is 28 wide, which leaves 200 - 24 - 28 - 7 = 141 as the most
        // the number may take.
        float picture = Height * 0.56f, room = Width - 2 * Margin - picture - Gap, number = Math.Min(amount.Measure(0).X, room);
        // The number has first claim on the room and the verb gets the rest. Without a verb its
        // gap goes too, so the price alone is centred.
        float word = verb.Text.Length == 0 ? 0 : Math.Min(verb.Measure(0).X, room - number - VerbGap), gap = word > 0 ? VerbGap : 0;
        float left = (Width - word - gap - picture - Gap - number) / 2;
        Put(verb, left, word);
        // The widget covers the whole button, so positions counted from the button's edge also
        // hold for the picture and amount inside it.
        cost.Put(0, 0, Width, Height);
        Put(currency, left += word + gap, picture);
        Put(amount, left + picture + Gap, number);
    }
}
