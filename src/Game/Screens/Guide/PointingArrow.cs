using System.Numerics;
using SkiaSharp;

namespace Emberwild.Game;

/// <summary>
/// Shows what to press next. It stands where it hides least, follows its button, hops beside it, and hides when that can't
/// be pressed. When a number grows until there, it makes way.
/// </summary>
public sealed class PointingArrow : Picture
{
    private const float High = 72, Hop = 10, HopTime = 0.5f, Still = 8, Inside = 20, Far = 96, LookEvery = 0.5f;

    /// <summary>How much of a button it may cover with its tip.</summary>
    private const float TipShare = 0.3f;

    /// <summary>Its head is that long and broad, its shaft that thin.</summary>
    private const float Head = 42, Broad = 46, Thin = 30;

    /// <summary>How bad it is to hide a bit of a button, of a word, of a number, and not to stand at the middle.</summary>
    private const float ButtonWorth = 1, WordWorth = 10, NumberWorth = 1000, Askew = 1000;

    /// <summary>
    /// The best first: at the middle of a side, then nearer to its ends. On a button there may be room for its tip, which then
    /// hides less of its neighbour, and on a large one for more of it, past a smaller one at the edge.
    /// </summary>
    private static readonly Stand[] Stands = [.. new[] { 0.5f, 0.25f, 0.75f }.SelectMany(static share => (Stand[])
    [
        new(new(0, -1), 12, share), new(new(0, 1), 12, share), new(new(-1, 0), 12, share), new(new(1, 0), 12, share),
        new(new(0, -1), -16, share), new(new(-1, 0), -16, share), new(new(1, 0), -16, share),
        new(new(1, 0), -48, share), new(new(0, -1), -48, share),
    ])];

    private Widget? target;
    private Vector2 corner;
    private double lookedAt;
    private Stand stand = Stands[0];

    public PointingArrow() : base("GuideArrow")
    {
        Active = false;
        Add(new Follower(this));
    }

    /// <summary>From here to what it shows.</summary>
    public Vector2 Towards => -stand.Side;

    /// <summary>Those that can't be read while it stands there.</summary>
    public IEnumerable<string> HiddenNumbers
    {
        get
        {
            if (target is not { Live: true }) return [];
            var area = OnScreen(target);
            return Around(SKRect.Inflate(area, Far, Far)).Where(other => other.Worth == NumberWorth && stand.Hidden(area, other.Area) > 0)
                .Select(static other => ((Label)other.What).Text);
        }
    }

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
        var (area, now) = (OnScreen(target), World!.Clock.Now);
        var from = new Vector2(area.Left, area.Top);
        if (Vector2.Distance(from, corner) > Still || IsInTheWay(now)) (corner, stand) = (from, Best(area));
        var place = stand.Middle(area) + stand.Side * Hop * MathF.Abs(MathF.Sin((float)now * MathF.PI / HopTime));
        // The picture points down.
        Rotation = MathF.Atan2(stand.Side.X, -stand.Side.Y) * 180 / MathF.PI;
        At(place.X, place.Y, High);
    }

    private bool IsInTheWay(double now)
    {
        if (now - lookedAt < LookEvery) return false;
        lookedAt = now;
        return HiddenNumbers.Any();
    }

    private Stand Best(SKRect area)
    {
        var near = Around(SKRect.Inflate(area, Far, Far)).ToArray();
        var window = new SKRect(0, 0, World!.Screen.Width, World.Screen.Height);
        return Stands.MinBy(Loss);

        float Loss(Stand one)
        {
            bool isOfUse = -one.Apart < one.Along(area) * TipShare && window.Contains(one.Place(area)) && MeansIt(one, area);
            return isOfUse ? near.Sum(other => other.Worth * one.Hidden(area, other.Area)) + (one.IsAskew ? Askew : 0) : float.MaxValue;
        }
    }

    /// <summary>A button may have smaller ones at its edges.</summary>
    private bool MeansIt(Stand one, SKRect area)
    {
        Node? hit = World!.Screen.Hit(one.At(area, Math.Min(0, one.Apart) - Inside));
        while (hit is not null && hit != target && hit is not Button) hit = hit.Parent;
        return hit == target;
    }

    /// <summary>All that can be read or pressed there.</summary>
    private IEnumerable<(Widget What, float Worth, SKRect Area)> Around(SKRect place)
    {
        foreach (var other in World!.Root.All<Widget>())
        {
            if (other is not (Label { Text.Length: > 0 } or Button { Disabled: false }) || other == target) continue;
            var text = other as Label;
            var area = OnScreen(other, text?.Block.Bounds);
            if (Common(place, area) > 0 && IsSeen(other))
                yield return (other, text is null ? ButtonWorth : text.Text.Any(char.IsAsciiDigit) ? NumberWorth : WordWorth, area);
        }
    }

    private static float Common(SKRect one, SKRect other) =>
        SKRect.Intersect(one, other) is { Width: > 0, Height: > 0 } common ? common.Width * common.Height : 0;

    private static SKRect OnScreen(Widget widget, SKRect? part = null)
    {
        var area = part ?? new(0, 0, widget.Width, widget.Height);
        Vector2 from = widget.ToScreen(new(area.Left, area.Top)), to = widget.ToScreen(new(area.Right, area.Bottom));
        return new(from.X, from.Y, to.X, to.Y);
    }

    /// <summary>Neither cut off nor covered. On the battle's screen only the field below may feel a touch.</summary>
    private bool IsSeen(Widget widget)
    {
        var middle = widget.CentreOnScreen;
        for (var above = widget.Parent; above is not null; above = above.Parent)
            if (above is Widget { Clips: true } frame && !OnScreen(frame).Contains(middle.X, middle.Y)) return false;
        return World!.Screen.Hit(middle) is not { } hit || !LiesOver(hit, widget);
    }

    /// <summary>In one canvas whoever comes later in the tree.</summary>
    private static bool LiesOver(Widget one, Widget other)
    {
        if (one.GetAbove<Canvas>() is { } canvas && other.GetAbove<Canvas>() is { } its && canvas != its) return canvas.Order > its.Order;
        for (Node branch = one; branch.Parent is { } parent; branch = parent)
            for (Node below = other; below.Parent is { } same; below = same)
                if (parent == same) return parent.Children.IndexOf(branch) > parent.Children.IndexOf(below);
        return false;
    }

    /// <summary>Where it may stand, seen from the button.</summary>
    /// <param name="Apart">from its edge; below 0 it stands on the button</param>
    /// <param name="Share">of the edge that lies before it</param>
    private readonly record struct Stand(Vector2 Side, float Apart, float Share)
    {
        public bool IsAskew => Share != 0.5f;

        /// <summary>How far the button reaches in its direction.</summary>
        public float Along(SKRect button) => Side.X == 0 ? button.Height : button.Width;

        public Vector2 Middle(SKRect button) => At(button, Apart + High / 2);

        /// <summary>So far outside of the edge, and never beyond the middle.</summary>
        public Vector2 At(SKRect button, float outside)
        {
            var size = new Vector2(button.Width, button.Height);
            var along = (Vector2.One - Vector2.Abs(Side)) * (Share - 0.5f);
            return new Vector2(button.MidX, button.MidY) + along * size + Side * Vector2.Max(default, size / 2 + new Vector2(outside));
        }

        public SKRect Place(SKRect button) => Part(button, 0, High, Broad);

        /// <summary>How much of something else it hides while it hops.</summary>
        public float Hidden(SKRect button, SKRect other) =>
            Common(Part(button, 0, Head + Hop, Broad), other) + Common(Part(button, Head + Hop, High + Hop, Thin), other);

        /// <summary>Between these distances from its tip.</summary>
        private SKRect Part(SKRect button, float from, float to, float broad)
        {
            Vector2 near = At(button, Apart + from), far = At(button, Apart + to), half = (Vector2.One - Vector2.Abs(Side)) * broad / 2;
            Vector2 least = Vector2.Min(near, far) - half, most = Vector2.Max(near, far) + half;
            return new(least.X, least.Y, most.X, most.Y);
        }
    }

    private sealed class Follower(PointingArrow arrow) : Component, ILateUpdate
    {
        public void LateUpdate() => arrow.Follow();
    }
}
