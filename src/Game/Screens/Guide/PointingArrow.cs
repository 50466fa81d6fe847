using System.Numerics;
using SkiaSharp;

namespace Emberwild.Game;

/// <summary>Shows what to press next. It stands where it hides least, follows its button, hops beside it, and hides when that can't be pressed.</summary>
public sealed class PointingArrow : Picture
{
    private const float High = 72, Hop = 10, HopTime = 0.5f, Still = 8, Inside = 20;

    /// <summary>Where it may stand, seen from the button, and how far from it. The best first; a wide one has room for its tip.</summary>
    private static readonly (Vector2 Side, float Apart)[] Places =
    [
        (new(0, -1), 12), (new(0, 1), 12), (new(-1, 0), 12), (new(1, 0), 12), (new(-1, 0), -16), (new(1, 0), -16),
    ];

    private const float Wide = 160;

    private Widget? target;
    private Vector2 corner;
    private (Vector2 Side, float Apart) stand = Places[0];

    public PointingArrow() : base("GuideArrow")
    {
        Active = false;
        Add(new Follower(this));
    }

    /// <summary>From here to what it shows.</summary>
    public Vector2 Towards => -stand.Side;

    /// <summary>None hides it.</summary>
    public void PointAt(Widget? button)
    {
        if (target == button) return;
        target = button;
        corner = new(float.MinValue);
        Active = button is not null;
    }

    private void Follow()
    {
        if (target is not { Live: true }) return;
        Vector2 from = target.ToScreen(default), to = target.ToScreen(target.Size);
        if (Vector2.Distance(from, corner) > Still)
            (corner, stand) = (from, Places.Where(one => one.Apart > 0 || to.X - from.X > Wide)
                .MinBy(one => MeansIt(one.Side, from, to) ? Hides(StandAt(one, from, to)) : float.MaxValue));
        var place = StandAt(stand, from, to) + stand.Side * Hop * MathF.Abs(MathF.Sin((float)World!.Clock.Now * MathF.PI / HopTime));
        // The picture points down.
        Rotation = MathF.Atan2(stand.Side.X, -stand.Side.Y) * 180 / MathF.PI;
        At(place.X, place.Y, High);
    }

    private static Vector2 StandAt((Vector2 Side, float Apart) one, Vector2 from, Vector2 to) =>
        (from + to) / 2 + one.Side * ((to - from) / 2 + new Vector2(one.Apart + High / 2));

    /// <summary>A button may have smaller ones at its edges.</summary>
    private bool MeansIt(Vector2 side, Vector2 from, Vector2 to)
    {
        Node? hit = World!.Screen.Hit((from + to) / 2 + side * Vector2.Max(default, (to - from) / 2 - new Vector2(Inside)));
        while (hit is not null && hit != target && hit is not Button) hit = hit.Parent;
        return hit == target;
    }

    /// <summary>How much can't be read or pressed while it stands there. Beyond the window it would be of no use.</summary>
    private float Hides(Vector2 middle)
    {
        var place = SKRect.Create(middle.X - High / 2, middle.Y - High / 2, High, High);
        if (!new SKRect(0, 0, World!.Screen.Width, World.Screen.Height).Contains(place)) return float.MaxValue;
        float hidden = 0;
        foreach (var other in World.Root.All<Widget>())
        {
            if (other is not (Label { Text.Length: > 0 } or Button { Disabled: false }) || other == target) continue;
            Vector2 from = other.ToScreen(default), to = other.ToScreen(other.Size);
            var common = SKRect.Intersect(place, new(from.X, from.Y, to.X, to.Y));
            if (common is { Width: > 0, Height: > 0 } && IsSeen(other)) hidden += common.Width * common.Height;
        }
        return hidden;
    }

    /// <summary>Nothing lies over it that belongs to something else.</summary>
    private bool IsSeen(Widget widget)
    {
        var hit = World!.Screen.Hit(widget.CentreOnScreen);
        for (Node? above = widget; above is not null; above = above.Parent) if (above == hit) return true;
        return hit is null;
    }

    private sealed class Follower(PointingArrow arrow) : Component, ILateUpdate
    {
        public void LateUpdate() => arrow.Follow();
    }
}
