using System.Globalization;

namespace Emberwild.Game;

/// <summary>Lets a number run from what a label shows to a new one.</summary>
public static class TextCountUp
{
    /// <summary>With separators; ends on the whole part.</summary>
    public static void CountTo(this Label label, double target, float duration) => Count(label, target, duration, "#,#0", Math.Floor(target));

    /// <summary>Without separators; ends on the nearest whole number.</summary>
    public static void CountToPlain(this Label label, double target, float duration) => Count(label, target, duration, "0", target);

    private static void Count(Label label, double target, float duration, string format, double last)
    {
        label.StopMotions();
        if (target == 0)
        {
            label.Text = "0";
            return;
        }
        _ = double.TryParse(label.Text, NumberStyles.Number, Numbers.Culture, out double from);
        label.Animate(duration, u => label.Text = (u < 1 ? from + (target - from) * u : last).ToString(format, Numbers.Culture)).Ease(Ease.Linear);
    }
}
