/*
 * Reads keys into parallel arrays, one index per key, and works out the values at any time from
 * the two keys around it. Keys must come in order of time, since the search stops at the first
 * later one, and there must be at least one.
 */
using Emberwild.Services;

namespace Emberwild.Engine;

/// <summary>One or two values that change over time. They hold before the first key and after the last.</summary>
internal sealed class Curve
{
    /// <summary>
    /// Smooth comes first because a key without a known ease keeps the default, 0.
    /// </summary>
    private enum Ease : byte { Smooth, Linear, In, Out, Over, Step }

    private readonly float[] times, first, second;
    private readonly Ease[] eases;

    /// <param name="keys">[[time, numbers..., ease], ...]; texts that are no ease are skipped.</param>
    public Curve(Json keys)
    {
        int count = keys.Count;
        (times, first, second, eases) = (new float[count], new float[count], new float[count], new Ease[count]);
        for (int i = 0; i < count; i++)
        {
            var numbers = keys[i].Where(v => v.Kind != JsonKind.Text).Select(v => v.AsFloat).ToArray();
            (times[i], first[i], second[i]) = (numbers[0], numbers.ElementAtOrDefault(1), numbers.ElementAtOrDefault(2));
            if (Enum.TryParse(keys[i][keys[i].Count - 1].AsText, true, out Ease ease) && keys[i][keys[i].Count - 1].Kind == JsonKind.Text) eases[i] = ease;
        }
    }

    public float At(float time) => At(time, out _);

    public float At(float time, out float other)
    {
        // Of keys at the same time the last one counts, and the next key is truly later, so the
        // division below never meets 0.
        int next = 0;
        while (next < times.Length && times[next] <= time) next++;
        if (next == 0 || next == times.Length)
        {
            int key = Math.Max(0, next - 1);
            other = second[key];
            return first[key];
        }
        int from = next - 1;
        float u = Eased(eases[from], (time - times[from]) / (times[next] - times[from]));
        other = second[from] + (second[next] - second[from]) * u;
        return first[from] + (first[next] - first[from]) * u;
    }

    /// <summary>
    /// The earlier key's ease shapes the way to the next. Over passes its goal before settling: u =
    /// 0.5 gives 1.0875.
    /// </summary>
    private static float Eased(Ease ease, float u) => ease switch
    {
        Ease.Linear => u,
        Ease.In => u * u,
        Ease.Out => 1 - (1 - u) * (1 - u),
        Ease.Over => 1 + (u - 1) * (u - 1) * (2.7f * (u - 1) + 1.7f),
        Ease.Step => 0,
        _ => 0.5f - 0.5f * MathF.Cos(MathF.PI * u),
    };
}
