using System.Numerics;

namespace Emberwild.Game;

/// <summary>Slides its node from beside its place into it, and out again.</summary>
public sealed class ObjectSlider : ZelmarAction
{
    private Vector2 home;
    private bool positionsReady;
    private Tween? slide;

    public Ease.Curve EaseType { get; init; } = Ease.OutQuad;

    /// <summary>In hundreds of units a second. Without one it jumps.</summary>
    public float Speed { get; init; }
    public float Delay { get; init; }

    /// <summary>Where it waits, seen from its place.</summary>
    public Vector2 PositionOffset { get; init; }

    /// <summary>Slides in by itself when it first shows.</summary>
    public bool AutoPlay { get; init; }

    public bool AtHome { get; private set; } = true;

    private Vector2 Destination => AtHome ? home : home + PositionOffset;

    protected override void Start()
    {
        // A screen may have brought it in already, in the call that opened it.
        if (slide is not null) return;
        SlideToTarget(false);
        if (AutoPlay) SlideToOrg(true);
    }

    protected override void WhenDisabled()
    {
        slide?.Stop();
        if (AutoPlay) Node.Position = Destination;
    }

    public override void Ready() => SlideToTarget(false);
    public override void Play() => SlideToOrg(true);
    public override void Rewind() => SlideToTarget(true);

    public void SlideToTarget(bool animate, Action? done = null) => Slide(false, animate, done);
    public void SlideToOrg(bool animate, Action? done = null) => Slide(true, animate, done);

    /// <summary>Goes wherever it isn't.</summary>
    public void SlideObject() => Slide(!AtHome, true, null);

    /// <summary>Takes the place where it stands as its own, the first time only.</summary>
    public void CalculatePosition()
    {
        if (!positionsReady) (home, positionsReady) = (Node.Position, true);
    }

    private void Slide(bool toHome, bool animate, Action? done)
    {
        CalculatePosition();
        AtHome = toHome;
        slide?.Stop();
        if (!animate)
        {
            Node.Position = Destination;
            return;
        }
        float seconds = Speed > 0 ? Vector2.Distance(Node.Position, Destination) / (Speed * 100) : 0;
        slide = Node.MoveTo(Destination, seconds).Ease(EaseType).Delay(Delay);
        if (done is not null) slide.Then(done);
    }
}
