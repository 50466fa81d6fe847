/*
 * Holds the rules of one layer as they are read from JSON, and nothing about single particles.
 * Read refuses fields it doesn't know, fills in defaults and builds the curves. EffectLook then
 * derives a particle from these numbers, its age and its chances; the curves are read at the share
 * of its life that has passed, from 0 to 1. Read doesn't set Scale and Offset: they keep their
 * defaults unless whoever uses the emitter sets them.
 */
using System.Numerics;
using Emberwild.Services;

namespace Emberwild.Engine;

/// <summary>One layer of an effect: a number of particles that share their rules. Lengths in pixels, angles in degrees.</summary>
internal sealed record Emitter
{
    /// <summary>
    /// A name that Read asks for must stand here too, or a file that uses it is refused.
    /// </summary>
    private static readonly HashSet<string> Fields =
    [
        "sprite", "frames", "palette", "colour", "glow", "behind", "start", "count", "during", "life", "area", "shape", "even", "angle",
        "spread", "speed", "drag", "gravity", "orbit", "flat", "x", "y", "size", "vary", "wide", "turn", "spin", "aim", "alpha", "left", "span",
    ];

    public required string[] Sprites { get; init; }
    public float Frames { get; private init; }
    public string Palette { get; init; } = "";
    public ColourCurve? Colour { get; private init; }
    public bool Glow { get; private init; }
    public bool Behind { get; private init; }

    public float Start { get; init; }
    public int Count { get; private init; }
    /// <summary>
    /// Births lie During / Count apart, so the last comes before During is over: 4 in 1 second are
    /// born at 0, 0.25, 0.5 and 0.75.
    /// </summary>
    public float During { get; private init; }

    /// <summary>None: to the end of the effect.</summary>
    public Vector2? Life { get; private init; }

    /// <summary>
    /// Full width and height around the middle, so an oval of (100, 40) reaches 50 and 20 from it.
    /// </summary>
    public Vector2 Area { get; private init; }
    public string Shape { get; private init; } = "oval";
    /// <summary>
    /// 0 leaves it to chance, 1 gives equal steps; in between, a particle strays within its own
    /// step.
    /// </summary>
    public float Even { get; private init; }

    /// <summary>None: away from the middle.</summary>
    public float? Angle { get; private init; }

    public float Spread { get; private init; }
    public Vector2 Speed { get; private init; }
    public float Drag { get; private init; }
    public float Gravity { get; private init; }
    public float Orbit { get; private init; }
    /// <summary>
    /// Squeezes the way after Orbit has turned it, so that a circle becomes an ellipse.
    /// </summary>
    public float Flat { get; private init; }
    public required Curve X { get; init; }
    public required Curve Y { get; init; }

    public required Curve Size { get; init; }
    public float Vary { get; private init; }
    public required Curve Wide { get; init; }
    public Vector2 Turn { get; private init; }
    public Vector2 Spin { get; private init; }
    public bool Aim { get; private init; }
    public required Curve Alpha { get; init; }
    public bool Left { get; private init; }
    public bool Span { get; private init; }

    // Of the effects that use this one.
    public float Scale { get; init; } = 1;
    /// <summary>
    /// Added after Scale, so it isn't scaled itself.
    /// </summary>
    public Vector2 Offset { get; init; }

    /// <summary>The longer side of its largest picture.</summary>
    public float Largest => Size.Largest * (1 + Vary / 2) * Scale;

    /// <summary>
    /// Count, Flat, Wide and Alpha are 1 where the field is absent, Size is 50 and Shape an oval;
    /// Life and Angle stay null, which has a meaning of its own.
    /// </summary>
    public static Emitter Read(Json json)
    {
        if (json.Keys.FirstOrDefault(k => !Fields.Contains(k)) is { } unknown) throw new FormatException($"A layer has no field \"{unknown}\".");
        Json Or(string field, Json otherwise) => json.Has(field) ? json[field] : otherwise;
        return new Emitter
        {
            Sprites = json["sprite"].Kind == JsonKind.Array ? [.. json["sprite"].Select(s => s.AsText)] : [json["sprite"].AsText],
            Frames = json["frames"].AsFloat,
            Palette = json["palette"].AsText,
            Colour = ColourCurve.Read(json["colour"]),
            Glow = json["glow"].AsBool,
            Behind = json["behind"].AsBool,
            Start = json["start"].AsFloat,
            Count = Or("count", 1).AsInt,
            During = json["during"].AsFloat,
            Life = json.Has("life") ? Range(json["life"]) : null,
            Area = new Vector2(json["area"][0].AsFloat, json["area"][1].AsFloat),
            Shape = Or("shape", "oval").AsText is "oval" or "rim" or "box"
                ? Or("shape", "oval").AsText
                : throw new FormatException("A birthplace is an oval, a rim or a box."),
            Even = json["even"].AsFloat,
            Angle = json.Has("angle") ? json["angle"].AsFloat : null,
            Spread = json["spread"].AsFloat,
            Speed = Range(json["speed"]),
            Drag = json["drag"].AsFloat,
            Gravity = json["gravity"].AsFloat,
            Orbit = json["orbit"].AsFloat,
            Flat = Or("flat", 1).AsFloat,
            X = new Curve(json["x"], "linear"),
            Y = new Curve(json["y"], "linear"),
            Size = new Curve(Or("size", 50), "linear"),
            Vary = json["vary"].AsFloat,
            Wide = new Curve(Or("wide", 1), "linear"),
            Turn = Range(json["turn"]),
            Spin = Range(json["spin"]),
            Aim = json["aim"].AsBool,
            Alpha = new Curve(Or("alpha", 1), "linear"),
            Left = json["left"].AsBool,
            Span = json["span"].AsBool,
        };
    }

    /// <summary>
    /// A single number becomes both ends, and Pick then returns it without drawing by chance.
    /// </summary>
    private static Vector2 Range(Json json) => json.Kind == JsonKind.Array ? new(json[0].AsFloat, json[1].AsFloat) : new(json.AsFloat);
}
