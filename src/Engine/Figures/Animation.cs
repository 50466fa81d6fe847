/*
 * Turns an animation's JSON into tracks once, with bone, slot and part names resolved to numbers,
 * and sets a pose to a given time of it. Apply starts an animated bone from the rest pose, lays
 * the keyed curves and then the waves on it, goes on to the slots, and sets the alpha of the whole
 * pose last. Its own fields don't change after construction; only the pose does.
 */
using Emberwild.Services;
using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>One movement of a skeleton, with numbers in place of names.</summary>
internal sealed class Animation
{
    private enum Value : byte { Rotate, X, Y, ScaleX, ScaleY }

    /// <summary>
    /// Phase counts in turns, so 0.25 starts at the peak. Whole Cycles end where they began, which
    /// keeps a loop seamless.
    /// </summary>
    private readonly record struct Wave(Value What, float Amplitude, float Cycles, float Phase);

    private sealed record BoneTrack(int Bone, Curve? Rotate, Curve? Move, Curve? Scale, Wave[] Waves);

    private readonly record struct PartKey(float Time, int Part);

    private readonly record struct TintKey(float Time, SKColor Colour);

    private sealed record SlotTrack(int Slot, PartKey[] Parts, Curve? Alpha, TintKey[] Tints, Curve? Tint);

    private readonly BoneTrack[] bones;
    private readonly SlotTrack[] slots;
    private readonly Curve? alpha;

    public string Name { get; }

    public float Length { get; }

    public (float Time, string Name)[] Events { get; }

    public Animation(string name, Json source, Func<string, int> boneOf, Func<string, int> slotOf, Func<int, string, int> partOf)
    {
        (Name, Length) = (name, source["length"].AsFloat);
        bones = [.. source["bones"].Members.Select(b => new BoneTrack(boneOf(b.Key), Curve(b.Value["rotate"]), Curve(b.Value["move"]), Curve(b.Value["scale"]),
            [.. b.Value["waves"].Select(w => new Wave(Enum.Parse<Value>(w[0].AsText, true), w[1].AsFloat, w[2].AsFloat, w[3].AsFloat))]))];
        slots = [.. source["slots"].Members.Select(s => Slot(slotOf(s.Key), s.Value, partOf))];
        alpha = Curve(source["alpha"]);
        // Sorted here, so the file may list its events in any order.
        Events = [.. source["events"].Select(e => (e[0].AsFloat, e[1].AsText)).OrderBy(e => e.Item1)];
    }

    private static Curve? Curve(Json keys) => keys.Count > 0 ? new Curve(keys) : null;

    private static SlotTrack Slot(int slot, Json track, Func<int, string, int> partOf) => new(slot,
        [.. track["part"].Select(k => new PartKey(k[0].AsFloat, partOf(slot, k[1].AsText)))], Curve(track["alpha"]),
        [.. track["tint"].Select(k => new TintKey(k[0].AsFloat, Colour.Read(k[1].AsText)))], Curve(track["tint"]));

    /// <summary>Moves what the animation moves; everything else stays as the pose has it.</summary>
    public void Apply(Pose pose, Pose rest, float time)
    {
        foreach (var track in bones)
        {
            ref var bone = ref pose.Bones[track.Bone];
            // Starting from rest keeps the offsets below from adding up call after call.
            bone = rest.Bones[track.Bone];
            if (track.Rotate is { } rotate) bone.Rotation += rotate.At(time);
            if (track.Move is { } move)
            {
                bone.X += move.At(time, out float y);
                bone.Y += y;
            }
            if (track.Scale is { } scale)
            {
                bone.ScaleX *= scale.At(time, out float y);
                bone.ScaleY *= y;
            }
            foreach (ref readonly var wave in track.Waves.AsSpan())
            {
                // With an amplitude of 10, 2 cycles and a length of 4, time 0.5 is a quarter turn
                // and gives 10.
                float v = wave.Amplitude * MathF.Sin(MathF.Tau * (wave.Cycles * time / Length + wave.Phase));
                switch (wave.What)
                {
                    case Value.Rotate: bone.Rotation += v; break;
                    case Value.X: bone.X += v; break;
                    case Value.Y: bone.Y += v; break;
                    // An amplitude of 0.1 swings the scale between 0.9 and 1.1 of its value.
                    case Value.ScaleX: bone.ScaleX *= 1 + v; break;
                    case Value.ScaleY: bone.ScaleY *= 1 + v; break;
                }
            }
        }
        foreach (var track in slots) Apply(track, ref pose.Slots[track.Slot], rest.Slots[track.Slot].Alpha, time);
        if (alpha is not null) pose.Alpha = alpha.At(time);
    }

    private static void Apply(SlotTrack track, ref Pose.Slot slot, float restAlpha, float time)
    {
        // The last key whose time has come wins, so keys must stand in order of time. Before the
        // first, the part stays as the pose has it.
        foreach (var key in track.Parts) if (key.Time <= time) slot.Part = key.Part;
        if (track.Alpha is not null) slot.Alpha = restAlpha * track.Alpha.At(time);
        if (track.Tint is null) return;
        // The amount is 0 until the first key; from then on the colour jumps from key to key while
        // the amount follows its curve.
        slot.TintAmount = 0;
        foreach (var key in track.Tints) if (key.Time <= time) (slot.Tint, slot.TintAmount) = (key.Colour, track.Tint.At(time));
    }
}
