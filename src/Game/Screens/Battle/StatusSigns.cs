/*
 * Lays out statuses as icon and value in a grid of two columns. Show fills one sign per status and
 * hides the spare ones, which are kept for later; Arrange then places only those in use.
 */
namespace Emberwild.Game;

/// <summary>Statuses by the signs that hover over whoever carries them, two in a row. They take less room than names.</summary>
public sealed class StatusSigns : Widget
{
    private const float TallestRow = 21;
    private const int InRow = 2, Exact = 10_000;

    /// <summary>
    /// Signs in use. Children never shrinks here, so its own count may be larger.
    /// </summary>
    private int count;

    public void Show(IReadOnlyList<BuffInstance> statuses)
    {
        count = statuses.Count;
        while (Children.Count < count) Children.Add(new Sign());
        for (int i = 0; i < Children.Count; i++) ((Sign)Children[i]).Show(i < count ? statuses[i] : null);
    }

    protected override void Arrange()
    {
        // The division rounds up: 5 statuses need 3 rows. At a height of 106 these stay at the
        // limit of 21, while 12 statuses in 6 rows get about 17.7 each.
        float wide = Width / InRow, high = Math.Min(TallestRow, Height / Math.Max(1, (count + InRow - 1) / InRow));
        for (int i = 0; i < count; i++) ((Sign)Children[i]).Put(i % InRow * wide, i / InRow * high, wide, high);
    }

    private sealed class Sign : Widget
    {
        private readonly BuffIcon icon = new() { Box = Box.Pinned(0, 0.5f, 0, 0, 19, 19) };
        private readonly Label value = new("caption") { Colour = "cream", Wraps = false, Box = Box.Fill(21) };

        public Sign() => Children.Add([icon, value]);

        public void Show(BuffInstance? status)
        {
            Active = status is not null;
            if (status is null) return;
            icon.SetBuff(status);
            value.Text = status.Value < Exact ? status.Value.ToString(Numbers.Culture) : NumberFormat.ToShortString(status.Value, oneDecimal: false);
        }
    }
}
