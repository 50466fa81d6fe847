namespace Emberwild.Game;

/// <summary>The root of every popup: the frame in front of a darkened game.</summary>
public sealed class PopupGround : Widget
{
    private readonly ScreenMotion motion;

    public PopupGround(ZelmarUI screen, Widget frame)
    {
        Touchable = true;
        var dim = new Fill("dim");
        Add(screen);
        Children.Add([dim, frame]);
        frame.Add(motion = new ScreenMotion("popup", dim));
    }

    /// <summary>Something between the game and the frame. It comes and goes with the darkness.</summary>
    public Widget Behind { init => Children[0].Children.Add(value); }

    public void Leave() => motion.Close(Destroy);
}
