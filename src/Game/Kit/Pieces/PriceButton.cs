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
        verb.Zoom = cost.Zoom = IsSmall ? 0.86f : 1;
        cost.IconHeight = Height * 0.56f;
        float room = Width - 2 * Margin, price = Math.Min(cost.Measure(0).X, room);
        float word = HasVerb && verb.Text.Length > 0 ? Math.Min(verb.Measure(0).X, room - price - VerbGap) : 0, gap = word > 0 ? VerbGap : 0;
        float left = (Width - word - gap - price) / 2;
        Put(verb, left, word);
        cost.Put(left + word + gap, 0, price, Height - 2 * Thick);
    }
}
