namespace Emberwild.Game;

/// <summary>A button that costs something: a verb where it isn't obvious, the picture of the currency and the amount.</summary>
public class PriceButton : ButtonColor
{
    private const float VerbGap = 18, Margin = 12;

    private readonly Label verb;

    public PriceButton(string currency, Words amount, Words verb = default, string name = "", Look look = Look.Gold) : base(look, name)
    {
        Children.Add(this.verb = new Label(Style, verb));
        Children.Add(RefCurrencyCost = new CurrencyCost(currency, amount, Style));
        Refused += () => { if (Short) RefCurrencyCost.Play("shortage"); };
    }

    public CurrencyCost RefCurrencyCost { get; }

    public string Currency { get => RefCurrencyCost.Icon; set => RefCurrencyCost.Icon = value; }
    public Words Amount { set => RefCurrencyCost.Amount = value; }

    public Words Verb { set { verb.Words = value; Relayout(); } }

    /// <summary>Without it the price fills the button.</summary>
    protected bool HasVerb { get => verb.Active; set => verb.Active = value; }

    /// <summary>Too little money: the amount turns red, and a press shakes it.</summary>
    public bool Short { get; set { field = value; Grey(); } }

    /// <summary>Something else than money is missing: the price keeps its colour, and no money turns the button gold.</summary>
    public bool Lacks { get; set { field = value; Grey(); } }

    private void Grey()
    {
        Disabled = Short || Lacks;
        Relayout();
    }

    private string Style => Look == Look.Gold ? "buttonGold" : "button";

    protected override void Arrange()
    {
        base.Arrange();
        var cost = RefCurrencyCost;
        verb.Style = Disabled ? "buttonOff" : Style;
        cost.Style = Short ? "button" : verb.Style;
        cost.SetColor(!Short);
        cost.IconHeight = Height * 0.56f;
        float gap = HasVerb && verb.Text.Length > 0 ? VerbGap : 0, room = Width - 2 * Margin - gap - cost.BeforeAmount;
        float word = gap > 0 ? verb.Measure(0).X / verb.Zoom : 0, amount = (cost.Measure(0).X - cost.BeforeAmount) / verb.Zoom;
        float zoom = IsSmall || (word + amount) * Typesetter.LeastZoom > room ? 0.86f : 1;
        // Both shrink alike; the verb alone would end in dots before a long price.
        float share = Math.Min(zoom, room / (word + amount)), price = cost.BeforeAmount + amount * share;
        verb.Zoom = cost.Zoom = zoom;
        float left = (Width - word * share - gap - price) / 2;
        Put(verb, left, word * share);
        cost.Put(left + word * share + gap, 0, price, Height - 2 * Thick);
    }
}
