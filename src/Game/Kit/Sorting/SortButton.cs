using System.Numerics;

namespace Emberwild.Game;

/// <summary>Says by what a list is sorted. The arrow points down for the highest first. As wide as it needs, if the layout leaves that open.</summary>
public class SortButton : ButtonColor
{
    private const float Side = 16, Gap = 8, Sign = 24, Small = 16;

    private readonly Label name = new("buttonSmall");
    private readonly Picture sign = new("IconSort");

    public SortButton() : base(Look.Blue, "Sort")
    {
        Box = Box.At(0, 0, 0, Sizes.ButtonSmall);
        Children.Add([sign, name, Arrow]);
    }

    public Words Text { set => name.Words = value; }

    public Picture Arrow { get; } = new("IconArrowDown");

    /// <summary>Says how this one sorts, and a press has it sort in the next way.</summary>
    public void Follow(Sorter sorter)
    {
        (sorter.TMPSortName, sorter.IconArrow, Do) = (name, Arrow, sorter.HandleClick);
        sorter.Refresh();
    }

    private static float AroundName => Sign + Small + 2 * Gap;

    public override Vector2 Measure(float widest) => new(name.Measure(0).X + AroundName + 2 * Side, Sizes.ButtonSmall);

    protected override void Arrange()
    {
        base.Arrange();
        float words = Math.Min(name.Measure(0).X, Width - 2 * Side - AroundName), left = (Width - words - AroundName) / 2;
        Put(sign, left, Sign);
        Put(name, left + Sign + Gap, words);
        Put(Arrow, left + Sign + words + 2 * Gap, Small);
    }
}
