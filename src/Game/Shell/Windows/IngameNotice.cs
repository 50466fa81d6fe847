namespace Emberwild.Game;

/// <summary>What the operators have to say: runs through the upper edge of the game, rests for a minute and comes again.</summary>
public sealed class IngameNotice : MonoSingleton<IngameNotice>, IUpdate
{
    private const float Speed = 50, Rest = 60, Room = 600;

    /// <summary>Each frame counts as a step of the physics, a little longer than it is.</summary>
    private const float Step = Clock.StepSeconds;

    private readonly Canvas canvas = new("IngameNotice", DrawOrder.Overlay);
    private readonly Panel banner = new("PanelGlass") { Clips = true, Box = Box.Pinned(0.5f, 0, 0, 98, Room, 38) };
    private readonly Label text = new("hudSmall") { Wraps = false, Box = new(new(1, 0), new(1, 1), default, default, default) };
    private bool showNotice;
    private float waitTimer;

    /// <summary>Switched on, it begins anew at the right edge.</summary>
    public bool SHOW_NOTICE
    {
        get => showNotice;
        set
        {
            showNotice = value;
            (text.Position, waitTimer, banner.Active) = (default, 0, true);
        }
    }

    protected override void Init()
    {
        canvas.Active = false;
        banner.Children.Add(text);
        canvas.Children.Add(banner);
        Node.Children.Add(canvas);
    }

    public void StartShowNotice(string notice)
    {
        text.Text = notice;
        // As long as it is, or it would be cut to the banner.
        text.Box = text.Box with { Size = new(text.Measure(0).X, 0) };
        canvas.Active = true;
    }

    public void HideIngameNotice() => canvas.Active = false;

    public void Update()
    {
        if (!SHOW_NOTICE || !canvas.Active) return;
        if (waitTimer > 0)
        {
            waitTimer -= Step;
            banner.Active = waitTimer <= 0;
            return;
        }
        text.Position -= new System.Numerics.Vector2(Speed * Step, 0);
        if (-text.Position.X < text.Box.Size.X + Room) return;
        (text.Position, waitTimer, banner.Active) = (default, Rest, false);
    }
}
