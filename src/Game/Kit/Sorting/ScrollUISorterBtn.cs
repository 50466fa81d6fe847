/*
 * Reports a sort direction at each press and leaves the sorting to whoever set OnSortClick. SetBtn
 * gives the caption and the direction of the first press; after that the presses alternate, and
 * flipped remembers whose turn it is.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>Sorts a list by one value. Its arrow turns with each press.</summary>
public sealed class ScrollUISorterBtn : KitButton
{
    private const float Side = 16, Gap = 8, Arrow = 18, TurnSeconds = 0.5f;

    private readonly Label name = new("buttonSmall");
    private readonly Picture order = new("IconArrowDown");
    private bool startAscending, flipped;

    public ScrollUISorterBtn() : base(Look.Blue, "Sort")
    {
        Box = Box.At(0, 0, 0, Sizes.ButtonSmall);
        Children.Add([name, order]);
        Do = ClickSortButton;
    }

    /// <summary>Hears whether to sort rising.</summary>
    public Action<bool>? OnSortClick { get; set; }

    /// <param name="ascending">at the first press</param>
    public void SetBtn(Words text, bool ascending) => (name.Words, startAscending) = (text, ascending);

    public void ClickSortButton()
    {
        // Turns by the difference from the present rotation, so the aim is 0 or 180 wherever the
        // arrow stands now.
        order.TurnBy((flipped ? 180 : 0) - order.Rotation, TurnSeconds);
        // With startAscending true the presses report true, false, true. Since flipped changes
        // only afterwards, the first press reports startAscending itself.
        OnSortClick?.Invoke(flipped ^ startAscending);
        flipped = !flipped;
    }

    public override Vector2 Measure(float widest) => new(name.Measure(0).X + Gap + Arrow + 2 * Side, Sizes.ButtonSmall);

    protected override void Arrange()
    {
        Put(name, Side, Width - 2 * Side - Gap - Arrow);
        Put(order, Width - Side - Arrow, Arrow);
    }
}
