namespace Emberwild.Engine;

/// <summary>All that a playing effect needs to be drawn at some moment.</summary>
internal struct EffectPose
{
    /// <summary>From the effect's pixels to the units of whoever draws it.</summary>
    public Affine Matrix;

    /// <summary>Seconds since it began, and when it was told to stop, counted from there.</summary>
    public float Age, Stopped;

    public float Reach;

    public float Opacity;
    public uint Seed;

    /// <summary>All of it behind the figures.</summary>
    public bool Behind;

    public bool Calm;

    /// <summary>Where it was, for particles that stay behind.</summary>
    public Trail? Trail;
}
