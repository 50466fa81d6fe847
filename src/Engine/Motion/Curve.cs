using Emberwild.Services;

namespace Emberwild.Engine;

/// <summary>One or two values over time, as the files of the art give them. They hold before the first key and after the last.</summary>
internal sealed class Curve
{
    private enum Way : byte { Smooth, Linear, In, Out, Over, Step }

    private readonly record struct Key(float Time, float First, float Second, Way Way);

    private readonly Key[] keys;

    /// <param name="source">[[time, numbers..., way to the next key], ...], or a single number. Colours among them are skipped.</param>
    /// <param name="way">For keys that name none.</param>
    /// <exception cref="FormatException">There is no such way, or no key at all.</exception>
    public Curve(Json source, string way = "smooth")
    {
        keys = source.Kind == JsonKind.Array ? [.. source.Select(key => Read(key, way))] : [new Key(0, source.AsFloat, 0, Way.Step)];
        if (keys.Length == 0) throw new FormatException("A curve needs a key.");
    }

    private static Key Read(Json key, string way)
    {
        float[] numbers = [.. key.Where(static v => v.Kind != JsonKind.Text).Select(static v => v.AsFloat)];
        if (key[key.Count - 1] is { Kind: JsonKind.Text } last && !last.AsText.StartsWith('#')) way = last.AsText;
        return new Key(numbers[0], numbers.ElementAtOrDefault(1), numbers.ElementAtOrDefault(2), way switch
        {
            "smooth" => Way.Smooth, "linear" => Way.Linear, "in" => Way.In, "out" => Way.Out, "over" => Way.Over, "step" => Way.Step,
            _ => throw new FormatException($"There is no way \"{way}\" between two keys."),
        });
    }

    public float Largest => keys.Max(static key => MathF.Abs(key.First));

    public float At(float time) => At(time, out _);

    public float At(float time, out float second)
    {
        var keys = this.keys;
        int next = 0;
        while (next < keys.Length && keys[next].Time <= time) next++;
        ref readonly var from = ref keys[Math.Max(0, next - 1)];
        second = from.Second;
        if (next == 0 || next == keys.Length || from.Way == Way.Step) return from.First;
        ref readonly var to = ref keys[next];
        float u = Bend(from.Way, (time - from.Time) / (to.Time - from.Time));
        second += (to.Second - from.Second) * u;
        return from.First + (to.First - from.First) * u;
    }

    private static float Bend(Way way, float u) => way switch
    {
        Way.Smooth => Ease.InOutSine(u),
        Way.In => Ease.InQuad(u),
        Way.Out => Ease.OutQuad(u),
        Way.Over => 1 + (u - 1) * (u - 1) * (2.7f * (u - 1) + 1.7f),
        _ => u,
    };
}
