namespace Emberwild.Game;

/// <summary>A bar with its numbers, or any other text, on it.</summary>
public sealed class ProgressBar : Widget
{
    private readonly string fill;
    private readonly Bar bar;
    private readonly Label text = new("hudSmall") { Align = 0.5f };
    private readonly Picture full = new("IconCheck") { Active = false, Box = Box.AroundPin(1, 0.5f, 0, 0, 0, 26) };
    private readonly Label most = new("hudSmall", T("MAX_LV_WORD")) { Active = false, Colour = "goldLight", Align = 1, Box = Box.Fill(10, 0, 18) };

    public ProgressBar(string fill = "BarFillGold", string name = "") : base(name)
    {
        this.fill = fill;
        Children.Add([bar = new Bar(fill), text, most, full]);
    }

    public void SetValue(float value, float max)
    {
        bar.Value = max > 0 ? value / max : 1;
        text.Text = string.Create(Numbers.Culture, $"{value}/{max}");
        SetFull(value >= max);
    }

    /// <summary>Instead of the numbers.</summary>
    public void SetText(string words) => text.Text = words;

    public void SetFull(bool isFull)
    {
        full.Active = isFull;
        text.Colour = isFull ? "good" : null;
    }

    /// <summary>The bar itself in the colour of what is full, or in its own.</summary>
    public void SetColor(bool isFull) => bar.FillSprite = isFull ? "BarFillGreen" : fill;

    /// <summary>Says that there is nothing beyond.</summary>
    public void SetMax(bool show) => most.Active = show;
}
