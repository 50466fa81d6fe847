namespace Emberwild.Engine;

public enum DrawOrder { World, Overlay, PopupsUnderTopBar, TopBar, Title, Popups, Tooltip, Toast, Busy, Fade }

/// <summary>The root of a tree of widgets. As large as the screen, in units.</summary>
public class Canvas(string name, DrawOrder order) : Widget(name)
{
    private const int MostRounds = 3;

    private bool laying;

    public DrawOrder Order { get; } = order;

    protected override void WhenLive() => World!.Screen.Add(this);
    protected override void WhenStill() => World!.Screen.Remove(this);

    public override void EnsureLayout()
    {
        if (laying || World is not { } world) return;
        laying = true;
        // The system's writing aid, for one, asks for a place while no world runs.
        using var entered = world.Enter();
        // Some change others while they are laid out: lists make cells, scroll areas pull their content back.
        try { for (int i = 0; i < MostRounds; i++) Put(0, 0, world.Screen.Width, world.Screen.Height); }
        finally { laying = false; }
    }
}
