using System.Numerics;
using Emberwild.Services;

namespace Emberwild.Engine;

/// <summary>How far a widget is away from where and how it rests.</summary>
public readonly record struct Shift(Vector2 Offset, float Scale, float Opacity)
{
    public static readonly Shift None = new(default, 1, 1);

    public static Shift Between(in Shift a, in Shift b, float u) =>
        new(Vector2.Lerp(a.Offset, b.Offset, u), a.Scale + (b.Scale - a.Scale) * u, Math.Clamp(a.Opacity + (b.Opacity - a.Opacity) * u, 0, 1));
}

/// <summary>A motion of the theme: times, and where it begins or ends.</summary>
/// <param name="Stagger">Seconds from one item of a list to the next, for the first <paramref name="MaxItems"/>.</param>
public sealed record Motion(float Seconds, Ease.Curve Ease, Shift From, Shift To, float Delay = 0, float Stagger = 0, int MaxItems = 0, bool Loops = false)
{
    public static readonly Motion None = new(0, Engine.Ease.Linear, Shift.None, Shift.None);

    internal static Motion Read(Json json)
    {
        string ease = json["ease"].AsText;
        var curve = ease == "shake" ? Shake : json.Has("overshoot") ? Engine.Ease.OutBackBy(json["overshoot"].AsFloat) : Engine.Ease.Named(ease);
        var to = json.Has("offsetX") ? Shift.None with { Offset = new(json["offsetX"].AsFloat, 0) } : ReadShift(json["to"]);
        return new Motion(json["seconds"].AsFloat, curve, ReadShift(json["from"]), to,
            json["delay"].AsFloat, json["stagger"].AsFloat, json["maxItems"].AsInt, json["loop"].AsBool);
    }

    private static Shift ReadShift(Json json) => new(new(json["offsetX"].AsFloat, json["offsetY"].AsFloat),
        json.Has("scale") ? json["scale"].AsFloat : 1, json.Has("alpha") ? json["alpha"].AsFloat : 1);

    private static float Shake(float u) => MathF.Sin(u * MathF.PI * 6) * (1 - u);
}
