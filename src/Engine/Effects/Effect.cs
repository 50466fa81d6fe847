using Emberwild.Services;

namespace Emberwild.Engine;

public enum EffectPlace { Hit, Target, Caster, Figure, Badge, Field, Mouth, Beam, Shot, Screen, Interface }

/// <summary>The camera shakes by so many pixels at first, fading out.</summary>
public readonly record struct Shake(float Time, float Pixels, float Seconds);

/// <summary>An effect as its file and the index describe it. Its times are seconds.</summary>
public sealed class Effect
{
    private readonly string sound;

    internal Effect(string name, Json row, Json file, Emitter[] emitters)
    {
        Name = name;
        Palette = row["palette"].AsText;
        Sprite = row["sprite"].AsText;
        sound = row["sound"].AsText;
        At = row["at"].AsText is "ui" ? EffectPlace.Interface
            : Enum.TryParse<EffectPlace>(row["at"].AsText, ignoreCase: true, out var at)
                ? at
                : throw new FormatException($"Nothing plays at \"{row["at"].AsText}\".");
        Length = file["length"].AsFloat;
        if (Length <= 0) throw new FormatException("An effect needs a length.");
        Loops = file["loop"].AsBool;
        Hit = file["hit"].AsFloat;
        Turns = !file.Has("turns") || file["turns"].AsBool;
        Spans = file["beam"].AsBool;
        Shakes = [.. file["shake"].Select(s => new Shake(s[0].AsFloat, s[1].AsFloat, s[2].AsFloat))];
        Emitters = emitters;
        LeavesTrail = emitters.Any(e => e.Left);
    }

    public string Name { get; }
    public EffectPlace At { get; }
    public float Length { get; }

    public bool Loops { get; }

    /// <summary>When the blow lands; number and sound may wait for it.</summary>
    public float Hit { get; }

    public IReadOnlyList<Shake> Shakes { get; }

    /// <summary>Empty when the caller names the colours.</summary>
    public string Palette { get; }

    internal string Sprite { get; }
    internal bool Turns { get; }
    internal bool LeavesTrail { get; }
    internal bool Spans { get; }
    internal Emitter[] Emitters { get; }

    /// <summary>Turned to where it flies or blows.</summary>
    internal bool IsDirected => At is EffectPlace.Shot or EffectPlace.Mouth or EffectPlace.Beam;

    public string Sound(string palette = "") => sound.Replace("*", Palette.Length > 0 ? Palette : palette);

    /// <summary>How large it plays on a figure of this height in pixels.</summary>
    public static float ZoomOn(float height) => Math.Clamp(height / 140, 0.7f, 2);
}
