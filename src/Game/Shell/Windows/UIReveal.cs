namespace Emberwild.Game;

/// <summary>A screen that shows what the player got, one moment after the other. Whoever taps beside it goes on at once.</summary>
public abstract class UIReveal : ZelmarUI
{
    private bool hurries;

    /// <summary>Takes the taps. Lies behind all that can be touched.</summary>
    protected Button Skipper => new(name: "Skip") { Sound = "", Do = Hurry, Box = Box.Fill() };

    public sealed override void OnStart() => Run(Play());

    private Steps Play()
    {
        while (!IsShown) yield return null;
        yield return Wait.For(Reveal());
    }

    /// <summary>Begins when the screen can be seen.</summary>
    protected abstract Steps Reveal();

    /// <summary>So long, unless the player is in a hurry.</summary>
    protected Wait Moment(float seconds)
    {
        double due = World.Clock.Now + seconds;
        return Wait.Until(() => hurries || World.Clock.Now >= due);
    }

    protected void Hurry() => hurries = true;

    /// <summary>From here on every moment takes its time again.</summary>
    protected void TakeTime() => hurries = false;
}
