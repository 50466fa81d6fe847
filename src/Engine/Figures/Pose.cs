using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>Where the bones stand below their parents, and what the slots wear.</summary>
internal sealed class Pose(int bones, int slots)
{
    public struct Bone
    {
        public float X, Y, Rotation, ScaleX, ScaleY;

        public readonly Affine Matrix => Affine.Of(X, Y, Rotation, ScaleX, ScaleY);
    }

    public struct Slot
    {
        /// <summary>Which of the slot's parts; 0 is the look's own.</summary>
        public int Part;
        public float Alpha;
        public SKColor Tint;
        public float TintAmount;
    }

    public readonly Bone[] Bones = new Bone[bones];
    public readonly Slot[] Slots = new Slot[slots];

    /// <summary>Where that brings the bones in the figure, once <see cref="Skeleton.Place"/> has told.</summary>
    public Affine[] Places => field ??= new Affine[Bones.Length];

    public float Alpha = 1;

    public void CopyFrom(Pose other)
    {
        other.Bones.CopyTo(Bones, 0);
        other.Slots.CopyTo(Slots, 0);
        Alpha = other.Alpha;
    }

    /// <summary>Goes back towards another pose; 1 stays here.</summary>
    /// <param name="otherParts">Wears the parts of the other one until the last moment.</param>
    public void Blend(Pose other, float share, bool otherParts)
    {
        float back = 1 - share;
        for (int i = 0; i < Bones.Length; i++)
        {
            ref var b = ref Bones[i];
            ref readonly var o = ref other.Bones[i];
            b.X += (o.X - b.X) * back;
            b.Y += (o.Y - b.Y) * back;
            b.ScaleX += (o.ScaleX - b.ScaleX) * back;
            b.ScaleY += (o.ScaleY - b.ScaleY) * back;
            if (b.Rotation != o.Rotation) b.Rotation += MathF.IEEERemainder(o.Rotation - b.Rotation, 360) * back;
        }
        for (int i = 0; i < Slots.Length; i++)
        {
            ref var s = ref Slots[i];
            ref readonly var o = ref other.Slots[i];
            s.Alpha += (o.Alpha - s.Alpha) * back;
            if (otherParts) s.Part = o.Part;
            if (s.TintAmount == 0) s.Tint = o.Tint;
            s.TintAmount += (o.TintAmount - s.TintAmount) * back;
        }
        Alpha += (other.Alpha - Alpha) * back;
    }
}
