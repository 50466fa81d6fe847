using Emberwild.Services;

namespace Emberwild.Engine;

/// <summary>Bones, slots and movements, shared by all figures built like that.</summary>
public sealed class Skeleton
{
    /// <summary>Which part of a drawing a piece shows. Neighbours that melt together show all their outlines first.</summary>
    public enum Layer : byte { All, Line, Fill }

    /// <param name="Part">The kind of part.</param>
    /// <param name="Own">The variant worn when the look names none.</param>
    /// <param name="Swaps">Other variants that animations put here.</param>
    /// <param name="Unit">Size of one unit of the part at rest.</param>
    public sealed record Slot(string Name, int Bone, string Part, string Own, string[] Swaps, Affine Place, float Shade, float Unit);

    private readonly int[] parents;
    private readonly Dictionary<string, int> boneNumbers = [];
    private readonly Dictionary<string, Animation> animations = [];
    private readonly Stack<Pose> spare = [];

    private Skeleton(string name, Json source)
    {
        Name = name;
        Height = source["height"].AsFloat;
        var bones = source["bones"].ToArray();
        for (int i = 0; i < bones.Length; i++) boneNumbers[bones[i]["name"].AsText] = i;
        parents = [.. bones.Select((b, i) => b.Has("parent") ? ParentOf(b, i) : -1)];

        var slots = source["slots"].ToArray();
        Rest = new Pose(bones.Length, slots.Length);
        for (int i = 0; i < bones.Length; i++) Rest.Bones[i] = Local(bones[i]);
        for (int i = 0; i < slots.Length; i++) Rest.Slots[i].Alpha = Or(slots[i], "alpha", 1);
        Place(Rest, Rest.Places);

        var swaps = Swaps(source);
        Slots = [.. slots.Select(s => Read(s, swaps))];
        Pieces = [.. Order(slots)];
        (SlotBones, SlotPlaces, PieceSlots) = ([.. Slots.Select(s => s.Bone)], [.. Slots.Select(s => s.Place)], [.. Pieces.Select(p => p.Slot)]);
        var slotNumbers = Slots.Index().ToDictionary(s => s.Item.Name, s => s.Index);
        foreach (var (key, value) in source["animations"].Members)
            animations[key] = new Animation(key, value, BoneOf, s => slotNumbers[s],
                (slot, part) => part == "" ? 0 : Array.IndexOf(Slots[slot].Swaps, part) + 1);
    }

    public string Name { get; }
    public float Height { get; }
    public IReadOnlyList<Slot> Slots { get; }

    /// <summary>What to draw, from back to front.</summary>
    public IReadOnlyList<(int Slot, Layer Layer)> Pieces { get; }

    public IReadOnlyCollection<string> Animations => animations.Keys;

    /// <summary>A point on the ground, for figures that couldn't be loaded.</summary>
    internal static Skeleton Nothing { get; } = new("", Json.Parse("""{"height": 540, "bones": [{"name": "root"}], "slots": [], "animations": {}}"""));

    // The same as above once more, for the inner loop.
    internal int[] SlotBones { get; }
    internal Affine[] SlotPlaces { get; }
    internal int[] PieceSlots { get; }

    internal Pose Rest { get; }
    internal int BoneCount => parents.Length;

    /// <exception cref="InvalidDataException">The file is missing or damaged.</exception>
    public static Skeleton Load(string path)
    {
        try { return new Skeleton(Path.GetFileNameWithoutExtension(path), Json.Parse(File.ReadAllText(path))); }
        catch (Exception e) when (e is IOException or FormatException or KeyNotFoundException or ArgumentException or IndexOutOfRangeException)
        {
            throw new InvalidDataException($"Can't read the skeleton {path}: {e.Message}", e);
        }
    }

    /// <summary>The place of a bone while nothing moves.</summary>
    public Affine? RestPlace(string bone) => boneNumbers.TryGetValue(bone, out int i) ? Rest.Places[i] : null;

    internal Animation? Find(string animation) => animations.GetValueOrDefault(animation);

    internal int? Bone(string name) => boneNumbers.TryGetValue(name, out int i) ? i : null;

    /// <summary>Room for a pose, whatever it was before. Figures come and go all the time, so they hand it back.</summary>
    internal Pose Lend()
    {
        lock (spare) return spare.Count > 0 ? spare.Pop() : new Pose(BoneCount, Slots.Count);
    }

    internal void TakeBack(Pose pose)
    {
        lock (spare) spare.Push(pose);
    }

    /// <summary>Turns a pose into places in the figure.</summary>
    internal void Place(Pose pose, Affine[] places)
    {
        for (int i = 0; i < parents.Length; i++)
            places[i] = parents[i] < 0 ? pose.Bones[i].Matrix : places[parents[i]] * pose.Bones[i].Matrix;
    }

    private int BoneOf(string name) => boneNumbers.TryGetValue(name, out int i) ? i : throw new FormatException($"There is no bone \"{name}\".");

    private int ParentOf(Json bone, int number) => BoneOf(bone["parent"].AsText) is var p && p < number ? p
        : throw new FormatException($"The bone \"{bone["name"].AsText}\" stands before its parent.");

    private static float Or(Json source, string name, float otherwise) => source.Has(name) ? source[name].AsFloat : otherwise;

    private static Pose.Bone Local(Json b)
    {
        float scale = Or(b, "scale", 1);
        return new()
        {
            X = b["x"].AsFloat, Y = b["y"].AsFloat, Rotation = b["rotation"].AsFloat, ScaleX = Or(b, "scaleX", scale), ScaleY = Or(b, "scaleY", scale),
        };
    }

    private Slot Read(Json s, ILookup<string, string> swaps)
    {
        int bone = BoneOf(s["bone"].AsText);
        var place = Local(s).Matrix;
        var rest = Rest.Places[bone] * place;
        return new Slot(s["name"].AsText, bone, s["part"].AsText, s.Has("variant") ? s["variant"].AsText : "none", [.. swaps[s["name"].AsText].Distinct()],
            place, s["shade"].AsFloat, MathF.Sqrt(MathF.Abs(rest.A * rest.D - rest.B * rest.C)));
    }

    private static ILookup<string, string> Swaps(Json source) =>
        (from animation in source["animations"]
         from slot in animation["slots"].Members
         from key in slot.Value["part"]
         where key[1].AsText != ""
         select (slot.Key, Part: key[1].AsText)).ToLookup(s => s.Key, s => s.Part);

    private static IEnumerable<(int, Layer)> Order(Json[] slots)
    {
        for (int i = 0, end; i < slots.Length; i = end)
        {
            string join = slots[i]["join"].AsText;
            end = i + 1;
            while (join != "" && end < slots.Length && slots[end]["join"].AsText == join) end++;
            if (end == i + 1) yield return (i, Layer.All);
            else
            {
                for (int n = i; n < end; n++) yield return (n, Layer.Line);
                for (int n = i; n < end; n++) yield return (n, Layer.Fill);
            }
        }
    }
}
