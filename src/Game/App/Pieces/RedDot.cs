namespace Emberwild.Game;

/// <summary>Something here can be taken or done now. Lies on the upper right corner of its parent and breathes.</summary>
public sealed class RedDot : Picture
{
    public RedDot() : base("DotRed") => Box = new Box(new(1, 0), new(1, 0), new(0.5f), new(-4, 4), new(0, 24));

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
