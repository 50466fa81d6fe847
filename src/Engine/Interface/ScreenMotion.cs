namespace Emberwild.Engine;

/// <summary>Opens a screen or a popup with the motion of the theme as soon as it appears, and closes it again.</summary>
/// <param name="kind">"screen" or "popup".</param>
/// <param name="ground">What darkens behind a popup.</param>
public sealed class ScreenMotion(string kind = "screen", Widget? ground = null) : Component
{
    public bool IsClosing { get; private set; }

    protected override void WhenEnabled()
    {
        IsClosing = false;
        if (Node is Widget widget) widget.FadesAsOne = widget.TakesInput = true;
        Node.StopMotions();
        Node.Play(kind + "Open");
        Dim(0, 1);
    }

    /// <summary>Nothing on it can be touched any more; at the end comes the action, or its own end.</summary>
    public void Close(Action? then = null)
    {
        if (IsClosing) return;
        IsClosing = true;
        if (Node is Widget widget) widget.TakesInput = false;
        Node.StopMotions();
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
