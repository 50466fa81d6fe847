/*
 * Gives the curves that tweens, theme motions and animation states use to turn elapsed time into
 * progress. Most families define one direction only; Mirror derives the opposite one and InOut
 * joins two halves. Code picks a curve directly, by its name in the theme through Named, or with a
 * chosen overshoot through OutBackBy.
 */
namespace Emberwild.Engine;

/// <summary>How a motion is spread over its time: takes 0 to 1 to about 0 to 1.</summary>
public static class Ease
{
    /// <summary>
    /// Tween passes 0 to 1 and doesn't clamp the result, so back and elastic curves can leave that
    /// range. An unmirrored tween ends with u at exactly 1, and what the curve gives there is where
    /// the motion stays.
    /// </summary>
    public delegate float Curve(float u);

    public static float Linear(float u) => u;
    public static float InQuad(float u) => u * u;
    public static float OutQuad(float u) => 1 - (1 - u) * (1 - u);
    public static float InOutQuad(float u) => InOut(u, InQuad);
    public static float InCubic(float u) => u * u * u;
    public static float OutCubic(float u) => Mirror(u, InCubic);
    public static float InOutCubic(float u) => InOut(u, InCubic);
    public static float InQuart(float u) => u * u * u * u;
    public static float OutQuart(float u) => Mirror(u, InQuart);
    public static float InOutQuart(float u) => InOut(u, InQuart);
    public static float InQuint(float u) => u * u * u * u * u;
    public static float OutQuint(float u) => Mirror(u, InQuint);
    public static float InOutQuint(float u) => InOut(u, InQuint);
    public static float InSine(float u) => 1 - MathF.Cos(u * MathF.PI / 2);
    public static float OutSine(float u) => MathF.Sin(u * MathF.PI / 2);
    public static float InOutSine(float u) => 0.5f - 0.5f * MathF.Cos(u * MathF.PI);
    /// <summary>
    /// Without the case for 0 it would start at 2^-10, about 0.001, instead of at rest.
    /// </summary>
    public static float InExpo(float u) => u <= 0 ? 0 : MathF.Pow(2, 10 * (u - 1));
    public static float OutExpo(float u) => Mirror(u, InExpo);
    public static float InOutExpo(float u) => InOut(u, InExpo);
    /// <summary>
    /// Needs u within -1 to 1: beyond that the root is of a negative number and gives NaN.
    /// </summary>
    public static float InCirc(float u) => 1 - MathF.Sqrt(1 - u * u);
    public static float OutCirc(float u) => Mirror(u, InCirc);
    public static float InOutCirc(float u) => InOut(u, InCirc);
    public static float InBack(float u) => u * u * (2.70158f * u - 1.70158f);
    public static float OutBack(float u) => Mirror(u, InBack);
    public static float InOutBack(float u) => InOut(u, InBack);
    public static float InBounce(float u) => Mirror(u, OutBounce);
    public static float InOutBounce(float u) => InOut(u, InBounce);
    /// <summary>
    /// The formula alone would end at about 1.0005, so the case for 1 makes it land exactly on the
    /// goal.
    /// </summary>
    public static float OutElastic(float u) => u <= 0 ? 0 : u >= 1 ? 1 : MathF.Pow(2, -10 * u) * MathF.Sin((u - 0.075f) * MathF.Tau / 0.3f) + 1;
    public static float InElastic(float u) => Mirror(u, OutElastic);
    public static float InOutElastic(float u) => InOut(u, InElastic);

    public static float OutBounce(float u)
    {
        const float n = 7.5625f, d = 2.75f;
        if (u < 1 / d) return n * u * u;
        // The assignment shifts u first, and the second factor reads the shifted value, so this is
        // a square. For u = 0.5 the shift gives about -0.0455, and the result is 0.7656, just
        // above the arc's lowest point of 0.75.
        if (u < 2 / d) return n * (u -= 1.5f / d) * u + 0.75f;
        if (u < 2.5f / d) return n * (u -= 2.25f / d) * u + 0.9375f;
        return n * (u -= 2.625f / d) * u + 0.984375f;
    }

    /// <summary>Shoots over the goal by choice: about 1.7 is a tenth.</summary>
    public static Curve OutBackBy(float overshoot) => u =>
    {
        // v runs from -1 to 0, which gives 0 at the start and 1 at the end for any overshoot. With
        // 1.7, u = 0.5 already gives 1.0875.
        float v = u - 1;
        return 1 + (overshoot + 1) * v * v * v + overshoot * v * v;
    };

    /// <summary>
    /// Names are case-sensitive, and an unknown one gives Linear without an error.
    /// </summary>
    public static Curve Named(string name) => name switch
    {
        "linear" => Linear,
        "inQuad" => InQuad, "outQuad" => OutQuad, "inOutQuad" => InOutQuad,
        "inCubic" => InCubic, "outCubic" => OutCubic, "inOutCubic" => InOutCubic,
        "inQuart" => InQuart, "outQuart" => OutQuart, "inOutQuart" => InOutQuart,
        "inQuint" => InQuint, "outQuint" => OutQuint, "inOutQuint" => InOutQuint,
        "inSine" => InSine, "outSine" => OutSine, "inOutSine" => InOutSine,
        "inExpo" => InExpo, "outExpo" => OutExpo, "inOutExpo" => InOutExpo,
        "inCirc" => InCirc, "outCirc" => OutCirc, "inOutCirc" => InOutCirc,
        "inBack" => InBack, "outBack" => OutBack, "inOutBack" => InOutBack,
        "inBounce" => InBounce, "outBounce" => OutBounce, "inOutBounce" => InOutBounce,
        "inElastic" => InElastic, "outElastic" => OutElastic, "inOutElastic" => InOutElastic,
        _ => Linear,
    };

    private static float Mirror(float u, Curve curve) => 1 - curve(1 - u);
    /// <summary>
    /// The second half is the first turned around: with InQuad, 0.25 gives 0.125 and 0.75 gives
    /// 0.875.
    /// </summary>
    private static float InOut(float u, Curve curve) => u < 0.5f ? curve(2 * u) / 2 : 1 - curve(2 - 2 * u) / 2;
}
