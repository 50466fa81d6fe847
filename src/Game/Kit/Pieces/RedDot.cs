namespace Emberwild.Game;

/// <summary>Something here can be taken or done now. Lies on the upper right corner of its parent and breathes.</summary>
public sealed class RedDot : Picture
{
    public RedDot() : base("DotRed") => Box = Box.AroundPin(1, 0, -4, 4, 0, 24);

    protected override void WhenLive()
    {
        base.WhenLive();
        this.Play("redDot");
    }

    protected override void WhenStill()
    {
        this.StopMotions();
        base.WhenStill();
    }
}
