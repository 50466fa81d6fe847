namespace Emberwild.Engine;

/// <summary>Opens a screen or a popup with the motion of the theme as soon as its pictures are there, and closes it again.</summary>
/// <param name="kind">"screen" or "popup".</param>
/// <param name="ground">What darkens behind a popup.</param>
public sealed class ScreenMotion(string kind = "screen", Widget? ground = null) : Component, IUpdate
{
    private const double Patience = 6;

    private double asked;
    private int frames;

    public bool HasBegun { get; private set; }

    /// <summary>It has arrived and covers what lies below.</summary>
    public bool IsOpen { get; private set; }

    public bool IsClosing { get; private set; }

    public event Action? Changed;

    protected override void WhenEnabled()
    {
        (IsClosing, HasBegun, IsOpen, frames, asked) = (false, false, false, 0, World.Clock.Now);
        Node.StopMotions();
        Node.Opacity = 0;
        if (ground.Exists()) ground.Opacity = 0;
    }

    public void Update()
    {
        if (HasBegun || IsClosing) return;
        // Lists make their cells when they are laid out, and those begin to load then.
        Node.GetAbove<Canvas>()?.EnsureLayout();
        if (frames++ > 0 && (Node.All<Node>().All(static node => node is not ILoadsPictures { IsLoaded: false }) || World.Clock.Now - asked > Patience)) Open();
    }

    private void Open()
    {
        HasBegun = true;
        if (Node is Widget widget) widget.FadesAsOne = widget.Busy = true;
        Node.Play(kind + "Open").Then(() =>
        {
            IsOpen = true;
            if (Node is Widget arrived) arrived.Busy = false;
            Changed?.Invoke();
        });
        Dim(0, 1);
        Changed?.Invoke();
    }

    /// <summary>Nothing on it can be touched any more; at the end comes the action, or its own end.</summary>
    public void Close(Action? then = null)
    {
        if (IsClosing) return;
        IsClosing = true;
        if (Node is Widget widget) widget.Busy = true;
        Node.StopMotions();
        if (!HasBegun)
        {
            (then ?? Node.Destroy)();
            return;
        }
        Node.Play(kind + "Close").Then(then ?? Node.Destroy);
        Dim(1, 0);
    }

    private void Dim(float from, float to)
    {
        if (!ground.Exists()) return;
        var motion = Theme.Of(World).Motion("dim");
        ground.StopMotions();
        ground.Opacity = from;
        ground.FadeTo(to, motion.Seconds).Ease(motion.Ease);
    }
}
