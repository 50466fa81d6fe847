/*
 * Shows a clock beside a countdown to the end, or beside a fixed text when the end is
 * DateTime.MaxValue, and takes its width from those words so that a page can pin it to an edge.
 */
using System.Numerics;

namespace Emberwild.Game;

/// <summary>How long an event still takes place. As wide as its words, 36 high.</summary>
public sealed class EventTime : Panel
{
    private const float Before = 40, After = 16, High = 36;

    private readonly Label words = new("labelSmall");

    public EventTime(DateTime end) : base("SubTab")
    {
        Children.Add([new Picture("IconClock").At(22, High / 2, 26), words]);
        bool isOpenAlways = end == DateTime.MaxValue;
        words.Colour = isOpenAlways ? "creamSoft" : "warn";
        if (isOpenAlways) words.Words = T("UI/TotalEvent_Always");
        else words.Add(new Countdown(() => end));
    }

    /// <summary>
    /// Words 100 wide give 40 + 100 + 16 = 156; the width offered is not used.
    /// </summary>
    public override Vector2 Measure(float widest) => new(Before + words.Measure(0).X + After, High);

    protected override void Arrange()
    {
        base.Arrange();
        words.Put(Before, 0, Width - Before, High);
    }
}
