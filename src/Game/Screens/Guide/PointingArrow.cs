using System.Numerics;

namespace Emberwild.Game;

/// <summary>Shows what to press next. It follows its button, hops beside it, and hides when that can't be pressed.</summary>
public sealed class PointingArrow : Picture
{
    private const float High = 72, Apart = 12, Hop = 10, HopTime = 0.5f;

    private Widget? target;

    public PointingArrow() : base("GuideArrow")
    {
        Active = false;
        Add(new Follower(this));
    }

    /// <summary>None hides it.</summary>
    public void PointAt(Widget? button)
    {
        if (target == button) return;
        target = button;
        Active = button is not null;
    }

    private void Follow()
    {
        if (target is not { Live: true }) return;
        Vector2 from = target.ToScreen(default), to = target.ToScreen(target.Size);
        // Above the buttons of a popup stands what it asks.
        bool hidesWords = target.GetAbove<PopupFrame>() is not null && to.Y + High + 2 * Apart < World!.Screen.Height;
        bool above = from.Y > High + 2 * Apart && !hidesWords;
        float hop = Hop * MathF.Abs(MathF.Sin((float)World!.Clock.Now * MathF.PI / HopTime));
        Scale = new(1, above ? 1 : -1);
        At((from.X + to.X) / 2, above ? from.Y - Apart - hop - High / 2 : to.Y + Apart + hop + High / 2, High);
    }

    private sealed class Follower(PointingArrow arrow) : Component, ILateUpdate
    {
        public void LateUpdate() => arrow.Follow();
    }
}
