/*
 * Shows a value against its maximum as a bar, a text and a check mark. SetValue updates all three,
 * while SetText replaces only the words until the next SetValue.
 */
namespace Emberwild.Game;

/// <summary>A bar with its numbers, or any other text, on it.</summary>
public sealed class ProgressBar : Widget
{
    private readonly Bar bar;
    private readonly Label text = new("hudSmall") { Align = 0.5f };
    private readonly Picture full = new("IconCheck") { Active = false, Box = new(new(1, 0.5f), new(1, 0.5f), new(0.5f), default, new(0, 26)) };

    public ProgressBar(string fill = "BarFillGold", string name = "") : base(name)
    {
        Children.Add(bar = new Bar(fill));
        Children.Add(text);
        Children.Add(full);
    }

    public void SetValue(float value, float max)
    {
        // A maximum of 0 or less fills the bar instead of dividing by it; otherwise 3 of 4 gives
        // 0.75.
        bar.Value = max > 0 ? value / max : 1;
        text.Text = string.Create(Numbers.Culture, $"{value}/{max}");
        SetFull(value >= max);
    }

    /// <summary>Instead of the numbers.</summary>
    public void SetText(string words) => text.Text = words;

    /// <summary>
    /// Changes only the check mark and the text colour, not the length of the bar.
    /// </summary>
    public void SetFull(bool isFull)
    {
        full.Active = isFull;
        text.Colour = isFull ? "good" : null;
    }
}
