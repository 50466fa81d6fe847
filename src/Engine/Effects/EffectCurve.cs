/*
 * Reads a single number or a list of keys and answers the value at a moment, eased between
 * neighbouring keys. An ease belongs to the key where a stretch begins, so that of the last key
 * has no effect. Read refuses an empty list, since At and Largest count on at least one key.
 */
using Emberwild.Services;

namespace Emberwild.Engine;

/// <summary>A value over a particle's life, given at some moments from 0 to 1.</summary>
internal sealed class EffectCurve
{
    private enum Way : byte { Linear, Smooth, In, Out, Over, Step }

    private readonly record struct Key(float Time, float Value, Way Way);

    private readonly Key[] keys;

    public EffectCurve(float value) => keys = [new Key(0, value, Way.Linear)];

    private EffectCurve(Key[] keys) => this.keys = keys;

    public static EffectCurve Read(Json json)
    {
        if (json.Kind != JsonKind.Array) return new EffectCurve(json.AsFloat);
        if (json.Count == 0) throw new FormatException("A curve needs a key.");
        return new EffectCurve([.. json.Select(k => new Key(k[0].AsFloat, k[1].AsFloat, WayOf(k[2].AsText)))]);
    }

    private static Way WayOf(string name) => name switch
    {
        "" or "linear" => Way.Linear,
        "smooth" => Way.Smooth,
        "in" => Way.In,
        "out" => Way.Out,
        "over" => Way.Over,
        "step" => Way.Step,
        _ => throw new FormatException($"There is no ease \"{name}\"."),
    };

    /// <summary>
    /// Several keys that are all zero still answer false.
    /// </summary>
    public bool IsZero => keys.Length == 1 && keys[0].Value == 0;

    /// <summary>
    /// Measures the keys alone; between them, "over" can take At beyond this.
    /// </summary>
    public float Largest => keys.Max(k => MathF.Abs(k.Value));

    public float At(float u)
    {
        var keys = this.keys;
        if (keys.Length == 1) return keys[0].Value;
        // Of keys with the same time the last one wins, which allows a sudden jump.
        int next = 0;
        while (next < keys.Length && keys[next].Time <= u) next++;
        if (next == 0) return keys[0].Value;
        ref readonly var from = ref keys[next - 1];
        if (next == keys.Length || from.Way == Way.Step) return from.Value;
        ref readonly var to = ref keys[next];
        float v = (u - from.Time) / (to.Time - from.Time);
        return from.Value + (to.Value - from.Value) * Bend(from.Way, v);
    }

    /// <summary>
    /// Turns the share of the way in time into a share of the way in value. Over passes the goal
    /// and returns: v = 0.5 gives 1 + 0.25 * 0.35 = 1.0875, v = 1 gives 1.
    /// </summary>
    private static float Bend(Way way, float v) => way switch
    {
        Way.Smooth => Ease.InOutSine(v),
        Way.In => Ease.InQuad(v),
        Way.Out => Ease.OutQuad(v),
        Way.Over => 1 + (v - 1) * (v - 1) * (2.7f * (v - 1) + 1.7f),
        _ => v,
    };
}
