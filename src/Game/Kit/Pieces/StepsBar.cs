/*
 * Shows a step count as ten pips: reached ones are blue or gold by the round, the rest dark. The
 * constructor adds the pips before it sets Step, because the setter and Arrange reach them by
 * index.
 */
namespace Emberwild.Game;

/// <summary>Ten small steps of limit break; from the eleventh on they fill again in gold.</summary>
public sealed class StepsBar : Widget
{
    public const int Count = 10;
    private const float Gap = 1.5f;

    public StepsBar(string pip = "PipLarge")
    {
        for (int i = 0; i < Count; i++) Children.Add(new Picture(pip));
        Step = 0;
    }

    public int Step
    {
        set
        {
            // 10 and 20 would leave a remainder of 0, yet must look full. So 10 gives ten in
            // "info", 14 four in "gold", and 20 ten in "gold".
            int full = value is 10 or 20 ? Count : value % Count;
            for (int i = 0; i < Count; i++) ((Picture)Children[i]).Colour = i >= full ? "night" : value > Count ? "gold" : "info";
        }
    }

    protected override void Arrange()
    {
        float one = (Width - (Count - 1) * Gap) / Count;
        for (int i = 0; i < Count; i++) ((Picture)Children[i]).Put(i * (one + Gap), 0, one, Height);
    }
}
